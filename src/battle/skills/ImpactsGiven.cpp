#include "battle/core/Battle.h"
#include "battle/skills/Damage.h"
#include "battle/skills/ImpactBase.h"
#include "config/units/Heroes.h"

/// Impacts that give an attribute for as long as they last. Each writes under its own key, so that the same one again
/// replaces what it gave.
namespace Game::Runtime::System::Battle {

using App::Runtime::AllAttrsCtrl;
using Sheets = std::vector<AllAttrsCtrl*>;

// --- To whom

static Sheets SheetsOf(const RoleList& roles) {
  Sheets sheets;
  for (BattleRole* role : roles) sheets.push_back(&role->RefRoleData()->Attrs);
  return sheets;
}
static Sheets MainSkills(const RoleList& roles) {
  Sheets sheets;
  for (BattleRole* role : roles)
    if (auto* skill = role->GetMainSkillAttrData()) sheets.push_back(&skill->Attrs);
  return sheets;
}
static const RoleList& WallHeroes() { return Battle::Current().Heroes->GetRoleList(); }
static RoleList Caster(const ImpactRun& run) { return run.Caster() ? RoleList{run.Caster()} : RoleList(); }
static bool IsOfHero(const ImpactRun& run) { return run.Caster() && run.Caster()->GetKind() == RoleKind::Hero; }

static Sheets ToTargets(const ImpactRun& run) { return SheetsOf(run.Living()); }
static Sheets ToTargetsSkills(const ImpactRun& run) { return MainSkills(run.Living()); }
static Sheets ToCaster(const ImpactRun& run) { return SheetsOf(Caster(run)); }
static Sheets ToCastersSkill(const ImpactRun& run) { return MainSkills(Caster(run)); }
static Sheets ToEnemySide(const ImpactRun&) { return {&Battle::Current().HeroSide.EmenyAttrCtrl}; }
static Sheets ToWallHeroes(const ImpactRun&) { return SheetsOf(WallHeroes()); }
static Sheets ToOwnHeroes(const ImpactRun& run) { return IsOfHero(run) ? SheetsOf(WallHeroes()) : Sheets(); }
static Sheets ToCommander(const ImpactRun&) {
  const auto& commander = Battle::Current().Commander;
  return commander ? SheetsOf({commander.Get()}) : Sheets();
}
/// The friends at the places that it names, counted from 1; they are its targets from then on.
static Sheets ToPlaces(const ImpactRun& run) {
  run.Targets->clear();
  if (!IsOfHero(run)) return {};
  for (int place : run.Cfg.Params)
    for (auto& role : SkillFindTarget::GetTarget(Cfg::SkillTarget::HeroByOrder, run.Sheet, run.Caster(), place))
      run.Targets->push_back(role);
  return ToTargets(run);
}

// --- How much

using Worth = int64_t (*)(const ImpactRun& run, int64_t value);  // `value` already counts the stacks

static int64_t Whole(const ImpactRun&, int64_t value) { return value; }

static bool IsSuit(const BattleRole& role, Cfg::HeroAttrType suit) {
  return role.IsFitAllAttr() || (role.GetHeroCfg() && role.GetHeroCfg()->Attr == suit);
}
static int64_t IfFlush(const ImpactRun&, int64_t value) {
  for (int suit = 0; suit < 4; ++suit)
    if (std::ranges::all_of(WallHeroes(), [=](auto* hero) { return IsSuit(*hero, Cfg::HeroAttrType(suit)); }))
      return value;
  return 0;
}
static int64_t IfSuitsHeld(const ImpactRun& run, int64_t value) {
  for (int suit : run.Cfg.Params)
    if (std::ranges::none_of(WallHeroes(), [=](auto* hero) { return IsSuit(*hero, Cfg::HeroAttrType(suit)); }))
      return 0;
  return value;
}
static bool IsTeamFull() { return static_cast<int>(WallHeroes().size()) >= BattleCfg::s_MaxHeroCount; }
static int64_t IfTeamFull(const ImpactRun& run, int64_t) { return IsTeamFull() ? run.Cfg.AddAttr.Value : 0; }
static int64_t IfTeamNotFull(const ImpactRun& run, int64_t) { return IsTeamFull() ? 0 : run.Cfg.AddAttr.Value; }
static int64_t BondCount() { return static_cast<int64_t>(Battle::Current().Bonds->GetCurActivedFettersList().size()); }
static int64_t TimesBonds(const ImpactRun& run, int64_t) { return run.Cfg.AddAttr.Value * BondCount(); }
static int64_t IfFewBonds(const ImpactRun& run, int64_t value) {
  return BondCount() <= run.Params().Int(0) ? value : 0;
}
static int64_t TimesTargets(const ImpactRun& run, int64_t value) {
  return value * static_cast<int64_t>(run.Targets->size());
}

static void Give(const Sheets& sheets, const ImpactRun& run, int64_t value) {
  for (auto* attrs : sheets) attrs->SetValue(run.Cfg.AddAttr.Type, value, run.Key);
}

class ImpactAddPro final : public ImpactBase {
 public:
  using To = Sheets (*)(const ImpactRun&);
  ImpactAddPro(To to, Worth worth) : to_(to), worth_(worth) {}

