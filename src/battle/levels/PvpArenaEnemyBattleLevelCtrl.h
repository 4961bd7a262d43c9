#pragma once
#include "battle/levels/ModeLevels.h"

namespace Game::Runtime::System::Battle {

/// An attack on another player's line-up. The result shows how the score changes.
class PvpArenaEnemyBattleLevelCtrl final : public ClearedWavesLevelCtrl {
 public:
  using ClearedWavesLevelCtrl::ClearedWavesLevelCtrl;
  std::vector<const Cfg::EnemyWaveCfg*> GetEnemyWaveCfgList(int) override { return WavesOf(Rules::Waves::Arena); }
  /// 1 if the last wave has fallen, otherwise 0.
  int GetProcess() override;
  void OpenResultView(bool isSuc) override;

 protected:
  PicksOf Picks() const override;
};

}  // namespace Game::Runtime::System::Battle
