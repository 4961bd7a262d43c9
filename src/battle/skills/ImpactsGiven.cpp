#include "battle/core/Battle.h"
#include "battle/skills/Damage.h"
#include "battle/skills/ImpactBase.h"
#include "config/units/Heroes.h"
#include "engine/base/Numbers.h"

/// Impacts that give an attribute for as long as they last. Unless noted otherwise, each writes under its own key, so
/// that running it again replaces the earlier value.
namespace Game::Runtime::System::Battle {

using App::Runtime::AllAttrsCtrl;

// --- Who gets it

static const RoleList& WallHeroes() { return Battle::Current().Heroes->GetRoleList(); }
static bool IsOfHero(const ImpactRun& run) { return run.Caster() && run.Caster()->GetKind() == RoleKind::Hero; }

static RoleList ToTargets(const ImpactRun& run) { return run.Living(); }
static RoleList ToCaster(const ImpactRun& run) { return run.Caster() ? RoleList{run.Caster()} : RoleList(); }
static RoleList ToWallHeroes(const ImpactRun&) { return WallHeroes(); }
static RoleList ToOwnHeroes(const ImpactRun& run) { return IsOfHero(run) ? WallHeroes() : RoleList(); }
static RoleList ToCommander(const ImpactRun&) {
  const auto& commander = Battle::Current().Commander;
  return commander ? RoleList{commander.Get()} : RoleList();
}
/// The heroes at the places in its parameters, counted from 1. They also become the targets of later impacts.
static RoleList ToPlaces(const ImpactRun& run) {
  if (!IsOfHero(run) || run.Cfg.Params.empty()) return {};
  run.Targets->clear();
  for (int place : run.Cfg.Params)
    for (auto& role : SkillFindTarget::GetTarget(Cfg::SkillTarget::HeroByOrder, run.Sheet, run.Caster(), place))
      run.Targets->push_back(role);
  return run.Living();
}
/// The members of a bond that has reached a level.
static RoleList ToBond(const ImpactRun& run) {
  auto& battle = Battle::Current();
  RoleList members;
  if (!IsOfHero(run)) return members;
  for (const auto& bond : battle.Bonds->GetCurActivedFettersList()) {
    if (static_cast<int>(bond.Cfg->Type) != run.Params().Int(0) || bond.FetterLevel < run.Params().Int(1)) continue;
    for (int place : bond.HeroIndexes)
      if (BattleRole* hero = battle.Heroes->GetBattleHero(place)) members.push_back(hero);
    break;
  }
  return members;
}

// --- Which attributes it is added to. Null if the role has none of that kind.

static AllAttrsCtrl* Own(BattleRole& role) { return &role.RefRoleData()->Attrs; }
static AllAttrsCtrl* MainSkill(BattleRole& role) {
  auto* skill = role.GetMainSkillAttrData();
  return skill ? &skill->Attrs : nullptr;
}
using SheetOf = AllAttrsCtrl* (*)(BattleRole&);

static void Give(const RoleList& roles, const ImpactRun& run, int64_t value, SheetOf sheetOf = Own) {
  for (BattleRole* role : roles)
    if (auto* attrs = sheetOf(*role)) attrs->SetValue(run.Cfg.AddAttr.Type, value, run.Key);
}

// --- How much it is

using Worth = int64_t (*)(const ImpactRun& run, int64_t value, const BattleRole& to);  // `value` counts the stacks

static int64_t Whole(const ImpactRun&, int64_t value, const BattleRole&) { return value; }
static int64_t PerHP(const ImpactRun& run, int64_t value, const BattleRole& to) {
  return Engine::Saturate<int64_t>(static_cast<float>(value) * run.Params().Hundredths(0) *
                                   static_cast<float>(to.RefRoleData()->MaxHP()));
}

// Both go by the suits on the cards, even if a hero counts as every suit.
static Cfg::HeroAttrType SuitOf(const BattleRole* hero) { return hero->GetHeroCfg()->Attr; }
static int64_t IfFlush(const ImpactRun&, int64_t value, const BattleRole&) {
  const auto& heroes = WallHeroes();
  return std::ranges::all_of(heroes, [&](auto* hero) { return SuitOf(hero) == SuitOf(heroes[0]); }) ? value : 0;
}
static int64_t IfSuitsHeld(const ImpactRun& run, int64_t value, const BattleRole&) {
  bool held = std::ranges::all_of(run.Cfg.Params, [](int suit) {
    return std::ranges::find(WallHeroes(), Cfg::HeroAttrType(suit), SuitOf) != WallHeroes().end();
  });
  return held ? value : 0;
}
static bool IsTeamFull() { return static_cast<int>(WallHeroes().size()) >= BattleCfg::s_MaxHeroCount; }
static int64_t IfTeamFull(const ImpactRun& run, int64_t, const BattleRole&) {
  return IsTeamFull() ? run.Cfg.AddAttr.Value : 0;
}
static int64_t IfTeamNotFull(const ImpactRun& run, int64_t, const BattleRole&) {
  return IsTeamFull() ? 0 : run.Cfg.AddAttr.Value;
}
static int64_t BondCount() { return static_cast<int64_t>(Battle::Current().Bonds->GetCurActivedFettersList().size()); }
static int64_t TimesBonds(const ImpactRun& run, int64_t, const BattleRole&) {
  return run.Cfg.AddAttr.Value * BondCount();
}
static int64_t IfFewBonds(const ImpactRun& run, int64_t value, const BattleRole&) {
  return BondCount() <= run.Params().Int(0) ? value : 0;
}
/// Of a joker with one of these, the offer says what it would give now.
static constexpr std::pair<std::string_view, Worth> ByHand[] = {
    {"ImpactHeroAttrIncludeAddPro", IfSuitsHeld},
    {"ImpactHeroFetterNumAddPro", TimesBonds},
    {"ImpactHeroFetterNumLteAddPro", IfFewBonds},
};
std::optional<int64_t> WorthWithHand(const Cfg::ImpactCfg& impact) {
  auto* rule = std::ranges::find(ByHand, impact.LogicName, &std::pair<std::string_view, Worth>::first);
  if (rule == std::end(ByHand)) return {};
  return rule->second({.Cfg = impact}, impact.AddAttr.Value, *Battle::Current().Wall);
}

static int64_t TimesTargets(const ImpactRun& run, int64_t value, const BattleRole&) {
  return value * static_cast<int64_t>(run.Targets->size());
}

class ImpactAddPro : public ImpactBase {
 public:
  struct Rule {
    RoleList (*To)(const ImpactRun&) = ToTargets;
    System::Battle::SheetOf SheetOf = Own;
    System::Battle::Worth Worth = Whole;
    bool OnlyThose = false;  // a role that is no longer a target loses it at the next run
  };
  explicit ImpactAddPro(const Rule& rule) : rule_(rule) {}

