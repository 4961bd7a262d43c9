#pragma once
#include "features/shop/goods/IShopXingShangModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/OneAtATime.h"
#include "game/core/schedule/IScheduledTask.h"

namespace App::Runtime::Modules {

/// He has taken a price for something.
struct SuccessExChangeXingShangResEvent {};
/// He has other goods.
struct SuccessRefreshXingShangResEvent {};

class IShopXingShangSystem {
 public:
  virtual ~IShopXingShangSystem() = default;
  /// Does nothing while the price is lacking: the screen says so first.
  virtual void ExchangeXingShangRes(int32_t parentId, int32_t id) = 0;
  virtual void RefreshXingShangRes(bool isManualRefresh, bool isAd, bool isFree) = 0;
  /// The player has seen what is new.
  virtual void EnterXingShang() = 0;
  /// His goods as they are. New ones are asked for if they are due.
  virtual std::vector<Protobuf::XingShangResInfo> GetXingShangResInfo() = 0;
};

class ShopXingShangSystem : public Brook::Runtime::AbstractSystem,
                            public IShopXingShangSystem,
                            public IRepeatScheduledTask,
                            public IClearData {
 public:
  void ExchangeXingShangRes(int32_t parentId, int32_t id) override;
  void RefreshXingShangRes(bool isManualRefresh, bool isAd, bool isFree) override;
  void EnterXingShang() override;
  std::vector<Protobuf::XingShangResInfo> GetXingShangResInfo() override;

  std::vector<std::string> CronExpressions() const override;
  void Execute() override;
  void ClearData() override {
    refusals_ = 0;
    refreshing_ = {};
  }

 protected:
  void OnInit() override {}

 private:
  IShopXingShangModel& Model() const { return *GetModel<IShopXingShangModel>(); }

  int32_t refusals_ = 0;   // in a row: after ten of them nobody asks any more
  OneAtATime refreshing_;  // by itself
};

}  // namespace App::Runtime::Modules