  void DoAdd(const ImpactRun& run) override { Write(run, run.Cfg.AddAttr.Value); }
  void DoUpdate(const ImpactRun& run) override { Write(run, run.Cfg.AddAttr.Value * run.Stacks); }
  void DoRemove(const ImpactRun& run) override { Give(to_(run), run, 0); }

 private:
  void Write(const ImpactRun& run, int64_t value) {
    auto sheets = to_(run);
    if (!sheets.empty()) Give(sheets, run, worth_(run, value));
  }
  To to_;
  Worth worth_;
};

// --- Those that remember

/// To the members of a bond from a level on; who has left it loses what he was given.
class ImpactHeroFetterLevelAddPro final : public ImpactBase {
 public:
  void DoAdd(const ImpactRun& run) override { Write(run, run.Cfg.AddAttr.Value); }
  void DoUpdate(const ImpactRun& run) override { Write(run, run.Cfg.AddAttr.Value * run.Stacks); }
  void DoRemove(const ImpactRun& run) override { Write(run, 0); }

 private:
  void Write(const ImpactRun& run, int64_t value) {
    auto& battle = Battle::Current();
    auto give = [&](int place, int64_t worth) {
      if (BattleRole* hero = battle.Heroes->GetBattleHero(place)) Give(SheetsOf({hero}), run, worth);
    };
    for (int place : std::exchange(places_, {})) give(place, 0);
    if (!IsOfHero(run)) return;
    for (const auto& bond : battle.Bonds->GetCurActivedFettersList()) {
      if (static_cast<int>(bond.Cfg->Type) != run.Params().Int(0) || bond.FetterLevel < run.Params().Int(1)) continue;
      places_ = bond.HeroIndexes;
      for (int place : places_) give(place, value);
      return;
    }
  }
  std::vector<int> places_;
};

/// To all heroes on the wall while the first target has little HP.
class ImpactHPLowConditionAddPro final : public ImpactBase {
 public:
  void DoAdd(const ImpactRun& run) override {
    BattleRole* role = run.First();
    if (!role) return;
    auto check = [run, given = false, watched = RoleHandle(role)](int64_t) mutable {
      if (!watched) return;
      const auto& data = *watched->RefRoleData();
      bool isLow =
          data.CurHP() < static_cast<int64_t>(run.Params().Hundredths(0, 0.25f) * static_cast<float>(data.MaxHP()));
      if (isLow != std::exchange(given, isLow)) Give(ToWallHeroes(run), run, isLow ? run.Cfg.AddAttr.Value : 0);
    };
    check(0);
    hp_.Set(role, role->RefRoleData()->HPChangeEvent.Add(check));
  }
  void DoRemove(const ImpactRun& run) override {
    hp_.End();
    Give(ToWallHeroes(run), run, 0);
  }

