/*
 * Implements the impacts that wait for something to happen and then cast a skill, run an impact,
 * change buffs, or heal or hurt a side. Most are a small function that subscribes to one event of
 * a role; `Answer` calls it for the targets and ends the subscriptions when the impact is removed.
 * Impacts with state of their own, or that listen to the whole battle, are separate classes.
 * Handlers capture the `ImpactRun` by value and roles by handle, because both may outlive what
 * they came from. `AddAnswers` ties each one to the name used in the rows.
 */
#include "battle/core/Battle.h"
#include "battle/skills/Damage.h"
#include "battle/skills/SkillBuffCtrl.h"
#include "battle/skills/SkillCtrl.h"
#include "battle/skills/SkillSystem.h"
#include "engine/base/Numbers.h"
#include "framework/base/architecture/TypeEventSystem.h"

/// Impacts that react to an event each time that it happens.
namespace Game::Runtime::System::Battle {

using Brook::Runtime::TypeEventSystem;

/// Subscribes to an event of a role.
using Listen = Engine::Subscription (*)(const ImpactRun& run, BattleRole& role);
using PreLoad = void (*)(const Cfg::ImpactCfg&, const std::string& owner);

// Wraps a `Listen` function as an impact. Adding it again replaces the subscription of each role
// instead of doubling it, so a repeated `DoAdd` does not multiply the reactions.
class Answer final : public ImpactBase {
 public:
  Answer(Listen listen, PreLoad preLoad, bool onlyFirst) : listen_(listen), preLoad_(preLoad), onlyFirst_(onlyFirst) {}
  void PreLoadRes(const Cfg::ImpactCfg& cfg, const std::string& owner) override {
    if (preLoad_) preLoad_(cfg, owner);
  }
  void DoAdd(const ImpactRun& run) override {
    for (BattleRole* role : run.Living()) {
      heard_.Set(role, listen_(run, *role));
      // Ends after the first role that still exists, not simply after the first entry of the
      // targets.
      if (onlyFirst_) return;
    }
  }
  void DoRemove(const ImpactRun&) override { heard_.End(); }

