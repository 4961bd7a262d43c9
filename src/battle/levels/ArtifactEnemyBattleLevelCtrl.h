/*
 * Specialises the level of cleared waves with the trial waves, whatever chapter is asked for, and
 * with recruit numbers of its own.
 */
#pragma once
#include "battle/levels/ModeLevels.h"

namespace Game::Runtime::System::Battle {

/// The artifact trial of a suit.
class ArtifactEnemyBattleLevelCtrl final : public ClearedWavesLevelCtrl {
 public:
  using ClearedWavesLevelCtrl::ClearedWavesLevelCtrl;
  std::vector<const Cfg::EnemyWaveCfg*> GetEnemyWaveCfgList(int) override { return WavesOf(Rules::Waves::Trials); }

 protected:
  PicksOf Picks() const override;
};

}  // namespace Game::Runtime::System::Battle
