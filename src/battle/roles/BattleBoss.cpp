/*
 * Gives a boss its attack point and attack events, and spreads the life of a many-part boss over
 * its targets. In `AfterInit`, once its own role data exists, such a boss binds each part to that
 * data, so that they share one HP. It then passes `Begin`, `End`, `Recycle` and `RealDead` on to
 * the parts.
 */
#include "battle/roles/BattleBoss.h"

#include "battle/core/Battle.h"
#include "battle/roles/AllEnemyCtrl.h"

namespace Game::Runtime::System::Battle {

std::shared_ptr<RoleData> BattleBoss::CreateData() {
  // A pointer, not a copy: a bond that is added to the registry's list later also counts for
  // bosses already created.
  Renew(data_).ImmunityFetterList = &Registry().ImmunityFetterList;
  return data_;
}

void BattleBoss::AfterInit() {
  attackPoint_ = Object().Find("AttackPos");
  // Only searched when there is no `AttackPos`. If both are missing, `GetAttackPos` falls back to
  // the point of an ordinary enemy.
  if (auto* bound = attackPoint_ ? nullptr : Object().Find("BindAttack"))
    if (auto* part = bound->Get<BindAttack>()) attackPoint_ = part->BindAttackTrans;
}

Engine::Vector2 BattleBoss::GetAttackPos() const {
  return attackPoint_ ? attackPoint_->Position().XY() : BattleEnemy::GetAttackPos();
}

void BattleBoss::Begin() {
  // By now, those who animate its limbs have subscribed.
  if (!PreparateToAttack.Count()) PreparateToAttack.Add([this] { ReadyToAttack(); });
  if (!BeginStopAttack.Count()) BeginStopAttack.Add([this] { EndStopAttack(); });
  BattleEnemy::Begin();
}

void BattleBoss::Recycle() {
  BattleEnemy::Recycle();
  // Handlers left from the last life would make `Count()` nonzero in the next `Begin`, which then
  // wouldn't add the default answers.
  for (auto* event : {&PreparateToAttack, &ReadyToAttack, &BeginStopAttack, &EndStopAttack}) event->Clear();
}

// --- Parts

void BattleEnemyTarget::BindData(BattleBossMultiTarget& owner, int id) {
  owner_ = owner;
  InitRole(id, true, owner.RefRoleData());
  InitComps({{"SkillBOSSBuffCtrl", {}}});
}

const Cfg::EnemyCfg* BattleEnemyTarget::GetEnemyCfg() const { return owner_ ? owner_->GetEnemyCfg() : nullptr; }
int BattleEnemyTarget::Wave() const { return owner_ ? owner_->Wave() : 0; }

Engine::Vector2 BattleEnemyTarget::GetAttackPos() const {
  return AttackTrans ? AttackTrans->Position().XY() : GetPos();
}

void BattleEnemyTarget::UpdateSelf(float seconds) {
  if (FollowTrans) SetPos(FollowTrans->Position().XY());
  BattleEnemy::UpdateSelf(seconds);
}

void BattleEnemyTarget::RealDead() {
  // Cleared by hand, as a part's `Begin` doesn't subscribe to `OverEvent`: when the shared HP runs
  // out, only the boss itself goes through `TryDie`.
  alive_ = false;
  RealOverEvent();
}

// --- The boss of many parts

void BattleBossMultiTarget::AfterInit() {
  targets_ = Object().GetAllBelow<BattleEnemyTarget>(true);
  for (auto* target : targets_) target->BindData(*this, Registry().GetEnemyId());
}

void BattleBossMultiTarget::Begin() {
  BattleBoss::Begin();
  for (auto* target : targets_) target->Begin();
}

void BattleBossMultiTarget::End() {
  for (auto* target : targets_) target->End();
  BattleBoss::End();
}

void BattleBossMultiTarget::Recycle() {
  BattleBoss::Recycle();
  for (auto* target : targets_) target->Recycle();
}

void BattleBossMultiTarget::RealDead() {
  for (auto* target : targets_) target->RealDead();
  BattleBoss::RealDead();
}

void BattleBossMultiTarget::StartFight() {
  if (auto* skill = GetBattleComponent<SkillCtrl>()) skill->Begin(0);
}

void BattleBossMultiTarget::DeploySkill(int skillId) {
  // Raised once for the boss, however many parts cast.
  DeploySkillEvent(*this, false);
  for (auto* target : targets_)
    Battle::Current().Skills->DeploySkill(*target, skillId, true, target->GetAttackPos(), nullptr);
}

}  // namespace Game::Runtime::System::Battle
