#pragma once
#include "features/shop/goods/IShopXingShangModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/schedule/IScheduledTask.h"

namespace App::Runtime::Modules {

/// The player has bought something from the merchant.
struct SuccessExChangeXingShangResEvent {};
/// The merchant has new goods.
struct SuccessRefreshXingShangResEvent {};

class IShopXingShangSystem {
 public:
  virtual ~IShopXingShangSystem() = default;
  /// Does nothing if the player can't pay: the screen checks that first and tells him.
  virtual void ExchangeXingShangRes(int32_t parentId, int32_t id) = 0;
  virtual void RefreshXingShangRes(bool isManualRefresh, bool isAd, bool isFree) = 0;
  /// The player has seen the new goods.
  virtual void EnterXingShang() = 0;
  /// The current goods. Also requests new ones if they are due.
  virtual std::vector<Protobuf::XingShangResInfo> GetXingShangResInfo() = 0;
};

class ShopXingShangSystem : public Brook::Runtime::AbstractSystem,
                            public IShopXingShangSystem,
                            public IRepeatScheduledTask {
 public:
  void ExchangeXingShangRes(int32_t parentId, int32_t id) override;
  void RefreshXingShangRes(bool isManualRefresh, bool isAd, bool isFree) override;
  void EnterXingShang() override;
  std::vector<Protobuf::XingShangResInfo> GetXingShangResInfo() override;

  std::vector<std::string> CronExpressions() const override;
  void Execute() override;

 private:
  IShopXingShangModel& Model() const { return *GetModel<IShopXingShangModel>(); }

  int32_t refusals_ = 0;  // in a row; after ten of them, no more requests are sent until the game is restarted
};

}  // namespace App::Runtime::Modules