 private:
  Listen listen_;
  PreLoad preLoad_;
  bool onlyFirst_;
  Listeners heard_;
};

/// Casts the skill in the second parameter, from the role's position.
static void Cast(const ImpactRun& run, BattleRole& role) {
  SkillSystem::Current().DeploySkill(role, run.Params().Int(1));
}
// Casts the second parameter's skill at a given place instead of the caster's own. The attacker's
// role may be gone by the time of the event, and then nothing is cast.
static void CastAt(const ImpactRun& run, const DealDamageData& hit, Engine::Vector2 pos) {
  if (auto* caster = hit.AttackerRole.Get())
    SkillSystem::Current().DeploySkill(*caster, run.Params().Int(1), caster->IsEnemy(), pos, nullptr);
}
/// Whether the chance in the first parameter succeeds: here in hundredths of a percent, below in whole percent.
static bool IsLucky(const ImpactRun& run) {
  // Without a second parameter there is no skill or impact to trigger, so this fails before a
  // random number is drawn. A first parameter of 2550 stands for 25.5 percent.
  return run.Params().Count() > 1 && BattleHelper::GetRandomResult(run.Params().Hundredths(0));
}
static bool IsLuckyPercent(const ImpactRun& run) { return Battle::Current().Chance(run.Params().Int(0)); }
static bool HasBuff(const BattleRole& role, int category) {
  // A role without the buff component counts as having no buffs.
  const auto* buffs = role.GetBattleComponent<SkillBuffCtrl>();
  return buffs && buffs->GetBuffCategoryCount(category) > 0;
}

// --- Casts, losses, deaths

static Engine::Subscription OnSkill(const ImpactRun& run, BattleRole& role) {
  return role.DeploySkillEvent.Add([run](BattleRole& caster, bool) {
    if (IsLucky(run)) Cast(run, caster);
  });
}
static Engine::Subscription OnBeHit(const ImpactRun& run, BattleRole& role) {
  return role.RefRoleData()->HPChangeEvent.Add([run, hurt = RoleHandle(role)](int64_t change) {
    // The event also reports healing, so only negative changes count. The chance is drawn last,
    // for real losses alone.
    if (change < 0 && hurt && IsLucky(run)) Cast(run, *hurt);
  });
}
static Engine::Subscription OnOver(const ImpactRun& run, BattleRole& role) {
  return role.RealOverEvent.Add([run, dead = RoleHandle(role)] {
    if (dead && IsLucky(run)) Cast(run, *dead);
  });
}
static const std::string Revival = "BattleFX_revive";
/// With some luck, the role gets back all its HP instead of dying.
static Engine::Subscription OnDie(const ImpactRun& run, BattleRole& role) {
  // The action is stored under the impact's key. Returning true tells the role that its death was
  // averted; with false, it goes on dying.
  return role.SetOnDieAction(run.Key, [run](BattleRole& dying) {
    if (!IsLuckyPercent(run)) return false;
    dying.RefRoleData()->ResetHP();
    Battle::Current().Effects->PlayHitEff(Revival, dying.GetHitPos(), dying.IsEnemy(), &dying);
    return true;
  });
}
/// When a wandering shot ends, it may cast a skill itself.
static Engine::Subscription OnGhost(const ImpactRun& run, BattleRole& role) {
  // The event belongs to the side and not to the role. Roles that are not part of it, such as
  // enemies and towers, get an empty subscription.
  auto* side = GetHeroGlobalAttrCtrl(&role);
  if (!side) return {};
  return side->GhostDisappearEvent.Add([run](BattleSceneObject& ghost) {
    if (IsLucky(run))
      SkillSystem::Current().DeploySkill(run.Params().Int(1), {&ghost, {}, ghost.IsEnemy(), ghost.GetAttackPos()},
                                         SkillAttrData::Default());
  });
}

// --- Hits and kills

/// Skips hits whose attacker or victim an earlier listener has removed.
template <class Deed>
static Engine::Subscription Hear(Engine::Event<const DealDamageData&>& hits, Deed deed) {
  return hits.Add([deed](const DealDamageData& hit) {
    // Both handles are checked here once, so that the handlers below may use attacker and victim
    // directly. The attacker's role is a separate handle that they still have to check.
    if (hit.Behiter && hit.Attacker) deed(hit);
  });
}
static Engine::Subscription OnHit(const ImpactRun& run, BattleRole& role) {
  return Hear(role.HitRoleEvent, [run](const DealDamageData& hit) {
    // The second parameter is the id of an impact here, not of a skill. It runs on the victim
    // alone, with the sheet of this impact.
    if (IsLucky(run))
      SkillSystem::Current().RunImpacts({run.Params().Int(1)}, run.Sheet, hit.Attacker.Get(), hit.Behiter.Get());
  });
}
/// Affects the enemy nearest to the victim's position, if he is near enough. Usually, that is the victim himself.
static Engine::Subscription OnHitNearby(const ImpactRun& run, BattleRole& role) {
  return Hear(role.HitRoleEvent, [run](const DealDamageData& hit) {
    if (!IsLuckyPercent(run)) return;
    auto pos = hit.Behiter->GetPos();
    // Asks for one enemy only, measured from the victim. The third parameter is a limit that must
    // not be reached: with 2, an enemy at 1.5 is affected and one at 2 is not.
    for (BattleRole* near : SkillFindTarget::Nearest(hit.Attacker->GetEnemyRoleList(), pos, 1))
      if (Engine::Vector2::Distance(pos, near->GetPos()) < static_cast<float>(run.Params().Int(2)))
        SkillSystem::Current().RunImpacts({run.Params().Int(1)}, run.Sheet, hit.Attacker.Get(), near);
  });
}
static Engine::Subscription OnHitCast(const ImpactRun& run, BattleRole& role) {
  return Hear(role.HitRoleEvent, [run](const DealDamageData& hit) {
    if (IsLucky(run)) CastAt(run, hit, hit.Behiter->GetHitPos());
  });
}
static Engine::Subscription OnHitBuffCast(const ImpactRun& run, BattleRole& role) {
  return Hear(role.HitRoleEvent, [run](const DealDamageData& hit) {
    // The buff is checked before the chance, so hits on victims without it use up no random
    // number.
    if (HasBuff(*hit.Behiter, run.Params().Int(2)) && IsLuckyPercent(run)) CastAt(run, hit, hit.Behiter->GetPos());
  });
}
static Engine::Subscription OnKill(const ImpactRun& run, BattleRole& role) {
  return Hear(role.KillRoleEvent, [run](const DealDamageData& hit) {
    // The skill starts from the killer's position. `OnKillCast` below starts it where the victim
    // was.
    if (hit.AttackerRole && IsLucky(run)) Cast(run, *hit.AttackerRole);
  });
}
static Engine::Subscription OnKillBuffCast(const ImpactRun& run, BattleRole& role) {
  return Hear(role.KillRoleEvent, [run](const DealDamageData& hit) {
    // If the third parameter is missing, category -1 is looked up.
    if (HasBuff(*hit.Behiter, run.Params().Int(2, -1)) && IsLuckyPercent(run)) CastAt(run, hit, hit.Behiter->GetPos());
  });
}
static Engine::Subscription OnKillCast(const ImpactRun& run, BattleRole& role) {
  return Hear(role.KillRoleEvent, [run](const DealDamageData& hit) {
    if (IsLuckyPercent(run)) CastAt(run, hit, hit.Behiter->GetPos());
  });
}

// --- Attacks, as they are counted

/// Repeats every nth attack. Others, such as bonds and equipment, use the same count.
static Engine::Subscription AttackAgain(const ImpactRun& run, BattleRole& role) {
  return role.AttackTimes.Register([run](int times, BattleRole& owner) {
    // With a parameter of 3, this goes on at attacks 3, 6 and 9. The lower bound of 1 prevents a
    // division by zero and makes a parameter of 0 mean every attack.
    if (times % std::max(1, run.Params().Int(0)) != 0) return;
    // The repeat comes 0.2 seconds later. The role may be gone by then, so the timer holds a
    // handle and looks up the component only when it fires.
    BattleTimer(0.2f, [caster = RoleHandle(owner)] {
      auto* skill = caster ? caster->GetBattleComponent<SkillCtrl>() : nullptr;
      if (skill) skill->DoDeploySkill(true);
    });
  });
}
/// Adds a stack of its buffs with each attack, and starts again with every nth.
static Engine::Subscription AttackAddBuff(const ImpactRun& run, BattleRole& role) {
  return role.AttackTimes.Register([run](int times, BattleRole& owner) {
    auto* buffs = owner.GetBattleComponent<SkillBuffCtrl>();
    if (!buffs) return;
    // The list mixes buff ids with the count: 501, 4, 502 means the buffs 501 and 502, starting
    // over with every 4th attack.
    const auto& params = run.Cfg.Params;
    for (size_t i = 0; i < params.size(); ++i) {
      if (i == 1) continue;  // this parameter is the number of attacks
      // Removing comes before adding, so the nth attack leaves one fresh stack instead of none.
      // Without a second parameter, n is 6.
      if (times % std::max(1, run.Params().Int(1, 6)) == 0) buffs->RemoveBuffById(params[i]);
      buffs->AddBuff(params[i], run.Sheet, &owner);
    }
  });
}
static Engine::Subscription AttackRemoveBuff(const ImpactRun& run, BattleRole& role) {
  return role.AfterDeploySkillEvent.Add([run](BattleRole& caster, bool) {
    if (auto* buffs = caster.GetBattleComponent<SkillBuffCtrl>())
      for (int id : run.Cfg.Params) buffs->RemoveBuffById(id);
  });
}
/// Depends on the role's own chance of additional casts.
static bool CastsMore(const BattleRole& role, bool alsoTowers) {
  bool can = role.GetKind() == RoleKind::Hero || (alsoTowers && role.GetKind() == RoleKind::Tower);
  // The attribute is in ten-thousandths and loses its fraction: 2599 becomes 25 percent. Roles of
  // other kinds get 0.
  int64_t chance = can ? role.RefRoleData()->Attrs.GetFinalAttrValue(Cfg::Role::AttrType::MoreDeployOneP) / 100 : 0;
  // The limit of 100 is applied before the conversion, so a huge attribute cannot overflow the
  // int.
  return Battle::Current().Chance(static_cast<int>(std::min<int64_t>(chance, 100)));
}
static Engine::Subscription AttackChanceSkill(const ImpactRun& run, BattleRole& role) {
  return role.AttackTimes.Register([run](int, BattleRole& owner) {
    // The chance is drawn at the time of the attack, but the skill is cast 0.2 seconds later, from
    // wherever the role is by then.
    if (!CastsMore(owner, false)) return;
    BattleTimer(0.2f, [run, caster = RoleHandle(owner)] {
      if (caster) Cast(run, *caster);
    });
  });
}
static Engine::Subscription AttackChanceSelf(const ImpactRun& run, BattleRole& role) {
  // This happens once, when the impact is added. Listeners that register afterwards are kept.
  if (run.Params().Flag(2)) role.AttackTimes.Clear();  // replaces all other listeners
  return role.AttackTimes.Register([run](int, BattleRole& owner) {
    if (!CastsMore(owner, true)) return;
    BattleTimer(0.5f, [run, caster = RoleHandle(owner)] {
      if (!caster) return;
      // Casts the role's own skill through the skill system. The cast comes before the buff, so
      // the buff is not yet there when the cast starts.
      SkillSystem::Current().DeploySkill(*caster, caster->RefRoleData()->SkillId());
      // The cast may have removed the role, so the handle is checked a second time.
      if (auto* buffs = caster ? caster->GetBattleComponent<SkillBuffCtrl>() : nullptr)
        buffs->AddBuff(run.Params().Int(1, -1), run.Sheet, caster.Get());
    });
  });
}

/// Casts a skill after every nth attack, and takes it back when the number of attacks is a multiple of n + 1.
class ImpactAttackDeploySkillOnceAndRemove final : public ImpactBase {
 public:
  void PreLoadRes(const Cfg::ImpactCfg& cfg, const std::string& owner) override { PreLoadSkill<0>(cfg, owner); }
  void DoAdd(const ImpactRun& run) override {
    // Zero or less switches the impact off, and also keeps the remainder below from dividing by
    // zero.
    int every = run.Params().Int(1);
    if (every <= 0) return;
    run.Each([&](BattleRole& role) {
      // The handler owns a share of `last`, so the pointer stays valid even when the impact object
      // is gone. All targets use the same one, so it holds a single cast for all of them.
      attacks_.Set(&role, role.AttackTimes.Register([run, every, last = last_](int times, BattleRole& owner) {
        if (times % every != 0) {
          // With n = 3, the skill is cast at attacks 3, 6, 9 and 12 and taken back at 4, 8 and 16.
          // Attack 12 is a multiple of both, and the cast wins because it is tested first.
          if (times % (every + 1) == 0) TakeBack(*last);
          return;
        }
        BattleTimer(0.2f, [run, last, caster = RoleHandle(owner)] {
          if (caster) *last = SkillSystem::Current().DeploySkill(*caster, run.Params().Int(0));
        });
      }));
    });
  }
  void DoRemove(const ImpactRun&) override {
    // The subscriptions end first, so that no further attack can reach the handler while the last
    // cast is taken back.
    attacks_.End();
    TakeBack(*last_);
  }

