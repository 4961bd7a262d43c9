/*
 * Creates the enemies of a battle, tracks them and takes them back. `all_` holds each enemy from
 * its creation until it is recycled, `inBattle_` only the roles that are on the field as targets;
 * `Enlist()` keeps the latter in line with `IsInBattle`. An enemy goes from `Spawn()` through
 * `Create()` to `OnRoleDie()` and `Recycle()`, and its object returns to the pool. Resources are
 * loaded beforehand, chapter by chapter.
 */
#include "battle/roles/AllEnemyCtrl.h"

#include "battle/core/BattleEvents.h"
#include "battle/core/RoleParts.h"
#include "battle/roles/BattleBoss.h"
#include "battle/skills/SkillBuffCtrl.h"
#include "battle/skills/SkillCtrl.h"
#include "battle/skills/SkillSystem.h"
#include "config/Tables.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "framework/base/runtime/ObjectPoolManager.h"

namespace Game::Runtime::System::Battle {

using Brook::Runtime::TypeEventSystem;
using Kestrel::ObjectPool::ObjectPoolManager;

// --- Who is on the field

static bool IsRemote(const BattleRole* enemy) { return enemy->GetEnemyCfg()->AttackDistance > 0.001f; }

// Enemies that are hidden for the moment are not in `inBattle_`, but still count if they are alive
// and marked as targets.
bool AllEnemyCtrl::IsHasEnemy() {
  return !inBattle_.empty() ||
         std::ranges::any_of(all_, [](auto* enemy) { return enemy->IsAlive() && enemy->GetEnemyCfg()->MarkAsTarget; });
}

RoleList AllEnemyCtrl::GetBossList() const {
  RoleList bosses;
  std::ranges::copy_if(inBattle_, std::back_inserter(bosses),
                       [](auto* enemy) { return enemy->GetKind() == RoleKind::Boss; });
  return bosses;
}

RoleList AllEnemyCtrl::GetRemoteEnemyList() const {
  RoleList remote;
  std::ranges::copy_if(inBattle_, std::back_inserter(remote), IsRemote);
  return remote;
}

void AllEnemyCtrl::Enlist(BattleEnemy& enemy, bool inBattle) {
  enemy.IsInBattle = inBattle;
  for (BattleRole* target : enemy.Targets()) {
    target->IsInBattle = inBattle;
    // Removed first in both cases, so that enlisting twice does not enter a target twice. An enemy
    // with several targets has one entry for each.
    std::erase(inBattle_, target);
    if (inBattle) inBattle_.push_back(target);
  }
}

void AllEnemyCtrl::SetInBattle(BattleRole& role, bool inBattle) {
  // Unchecked, so the role must be a `BattleEnemy` itself.
  auto& enemy = static_cast<BattleEnemy&>(role);
  if (!enemy.IsAlive()) return;
  Enlist(enemy, inBattle);
  if (auto* buffs = inBattle ? nullptr : enemy.GetBattleComponent<SkillBuffCtrl>()) buffs->RemoveAllBuff();
  if (auto* skill = enemy.GetBattleComponent<SkillCtrl>()) inBattle ? skill->Resume() : skill->Hold();
  // The stun and the hold are set and lifted under the same name, which tells them from those with
  // other causes.
  static const std::string away = "away";  // a hidden enemy does nothing
  inBattle ? enemy.CancelStateBit(RoleState::Dizziness, away) : enemy.AddStateBit(RoleState::Dizziness, away);
  if (auto* movement = enemy.GetBattleComponent<IEnemyMovement>())
    inBattle ? movement->LetGo(away) : movement->Hold(away);
  if (Engine::Body* body = enemy.Body()) body->SetSimulated(inBattle);
  enemy.Object().SetLayerRecursively(inBattle ? BattleCfg::s_EnemyLayer : BattleCfg::s_HideLayer);
}

// --- Birth

template <class T>
static BattleEnemy* Of(Engine::SceneObject& object) {
  // Compares the exact type, as a boss is a `BattleEnemy` too and must not be taken for an
  // ordinary one. An object from the pool may still have the component of its last use, which is
  // then used again.
  for (auto* component : object.Components())
    if (typeid(*component) == typeid(T)) return static_cast<T*>(component);
  return &object.Add<T>();
}

BattleEnemy* AllEnemyCtrl::Spawn(const Cfg::EnemyCfg& row) {
  auto& battle = Battle::Current();
  Engine::SceneObject* original = battle.Resources->GetObjectFromCached(row.Res);
  if (!original) {
    Engine::Log::Warning("Enemy {} has no template '{}'", row.ID, row.Res);
    return nullptr;
  }
  auto& object = ObjectPoolManager::Instance().Spawn(*original, battle.Parents.Enemy.Get());
  // The object may come from the pool with the hidden layer that `SetInBattle()` gave it.
  object.SetLayerRecursively(BattleCfg::s_EnemyLayer);
  if (row.MainComp == "BattleEnemy") return Of<BattleEnemy>(object);
  if (row.MainComp == "BattleBoss") return Of<BattleBoss>(object);
  if (row.MainComp == "BattleBossMultiTarget") return Of<BattleBossMultiTarget>(object);
  Engine::Log::Warning("Enemy {} cannot be a '{}'", row.ID, row.MainComp);
  // The object has already been taken from the pool, so it must go back when no component fits.
  ObjectPoolManager::Instance().Recycle(object);
  return nullptr;
}

BattleRole* AllEnemyCtrl::Create(const Cfg::EnemyCfg& row, Engine::Vector2 pos, int wave, bool isBoss) {
  // Bosses come however full the field is. Others are refused, and the caller gets null.
  if (!isBoss && inBattle_.size() > s_EnemyCountLimit) return nullptr;
  BattleEnemy* enemy = Spawn(row);
  if (!enemy) return nullptr;
  enemy->SetPos(pos);
  enemy->Init(*this, row, wave);
  all_.push_back(enemy);
  // An enemy that is not marked as a target is only in `all_`. Enlisting comes after `Init()`,
  // which gives the enemy its row, and before `Begin()`, so that it is on the lists when it
  // starts.
  Enlist(*enemy, row.MarkAsTarget);
  enemy->Begin();
  IntroduceNew(row);
  return enemy;
}

// The enemy belongs to the current wave and is subject to the limit on their number. Null if the
// id is unknown or `Create()` refuses.
BattleRole* AllEnemyCtrl::Call(int enemyId, Engine::Vector2 pos) {
  auto& battle = Battle::Current();
  const auto* row = battle.Tables->Enemy.GetOrDefault(enemyId);
  auto* enemy = row ? static_cast<BattleEnemy*>(Create(*row, pos, battle.Level->CurWave(), false)) : nullptr;
  if (enemy) enemy->SetIsCall();
  return enemy;
}

void AllEnemyCtrl::IntroduceNew(const Cfg::EnemyCfg& row) {
  // Erasing is also the test: it removes something only the first time a new kind appears, so the
  // view opens once for each.
  if (!std::erase(unknown_, &row)) return;
  auto& battle = Battle::Current();
  battle.Clock.Pause(TimeScalePause::s_newEnemy);
  // The view may be closed after its battle has ended, and must not resume the clock of another
  // one.
  auto goOn = [same = SameBattle()] {
    if (same) Battle::Current().Clock.Resume(TimeScalePause::s_newEnemy);
  };
  battle.Open("NewEnemyView", NewEnemyViewParam{.cfg = &row, .onClose = goOn});
}

// --- Death

void AllEnemyCtrl::OnRoleDie(BattleEnemy& enemy) {
  Handle<BattleEnemy> life = enemy;
  // Taken off the field before the events are sent, so that whoever reacts by counting enemies no
  // longer finds this one.
  Enlist(enemy, false);
  enemy.RealDead();
  if (enemy.IsBoss())
    TypeEventSystem::Global().Send(BossDieEvent{&enemy, enemy.Wave()});
  else
    TypeEventSystem::Global().Send(EnemyDieEvent{&enemy});
  if (!life) return;  // the battle was left in reaction to the death
  // Needs the enemy's position, so it must come before `Recycle()`.
  if (!enemy.IsBoss()) Battle::Current().Effects->PlayHitEff(enemy.GetEnemyCfg()->DeadEff, enemy.GetHitPos(), true);
  Recycle(enemy);
}

void AllEnemyCtrl::Recycle(BattleEnemy& enemy) {
  // Needed here as well, because `OnLeave()` recycles enemies that have not died.
  Enlist(enemy, false);
  std::erase(all_, &enemy);
  // The roles are found by their ids, so their entries must go before the enemy is recycled.
  for (BattleRole* role : enemy.Targets()) Battle::Current().Roles.erase(role->Id());
  Battle::Current().Roles.erase(enemy.Id());
  enemy.Recycle();
  ObjectPoolManager::Instance().Recycle(enemy.Object());
}

// --- Before and after

static std::string OwnerOf(int chapter) { return fmt::format("chapter {}", chapter); }

void AllEnemyCtrl::AddLoadRes(const EnemyChapterData& enemies) {
  // The count names the owner of what is loaded next. In the third chapter, "chapter 3" is loaded,
  // "chapter 2" stays and "chapter 1" is released. For the first two, the released names belong to
  // nothing.
  ++chapter_;
  for (const auto& entry : enemies.EnemyInfo) AddEnemyResKey(entry.Id);
  for (const auto& entry : enemies.EliteInfo) AddEnemyResKey(entry.Id);
  for (int id : enemies.BossList) AddEnemyResKey(id);
  // Enemies of the previous chapter may still be falling, so only the one before it is released.
  Battle::Current().Resources->ClearUselessLoadResByOwnerList({OwnerOf(chapter_ - 2)});
}

void AllEnemyCtrl::AddEnemyResKey(int enemyId, const std::string& owner) {
  // Without an owner, the resources belong to the current chapter and are released with it.
  if (owner.empty()) return AddEnemyResKey(enemyId, OwnerOf(chapter_));
  auto& battle = Battle::Current();
  const auto* row = battle.Tables->Enemy.GetOrDefault(enemyId);
  if (!row) return;
  battle.Resources->AddPreLoadResKey(row->Res, PreResType::SceneObject, owner);
  battle.Resources->AddPreLoadResKey(row->DeadEff, PreResType::SceneObject, owner);
  SkillSystem::Current().AddPreLoadRes(row->SkillId, owner, 0);
  // The parts of an enemy may need resources of their own, such as the skills in a boss's script.
  // Each is made here only to ask for them.
  for (const auto& comp : row->Comps)
    if (auto part = battle.RoleComponents.MakeType(comp.Type)) part->PreLoadRes(comp.SkillParams, owner);
}

void AllEnemyCtrl::InitData(Battle& battle) {
  // A copy that shrinks as `IntroduceNew()` shows the kinds, while the list of the entry stays
  // whole.
  unknown_ = battle.Entry.EnemyChapterData->NewEnemyCfgList;
  lastId_ = BattleCfg::s_FirstEnemyId - 1;
  ImmunityFetterList.clear();
}

void AllEnemyCtrl::OnEnd(Battle&) {
  hpChangeAction_ = nullptr;
  for (BattleEnemy* enemy : all_) enemy->End();
}

void AllEnemyCtrl::OnLeave(Battle&) {
  inBattle_.clear();
  // The list is emptied before the loop, because `Recycle()` erases from `all_` and would
  // otherwise change it while it is being walked through.
  for (BattleEnemy* enemy : std::exchange(all_, {})) Recycle(*enemy);
  // The next battle names its owners from "chapter 1" again.
  chapter_ = 0;
}

}  // namespace Game::Runtime::System::Battle
