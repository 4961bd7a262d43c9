/*
 * Creates the towers on the wall, and passes start, end and attack changes on to them. AddLoadRes
 * names what has to be loaded, MakeTower then spawns and sets up one tower after another, and
 * OnLeave gives them all back. The controller keeps handles, and its other methods go through
 * Towers, which leaves out those that are gone.
 */
#include "battle/roles/BattleTower.h"

#include "battle/core/Battle.h"
#include "battle/roles/BattleWall.h"
#include "battle/skills/SkillSystem.h"
#include "engine/base/Numbers.h"

namespace Game::Runtime::System::Battle {

void BattleTower::Init(const System::Battle::TowerSetData& setData, int id) {
  setData_ = setData;
  auto& data = Renew(data_);
  // The attributes are optional; reach and skill are set in any case, before InitDefender receives
  // the data.
  if (setData.AllAttrsCtrl) data.CopyAttrs(*setData.AllAttrsCtrl);
  data.AttackDistance = setData.AttackDistance;
  data.Bind(*this, setData.SkillId);
  Width = BattleCfg::s_HeroSize.x;
  Height = BattleCfg::s_HeroSize.y;
  InitDefender(id, data_, {{"SkillCtrl", {}}, {"TowerAnimCtrl", {}}, {"SkillHeroBuffCtrl", {}}}, setData.AttackSpeed);
}

void BattleTower::Begin() {
  BattleDefender::Begin();
  StartSkill();
}

void BattleTower::SetHeroAttack(int64_t attack) {
  // A tower attacks with a share of the given attack: with an ExtendAttack of 0.5, an attack of
  // 200 becomes 100.
  BattleDefender::SetHeroAttack(Engine::Saturate<int64_t>(setData_.ExtendAttack * static_cast<float>(attack)));
}

// --- BattleTowerTeamCtrl

static const std::string Owner = "BattleTowerTeamCtrl";
// Returns a copy, or an empty list without a provider, so a battle without towers needs no special
// case.
static std::vector<TowerSetData> SetDatas() {
  const auto& provider = Battle::Current().Entry.TowerDataProvider;
  return provider ? provider->GetTowers() : std::vector<TowerSetData>();
}

std::vector<BattleTower*> BattleTowerTeamCtrl::Towers() const {
  std::vector<BattleTower*> towers;
  for (const auto& tower : towers_)
    if (tower) towers.push_back(tower.Get());
  return towers;
}

void BattleTowerTeamCtrl::AddLoadRes(Battle& battle) {
  for (const auto& tower : SetDatas()) {
    battle.Resources->AddPreLoadResKey("BattleTower", PreResType::SceneObject, Owner);
    battle.Resources->AddPreLoadResKey(tower.SpineRes, PreResType::SkeletonData, Owner);
    SkillSystem::Current().AddPreLoadRes(tower.SkillId, Owner, 0);
    SkillSystem::Current().AddPreLoadResBySkillList(tower.PASkillIds, Owner);
  }
}

Engine::Task<> BattleTowerTeamCtrl::MakeTower() {
  SameBattle same;
  for (auto& setData : SetDatas()) {
    auto figure = co_await LoadFigure(setData.SpineRes);
    // The battle may have changed while the figure was loading; going on would put towers into the
    // wrong one.
    if (!same) co_return;
    auto* object = SpawnDefender("BattleTower", BattleCfg::s_WallLayer, figure);
    if (!object) continue;
    auto& tower = object->GetOrAdd<BattleTower>();
    tower.SetPos(wall_.GetTowerPos(setData.Pos));
    // Numbered by the towers made so far, so one that was skipped leaves no gap in the ids.
    tower.Init(setData, BattleCfg::s_FirstTowerId + static_cast<int>(towers_.size()));
    towers_.push_back(tower);
  }
}

void BattleTowerTeamCtrl::DeployPASkill() const {
  for (auto* tower : Towers())
    SkillSystem::Current().DeployPASkillByList(tower, tower->TowerSetData().PASkillIds, true);
}

void BattleTowerTeamCtrl::UpdateTowerAttack(const RoleList& heroes) const {
  for (auto* tower : Towers()) tower->SetHeroAttack(StrongestAttack(heroes));
}

void BattleTowerTeamCtrl::OnStart(Battle&) {
  for (auto* tower : Towers()) tower->Begin();
}
void BattleTowerTeamCtrl::OnEnd(Battle&) {
  for (auto* tower : Towers()) tower->End();
}
void BattleTowerTeamCtrl::OnLeave(Battle&) {
  // Has to come before the clearing, as Towers reads the same list.
  for (auto* tower : Towers()) RecycleDefender(*tower);
  towers_.clear();
}

}  // namespace Game::Runtime::System::Battle
