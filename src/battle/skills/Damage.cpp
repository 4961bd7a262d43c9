/*
 * Settles single hits: `DealDamage` runs the hit's impacts, has `CalcateHurt` work out the amount
 * with `Formula`, subtracts it from the victim's HP, and then either shows the hit effect and
 * raises the hit event, or lets the victim die. One `DealDamageData` passes through these steps,
 * and listeners may change it on the way. Impacts and events may also remove the victim, so its
 * handle is checked again after them.
 */
#include "battle/skills/Damage.h"

#include "battle/core/Battle.h"
#include "config/battle/Skills.h"
#include "engine/base/Numbers.h"
#include "framework/base/architecture/TypeEventSystem.h"

namespace Game::Runtime::System::Battle::BattleHelper {

using Brook::Runtime::TypeEventSystem;

// From 100 on, no random number is drawn. Below that, 25.5 succeeds for draws from 1 to 25.5.
bool GetRandomResult(float percent) {
  return percent >= 100 || Battle::Current().Random.Random().Range(1.0f, 100.0f) <= percent;
}

PopupTextType GetPopupTextType(int64_t damage, bool isEnemy, bool isCrit) {
  if (damage < 0) return isEnemy ? PopupTextType::EnemyRecover : PopupTextType::WallRecover;
  if (!isEnemy) return PopupTextType::WallHit;
  return isCrit ? PopupTextType::Critic : PopupTextType::Common;
}

void Heal(BattleRole& role, int64_t amount) {
  role.RefRoleData()->AddHP(amount);
  // Healing counts as negative damage when the text type is chosen: an amount of 50 is passed as
  // -50 and gives a recover type, while the event itself carries 50.
  TypeEventSystem::Global().Send(
      ScoreEffectEvent{GetPopupTextType(-amount, role.IsEnemy(), false), role.GetTextPos(), amount});
}

/// The damage formula. Its results depend on single precision and on the order of the operations.
static int64_t Formula(const DealDamageData& hit, const RoleData& attacker, const RoleData& target) {
  auto damage = static_cast<float>(hit.Damage);
  // Hits by enemies return here and skip the job, attribute, missile and tower factors below.
  if (hit.Attacker->IsEnemy())
    return Engine::Saturate<int64_t>(attacker.AddSkillHurtP() * damage * hit.CritAdd * target.DefensiveWallDRP());
  auto against = attacker.AgainstEnemy(target);
  // Both increases are added up before they multiply: 0.2 and 0.3 turn 100 into 150, not 156.
  float x = (target.FinalHurtIncreaseP() + 1 + attacker.FinalHurtIncreaseP()) * damage;
  // The attacker's disadvantages may add up to more than 100 %, which must not heal the enemy.
  x = hit.CritAdd * x * std::max(against.Job, 0.0f) * std::max(against.Attr, 0.0f);
  if (hit.Attacker->ObjectType() == Cfg::SceneObjectType::Missile) x *= target.MissileIncreaseP();
  if (against.IsTower) x *= target.TowerIncreaseP();
  return Engine::Saturate<int64_t>(x);
}

/// Calculates the damage, lets skills change it, and shows it.
static void CalcateHurt(DealDamageData& hit, RoleData& attacker) {
  int64_t critRate = attacker.CritRate();
  hit.IsCrit = critRate >= 1 && critRate > Battle::Current().Random.Random().RangeInclusive(1, 10000);
  // `Formula` multiplies by `CritAdd`, so this has to come before the call. Without a crit, the
  // hit keeps the value it came with.
  if (hit.IsCrit) hit.CritAdd = attacker.CritHurtP();
  hit.Damage = Formula(hit, attacker, *hit.Behiter->RefRoleData());
  if (hit.AttackerRole) hit.AttackerRole->FinalCalcHurtEvent(hit);
  if (hit.Behiter) hit.Behiter->FinalCalcHurtEvent(hit);
  if (!hit.Behiter) return;
  if (hit.Damage >= 1) attacker.AddHurtValue(hit.Damage);
  TypeEventSystem::Global().Send(ScoreEffectEvent{GetPopupTextType(hit.Damage, hit.Behiter->IsEnemy(), hit.IsCrit),
                                                  hit.Behiter->GetTextPos(), hit.Damage});
}

/// An attacker close to the wall hits its edge; rays from further away end in its middle.
static Engine::Vector2 HitPlace(const DealDamageData& hit) {
  const BattleRole& target = *hit.Behiter;
  if (target.GetKind() != RoleKind::Wall || !target.Collider() || !hit.Attacker) return target.GetHitPos();
  constexpr float Near = 2;
  float edge = target.Collider()->Bounds().Top();
  auto from = hit.Attacker->GetPos();
  // With the edge at 3, an attacker at height 4.5 hits the edge at his own x, while one at height
  // 5 gets the usual hit position.
  return from.y < edge + Near ? Engine::Vector2{from.x, edge} : target.GetHitPos();
}

std::optional<DealDamageData> DealDamage(BattleRole& target, BattleSceneObject& attacker, const SkillSheet& sheet,
                                         int64_t damage, const HitSettings& settings) {
  auto& battle = Battle::Current();
  auto data = target.RefRoleData();
  if (!data || data->CurHP() < 1 || !target.IsAlive() || !battle.IsBattle) return std::nullopt;
  DealDamageData hit{.Attacker = attacker,
                     .AttackerRole = attacker.GetBindBattleRole(),
                     .Behiter = target,
                     .Damage = damage,
                     .HitEffectName = settings.EffectName,
                     .HitEffectIsFollow = settings.IsFollow,
                     .HitEffectIsSingleton = settings.IsSingleton};
  // Refers to the handle inside `hit`, which tells whether the role still exists. `target` is a
  // plain reference and must not be used before this has been checked.
  const RoleHandle& victim = hit.Behiter;
  if (settings.AttImpacts && !settings.AttImpacts->empty())
    battle.Skills->RunImpacts(*settings.AttImpacts, sheet, &attacker, &target);
  auto attackerData = attacker.RefRoleData();
  if (!victim || !target.IsAlive()) return hit;
  // An invincible target still gets the impacts above, but no damage, effect or hit event.
  if (target.IsState(RoleState::Invinci) || !attackerData) {
    hit.Damage = 0;
    return hit;
  }

  // Hits can be nested, since listeners may deal further ones. Each puts the outer hit back on
  // every way out of the function.
  struct Restore {
    const DealDamageData*& current;
    const DealDamageData* outer;
    ~Restore() { current = outer; }
  } restore{battle.Hit, std::exchange(battle.Hit, &hit)};

  // A hit without damage skips the calculation, but still shows its effect and raises the hit
  // event.
  if (damage != 0) {
    CalcateHurt(hit, *attackerData);
    if (!victim) return hit;
    data->AddHP(-hit.Damage);
  }
  if (settings.Shark && settings.Shark->ID >= 1) TypeEventSystem::Global().Send(CameraSharkEvent{*settings.Shark});
  if (!victim) return hit;
  if (data->CurHP() >= 1) {
    battle.Effects->PlayHitEff(hit.HitEffectName, HitPlace(hit), target.IsEnemy(),
                               hit.HitEffectIsFollow ? &target : nullptr, hit.HitEffectIsSingleton);
    if (settings.IsTriHitEvent && hit.AttackerRole) hit.AttackerRole->HitRoleEvent(hit);
    // Listeners of the hit event may have taken the last HP, in which case the death below is
    // handled here too.
    if (!victim || data->CurHP() >= 1) return hit;
  }
  // Credits the kill to the attacker of this hit, even if further hits are dealt while the victim dies.
  Engine::ScopedSubscription kill(target.RealOverEvent.Add([hit, killer = hit.AttackerRole] {
    if (killer) killer->KillRoleEvent(hit);
  }));
  data->CheckDead();
  return hit;
}

}  // namespace Game::Runtime::System::Battle::BattleHelper
