/*
 * Holds the boxes as the server last described them and serves them through `IShopLotteryModel`.
 * `OnInit` subscribes to the replies that fill the list, so nothing arrives before it has run.
 * `ClearData` empties the list, and the next shop data fills it again.
 */
#pragma once
#include "features/shop/boxes/IShopLotteryModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/records_shop.pb.h"

namespace App::Runtime::Modules {

class ShopLotteryModel : public Brook::Runtime::AbstractModel, public IShopLotteryModel, public IClearData {
 public:
  std::vector<LotteryPoolType> GetShopLotteryItems() const override;
  int32_t GetFreeLotteryNumByType(LotteryPoolType type) const override;
  int32_t GetDefaultFreeLotteryNumByType(LotteryPoolType type) const override;
  int64_t GetEntTime(LotteryPoolType type) const override;
  int32_t GetLotteryPoolLevel(LotteryPoolType type) const override;
  int32_t GetLotteryPoolLevelNum(LotteryPoolType type) const override;
  int32_t GetCurrBaoDiNeedLotteryCount(LotteryPoolType type) const override;
  int32_t GetAccumulateLotteryNum(LotteryPoolType type) const override;

  void ClearData() override { boxes_.clear(); }

 protected:
  void OnInit() override;

 private:
  using Box = Protobuf::ShopLotteryInfoData;
  void Store(const Box& box, bool mayAdd);
  /// Returns an empty box if the server hasn't sent it.
  const Box& Find(LotteryPoolType type) const;

  // At most one entry for each `lottery_pool_type`, in the order in which they were first stored.
  std::vector<Box> boxes_;
};

}  // namespace App::Runtime::Modules
