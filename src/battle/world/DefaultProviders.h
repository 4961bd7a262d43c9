#pragma once
#include "battle/core/BattleDataProviders.h"
#include "game/core/GameArchitecture.h"

/// The player's own heroes, wall and so on, for a battle. They read the current state of the features' models. Modes
/// whose battles differ derive from them.
namespace Game::Runtime::System::Battle {

class DefaultHeroBattleDataProvider : public IBattleHeroDataProvider, protected App::Runtime::GameController {
 public:
  int GetInitStar(int heroId) override;
  App::Runtime::AllAttrsCtrl GetHeroAllAttrsCtrl(int heroId) override;
  std::vector<int32_t> GetHeroPassiveSkillList(int heroId) override;
  std::vector<int32_t> GetAlreadyHaveHeroIdList() override;
  int GetHeroMaxStar(int heroId) override;
  int GetHeroLevel(int heroId) override;
};

/// The skin of the wall defines its looks and skill. Without one, it has the look of a level, which the player chooses.
class DefaultBattleWallDataCtrl : public IBattleWallDataProvider, protected App::Runtime::GameController {
 public:
  std::vector<int32_t> GetSkillList() override { return SkillsOf(0); }
  WallSetData GetWallSetData() override;
  std::vector<int32_t> GetPASkillList() override { return SkillsOf(1); }
  float GetAttackDistance() override;
  float GetSkillCd() override;
  std::vector<std::string> GetWallSpriteList() override;
  int GetDefenseTimes() override;
  App::Runtime::AllAttrsCtrl GetAllAttrsCtrl() override;
  std::vector<Engine::Vector2> GetTowerPos() override;

 private:
  std::vector<int32_t> SkillsOf(int32_t type) const;
};

class DefaultBattleCommanderDataProvider : public IBattleCommanderDataProvider, protected App::Runtime::GameController {
 public:
  CommanderSetData GetCommanderSetData() override;
  std::vector<App::Runtime::Modules::SimpleCommanderSkillData> GetCurCommanderSkillData() override;
  std::vector<App::Runtime::Modules::SimpleEquipmentSkillData> GetCurEquipmentSkillData() override;
  SkillStatus UltimateSkillStatus() override { return {.MaxDeployTimes = 1}; }
};

/// The towers on the wall, with their stones, and with their bond if the partner is there, too.
class DefaultBattleTowerDataProvider : public IBattleTowerDataProvider, protected App::Runtime::GameController {
 public:
  std::vector<TowerSetData> GetTowers() override;
};

class DefaultBattleArtifactDataProvider : public IBattleArtifactDataProvider, protected App::Runtime::GameController {
 public:
  std::vector<ArtifactSkillData> GetArtifactSkillData() override;
};

}  // namespace Game::Runtime::System::Battle
