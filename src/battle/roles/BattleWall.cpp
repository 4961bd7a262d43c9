/*
 * Builds the wall from what the provider of the battle's entry supplies, and reports when it
 * falls. CreateWall has to run before OnStart, which uses the wall unchecked; it also makes the
 * wall known to the whole battle. During the battle, HP losses only set a flag, which UpdateSelf
 * turns into a sound once per frame. The controller also works out the places of the wall and its
 * towers from the scene.
 */
#include "battle/roles/BattleWall.h"

#include "battle/core/Battle.h"
#include "battle/core/BattleEvents.h"
#include "battle/skills/SkillSystem.h"
#include "config/ClientConstants.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "game/core/GameArchitecture.h"
#include "game/core/looks/IAudioModel.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::AllAttrsCtrl;

void BattleWall::Init(IBattleWallDataProvider& provider) {
  using enum RoleData::AttrType;
  setData_ = provider.GetWallSetData();
  auto& data = Renew(data_);
  AllAttrsCtrl attrs = provider.GetAllAttrsCtrl();
  for (auto type : {Attack, HP, AttSpeedP, DefensiveWallDRP})  // the only attributes that a wall has
    if (int64_t value = attrs.GetFinalAttrValue(type)) data.Attrs.SetValue(type, value);
  auto skills = provider.GetSkillList();
  // The first skill of the list becomes the wall's own, or 0 if the list is empty.
  data.Bind(*this, skills.empty() ? 0 : skills.front());
  data.SetStar(1);
  data.InitDefenseTimes(provider.GetDefenseTimes());
  data.AttackDistance = provider.GetAttackDistance();
  data.InitHp = provider.GetInitHp();
  InitDefender(BattleCfg::s_WallId, data_,
               {{"SkillCtrl", {}},
                {"BattleWallHP", {}},
                {"BattleWallStatus", {}},
                {"SpriteChangeColor", {}},
                {"WallHitShake", {}},
                {"BattleWallDefense", {}},
                {"SkillHeroBuffCtrl", {}}},
               provider.GetSkillCd());
}

void BattleWall::Begin() {
  isHit_ = false;
  // Collects any number of hits until the next UpdateSelf, so many enemies hitting at once make
  // one sound at most. Healing doesn't count.
  data_->HPChangeEvent.Add([this](int64_t change) { isHit_ |= change < 0; });
  BattleDefender::Begin();
  StartSkill();
}

void BattleWall::UpdateSelf(float seconds) {
  BattleDefender::UpdateSelf(seconds);
  // Reads and resets the flag in one step; otherwise a single hit would be heard again in later
  // frames.
  if (!std::exchange(isHit_, false)) return;
  auto audio = App::Runtime::GameArchitecture::Interface().GetModel<App::Runtime::Modules::IAudioModel>();
  if (audio && Engine::Random::Shared().RangeInclusive(1, 100) < BattleCfg::s_PlayWallBeHitFXRatio)
    Battle::Current().Effects->PlaySFX(audio->GetCfg().BATTLEjiangshiattack);
}

void BattleWall::OnRoleDie() {
  // The exchange lets the event out only once, even if several hits report the death.
  if (std::exchange(alive_, false)) Brook::Runtime::TypeEventSystem::Global().Send(WallDieEvent{});
}

// --- BattleWallCtrl

static const std::string Owner = "BattleWallCtrl";
// Unlike the towers' provider, this one is required: it is used without a check.
static IBattleWallDataProvider& Provider() { return *Battle::Current().Entry.WallDataProvider; }

void BattleWallCtrl::AddLoadRes(Battle& battle) {
  battle.Resources->AddPreLoadResKey("BattleWall", PreResType::SceneObject, Owner);
  for (const auto& sprite : Provider().GetWallSpriteList())
    battle.Resources->AddPreLoadResKey(sprite, PreResType::Sprite, Owner);
  SkillSystem::Current().AddPreLoadResBySkillList(Provider().GetSkillList(), Owner);
  SkillSystem::Current().AddPreLoadResBySkillList(Provider().GetPASkillList(), Owner);
}

void BattleWallCtrl::CreateWall() {
  auto* object = SpawnDefender("BattleWall", BattleCfg::s_WallLayer);
  // Towers that lack their template are skipped, but here the battle can't go on.
  if (!object) throw Engine::InvalidOperationError("There is no wall to defend.");
  auto& wall = object->GetOrAdd<BattleWall>();
  wall.SetPos(GetWallPos());
  wall.Init(Provider());
  wall_ = wall;
  Battle::Current().Wall = wall;
}

Engine::Vector2 BattleWallCtrl::GetWallPos() const {
  const auto& parent = Battle::Current().Parents.Player;
  const auto* marker = parent ? parent->Find("WallPos") : nullptr;
  // The marker in the scene decides; without a parent or marker the configured height is used, at
  // x 0.
  return marker ? marker->Position().XY() : Engine::Vector2{0, BattleCfg::s_fWallYPos};
}

Engine::Vector2 BattleWallCtrl::GetTowerPos(int place) const {
  auto places = Provider().GetTowerPos();
  // Places count from 1, so place 1 reads index 0. A number of 0, or one beyond the list, puts the
  // tower 0.4 above the wall's position.
  bool known = place >= 1 && static_cast<size_t>(place) <= places.size();
  return GetWallPos() + (known ? places[place - 1] : Engine::Vector2{0, 0.4f});
}

void BattleWallCtrl::DeployPASkill() const {
  SkillSystem::Current().DeployPASkillByList(Wall(), Provider().GetPASkillList(), true);
}

void BattleWallCtrl::UpdateWallAttack(const RoleList& heroes) const {
  if (auto* wall = Wall()) wall->SetHeroAttack(StrongestAttack(heroes));
}

void BattleWallCtrl::OnStart(Battle&) { wall_->Begin(); }
void BattleWallCtrl::OnEnd(Battle&) {
  // Checked, unlike in OnStart, as a battle may also end without its wall.
  if (wall_) wall_->End();
}
void BattleWallCtrl::OnLeave(Battle&) {
  if (wall_) RecycleDefender(*wall_);
}

}  // namespace Game::Runtime::System::Battle