  void DoAdd(const ImpactRun& run) override { Write(run, run.Cfg.AddAttr.Value); }
  void DoUpdate(const ImpactRun& run) override { Write(run, run.Cfg.AddAttr.Value * run.Stacks); }
  void DoRemove(const ImpactRun& run) override {
    for (const auto& role : given_.Take())
      if (role) Give({role.Get()}, run, 0, rule_.SheetOf);
  }

 protected:
  void Write(const ImpactRun& run, int64_t value) {
    RoleList roles = rule_.To(run);
    if (rule_.OnlyThose) DoRemove(run);
    for (BattleRole* role : roles) Give({role}, run, rule_.Worth(run, value, *role), rule_.SheetOf);
    if (!run.IsForGood) given_.Add(roles);
  }

 private:
  Rule rule_;
  Bearers given_;
};

/// Gives it to some of the targets at random. The others are no targets any more.
class ImpactRandomTargetAddPro final : public ImpactAddPro {
 public:
  ImpactRandomTargetAddPro() : ImpactAddPro(Rule{}) {}
  void DoAdd(const ImpactRun& run) override {
    int count = run.Params().Int(0) + (run.Sheet ? run.Sheet->AddTargetNum() : 0);
    auto& targets = *run.Targets;
    targets = Battle::Current().Random.SampleSize(targets, std::clamp(count, 0, static_cast<int>(targets.size())));
    ImpactAddPro::DoAdd(run);
  }
};

/// The value depends on the target's maximum HP: the row gives a percentage of it.
class ImpactMaxHPPerAddPro final : public ImpactAddPro {
 public:
  ImpactMaxHPPerAddPro() : ImpactAddPro({.Worth = PerHP}) {}
  void DoAdd(const ImpactRun& run) override { Write(run, 1); }
  void DoUpdate(const ImpactRun& run) override { Write(run, run.Cfg.AddAttr.Value); }
};

/// Gives it to all heroes on the wall while the HP of the first target is low.
class ImpactHPLowConditionAddPro final : public ImpactBase {
 public:
  void DoAdd(const ImpactRun& run) override {
    BattleRole* role = run.First();
    if (!role) return;
    auto check = [run, given = false, watched = RoleHandle(role)](int64_t) mutable {
      if (!watched) return;
      const auto& data = *watched->RefRoleData();
      bool isLow = data.CurHP() <
                   Engine::Saturate<int64_t>(run.Params().Hundredths(0, 0.25f) * static_cast<float>(data.MaxHP()));
      if (isLow != std::exchange(given, isLow)) Give(WallHeroes(), run, isLow ? run.Cfg.AddAttr.Value : 0);
    };
    check(0);
    hp_.Set(role, role->RefRoleData()->HPChangeEvent.Add(check));
  }
  void DoRemove(const ImpactRun& run) override {
    hp_.End();
    Give(WallHeroes(), run, 0);
  }