 private:
  static void TakeBack(SkillDeployPtr& last) {
    // Clears the shared pointer before ending the cast, so a second call, or one made from within
    // `End`, finds nothing to do.
    if (auto deploy = std::exchange(last, nullptr)) {
      deploy->End();
      deploy->Remove();
    }
  }
  Listeners attacks_;
  std::shared_ptr<SkillDeployPtr> last_ = std::make_shared<SkillDeployPtr>();
};

// --- Effects on a whole side

/// All enemies lose a share of the HP that its targets lose.
class ImpactRoleRegisterBeHitEventRebound final : public ImpactBase {
 public:
  void DoAdd(const ImpactRun& run) override {
    // One sum for all targets, owned by the handlers together. Adding the impact again starts a
    // new sum and replaces the handlers of the old one.
    auto lost = std::make_shared<int64_t>(0);
    run.Each([&](BattleRole& role) {
      // Counts losses only. Healing adds 0 and does not make up for earlier losses, so the sum is
      // never above zero.
      losses_.Set(&role, role.RefRoleData()->HPChangeEvent.Add(
                             [lost](int64_t change) { *lost += std::min<int64_t>(change, 0); }));
    });
    auto strike = [run, lost, waited = 0](float) mutable {
      constexpr int interval = 10;  // frames
      // Frames count only while there is a loss to pass on. The first 10 of them wait and collect
      // further losses, and the 11th strikes.
      if (*lost == 0 || waited++ < interval) return;
      waited = 0;
      // The sum is negative and so is the share: a loss of 500 with the default of 0.2 gives -100,
      // which `AddHP` then subtracts. Taking the sum also sets it back to 0 for the next round.
      auto share =
          Engine::Saturate<int64_t>(run.Params().Hundredths(0, 0.2f) * static_cast<float>(std::exchange(*lost, 0)));
      if (share != 0) Strike(share);
    };
    // No role belongs to this subscription, so it is stored under null. `UntilLeft` makes sure
    // that it ends with the battle even if the impact is never removed.
    frames_.Set(nullptr, UntilLeft(Battle::Current().Clock.LateUpdates.Add(strike)));
  }
  void DoRemove(const ImpactRun&) override {
    losses_.End();
    frames_.End();
  }

