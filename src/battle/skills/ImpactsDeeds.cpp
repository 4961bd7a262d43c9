/*
 * Carries out impacts that change the battle on the spot: healing, hits, skill casts, called
 * enemies, pushes and moves. AddDeeds ties impact names to functions for their steps, and such a
 * function gets an ImpactRun and reads its numbers from the row's parameters by position. Preload
 * steps read the same positions ahead of time, so a parameter that moves has to move in both.
 */
#include "battle/core/Battle.h"
#include "battle/core/RoleParts.h"
#include "battle/skills/Damage.h"
#include "battle/skills/SkillBuffCtrl.h"
#include "battle/skills/SkillSystem.h"
#include "engine/base/Numbers.h"

/// Impacts that act at once, each time that they run, and take nothing back.
namespace Game::Runtime::System::Battle {

// --- HP

static void AddHPPer(const ImpactRun& run) {
  run.Each([&](BattleRole& role) {
    const auto& data = *role.RefRoleData();
    // Goes by the target's own maximum HP: a share of 0.05 with AddRecoverP at 1.2 and 1000
    // maximum HP heals 60.
    BattleHelper::Heal(role, Engine::Saturate<int64_t>(run.Params().TenThousandths(0) * data.AddRecoverP() *
                                                       static_cast<float>(data.MaxHP())));
  });
}
/// If the first target is a hero, heals the one with the lowest share of HP instead.
static void AddHPPerLowestHero(const ImpactRun& run) {
  BattleRole* first = run.First();
  // Overwrites the run's own target list, so this has to come before AddHPPer walks it. With no
  // first target, or one that is not a hero, the list stays as it was.
  if (first && first->GetKind() == RoleKind::Hero)
    *run.Targets = SkillFindTarget::GetTarget(Cfg::SkillTarget::LowestHPFriend, run.Sheet, first, 0);
  AddHPPer(run);
}

static void Hit(const ImpactRun& run, int64_t amount, bool isTriHitEvent) {
  run.Each([&](BattleRole& role) {
    // Tested again for each target, so if the attacker goes away during the run, the remaining
    // targets are skipped.
    if (run.Attacker)
      BattleHelper::DealDamage(role, *run.Attacker, run.Sheet, amount, {.IsTriHitEvent = isTriHitEvent});
  });
}
// The flag is a template argument so that both variants can be registered as steps that take
// nothing but the run.
template <bool IsTriHitEvent>
static void Damage(const ImpactRun& run) {
  if (!run.Attacker || !run.Attacker->RefRoleData()) return;
  auto attack = static_cast<float>(run.Attacker->RefRoleData()->CurAttack());
  Hit(run, Engine::Saturate<int64_t>(run.Params().Hundredths(0) * attack), IsTriHitEvent);
}
// The amount is the attacker's current HP, but it lands on the run's targets, so the attacker is
// hit only if it is one of them.
static void KillSelf(const ImpactRun& run) {
  if (run.Attacker && run.Attacker->RefRoleData()) Hit(run, run.Attacker->RefRoleData()->CurHP(), false);
}
static void KillMonsterRating(const ImpactRun& run) {
  if (!run.Attacker) return;
  run.Each([&](BattleRole& role) {
    // Each target gets its own roll, so one run can take some and spare others.
    if (!BattleHelper::GetRandomResult(run.Params().Hundredths(0))) return;
    // A row without a second parameter yields -1, which the check below treats as no buff.
    int buff = run.Params().Int(1, -1);
    if (auto* buffs = role.GetBattleComponent<SkillBuffCtrl>(); buffs && buff > 0)
      buffs->AddBuff(buff, run.Sheet, run.Attacker.Get());
    role.OverEvent(true);
  });
}

// --- Skills

static void DeploySkill(const ImpactRun& run) {
  // Each target casts the skill itself; the run's caster plays no part.
  run.Each([&](BattleRole& role) {
    auto deploy = SkillSystem::Current().DeploySkill(role, run.Params().Int(0));
    if (deploy && run.Params().Int(1) != 0) deploy->OutliveCaster();
  });
}
// SkillPlace is the position of the skill in the parameters. At 0 there is no roll; at 1 the
// parameter before it is the chance. The skill is cast once, at the first target's position.
template <size_t SkillPlace>
static void DeploySkillOnHitPos(const ImpactRun& run) {
  BattleRole *caster = run.Caster(), *target = run.First();
  if (!caster || !target) return;
  if (SkillPlace > 0 && !BattleHelper::GetRandomResult(run.Params().Hundredths(0))) return;
  SkillSystem::Current().DeploySkill(*caster, run.Params().Int(SkillPlace), caster->IsEnemy(), target->GetHitPos(),
                                     nullptr);
}
static void ChanceRunImpact(const ImpactRun& run) {
  // One roll for the whole run, so either all targets get the impact or none does.
  if (!run.Attacker || !Battle::Current().Chance(run.Params().Int(0))) return;
  run.Each([&](BattleRole& role) {
    SkillSystem::Current().RunImpacts({run.Params().Int(1)}, run.Sheet, run.Attacker.Get(), &role);
  });
}

// --- Enemies

static void CallAt(const ImpactRun& run, Engine::Vector2 pos) {
  auto& battle = Battle::Current();
  BattleRole* enemy = battle.IsBattle ? battle.Enemies->Call(run.Params().Int(0), pos) : nullptr;
  if (enemy && !run.Cfg.EffecetKey.empty())
    battle.Effects->PlayHitEff(run.Cfg.EffecetKey, enemy->GetHitPos(), false);  // in front of the wall
}
static Engine::Vector2 FieldPos(float x, float y) {
  const auto& battle = Battle::Current();
  return {battle.GetSceneXPer(x), battle.GetSceneYPer(y)};
}
/// Places the enemy anywhere in an area of the field.
static void CallEnemy(const ImpactRun& run) {
  auto params = run.Params();
  if (params.Count() < 6) return;
  auto& random = Battle::Current().Random.Random();
  // Parameters 2 and 3 bound x, 4 and 5 bound y. A row of 7, 3, 10, 90, 50, 80 calls enemy 7 three
  // times, with x from 0.1 to 0.9 and y from 0.5 to 0.8 of the field.
  auto low = FieldPos(params.Hundredths(2), params.Hundredths(4)),
       high = FieldPos(params.Hundredths(3), params.Hundredths(5));
  for (int i = 0; i < params.Int(1); ++i) {
    float x = random.Range(low.x, high.x), y = random.Range(low.y, high.y);
    CallAt(run, {x, y});
  }
}
static void CallEnemyAbsolutePos(const ImpactRun& run) {
  auto params = run.Params();
  // A negative count would turn into a huge size_t, hence the floor of 0. A count of 2 needs six
  // parameters, with the positions at 2, 3 and 4, 5; a shorter row calls nobody.
  size_t count = std::max(0, params.Int(1));
  if (params.Count() < 2 + 2 * count) return;
  for (size_t i = 0; i < count; ++i) CallAt(run, FieldPos(params.Hundredths(2 + 2 * i), params.Hundredths(3 + 2 * i)));
}
static void PreLoadCalled(const Cfg::ImpactCfg& cfg, const std::string& owner) {
  Battle::Current().Enemies->AddEnemyResKey(Params(cfg.Params).Int(0), owner);
  if (!cfg.EffecetKey.empty())
    Battle::Current().Resources->AddPreLoadResKey(cfg.EffecetKey, PreResType::SceneObject, owner);
}

static void PhysPush(const ImpactRun& run) {
  BattleRole* from = run.Caster();
  if (!from || !Battle::Current().Chance(run.Params().Int(0))) return;
  // The sheet's KnockBackP raises the force by a share: 10 with 0.5 gives 15.
  float force = static_cast<float>(run.Params().Int(1)) * (1 + (run.Sheet ? run.Sheet->KnockBackP() : 0));
  run.Each([&](BattleRole& role) {
    if (auto* movement = role.GetBattleComponent<IEnemyMovement>()) movement->Push(*from, force);
  });
}
static void HeadButting(const ImpactRun& run) {
  BattleRole* role = run.First();
  auto* movement = role ? role->GetBattleComponent<IEnemyMovement>() : nullptr;
  // Both values come from the row or neither does: a single parameter is ignored in favour of 1
  // and 20.
  bool given = run.Params().Count() > 1;
  if (movement)
    movement->BeginHeadButting(given ? run.Params().Seconds(0) : 1,
                               given ? static_cast<float>(run.Params().Int(1)) : 20);
}

static const std::string Dust = "BattleFX_M_zuandi";
static void RaiseDust(const BattleRole& enemy) {
  Battle::Current().Effects->PlayEft(Dust, "M_zuandi", enemy.GetHitPos());
}

/// Digs into the ground, and comes up somewhere else, but never behind the wall.
static void FlashMove(const ImpactRun& run) {
  auto& battle = Battle::Current();
  BattleRole* enemy = run.First();
  if (!enemy || !enemy->GetEnemyCfg() || !enemy->IsInBattle) return;
  RaiseDust(*enemy);
  battle.Enemies->SetInBattle(*enemy, false);
  Engine::Vector2 way{run.Params().Hundredths(0), run.Params().Hundredths(1)};
  // The timer fires after this run is over, so it keeps a handle, which can tell that the enemy is
  // gone, and a copy of the way. An enemy that died meanwhile stays out.
  BattleTimer(run.Params().Seconds(2), [enemy = RoleHandle(enemy), way] {
    if (!enemy || !enemy->IsAlive()) return;
    auto pos = enemy->GetPos() + way;
    // With the wall at y 2, an enemy at 5 sent by -4 would reach 1 and is put at 2. The position
    // is set before the enemy rejoins the battle, and the second dust rises there.
    enemy->SetPos({pos.x, std::max(pos.y, BattleCfg::s_fWallYPos)});
    Battle::Current().Enemies->SetInBattle(*enemy, true);
    RaiseDust(*enemy);
  });
}

void AddDeeds(ImpactNames& names) {
  AddSteps(names, "ImpactAddHPPer", {.Add = AddHPPer, .Update = AddHPPer});
  AddSteps(names, "ImpactAddHPPerLowestHero", {.Add = AddHPPerLowestHero, .Update = AddHPPerLowestHero});
  AddSteps(names, "ImpactDamage", {.Add = Damage<true>, .Update = Damage<true>});
  AddSteps(names, "ImpactJustDamage", {.Add = Damage<false>, .Update = Damage<false>});
  AddSteps(names, "ImpactKillSelf", {.Add = KillSelf, .Update = KillSelf});
  // Has no Add step, so the roll is made on updates only.
  AddSteps(names, "ImpactKillMonsterRating", {.Update = KillMonsterRating, .PreLoadRes = PreLoadBuff<1>});

  AddSteps(names, "ImpactDeploySkill", {.Add = DeploySkill, .PreLoadRes = PreLoadSkill<0>});
  AddSteps(names, "ImpactBuffDeploySkill", {.Update = DeploySkill, .PreLoadRes = PreLoadSkill<0>});
  AddSteps(names, "ImpactDeploySkillOnHitPos", {.Add = DeploySkillOnHitPos<0>, .PreLoadRes = PreLoadSkill<0>});
  AddSteps(names, "ImpactDeploySkillOnHitPosRating", {.Add = DeploySkillOnHitPos<1>, .PreLoadRes = PreLoadSkill<1>});
  AddSteps(names, "ImpactChanceRunImpact", {.Add = ChanceRunImpact, .PreLoadRes = PreLoadImpact<1>});

  AddSteps(names, "ImpactCallEnemy", {.Add = CallEnemy, .PreLoadRes = PreLoadCalled});
  AddSteps(names, "ImpactCallEnemyAbsolutePos", {.Add = CallEnemyAbsolutePos, .PreLoadRes = PreLoadCalled});
  AddSteps(names, "ImpactPhysPush", {.Add = PhysPush});
  AddSteps(names, "ImpactHeadButting", {.Add = HeadButting});
  AddSteps(names, "ImpactFlashMove",
           {.Add = FlashMove, .PreLoadRes = [](const Cfg::ImpactCfg&, const std::string& owner) {
              Battle::Current().Resources->AddPreLoadResKey(Dust, PreResType::SceneObject, owner);
            }});
}

}  // namespace Game::Runtime::System::Battle
