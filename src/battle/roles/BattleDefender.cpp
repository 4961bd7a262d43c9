/*
 * Holds what the defenders share: setting up their parts, starting and ending their lives, and
 * moving their objects out of the pool and back. `SpawnDefender` supplies the object,
 * `InitDefender` fills the role on it, and `Begin` makes it act. `RecycleDefender` undoes all this
 * in reverse.
 */
#include "battle/roles/BattleDefender.h"

#include "battle/core/Battle.h"
#include "battle/skills/SkillCtrl.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/base/runtime/ObjectPoolManager.h"
#include "framework/services/resources/ResManager.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::AllAttrsCtrl;
using Kestrel::ObjectPool::ObjectPoolManager;

void BattleDefender::InitDefender(int id, std::shared_ptr<RoleData> data, const std::vector<ComponentEntry>& parts,
                                  float coolTime) {
  // Comes before `InitRole`, which takes over the pointer; `data` is empty afterwards.
  data->SetInitValue();
  InitRole(id, false, std::move(data));
  InitComps(parts);
  if (auto* skill = GetBattleComponent<SkillCtrl>()) skill->SetCoolTime(coolTime);
}

void BattleDefender::Begin() {
  // The flag is ignored: unlike for an enemy, each end of a defender is treated as running out of
  // HP, and the subclass decides what follows.
  OverEvent.Add([this](bool) { OnRoleDie(); });
  DoBegin();
}

void BattleDefender::StartSkill() {
  auto* skill = GetBattleComponent<SkillCtrl>();
  if (!skill) return;
  skill->Begin(0);
  skill->SetFull();
}

void BattleDefender::End() { DoEnd(); }

void BattleDefender::Recycle() {
  End();
  DoRecycle();
}

void BattleDefender::SetHeroAttack(int64_t attack) {
  // Stored under a key of its own, apart from the values that other sources give.
  Data().Attrs.SetValue(RoleData::AttrType::Attack, attack, "hero");
}

Engine::Vector2 BattleDefender::GetAttackPos() const {
  const auto* point = Object().Find("AttackPos");
  return point ? point->Position().XY() : GetPos();
}

Engine::Vector2 BattleDefender::GetBuffOffset() const {
  const auto* figure = Object().Find("Animation");
  return figure ? figure->LocalPosition().XY() : Engine::Vector2();
}

const RoleList& BattleDefender::GetFriendRoleList() const { return Battle::Current().Heroes->GetRoleList(); }
const RoleList& BattleDefender::GetEnemyRoleList() const { return Battle::Current().Enemies->GetRoleList(); }

int64_t StrongestAttack(const RoleList& heroes) {
  int64_t strongest = 0;
  // Takes the `Origin` value: a hero with 300 who is boosted to 500 in battle counts as 300, and
  // loses to one with 320.
  for (BattleRole* hero : heroes)
    strongest = std::max(
        strongest, hero->RefRoleData()->Attrs.GetAttrValueByKey(RoleData::AttrType::Attack, AllAttrsCtrl::Origin));
  return strongest;
}

// --- Objects

Engine::Task<Figure> LoadFigure(std::string skeleton) {
  // An empty name means no figure, and isn't passed to the loader.
  if (skeleton.empty()) co_return nullptr;
  co_return co_await Kestrel::Core::Manager::ResManager::LoadAssetAsync<Engine::SkeletonData>(std::move(skeleton));
}

Engine::SceneObject* SpawnDefender(const std::string& templateName, int layer, const Figure& figure, float scale) {
  auto& battle = Battle::Current();
  // Only looks in the cache, so the template must have been preloaded for this battle.
  Engine::SceneObject* original = battle.Resources->GetObjectFromCached(templateName);
  if (!original) {
    Engine::Log::Error("The battle has no template '{}'", templateName);
    return nullptr;
  }
  auto& object = ObjectPoolManager::Instance().Spawn(*original, battle.Parents.Player.Get());
  object.SetLayerRecursively(layer);
  if (auto* place = object.Find("Animation")) {
    auto* skeleton = place->Get<Engine::SkeletonRenderer>();
    // Without a figure, the object keeps the skeleton it already has.
    if (skeleton && figure) skeleton->SetData(figure);
    // Set on each spawn, even at scale 1, because a pooled object may still have the scale of its
    // last user.
    place->SetLocalScale({scale, scale, 1});
  }
  return &object;
}

void RecycleDefender(BattleDefender& defender) {
  // The role has to be wound up while it still owns the object; after the next line the pool may
  // hand it to somebody else.
  defender.Recycle();
  ObjectPoolManager::Instance().Recycle(defender.Object());
}

}  // namespace Game::Runtime::System::Battle
