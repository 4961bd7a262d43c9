#pragma once
#include "battle/core/BattleDataProviders.h"
#include "game/core/GameArchitecture.h"

/// What the player has, as a battle asks for it. They answer from the features' models of the moment; a mode derives
/// from one where its battles differ.
namespace Game::Runtime::System::Battle {

class DefaultHeroBattleDataProvider : public IBattleHeroDataProvider, protected App::Runtime::GameController {
 public:
  int GetInitStar(int heroId) override;
  App::Runtime::AllAttrsCtrl GetHeroAllAttrsCtrl(int heroId) override;
  std::vector<int32_t> GetHeroPassiveSkillList(int heroId) override;
  std::vector<int32_t> GetAlreadyHaveHeroIdList() override;
  int GetHeroMaxStar(int heroId) override;
};

/// A real skin that the wall wears gives its look and its skill; without one the look is that of a level.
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

/// The towers that stand on the wall, with their stones, and with their bond where the partner stands there too.
class DefaultBattleTowerDataProvider : public IBattleTowerDataProvider, protected App::Runtime::GameController {
 public:
  std::vector<TowerSetData> GetTowers() override;
};

class DefaultBattleArtifactDataProvider : public IBattleArtifactDataProvider, protected App::Runtime::GameController {
 public:
  std::vector<ArtifactSkillData> GetArtifactSkillData() override;
};

}  // namespace Game::Runtime::System::Battle