 private:
  static void Strike(int64_t share) {
    auto& battle = Battle::Current();
    // Copies the list as handles, since a strike may kill enemies and change the original during
    // the loop.
    std::vector<RoleHandle> enemies(battle.Enemies->GetRoleList().begin(), battle.Enemies->GetRoleList().end());
    for (auto& enemy : enemies) {
      if (!enemy || !enemy->IsAlive()) continue;
      battle.Effects->PlayHitEff(std::string(BattleCfg::s_CommonHitEffNames[0]), enemy->GetPos(), true);
      TypeEventSystem::Global().Send(ScoreEffectEvent{PopupTextType::Common, enemy->GetTextPos(), share});
      // Changes the HP directly instead of calling `DealDamage`, so there are no impacts, crits or
      // hit events, and no kill is credited to anyone.
      enemy->RefRoleData()->AddHP(share);
      // Listeners to the loss of HP may have removed the enemy, so the handle is checked again
      // before its death is handled.
      if (enemy) enemy->RefRoleData()->CheckDead();
    }
  }
  Listeners losses_, frames_;
};

/// Heals its targets whenever an enemy dies.
template <bool IsShare>
class EnemyDeadHeals final : public ImpactBase {
 public:
  void DoAdd(const ImpactRun& run) override {
    // The targets are looked through at each death, so roles that have gone in the meantime are
    // skipped.
    auto heal = [run] {
      run.Each([&](BattleRole& role) {
        // The share is in ten-thousandths of the role's own maximum: 500 heals a role with 2000 HP
        // by 100. The other variant heals everyone by the plain number in the first parameter.
        auto maxHP = static_cast<float>(role.RefRoleData()->MaxHP());
        BattleHelper::Heal(
            role, IsShare ? Engine::Saturate<int64_t>(run.Params().TenThousandths(0) * maxHP) : run.Params().Int(0));
      });
    };
    auto& bus = TypeEventSystem::Global();
    // Only the share variant reads the second parameter: if it is set, bosses' deaths count
    // instead of those of enemies.
    deaths_.Set(nullptr, UntilLeft(IsShare && run.Params().Flag(1) ? bus.Register<BossDieEvent>(heal)
                                                                   : bus.Register<EnemyDieEvent>(heal)));
  }
  void DoRemove(const ImpactRun&) override { deaths_.End(); }

