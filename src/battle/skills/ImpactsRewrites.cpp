/*
 * Hooks small functions into the FinalCalcHurtEvent of each target, where they change the damage
 * in place. AddRewrites maps each name to a factory that wraps one function in a FinalCalcHurt;
 * adding the impact attaches the listeners and removing it ends them. Rewrites on the same role
 * work on the same hit, so each sees what the ones before it have left.
 */
#include "battle/core/Battle.h"
#include "battle/skills/ImpactBase.h"
#include "battle/skills/SkillBuffCtrl.h"
#include "config/units/Heroes.h"
#include "engine/base/Numbers.h"

/// Impacts that change the damage of a hit after the formula. They apply to every hit that their bearer deals or takes.
namespace Game::Runtime::System::Battle {

/// Changes a hit. `left` belongs to this impact, and keeps its value from one hit to the next.
using Rewrite = void (*)(const ImpactRun& run, DealDamageData& hit, int64_t& left);

class FinalCalcHurt final : public ImpactBase {
 public:
  explicit FinalCalcHurt(Rewrite rewrite) : rewrite_(rewrite) {}
  void DoAdd(const ImpactRun& run) override {
    // One counter for all targets of the run, so what one of them uses up is missing for the
    // others. It starts as a share of the first target's maximum HP: 20 with 5000 HP gives 1000.
    // Only PercentShield reads it.
    auto left = std::make_shared<int64_t>(0);
    if (BattleRole* first = run.First())
      *left = Engine::Saturate<int64_t>(run.Params().Hundredths(0) * static_cast<float>(first->RefRoleData()->MaxHP()));
    run.Each([&](BattleRole& role) {
      // The listener outlives this call, so it holds copies of the run and the function and shares
      // ownership of the counter.
      hits_.Set(&role, role.FinalCalcHurtEvent.Add(
                           [run, left, rewrite = rewrite_](DealDamageData& hit) { rewrite(run, hit, *left); }));
    });
  }
  void DoRemove(const ImpactRun&) override { hits_.End(); }

 private:
  Rewrite rewrite_;
  Listeners hits_;
};

// A share of 0.1 turns 200 into 220, and a recovery of -200 into -220.
static void Raise(DealDamageData& hit, float share) {
  hit.Damage = Engine::Saturate<int64_t>((1 + share) * static_cast<float>(hit.Damage));
}

static void BossExtraDamage(const ImpactRun& run, DealDamageData& hit, int64_t&) {
  if (hit.Behiter->GetKind() == RoleKind::Boss) Raise(hit, run.Params().Hundredths(0, 0.1f));
}
static void ExtraBeDamage(const ImpactRun& run, DealDamageData& hit, int64_t&) {
  if (hit.Behiter->IsEnemy()) Raise(hit, run.Params().Hundredths(0, 0.1f));
}
static void OverHPPerExtraDamage(const ImpactRun& run, DealDamageData& hit, int64_t&) {
  // Both parameters count or neither: with just one, the defaults apply. With 80 and 25, a target
  // at 90% HP takes 1.25 times the damage, and one at exactly 80% takes no more than usual.
  bool given = run.Params().Count() > 1;
  if (hit.Behiter->RefRoleData()->GetCurHPPer() > (given ? run.Params().Hundredths(0) : 0.7f))
    Raise(hit, given ? run.Params().Hundredths(1) : 0.1f);
}
static void WaveExtraDamage(const ImpactRun& run, DealDamageData& hit, int64_t&) {
  bool given = run.Params().Count() > 1;
  // The limit is included: by default wave 5 still counts and wave 6 doesn't. Roles without an
  // enemy row are left out.
  if (hit.Behiter->GetEnemyCfg() && hit.Behiter->Wave() <= (given ? run.Params().Int(0) : 5))
    Raise(hit, given ? run.Params().Hundredths(1) : 0.1f);
}
static void DamageSwitchToRecover(const ImpactRun& run, DealDamageData& hit, int64_t&) {
  // Hits without an attacking hero, or from a hero of another attribute, stay as they are. For the
  // rest, negative damage stands for recovery.
  const auto* hero = hit.AttackerRole ? hit.AttackerRole->GetHeroCfg() : nullptr;
  if (!hero || static_cast<int>(hero->Attr) != run.Params().Int(0)) return;
  hit.Damage = -hit.Damage;
  hit.HitEffectName = BattleCfg::s_CommonRecoverEffName;
}
static void PercentShield(const ImpactRun&, DealDamageData& hit, int64_t& left) {
  constexpr int shieldBuff = 12;  // category of the buff
  // Recoveries have negative damage and must not use up the shield.
  if (!hit.Attacker->IsEnemy() || left < 1 || hit.Damage < 1) return;
  // With 300 left, a hit of 500 becomes 200 and the counter 0; the rest gets through, so the buff
  // is removed below.
  int64_t taken = std::min(left, hit.Damage);
  hit.Damage -= taken;
  left -= taken;
  if (hit.Damage < 1) return;
  // Keep this last: removing the buff can end the impact behind this listener, and `left` with it.
  if (auto* buffs = hit.Behiter->GetBattleComponent<SkillBuffCtrl>()) buffs->RemoveBuffByCategory(shieldBuff);
}

void AddRewrites(ImpactNames& names) {
  auto add = [&](std::string_view name, Rewrite rewrite) {
    // Each call makes a new impact, so listeners and counters aren't shared between uses.
    names[name] = [=] { return std::make_unique<FinalCalcHurt>(rewrite); };
  };
  add("ImpactBossExtraDamage", BossExtraDamage);
  add("ImpactExtraBeDamage", ExtraBeDamage);
  add("ImpactOverHPPerExtraDamage", OverHPPerExtraDamage);
  add("ImpactWaveExtraDamage", WaveExtraDamage);
  add("ImpactDamageSwitchToRecover", DamageSwitchToRecover);
  add("ImpactPercentShield", PercentShield);
}

}  // namespace Game::Runtime::System::Battle
