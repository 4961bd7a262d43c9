/*
 * Builds the impacts of a cast or buff from their rows and runs them in order. `ImpactCtrls` looks
 * up each row's logic in `AllImpacts` and keeps the object together with its `ImpactRun`;
 * `SetData` has to fill in the targets before anything runs. `Deeper` guards each step against
 * rows that trigger each other in a circle, while `Bearers` and `Listeners` remember what has to
 * be taken back.
 */
#include "battle/skills/ImpactBase.h"

#include "battle/core/Battle.h"
#include "battle/skills/SkillSystem.h"
#include "config/Tables.h"
#include "engine/base/Lists.h"

namespace Game::Runtime::System::Battle {

RoleList ImpactRun::Living() const {
  RoleList living;
  for (const auto& target : *Targets)
    if (BattleRole* role = target.Get()) living.push_back(role);
  return living;
}

// Looks only at the first entry: the result is null if that role is gone, even if later ones still
// exist.
BattleRole* ImpactRun::First() const { return Targets->empty() ? nullptr : Targets->front().Get(); }

HeroGlobalAttrCtrl* GetHeroGlobalAttrCtrl(const BattleSceneObject* whose) {
  const auto* role = whose ? whose->GetBindBattleRole() : nullptr;
  bool shares = role && !role->IsEnemy() && role->GetKind() != RoleKind::Tower;
  return shares ? &Battle::Current().HeroSide : nullptr;
}

// Shared by all chains, since each trigger runs inside the one before it.
static int Depth = 0;
static bool IsCircle = false;
Deeper::Deeper(std::string_view what, int id) {
  // The 33rd level sets the flag and logs once. The flag stays set while the chain unwinds, so the
  // outer levels stop as well.
  if (++Depth > 32 && !std::exchange(IsCircle, true))
    Engine::Log::Warning("{} {} leads to itself again and again", what, id);
}
Deeper::~Deeper() {
  if (--Depth == 0) IsCircle = false;
}
Deeper::operator bool() const { return !IsCircle; }

void Bearers::Add(const RoleList& roles) {
  // Drops these roles first, so that each is held once however often the impact is added. Roles
  // that are gone are dropped too.
  std::erase_if(list_, [&](const auto& held) { return !held || Engine::Contains(roles, held.Get()); });
  Engine::Append(list_, roles);
}

void Listeners::Set(BattleRole* role, Engine::Subscription heard) {
  // Ends the old subscription of this role, and those whose role is gone or that never had one.
  std::erase_if(list_, [&](auto& entry) {
    if (entry.first && entry.first != role) return false;
    entry.second.End();
    return true;
  });
  list_.emplace_back(role, std::move(heard));
}

void Listeners::End() {
  // The list is emptied first, so a call back into this object while the subscriptions end finds
  // nothing left.
  for (auto& entry : std::exchange(list_, {})) entry.second.End();
}

Engine::Subscription UntilLeft(Engine::Subscription heard) {
  Battle::Current().UntilLeft.emplace_back(heard);
  return heard;
}

void PreLoadSkill(int skillId, const std::string& owner) { SkillSystem::Current().AddPreLoadRes(skillId, owner, 0); }
void PreLoadBuff(int buffId, const std::string& owner) { SkillSystem::Current().AddPreLoadResOfBuff(buffId, owner); }
void PreLoadBuffs(const Cfg::ImpactCfg& cfg, const std::string& owner) {
  for (int id : cfg.Params) PreLoadBuff(id, owner);
}
void PreLoadImpact(int impactId, const std::string& owner) {
  SkillSystem::Current().AddPreLoadResOfImpacts({impactId}, owner);
}

void AddSteps(ImpactNames& names, std::string_view name, ImpactSteps steps) {
  struct Plain final : ImpactBase {
    explicit Plain(ImpactSteps steps) : steps(steps) {}
    void PreLoadRes(const Cfg::ImpactCfg& cfg, const std::string& owner) override {
      if (steps.PreLoadRes) steps.PreLoadRes(cfg, owner);
    }
    void DoAdd(const ImpactRun& run) override { Do(steps.Add, run); }
    void DoUpdate(const ImpactRun& run) override { Do(steps.Update, run); }
    void DoRemove(const ImpactRun& run) override {
      if (!steps.Remove) return;
      // Works on a copy, so the caller's run keeps its present targets while `Remove` sees all
      // former bearers.
      ImpactRun all = run;
      all.Targets = std::make_shared<TargetList>(bearers.Take());
      steps.Remove(all);
    }
    void Do(ImpactSteps::Step step, const ImpactRun& run) {
      if (!step) return;
      // Remembers the roles before the step, and only if there is something to take back later.
      if (steps.Remove && !run.IsForGood) bearers.Add(run.Living());
      step(run);
    }
    ImpactSteps steps;
    Bearers bearers;
  };
  names[name] = [steps] { return std::make_unique<Plain>(steps); };
}

const ImpactNames& AllImpacts() {
  static const ImpactNames names = [] {
    ImpactNames all;
    AddGiven(all);
    AddHeld(all);
    AddSet(all);
    AddDeeds(all);
    AddAnswers(all);
    AddRewrites(all);
    return all;
  }();
  return names;
}

ImpactCtrls::ImpactCtrls(const std::vector<int32_t>& impactIds, std::string sign) {
  const auto& rows = Battle::Current().Tables->SkillImpact;
  for (int id : impactIds) {
    // Each row may name a next one, so a single id can add several impacts. An unknown name drops
    // the rest of its chain, but not the other ids.
    for (const auto* row = rows.GetOrDefault(id); row; row = rows.GetOrDefault(row->NextImpactID)) {
      auto impact = AllImpacts().MakeType(row->LogicName);
      if (!impact) {
        Engine::Log::Warning("Impact {}: nothing is called '{}'", row->ID, row->LogicName);
        break;
      }
      entries_.push_back({{.Cfg = *row, .Key = sign + "_" + std::to_string(row->ID)}, std::move(impact)});
    }
  }
}

void ImpactCtrls::SetData(SkillSheet sheet, Handle<BattleSceneObject> attacker, std::shared_ptr<TargetList> targets) {
  for (auto& entry : entries_) {
    entry.run.Sheet = sheet;
    entry.run.Attacker = attacker;
    entry.run.Targets = targets;
  }
}

/// Runs them in order. Stops if one of them causes their removal.
template <class Step>
void ImpactCtrls::Run(Step step) {
  // Set before the first step, so that a step which causes `RunRemove` is noticed by the check in
  // the loop.
  isGiven_ = true;
  for (auto& entry : entries_) {
    Deeper deeper("Impact", entry.run.Cfg.ID);
    if (!isGiven_ || !deeper) return;
    step(*entry.impact, entry.run);
  }
}

void ImpactCtrls::RunAdd() {
  Run([](ImpactBase& impact, const ImpactRun& run) { impact.DoAdd(run); });
}

void ImpactCtrls::RunUpdate(int stacks) {
  Run([=](ImpactBase& impact, ImpactRun& run) {
    run.Stacks = stacks;
    impact.DoUpdate(run);
  });
}

void ImpactCtrls::RunRemove() {
  // Makes a second removal, or one without a run before it, do nothing. No `Deeper` is used here,
  // so even a chain that was stopped is taken back completely.
  if (!std::exchange(isGiven_, false)) return;
  for (auto& entry : entries_) entry.impact->DoRemove(entry.run);
}

}  // namespace Game::Runtime::System::Battle