 private:
  Listeners hp_;
};

/// Gives it to the first target once more each time it has lost a certain share of its HP.
class ImpactSubHPConditionAddPro final : public ImpactBase {
 public:
  void DoAdd(const ImpactRun& run) override {
    BattleRole* role = run.First();
    if (!role) return;
    auto count = [run, lost = int64_t{0}, steps = steps_, watched = RoleHandle(role)](int64_t change) mutable {
      if (change > 0 || !watched) return;
      lost -= change;
      auto maxHP = static_cast<float>(watched->RefRoleData()->MaxHP());
      auto step = Engine::Saturate<int64_t>(run.Params().Hundredths(0, 0.25f) * maxHP);
      if (step < 1 || lost <= step) return;
      *steps += lost / step;
      lost %= step;
      Give({watched.Get()}, run, run.Cfg.AddAttr.Value * *steps);
    };
    watched_.Add({role});
    hp_.Set(role, role->RefRoleData()->HPChangeEvent.Add(count));
  }
  void DoRemove(const ImpactRun& run) override {
    hp_.End();
    for (const auto& role : watched_.Take())
      if (role) Give({role.Get()}, run, 0);
  }

 private:
  Bearers watched_;
  Listeners hp_;
  std::shared_ptr<int64_t> steps_ = std::make_shared<int64_t>();  // kept when the impact runs again
};

/// Each time one of its targets casts, luck decides whether the skill of the impact's caster has it until the next
/// time.
class ImpactCasterSkillAddProRating final : public ImpactBase {
 public:
  void DoAdd(const ImpactRun& run) override {
    run.Each([&](BattleRole& role) {
      casts_.Set(&role, role.DeploySkillEvent.Add([run](BattleRole&, bool) {
        bool lucky = BattleHelper::GetRandomResult(run.Params().Hundredths(0));
        Give(ToCaster(run), run, lucky ? run.Cfg.AddAttr.Value : 0, MainSkill);
      }));
    });
  }
  void DoUpdate(const ImpactRun& run) override {
    Give(ToCaster(run), run, run.Cfg.AddAttr.Value * run.Stacks, MainSkill);
  }
  void DoRemove(const ImpactRun& run) override {
    casts_.End();
    Give(ToCaster(run), run, 0, MainSkill);
  }

 private:
  Listeners casts_;
};

/// Once any of its targets has cast, all of them hit more enemies at a time.
class ImpactRegisterDeploySkillAndAddTargetNum final : public ImpactBase {
 public:
  void DoAdd(const ImpactRun& run) override {
    given_.Add(run.Living());
    run.Each([&](BattleRole& role) {
      casts_.Set(&role, role.DeploySkillEvent.Add([run](BattleRole&, bool) {
        if (run.Params().Int(0) >= 1) Write(*run.Targets, run.Key, 10);
      }));
    });
  }
  void DoRemove(const ImpactRun& run) override {
    casts_.End();
    Write(given_.Take(), run.Key, 0);
  }

