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
/// Something that growth funds depend on has changed: purchases, claims, or what unlocks their rows.
struct GrowthFundDataUpdateEvent {};

/// Growth funds: rows of rewards that unlock one after another, with a free column and others that are bought once.
/// Rows are counted in the order of their ids, columns from 0.
class IGrowthFundSystem {
 public:
  using GrowthFundType = Cfg::GrowthFundType;

  virtual ~IGrowthFundSystem() = default;
  virtual bool IsPurchased(GrowthFundType type, int32_t purchaseCfgId) const = 0;
  virtual bool IsReceivedReward(GrowthFundType type, int32_t rewardCfgId, int32_t columnIndex) const = 0;
  /// Something can be claimed.
  virtual bool HasUnreceivedReward(GrowthFundType type) const = 0;
  /// Some row is still to be reached.
  virtual bool HasLockedReward(GrowthFundType type) const = 0;
  /// The row to scroll to: the first one with something to claim, else the last one that was reached.
  virtual int32_t GetCanReceiveRewardFirstIndex(GrowthFundType type) const = 0;
  /// 0 for a fund without rows.
  virtual int32_t GetUnlockedLastRewardCfgId(GrowthFundType type) const = 0;

  virtual void OneKeyGetReward(GrowthFundType type) = 0;
  virtual void GetRewardByIndex(GrowthFundType type, int32_t rewardCfgId, int32_t columnIndex) = 0;
};

}  // namespace App::Runtime::Modules
