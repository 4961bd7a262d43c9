/*
 * Answers a battle's questions about the player's side by asking the features' models and systems
 * afresh on each call; the providers themselves store nothing. Heroes are looked up by id. The
 * wall's answers all start from the worn skin, and its looks fall back to the level's row. Towers
 * and artifacts are turned into lists that join the player's item with its config row, leaving out
 * entries whose row can't be found. A missing hero, system or skin gives a default or an empty
 * list, whereas a missing commander throws.
 */
#include "battle/world/DefaultProviders.h"

#include "config/units/Artifacts.h"
#include "config/units/Defenses.h"
#include "engine/base/Lists.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/interfaces/commander/ICommanderSystem.h"
#include "game/interfaces/commander/artifacts/IArtifactSystem.h"
#include "game/interfaces/defenses/towers/IDefenseTowerModel.h"
#include "game/interfaces/defenses/towers/IDefenseTowerSystem.h"
#include "game/interfaces/defenses/wall/IDefensiveWallModel.h"
#include "game/interfaces/defenses/wall/IDefensiveWallSystem.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/heroes/IHeroSystem.h"

namespace Game::Runtime::System::Battle {

using namespace App::Runtime::Modules;
using App::Runtime::AllAttrsCtrl;

// --- Heroes

int DefaultHeroBattleDataProvider::GetInitStar(int heroId) {
  // A hero that the model doesn't know counts as having one star, so the result can be used as a
  // star without a test.
  const auto* hero = GetModel<IHeroModel>()->GetHero(heroId);
  return hero ? GetModel<IHeroModel>()->GetInitStar(*hero) : 1;
}

AllAttrsCtrl DefaultHeroBattleDataProvider::GetHeroAllAttrsCtrl(int heroId) {
  const auto* hero = GetModel<IHeroModel>()->GetHero(heroId);
  return hero ? GetSystem<IAttrSystem>()->GetHeroAttrs(*hero) : AllAttrsCtrl();
}

std::vector<int32_t> DefaultHeroBattleDataProvider::GetHeroPassiveSkillList(int heroId) {
  const auto* hero = GetModel<IHeroModel>()->GetHero(heroId);
  return hero ? GetSystem<IHeroSystem>()->GetBattlePassiveSkills(*hero) : std::vector<int32_t>();
}

std::vector<int32_t> DefaultHeroBattleDataProvider::GetAlreadyHaveHeroIdList() {
  std::vector<int32_t> ids;
  for (const auto& hero : GetModel<IHeroModel>()->GetOwnedHeroes()) ids.push_back(hero.CfgId);
  return ids;
}

// A hero found in the model is limited to its present star, the others to the highest star in the
// config. With a hero owned at star 3, the answer is 3, even if the config allows more.
int DefaultHeroBattleDataProvider::GetHeroMaxStar(int heroId) {
  const auto* hero = GetModel<IHeroModel>()->GetHero(heroId);
  return hero ? GetModel<IHeroModel>()->GetStar(*hero) : GetModel<IHeroModel>()->GetMaxStar(heroId);
}

// Level 0 is the answer for a hero that the model doesn't know, while the star methods don't fall
// back to 0.
int DefaultHeroBattleDataProvider::GetHeroLevel(int heroId) {
  const auto* hero = GetModel<IHeroModel>()->GetHero(heroId);
  return hero ? hero->Level : 0;
}

// --- The wall

WallSetData DefaultBattleWallDataCtrl::GetWallSetData() {
  const IDefensiveWallModel& model = *GetModel<IDefensiveWallModel>();
  // The same id serves for the skin's row and its star, so that the two belong together.
  int32_t skin = model.CurrentWearRealSkinId();
  // SkinCfg may be null, and the other methods take that as "no skin". WallCfg is looked up in
  // both cases. The level is raised to at least 1, so a level of 0 reads the row for 1.
  return {.SkinCfg = model.GetSkinCfg(skin),
          .WallCfg = model.GetCfg(std::max(1, model.CurrentSkinLevel())),
          .Star = model.GetSkinStar(skin)};
}

/// The worn skin's row for its current star; null without a skin.
static const Cfg::DefensiveWallStarData* WornStar(const IDefensiveWallModel& model) {
  int32_t skin = model.CurrentWearRealSkinId();
  return model.GetSkinStarCfg(skin, model.GetSkinStar(skin));
}

// A star row holds a single skill, and its SkillType decides which list it goes to: GetSkillList
// asks for type 0, GetPASkillList for type 1. A row with skill 501 of type 1 gives an empty list
// for 0 and {501} for 1. No skin, or a SkillId of 0, leaves both empty.
std::vector<int32_t> DefaultBattleWallDataCtrl::SkillsOf(int32_t type) const {
  const auto* star = WornStar(*GetModel<IDefensiveWallModel>());
  return star && star->SkillId > 0 && star->SkillType == type ? std::vector{star->SkillId} : std::vector<int32_t>();
}

float DefaultBattleWallDataCtrl::GetAttackDistance() {
  const auto* skin = GetWallSetData().SkinCfg;
  return skin ? skin->AttackDistance : 0;
}

// Comes from the same star row as the skill in SkillsOf, so cooldown and skill change together
// when the star rises.
float DefaultBattleWallDataCtrl::GetSkillCd() {
  const auto* star = WornStar(*GetModel<IDefensiveWallModel>());
  return star ? star->SkillCd : 0;
}

// Skin and level are never mixed: a worn skin replaces the whole list. Without one, the level must
// have a row, as its sprites are read directly.
std::vector<std::string> DefaultBattleWallDataCtrl::GetWallSpriteList() {
  WallSetData look = GetWallSetData();
  return look.SkinCfg ? look.SkinCfg->SpriteList : look.WallCfg->SpriteList;
}

int DefaultBattleWallDataCtrl::GetDefenseTimes() { return GetSystem<IDefensiveWallSystem>()->GetResistNum(); }

AllAttrsCtrl DefaultBattleWallDataCtrl::GetAllAttrsCtrl() { return GetSystem<IAttrSystem>()->GetDefensiveWallAttrs(); }

// Has to choose between skin and level just as GetWallSpriteList does, or the towers would get
// positions meant for another wall than the one drawn.
std::vector<Engine::Vector2> DefaultBattleWallDataCtrl::GetTowerPos() {
  WallSetData look = GetWallSetData();
  return look.SkinCfg ? look.SkinCfg->TowerPos : look.WallCfg->TowerPos;
}

// --- The commander

CommanderSetData DefaultBattleCommanderDataProvider::GetCommanderSetData() {
  const auto& model = *GetModel<ICommanderModel>();
  const auto* commander = model.GetBattleCommander();
  // Everything below reads the commander, so this stops before a null pointer is used. The skill
  // list, in contrast, is simply empty in this case.
  if (!commander) throw Engine::InvalidOperationError("No commander goes into battle.");
  CommanderSetData data{.SpineRes = GetSystem<ICommanderSystem>()->GetShowSpine(*commander),
                        .AnimIdleName = "idle",
                        .AnimUIName = "attack3",
                        .Cfg = model.GetCfg(commander->CfgId),
                        .Level = commander->Level,
                        .Star = commander->Star,
                        .IsWearSkin = commander->IsWearSkin};
  // SkinCfg and SkinStar keep their defaults unless a skin is worn; test IsWearSkin before using
  // them.
  if (commander->IsWearSkin) {
    data.SkinCfg = model.GetCommanderSkinCfg(*commander);
    data.SkinStar = commander->SkinStar;
  }
  return data;
}

/// Includes locked skills, as the battle shows what unlocks them.
std::vector<SimpleCommanderSkillData> DefaultBattleCommanderDataProvider::GetCurCommanderSkillData() {
  const auto* commander = GetModel<ICommanderModel>()->GetBattleCommander();
  return commander ? GetSystem<ICommanderSystem>()->GetSkillDataList(*commander)
                   : std::vector<SimpleCommanderSkillData>();
}

std::vector<SimpleEquipmentSkillData> DefaultBattleCommanderDataProvider::GetCurEquipmentSkillData() {
  auto equipment = GetSystem<IEquipSystem>();
  return equipment ? equipment->GetEquipBattleSkills() : std::vector<SimpleEquipmentSkillData>();
}

// --- Towers

std::vector<TowerSetData> DefaultBattleTowerDataProvider::GetTowers() {
  std::vector<TowerSetData> towers;
  auto system = GetSystem<IDefenseTowerSystem>();
  if (!system) return towers;
  const IDefenseTowerModel& model = *GetModel<IDefenseTowerModel>();
  // Kept as a whole, because each tower's bond is looked up among all the standing ones.
  auto standing = model.GetBattleDefensiveTowers();
  for (const DefensiveTower* tower : standing) {
    const auto* row = model.GetDefensiveTowerCfg(tower->CfgId);
    if (!row) continue;
    // Attributes and skills belong to the player's own tower and go by its Id; the config row goes
    // by CfgId.
    auto [attrs, skills] = system->GetTowerAttrsAndSkill(tower->Id);
    // Each tower brings the bond of its own row. If that names skill 900 and tower 12, then 900 is
    // added when a tower with CfgId 12 stands. The partner gets a skill only if its own row names
    // one.
    if (row->BondSkillId > 0 && Engine::Contains(standing, row->BondTowerId, &DefensiveTower::CfgId))
      skills.push_back(row->BondSkillId);
    towers.push_back({.CfgId = row->Id,
                      .ExtendAttack = system->GetStarAddExtendAttrPercent(row->Id, tower->Star),
                      .AttackDistance = static_cast<float>(row->AttackDistance),
                      .AttackSpeed = row->AttackSpeed,
                      .Pos = tower->BattlePos,
                      .SpineRes = row->SpineRes,
                      .SkillId = row->SkillId,
                      .PASkillIds = std::move(skills),
                      .AllAttrsCtrl = std::move(attrs),
                      .Star = tower->Star,
                      .Cfg = row});
  }
  return towers;
}

// --- Artifacts

std::vector<ArtifactSkillData> DefaultBattleArtifactDataProvider::GetArtifactSkillData() {
  std::vector<ArtifactSkillData> skills;
  auto artifacts = GetSystem<IArtifactSystem>();
  if (!artifacts) return skills;
  for (const auto& artifact : artifacts->GetCurrentBattleArtifact()) {
    const auto* item = artifacts->GetArtifactSkillItem(artifact.CfgId, artifact.Star);
    // An artifact is left out if it has no skill item for its star, if the item's skill row is
    // missing, or if its own row is, since all three are read below.
    if (!item || !item->SkillId_Ref || !artifact.Cfg) continue;
    const Cfg::ArtifactSkillCfg& skill = *item->SkillId_Ref;
    skills.push_back({.SkillId = skill.SkillId,
                      .SkillLevel = skill.Level,
                      .SkillCd = static_cast<float>(skill.SkillCd),
                      .MaxUseTimes = 1,
                      .Icon = artifact.Cfg->SkillIcon,
                      .ArtifactSpine = skill.Spine,
                      .ArtifactAnimName = skill.SpineAnimName});
  }
  return skills;
}

}  // namespace Game::Runtime::System::Battle