 private:
  Listeners deaths_;
};

/// Pulls drops near the first hero towards him.
class ImpactAbsorbItem final : public ImpactBase {
 public:
  void DoAdd(const ImpactRun& run) override {
    auto pull = [run](float seconds) {
      constexpr float speed = 15;
      auto& battle = Battle::Current();
      // Without heroes there is nobody to pull towards, and `front` must not be called on an empty
      // list.
      if (battle.Heroes->GetRoleList().empty()) return;
      auto goal = battle.Heroes->GetRoleList().front()->GetPos();
      // The radius is the parameter plus 1, so 2 reaches 3 units far. At a speed of 15, a frame of
      // 0.02 seconds moves a drop by 0.3 units.
      for (const auto& item : battle.Shots->AbsorbObjects(goal, static_cast<float>(run.Params().Int(0) + 1)))
        item->SetPos(item->GetPos() + (goal - item->GetPos()).Normalized() * (speed * seconds));
    };
    // Runs every frame of the battle until the impact is removed. A second `DoAdd` replaces the
    // subscription, so the drops do not move at double speed.
    frames_.Set(nullptr, UntilLeft(Battle::Current().Clock.LateUpdates.Add(pull)));
  }
  void DoRemove(const ImpactRun&) override { frames_.End(); }

 private:
  Listeners frames_;
};

void AddAnswers(ImpactNames& names) {
  auto add = [&](std::string_view name, Listen listen, PreLoad preLoad = nullptr, bool onlyFirst = false) {
    // Stores a factory and not an object: each cast or buff gets an `Answer` with subscriptions of
    // its own.
    names[name] = [=] { return std::make_unique<Answer>(listen, preLoad, onlyFirst); };
  };
  add("ImpactRoleRegisterSkillEvent", OnSkill, PreLoadSkill<1>);
  add("ImpactRoleRegisterBeHitEvent", OnBeHit, PreLoadSkill<1>, true);
  add("ImpactRoleRegisterOverEvent", OnOver, PreLoadSkill<1>, true);
  // The event is shared by the whole side. Listening once for each hero would let a single ghost
  // cast several times, so only the first target subscribes.
  add("ImpactGhostRegisterDisappearEvent", OnGhost, PreLoadSkill<1>, true);
  // Needs no skill, only the revival effect, so it requests that instead.
  add("ImpactRoleDieEvent", OnDie, [](const Cfg::ImpactCfg&, const std::string& owner) {
    Battle::Current().Resources->AddPreLoadResKey(Revival, PreResType::SceneObject, owner);
  });
  // These two name an impact in their second parameter, so its resources are requested rather than
  // those of a skill.
  add("ImpactRoleRegisterHitEvent", OnHit, PreLoadImpact<1>);
  add("ImpactRoleRegisterHitEventNearby", OnHitNearby, PreLoadImpact<1>);
  add("ImpactRoleRegisterHitDeploySkillEvent", OnHitCast, PreLoadSkill<1>);
  add("ImpactRoleRegisterHitBuffDeploySkillEvent", OnHitBuffCast, PreLoadSkill<1>);
  add("ImpactRoleRegisterKillEvent", OnKill, PreLoadSkill<1>);
  add("ImpactRoleRegisterKillBuffEvent", OnKillBuffCast, PreLoadSkill<1>);
  add("ImpactRoleRegisterKillDeploySkillOnHitPosEvent", OnKillCast, PreLoadSkill<1>);
  add("ImpactAddAttackAgain", AttackAgain);
  add("ImpactAttackAddBuff", AttackAddBuff, PreLoadBuffs);
  add("ImpactAttackRemoveBuff", AttackRemoveBuff, PreLoadBuffs);
  add("ImpactAttackChanceDeploySkill", AttackChanceSkill, PreLoadSkill<1>);
  // The second parameter is a buff here. The index has to match the one that the handler reads.
  add("ImpactAttackChanceDeploySelfSkillAndBuff", AttackChanceSelf, PreLoadBuff<1>);
  // These have state or events that do not fit a `Listen` function, so they are registered as
  // classes.
  names.Add<ImpactAttackDeploySkillOnceAndRemove>("ImpactAttackDeploySkillOnceAndRemove");
  names.Add<ImpactRoleRegisterBeHitEventRebound>("ImpactRoleRegisterBeHitEventRebound");
  names.Add<EnemyDeadHeals<false>>("ImpactRegisterEnemyDeadAddHP");
  names.Add<EnemyDeadHeals<true>>("ImpactRegisterEnemyDeadAddHPPer");
  names.Add<ImpactAbsorbItem>("ImpactAbsorbItem");
}

}  // namespace Game::Runtime::System::Battle
