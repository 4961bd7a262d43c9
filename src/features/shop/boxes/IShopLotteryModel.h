#pragma once
#include <cstdint>
#include <vector>

#include "config/economy/Lottery.h"

namespace App::Runtime::Modules {

/// The server's counters for the boxes. Several boxes may share a level and the count towards the next guaranteed
/// prize.
class IShopLotteryModel {
 public:
  using LotteryPoolType = Cfg::LotteryPoolType;

  virtual ~IShopLotteryModel() = default;
  /// The boxes that the server has sent, in its order.
  virtual std::vector<LotteryPoolType> GetShopLotteryItems() const = 0;
  // Draws for watching an advert: left today, and allowed each day
  virtual int32_t GetFreeLotteryNumByType(LotteryPoolType type) const = 0;
  virtual int32_t GetDefaultFreeLotteryNumByType(LotteryPoolType type) const = 0;
  /// When the box closes, as Unix time; 0 if it stays.
  virtual int64_t GetEntTime(LotteryPoolType type) const = 0;
  virtual int32_t GetLotteryPoolLevel(LotteryPoolType type) const = 0;
  virtual int32_t GetLotteryPoolLevelNum(LotteryPoolType type) const = 0;
  /// After how many draws at most a prize is guaranteed (0 if there is none), and how many of them are done.
  virtual int32_t GetCurrBaoDiNeedLotteryCount(LotteryPoolType type) const = 0;
  virtual int32_t GetAccumulateLotteryNum(LotteryPoolType type) const = 0;
};

}  // namespace App::Runtime::Modules