 private:
  static void Write(const TargetList& roles, const std::string& key, int64_t value) {
    for (const auto& role : roles)
      if (role) role->RefRoleData()->Attrs.SetValue(Cfg::Role::AttrType::AddTargetNum, value, key);
  }
  Listeners casts_;
  Bearers given_;
};

// --- All enemies that come from now on

static void GiveEnemies(const ImpactRun& run, Cfg::Role::AttrType attr, int64_t value) {
  if (auto* side = GetHeroGlobalAttrCtrl(run.First())) side->EmenyAttrCtrl.SetValue(attr, value, run.Key);
}
/// Adds to the present value each time. The sum may be negative, which `AddValue` would not allow.
static void AddToEnemies(const ImpactRun& run, Cfg::Role::AttrType attr) {
  GiveEnemies(run, attr,
              Battle::Current().HeroSide.EmenyAttrCtrl.GetAttrValueByKey(attr, run.Key) + run.Params().Int(1));
}
static void TakeFromEnemies(const ImpactRun& run) { Battle::Current().HeroSide.EmenyAttrCtrl.ResetValue(run.Key); }

// How much damage enemies take from each rank and suit.
static bool HasSuit(const ImpactRun& run) {
  return run.Params().Count() > 1 && run.Params().Int(0) >= 0 && run.Params().Int(0) < 4;
}
static void GiveRanks(const ImpactRun& run, bool (*isMeant)(int rank, int param)) {
  for (int rank = 2; rank <= 14; ++rank)
    if (isMeant(rank, run.Params().Int(0))) AddToEnemies(run, BattleCfg::JobAttr(Cfg::HeroJobType(rank)));
}

void AddGiven(ImpactNames& names) {
  auto give = [&](std::string_view name, const ImpactAddPro::Rule& rule) {
    names[name] = [=] { return std::make_unique<ImpactAddPro>(rule); };
  };
  give("ImpactAddPro", {});
  give("ImpactSkillAddPro", {.SheetOf = MainSkill});
  give("ImpactCasterAddPro", {.To = ToCaster});
  give("ImpactCasterSkillAddPro", {.To = ToCaster, .SheetOf = MainSkill});
  give("ImpactAllHeroAddPro", {.To = ToOwnHeroes});
  give("ImpactHeroAttrFlushAddPro", {.To = ToOwnHeroes, .Worth = IfFlush});
  give("ImpactHeroAttrIncludeAddPro", {.To = ToOwnHeroes, .Worth = IfSuitsHeld});
  give("ImpactHeroFetterLevelAddPro", {.To = ToBond, .OnlyThose = true});
  give("ImpactHeroFetterNumAddPro", {.To = ToWallHeroes, .Worth = TimesBonds});
  give("ImpactHeroFetterNumLteAddPro", {.To = ToOwnHeroes, .Worth = IfFewBonds});
  give("ImpactHeroOrderAddPro", {.To = ToPlaces, .OnlyThose = true});
  give("ImpactHeroTeamFullAddPro", {.To = ToWallHeroes, .Worth = IfTeamFull});
  give("ImpactCommanderTeamNotFullAddPro", {.To = ToCommander, .Worth = IfTeamNotFull});
  give("ImpactTargetCountAddPro", {.To = ToWallHeroes, .Worth = TimesTargets});
  names.Add<ImpactRandomTargetAddPro>("ImpactRandomTargetAddPro");
  names.Add<ImpactMaxHPPerAddPro>("ImpactMaxHPPerAddPro");
  names.Add<ImpactHPLowConditionAddPro>("ImpactHPLowConditionAddPro");
  names.Add<ImpactSubHPConditionAddPro>("ImpactSubHPConditionAddPro");
  names.Add<ImpactCasterSkillAddProRating>("ImpactCasterSkillAddProRating");
  names.Add<ImpactRegisterDeploySkillAndAddTargetNum>("ImpactRegisterDeploySkillAndAddTargetNum");

  auto enemies = [&](std::string_view name, ImpactSteps::Step add, ImpactSteps::Step update = nullptr) {
    AddSteps(names, name, {.Add = add, .Update = update, .Remove = TakeFromEnemies});
  };
  enemies(
      "ImpactAllEnemyAddPro",
      [](const ImpactRun& run) { GiveEnemies(run, run.Cfg.AddAttr.Type, run.Cfg.AddAttr.Value); },
      [](const ImpactRun& run) { GiveEnemies(run, run.Cfg.AddAttr.Type, run.Cfg.AddAttr.Value * run.Stacks); });
  enemies("ImpactAllEnemyAddHeroAttrIncrease", [](const ImpactRun& run) {
    if (HasSuit(run)) AddToEnemies(run, BattleCfg::SuitAttr(Cfg::HeroAttrType(run.Params().Int(0))));
  });
  enemies("ImpactAllEnemyAddCommanderAttrIncrease", [](const ImpactRun& run) {
    if (HasSuit(run)) AddToEnemies(run, BattleCfg::CommanderSuitAttr(Cfg::HeroAttrType(run.Params().Int(0))));
  });
  enemies("ImpactAllEnemyAddHeroJobTypeIncrease",
          [](const ImpactRun& run) { GiveRanks(run, [](int rank, int param) { return rank == param; }); });
  // Ranks are odd or even; the ace is odd.
  enemies("ImpactAllEnemyAddHeroJobIncrease", [](const ImpactRun& run) {
    GiveRanks(run, [](int rank, int param) { return (rank == 14 ? 1 : rank % 2) == param; });
  });
}

}  // namespace Game::Runtime::System::Battle
