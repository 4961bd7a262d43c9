#pragma once
#include "battle/core/Battle.h"
#include "battle/levels/IEnemyBattleLevelCtrl.h"

namespace Game::Runtime::System::Battle {

/// A chapter: so many kills raise the level of the battle, and each level brings a recruit.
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
  std::string GetBattleTitle() override;
  bool IsShowTreasure() override { return false; }
  bool IsShowChapterEnemy() override { return true; }

  int Lvl() const { return lvl_; }

 protected:
  void UpgradeLvlOnStart(bool isGuide);

 private:
  void UpgradeLvlUpgrade(bool isGuide);
  void SetKills(int count);

  Engine::Timer dialog_;
  int lvl_ = 0, maxLvl_ = 0, kills_ = 0;
  bool lastRecruitGiven_ = false;
  const Cfg::BattleUpgradeLvlCfg* row_ = nullptr;
};

/// The same, told about first.
class EliteEnemyBattleLevelCtrl final : public NormalEnemyBattleLevelCtrl {
 public:
  using NormalEnemyBattleLevelCtrl::NormalEnemyBattleLevelCtrl;
  void OnStart() override;
};

/// Closes a battle's result: shows the jokers that it has unlocked, and leaves for the lobby.
void LeaveAfterResult();

}  // namespace Game::Runtime::System::Battle
