#pragma once
#include <cstdint>

namespace Cfg {
enum class GrowthFundType : int32_t;
}

namespace App::Runtime::Modules {

/// Rewards of this fund were claimed.
struct GrowthCardRefreshEvent {
  Cfg::GrowthFundType Type{};
};
/// Purchases, claims or the conditions that unlock rows may have changed.
struct GrowthFundDataUpdateEvent {};

/// Growth funds: rows of rewards that unlock one after another, with a free column and others that have to be bought
/// once. Rows are sorted by id; columns are counted from 0.
class IGrowthFundSystem {
 public:
  using GrowthFundType = Cfg::GrowthFundType;

  virtual ~IGrowthFundSystem() = default;
  virtual bool IsPurchased(GrowthFundType type, int32_t purchaseCfgId) const = 0;
  virtual bool IsReceivedReward(GrowthFundType type, int32_t rewardCfgId, int32_t columnIndex) const = 0;
  /// Whether something can be claimed.
  virtual bool HasUnreceivedReward(GrowthFundType type) const = 0;
  /// Whether there are rows that have yet to be unlocked.
  virtual bool HasLockedReward(GrowthFundType type) const = 0;
  /// The row to scroll to: the first one with a claimable reward, otherwise the last unlocked one.
  virtual int32_t GetCanReceiveRewardFirstIndex(GrowthFundType type) const = 0;
  /// 0 if the fund has no rows.
  virtual int32_t GetUnlockedLastRewardCfgId(GrowthFundType type) const = 0;

  virtual void OneKeyGetReward(GrowthFundType type) = 0;
  virtual void GetRewardByIndex(GrowthFundType type, int32_t rewardCfgId, int32_t columnIndex) = 0;
};

}  // namespace App::Runtime::Modules