 private:
  Listeners hp_;
};

/// Once more to the first target for each share of its HP that it has lost.
class ImpactSubHPConditionAddPro final : public ImpactBase {
 public:
  void DoAdd(const ImpactRun& run) override {
    BattleRole* role = run.First();
    if (!role) return;
    auto count = [run, lost = int64_t{0}, steps = int64_t{0}, watched = RoleHandle(role)](int64_t change) mutable {
      if (change > 0 || !watched) return;
      lost -= change;
      auto maxHP = static_cast<float>(watched->RefRoleData()->MaxHP());
      auto step = static_cast<int64_t>(run.Params().Hundredths(0, 0.25f) * maxHP);
      if (step < 1 || lost <= step) return;
      steps += lost / step;
      lost %= step;
      Give(SheetsOf({watched.Get()}), run, run.Cfg.AddAttr.Value * steps);
    };
    hp_.Set(role, role->RefRoleData()->HPChangeEvent.Add(count));
  }
  void DoRemove(const ImpactRun& run) override {
    hp_.End();
    if (BattleRole* role = run.First()) Give(SheetsOf({role}), run, 0);
  }

 private:
  Listeners hp_;
};

/// Whenever one of the targets casts, its caster's skill may be given it for a while.
class ImpactCasterSkillAddProRating final : public ImpactBase {
 public:
  void DoAdd(const ImpactRun& run) override {
    run.Each([&](BattleRole& role) {
      casts_.Set(&role, role.DeploySkillEvent.Add([run](BattleRole&, bool) {
        bool lucky = BattleHelper::GetRandomResult(run.Params().Hundredths(0));
        Give(ToCastersSkill(run), run, lucky ? run.Cfg.AddAttr.Value : 0);
      }));
    });
  }
  void DoUpdate(const ImpactRun& run) override { Give(ToCastersSkill(run), run, run.Cfg.AddAttr.Value * run.Stacks); }
  void DoRemove(const ImpactRun& run) override {
    casts_.End();
    Give(ToCastersSkill(run), run, 0);
  }

 private:
  Listeners casts_;
};

/// Those of the targets who have cast once hit more at a time.
class ImpactRegisterDeploySkillAndAddTargetNum final : public ImpactBase {
 public:
  void DoAdd(const ImpactRun& run) override {
    run.Each([&](BattleRole& role) {
      casts_.Set(&role, role.DeploySkillEvent.Add(
                            [run](BattleRole&, bool) { Write(run, run.Params().Int(0) >= 1 ? 10 : 0); }));
    });
  }
  void DoRemove(const ImpactRun& run) override {
    casts_.End();
    Write(run, 0);
  }

