/*
 * Registers by name the impacts that put a state on roles, swap an enemy for another one, or hand
 * out buffs. AddHeld fills the table with step functions; each gets an ImpactRun and visits its
 * targets through Each. States are set and cancelled under run.Key, so the Remove step names the
 * same holder as Add did. Buffs are taken back by their id instead, through the role's
 * SkillBuffCtrl.
 */
#include "battle/core/Battle.h"
#include "battle/core/RoleParts.h"
#include "battle/skills/ImpactBase.h"
#include "battle/skills/SkillBuffCtrl.h"
#include "battle/skills/SkillCtrl.h"
#include "config/Tables.h"
#include "engine/base/Numbers.h"

/// Impacts that hold a role in a state, or put buffs on it.
namespace Game::Runtime::System::Battle {

// --- States

using Action = void (*)(BattleRole&, const std::string& key);

/// The parts of a boss have no animations of their own.
static IRoleAnim* AnimOf(const BattleRole& role) {
  const BattleRole* whole = role.GetBindBattleRole();
  return whole ? whole->GetBattleComponent<IRoleAnim>() : nullptr;
}

/// Stops a role until everybody who holds it has let go.
template <bool Frozen>
static void StandStill(BattleRole& role, const std::string& key) {
  // The velocity is cleared once and GoOn gives none back, so the movement component has to set it
  // again.
  if (auto* body = role.Body()) body->SetVelocity({});
  if (auto* movement = role.GetBattleComponent<IEnemyMovement>()) movement->Hold(key);
  if (auto* anim = AnimOf(role)) {
    if (Frozen)
      anim->SetFrozen(true);
    else
      anim->PlayAnim(AnimState::Idle);
  }
  if (auto* skill = role.GetBattleComponent<SkillCtrl>()) skill->Hold();
}
template <bool Frozen>
static void GoOn(BattleRole& role, const std::string& key) {
  // StandStill<true> froze the animation without choosing another, so this has to unfreeze it and
  // then start Idle.
  if (auto* anim = AnimOf(role)) {
    if (Frozen) anim->SetFrozen(false);
    anim->PlayAnim(AnimState::Idle);
  }
  if (auto* movement = role.GetBattleComponent<IEnemyMovement>()) movement->LetGo(key);
  if (auto* skill = role.GetBattleComponent<SkillCtrl>()) skill->Resume();
}

static void DoNothing(BattleRole&, const std::string&) {}
// Parameter 0 is the state bit. Begin runs after the bit is set and End after it is cancelled, so
// both meet the role in its new state.
template <Action Begin = DoNothing, Action End = DoNothing>
static void AddState(ImpactNames& names, std::string_view name) {
  // Shared by Add and Update, so each refresh sets the bit and runs Begin again.
  static constexpr auto add = [](const ImpactRun& run) {
    run.Each([&](BattleRole& role) {
      role.AddStateBit(run.Params().Int(0), run.Key);
      Begin(role, run.Key);
    });
  };
  AddSteps(names, name, {.Add = add, .Update = add, .Remove = [](const ImpactRun& run) {
                           run.Each([&](BattleRole& role) {
                             role.CancelStateBit(run.Params().Int(0), run.Key);
                             End(role, run.Key);
                           });
                         }});
}
static void KeepOneHP(BattleRole& role, const std::string&) { role.RefRoleData()->SetHP(1); }

/// When one of the targets dies, whoever ran this impact casts a skill from there.
static void AddDieSkill(const ImpactRun& run) {
  // Null if the attacker is gone or isn't a role; then no state is set.
  auto* attacker = dynamic_cast<BattleRole*>(run.Attacker.Get());
  if (!attacker) return;
  // Worked out now and stored with the state: with 150 in parameter 3 and an attack of 200 it is
  // 300, even if the attack changes before the target dies.
  auto hurt =
      Engine::Saturate<int64_t>(run.Params().Hundredths(3) * static_cast<float>(attacker->RefRoleData()->CurAttack()));
  run.Each([&](BattleRole& role) {
    role.AddStateBit(run.Params().Int(0), run.Key, {attacker->Id(), run.Params().Int(1), hurt, run.Params().Int(2)});
  });
}

/// Replaces each target by another enemy with the same maximum HP. This doesn't count as a kill.
static void ChangeToSheep(const ImpactRun& run) {
  auto& battle = Battle::Current();
  const auto* sheep = battle.Tables->Enemy.GetOrDefault(run.Params().Int(0));
  // An unknown id leaves all targets as they are.
  if (!sheep) return;
  run.Each([&](BattleRole& role) {
    // Other kinds, such as bosses, stay. So does an enemy that already has this row, or every
    // Update would replace it again.
    if (role.GetKind() != RoleKind::Enemy || role.GetEnemyCfg() == sheep) return;
    BattleRole* changed = battle.Enemies->Create(*sheep, role.GetPos(), role.Wave(), false);
    if (!changed) return;
    auto& data = *changed->RefRoleData();
    // Both attributes are zeroed for each source first: a leftover bonus of 20% would turn a
    // copied maximum of 1200 into 1440. The loop runs over a copy because SetValue writes to the
    // attributes being read.
    for (auto type : {Cfg::Role::AttrType::HP, Cfg::Role::AttrType::HPP}) {  // the maximum below includes all bonuses
      if (const auto* attr = data.Attrs.GetAttrCtrl(type))
        for (const auto& [source, value] : std::vector(attr->Attrs())) data.Attrs.SetValue(type, 0, source);
    }
    data.Attrs.SetValue(Cfg::Role::AttrType::HP, role.RefRoleData()->MaxHP());
    // Comes after the new maximum is set. The old enemy's current HP isn't carried over.
    data.ResetHP();
    // Last, because the position, wave and maximum are read from the old role, and because a
    // failed Create must leave it in place.
    role.OverEvent(false);
  });
}

// --- Buffs

template <class Deed>
static void EachBuff(const ImpactRun& run, Deed deed) {
  // Takes every parameter as a buff id. Roles without a SkillBuffCtrl are skipped.
  run.Each([&](BattleRole& role) {
    for (int id : run.Cfg.Params)
      if (auto* buffs = role.GetBattleComponent<SkillBuffCtrl>()) deed(*buffs, id);
  });
}
static void AddBuffs(const ImpactRun& run) {
  EachBuff(run, [&](SkillBuffCtrl& buffs, int id) { buffs.AddBuff(id, run.Sheet, run.Attacker.Get()); });
}
// Takes the whole buff away, with all its stacks, whoever added it.
static void RemoveBuffs(const ImpactRun& run) {
  EachBuff(run, [&](SkillBuffCtrl& buffs, int id) { buffs.RemoveBuffById(id); });
}

void AddHeld(ImpactNames& names) {
  AddState<>(names, "ImpactAddState");
  AddState<KeepOneHP>(names, "ImpactAddStateAvoidDie");
  AddState<StandStill<false>, GoOn<false>>(names, "ImpactAddStateDizziness");
  AddState<StandStill<true>, GoOn<true>>(names, "ImpactAddStateStone");
  AddSteps(names, "ImpactAddStateDieSkill",
           {.Add = AddDieSkill,
            .Update = AddDieSkill,
            .Remove =
                [](const ImpactRun& run) {
                  run.Each([&](BattleRole& role) { role.CancelStateBit(run.Params().Int(0), run.Key); });
                },
            .PreLoadRes = PreLoadSkill<1>});
  // There is no Remove step, so the change is final.
  AddSteps(names, "ImpactChangeToSheep",
           {.Add = ChangeToSheep,
            .Update = ChangeToSheep,
            .PreLoadRes = [](const Cfg::ImpactCfg& cfg, const std::string& owner) {
              Battle::Current().Enemies->AddEnemyResKey(Params(cfg.Params).Int(0), owner);
            }});
  // Without an Update step, a refresh of this impact adds no further stacks.
  AddSteps(names, "ImpactAddBuff", {.Add = AddBuffs, .Remove = RemoveBuffs, .PreLoadRes = PreLoadBuffs});
  // Without a Remove step, the buffs stay until their own time is over or something else removes
  // them.
  AddSteps(names, "ImpactAddBuffAndDoNotRemove", {.Add = AddBuffs, .PreLoadRes = PreLoadBuffs});
}

}  // namespace Game::Runtime::System::Battle
