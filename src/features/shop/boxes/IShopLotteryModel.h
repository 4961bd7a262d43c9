#pragma once
#include <cstdint>
#include <vector>

#include "config/economy/Lottery.h"

namespace App::Runtime::Modules {

/// The boxes, as far as the server counts them. Several may share a level, and the way to the next sure draw.
class IShopLotteryModel {
 public:
  using LotteryPoolType = Cfg::LotteryPoolType;

  virtual ~IShopLotteryModel() = default;
  /// Those that the server has told, in its order.
  virtual std::vector<LotteryPoolType> GetShopLotteryItems() const = 0;
  // Draws for an advert: left, and a day
  virtual int32_t GetFreeLotteryNumByType(LotteryPoolType type) const = 0;
  virtual int32_t GetDefaultFreeLotteryNumByType(LotteryPoolType type) const = 0;
  /// When the box closes, as Unix time; 0 for one that stays.
  virtual int64_t GetEntTime(LotteryPoolType type) const = 0;
  virtual int32_t GetLotteryPoolLevel(LotteryPoolType type) const = 0;
  virtual int32_t GetLotteryPoolLevelNum(LotteryPoolType type) const = 0;
  /// A sure draw comes after so many at most, 0 when there is none, and how many of them are done.
  virtual int32_t GetCurrBaoDiNeedLotteryCount(LotteryPoolType type) const = 0;
  virtual int32_t GetAccumulateLotteryNum(LotteryPoolType type) const = 0;
};

}  // namespace App::Runtime::Modules
