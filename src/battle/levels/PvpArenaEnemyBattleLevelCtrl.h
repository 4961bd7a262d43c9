#pragma once
#include "battle/levels/ModeLevels.h"

namespace Game::Runtime::System::Battle {

/// An attack on another player's line-up. Its result tells what becomes of the score.
class PvpArenaEnemyBattleLevelCtrl final : public ClearedWavesLevelCtrl {
 public:
  using ClearedWavesLevelCtrl::ClearedWavesLevelCtrl;
  std::vector<const Cfg::EnemyWaveCfg*> GetEnemyWaveCfgList(int) override { return WavesOf(Rules::Waves::Arena); }
  /// Whether the last wave has fallen.
  int GetProcess() override;
  void OpenResultView(bool isSuc) override;

 protected:
  PicksOf Picks() const override;
};

}  // namespace Game::Runtime::System::Battle
