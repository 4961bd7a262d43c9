/*
 * Declares the stateless rule layer between the growth fund screens and the model. Public queries
 * take a fund type and fetch its rows, while the private helpers work on rows that were already
 * fetched.
 */
#pragma once
#include "features/shop/funds/IGrowthFundModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/interfaces/shop/funds/IGrowthFundSystem.h"

namespace App::Runtime::Modules {

class GrowthFundSystem : public Brook::Runtime::AbstractSystem, public IGrowthFundSystem {
 public:
  bool IsPurchased(GrowthFundType type, int32_t purchaseCfgId) const override;
  bool IsReceivedReward(GrowthFundType type, int32_t rewardCfgId, int32_t columnIndex) const override;
  bool HasUnreceivedReward(GrowthFundType type) const override;
  bool HasLockedReward(GrowthFundType type) const override;
  int32_t GetCanReceiveRewardFirstIndex(GrowthFundType type) const override;
  int32_t GetUnlockedLastRewardCfgId(GrowthFundType type) const override;
  void OneKeyGetReward(GrowthFundType type) override;
  void GetRewardByIndex(GrowthFundType type, int32_t rewardCfgId, int32_t columnIndex) override;

 private:
  // Looks the model up on every call instead of keeping a pointer. The result is dereferenced
  // unchecked, so the model has to be registered before any query runs.
  const IGrowthFundModel& Model() const { return *GetModel<IGrowthFundModel>(); }
  bool IsUnlocked(const Cfg::GrowthFundRewardCfg& row) const;
  /// The number of rows before the first locked one.
  size_t CountUnlocked(const std::vector<const Cfg::GrowthFundRewardCfg*>& rows) const;
  // Tests purchases and claims only. Pass a row that is known to be unlocked.
  bool HasUnreceivedReward(const Cfg::GrowthFundRewardCfg& row) const;
};

}  // namespace App::Runtime::Modules