 private:
  static void Write(const ImpactRun& run, int64_t value) {
    for (auto* attrs : ToTargets(run)) attrs->SetValue(Cfg::Role::AttrType::AddTargetNum, value, run.Key);
  }
  Listeners casts_;
};

// --- Those who come: what they take from each rank and suit. It adds up until it is taken back.

static void GiveEnemies(const ImpactRun& run, Cfg::Role::AttrType attr) {
  Battle::Current().HeroSide.EmenyAttrCtrl.AddValue(attr, run.Params().Int(1), run.Key);
}
static bool HasSuit(const ImpactRun& run) {
  return run.Params().Count() > 1 && run.Params().Int(0) >= 0 && run.Params().Int(0) < 4;
}
static void TakeFromEnemies(const ImpactRun& run) { Battle::Current().HeroSide.EmenyAttrCtrl.ResetValue(run.Key); }
static void GiveEnemiesRanks(const ImpactRun& run, bool (*isMeant)(int rank, int param)) {
  for (int rank = 2; rank <= 14; ++rank)
    if (isMeant(rank, run.Params().Int(0))) GiveEnemies(run, BattleCfg::JobAttr(Cfg::HeroJobType(rank)));
}

void AddGiven(ImpactNames& names) {
  auto give = [&](std::string_view name, ImpactAddPro::To to, Worth worth = Whole) {
    names[name] = [=] { return std::make_unique<ImpactAddPro>(to, worth); };
  };
  give("ImpactAddPro", ToTargets);
  give("ImpactSkillAddPro", ToTargetsSkills);
  give("ImpactCasterAddPro", ToCaster);
  give("ImpactCasterSkillAddPro", ToCastersSkill);
  give("ImpactAllEnemyAddPro", ToEnemySide);
  give("ImpactAllHeroAddPro", ToOwnHeroes);
  give("ImpactHeroAttrFlushAddPro", ToOwnHeroes, IfFlush);
  give("ImpactHeroAttrIncludeAddPro", ToOwnHeroes, IfSuitsHeld);
  give("ImpactHeroFetterNumAddPro", ToWallHeroes, TimesBonds);
  give("ImpactHeroFetterNumLteAddPro", ToOwnHeroes, IfFewBonds);
  give("ImpactHeroOrderAddPro", ToPlaces);
  give("ImpactHeroTeamFullAddPro", ToWallHeroes, IfTeamFull);
  give("ImpactCommanderTeamNotFullAddPro", ToCommander, IfTeamNotFull);
  give("ImpactTargetCountAddPro", ToWallHeroes, TimesTargets);
  names.Add<ImpactHeroFetterLevelAddPro>("ImpactHeroFetterLevelAddPro");
  names.Add<ImpactHPLowConditionAddPro>("ImpactHPLowConditionAddPro");
  names.Add<ImpactSubHPConditionAddPro>("ImpactSubHPConditionAddPro");
  names.Add<ImpactCasterSkillAddProRating>("ImpactCasterSkillAddProRating");
  names.Add<ImpactRegisterDeploySkillAndAddTargetNum>("ImpactRegisterDeploySkillAndAddTargetNum");

  // So much for each point of HP.
  static constexpr auto perHP = [](const ImpactRun& run, float value) {
    run.Each([&](BattleRole& role) {
      auto& data = *role.RefRoleData();
      data.Attrs.SetValue(run.Cfg.AddAttr.Type, static_cast<int64_t>(value * run.Params().Hundredths(0) * data.MaxHP()),
                          run.Key);
    });
  };
  AddSteps(names, "ImpactMaxHPPerAddPro",
           {.Add = [](const ImpactRun& run) { perHP(run, 1); },
            .Update = [](const ImpactRun& run) { perHP(run, static_cast<float>(run.Cfg.AddAttr.Value)); },
            .Remove = [](const ImpactRun& run) { Give(ToTargets(run), run, 0); }});
  // To some of its targets; the others are none from then on.
  AddSteps(names, "ImpactRandomTargetAddPro",
           {.Add =
                [](const ImpactRun& run) {
                  auto count = std::max(0, run.Params().Int(0) + (run.Sheet ? run.Sheet->AddTargetNum() : 0));
                  auto& random = Battle::Current().Random.Random();
                  auto& targets = *run.Targets;
                  for (size_t i = 0; i < targets.size() && i < static_cast<size_t>(count); ++i)
                    std::swap(
                        targets[i],
                        targets[random.RangeInclusive(static_cast<int>(i), static_cast<int>(targets.size()) - 1)]);
                  if (targets.size() > static_cast<size_t>(count)) targets.resize(count);
                  Give(ToTargets(run), run, run.Cfg.AddAttr.Value);
                },
            .Update = [](const ImpactRun& run) { Give(ToTargets(run), run, run.Cfg.AddAttr.Value * run.Stacks); },
            .Remove = [](const ImpactRun& run) { Give(ToTargets(run), run, 0); }});

  auto enemies = [&](std::string_view name, ImpactSteps::Step add) {
    AddSteps(names, name, {.Add = add, .Remove = TakeFromEnemies});
  };
  enemies("ImpactAllEnemyAddHeroAttrIncrease", [](const ImpactRun& run) {
    if (HasSuit(run)) GiveEnemies(run, BattleCfg::SuitAttr(Cfg::HeroAttrType(run.Params().Int(0))));
  });
  enemies("ImpactAllEnemyAddCommanderAttrIncrease", [](const ImpactRun& run) {
    if (HasSuit(run)) GiveEnemies(run, BattleCfg::CommanderSuitAttr(Cfg::HeroAttrType(run.Params().Int(0))));
  });
  enemies("ImpactAllEnemyAddHeroJobTypeIncrease",
          [](const ImpactRun& run) { GiveEnemiesRanks(run, [](int rank, int param) { return rank == param; }); });
  // Odd or even; the ace is odd.
  enemies("ImpactAllEnemyAddHeroJobIncrease", [](const ImpactRun& run) {
    GiveEnemiesRanks(run, [](int rank, int param) { return (rank == 14 ? 1 : rank % 2) == param; });
  });
}

}  // namespace Game::Runtime::System::Battle
