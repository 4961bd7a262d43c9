#pragma once
#include "battle/core/Battle.h"
#include "battle/levels/IEnemyBattleLevelCtrl.h"
#include "battle/levels/KillLevel.h"

namespace Game::Runtime::System::Battle {

/// A chapter: kills raise the level of the battle, and each level brings a recruit.
class NormalEnemyBattleLevelCtrl : public IEnemyBattleLevelCtrl {
 public:
  using IEnemyBattleLevelCtrl::IEnemyBattleLevelCtrl;

  void InitData() override;
  void OnStart() override;
  void OnEnd() override;
  std::vector<const Cfg::EnemyWaveCfg*> GetEnemyWaveCfgList(int chapterId) override;
  void OnEnemyDie(BattleRole& enemy) override;
  void OpenResultView(bool isSuc) override;
  int GetProcess() override { return CurWave(); }
  bool IsShowTreasure() override { return false; }
  bool IsShowChapterEnemy() override { return true; }

  int Lvl() const { return kills_.Lvl(); }
  int UpgradeNeedKillEnemyCount() const { return kills_.Kills(); }
  float UpgradeNeedKillEnemyPer() const { return kills_.Per(); }

 protected:
  KillLevel kills_;

 private:
  Engine::Timer dialog_;
};

/// A chapter with special rules, which are explained first.
class EliteEnemyBattleLevelCtrl final : public NormalEnemyBattleLevelCtrl {
 public:
  using NormalEnemyBattleLevelCtrl::NormalEnemyBattleLevelCtrl;
  void OnStart() override;
};

/// Closes a battle's result: shows the jokers that it has unlocked, and leaves for the lobby.
void LeaveAfterResult();

}  // namespace Game::Runtime::System::Battle
