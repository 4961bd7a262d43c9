#pragma once
#include "battle/levels/KillLevel.h"
#include "battle/levels/ModeLevels.h"

namespace App::Runtime::Modules {
class IEndlessTrialsModel;
}

namespace Game::Runtime::System::Battle {

/// Wave after wave, until the wall has fallen. Each wave is a chapter of its own. The model of the trials knows its
/// enemies, and stores the wave that was reached.
class EndlessTrialsEnemyBattleLevelCtrl final : public BossChallengeEnemyBattleLevelCtrl {
 public:
  using BossChallengeEnemyBattleLevelCtrl::BossChallengeEnemyBattleLevelCtrl;

  void OnStart() override;
  std::vector<const Cfg::EnemyWaveCfg*> GetEnemyWaveCfgList(int chapterId) override;
  void OnEnemyDie(BattleRole& enemy) override;
  void OnBossDie(int wave, int maxWave) override;
  void OnPassLevel(int wave) override;
  void OpenResultView(bool isSuc) override;
  std::string GetBattleTitle() override;
  bool IsShowLvlInfo() override { return true; }

  int Lvl() const { return kills_.Lvl(); }
  int UpgradeNeedKillEnemyCount() const { return kills_.Kills(); }
  float UpgradeNeedKillEnemyPer() const { return kills_.Per(); }

 private:
  static App::Runtime::Modules::IEndlessTrialsModel& Trials();
  /// Gives a player who starts at a later wave the picks and jokers of the earlier ones.
  void CatchUp();

  KillLevel kills_;
};

}  // namespace Game::Runtime::System::Battle
