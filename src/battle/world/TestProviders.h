#pragma once
#include "battle/core/EnterBattleEvent.h"

namespace Game::Runtime::System::Battle {

/// A battle with all heroes in the tables, without any player data: for developers, tests and measurements.
EnterBattleEvent MakeTestBattle(const Cfg::EnemyChapterCfg& enemies);
/// The first battle of a mode, with its special rules. `nullopt` for a mode that needs more than the tables.
std::optional<EnterBattleEvent> MakeTestBattle(LevelType mode);

/// The player's side of a test battle. Derive from these to change it. Passive skills work only in test mode.
class TestBattleHeroDataProvider : public IBattleHeroDataProvider {
 public:
  int GetInitStar(int) override { return 1; }
  App::Runtime::AllAttrsCtrl GetHeroAllAttrsCtrl(int heroId) override;
  std::vector<int32_t> GetHeroPassiveSkillList(int heroId) override;
  std::vector<int32_t> GetAlreadyHaveHeroIdList() override;
  int GetHeroMaxStar(int) override { return 6; }
};

class TestBattleWallDataProvider : public IBattleWallDataProvider {
 public:
  std::vector<int32_t> GetSkillList() override { return {}; }
  WallSetData GetWallSetData() override;
  std::vector<int32_t> GetPASkillList() override { return {}; }
  float GetAttackDistance() override { return 0; }
  float GetSkillCd() override { return 0; }
  std::vector<std::string> GetWallSpriteList() override;
  int GetDefenseTimes() override { return 5; }
  App::Runtime::AllAttrsCtrl GetAllAttrsCtrl() override;
  std::vector<Engine::Vector2> GetTowerPos() override { return {}; }
};

class TestBattleCommanderDataProvider : public IBattleCommanderDataProvider {
 public:
  CommanderSetData GetCommanderSetData() override;
  std::vector<App::Runtime::Modules::SimpleCommanderSkillData> GetCurCommanderSkillData() override;
  std::vector<App::Runtime::Modules::SimpleEquipmentSkillData> GetCurEquipmentSkillData() override;
  SkillStatus UltimateSkillStatus() override { return {.MaxDeployTimes = 1}; }
};

class TestBattleArtifactDataProvider : public IBattleArtifactDataProvider {
 public:
  std::vector<ArtifactSkillData> GetArtifactSkillData() override;
};

class TestBattleDropDataProvider : public IBattleDropDataProvider {
 public:
  Engine::Task<bool> GetReward(std::string, bool, bool, int, float, int64_t) override { co_return true; }
  int GetLeftDoubleTimes(const std::string&) override { return 3; }
};

/// A single tower. Test battles use it only when it is added explicitly.
class TestBattleTowerDataProvider : public IBattleTowerDataProvider {
 public:
  std::vector<TowerSetData> GetTowers() override;
};

}  // namespace Game::Runtime::System::Battle
