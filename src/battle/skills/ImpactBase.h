#pragma once
#include <string>

#include "battle/core/IBattleComponent.h"
#include "battle/core/Names.h"
#include "battle/skills/SkillFindTarget.h"

namespace Game::Runtime::System::Battle {

struct HeroGlobalAttrCtrl;

/// What an impact sees of its run.
struct ImpactRun {
  const Cfg::ImpactCfg& Cfg;
  SkillSheet Sheet;
  Handle<BattleSceneObject> Attacker;
  std::shared_ptr<TargetList> Targets;  // one for the whole execution: some impacts change it for those after them
  int Stacks = 1;
  std::string Key;         // under which it writes
  bool IsForGood = false;  // nobody will take it back

  System::Battle::Params Params() const { return Cfg.Params; }
  /// Whose it is: the hero behind a shot. Null when he is gone.
  BattleRole* Caster() const { return Attacker ? Attacker->GetBindBattleRole() : nullptr; }
  /// Those who are still there.
  RoleList Living() const;
  BattleRole* First() const;
  /// On each of those.
  template <class Deed>
  void Each(Deed deed) const {
    for (const auto& target : TargetList(*Targets))
      if (BattleRole* role = target.Get()) deed(*role);
  }
};

/// What heroes, commander and wall have in common, for one of them or a shot of theirs; null for all others.
HeroGlobalAttrCtrl* GetHeroGlobalAttrCtrl(const BattleSceneObject* whose);

void PreLoadSkill(int skillId, const std::string& owner);
void PreLoadBuff(int buffId, const std::string& owner);
void PreLoadImpact(int impactId, const std::string& owner);

/// Held while a skill or impact sets off others. Rows may lead from one to another in a circle, which ends here: with
/// all that the first of them has set off, since each may lead to several.
class Deeper {
 public:
  Deeper(std::string_view what, int id);
  ~Deeper();
  Deeper(const Deeper&) = delete;
  Deeper& operator=(const Deeper&) = delete;
  /// False: nothing more is set off.
  explicit operator bool() const;
};

/// One effect on roles, chosen by the name that its row gives. Made for each use. `DoAdd` and `DoUpdate` may come more
/// than once; `DoRemove` takes back what lasts.
class ImpactBase {
 public:
  virtual ~ImpactBase() = default;
  /// What it will need, asked before the battle.
  virtual void PreLoadRes(const Cfg::ImpactCfg&, const std::string& owner) { (void)owner; }
  virtual void DoAdd(const ImpactRun&) {}
  virtual void DoUpdate(const ImpactRun&) {}
  virtual void DoRemove(const ImpactRun&) {}
};

/// Whom an impact has given something that lasts: they lose it again, wherever they stand by then and whoever its
/// targets are.
class Bearers {
 public:
  void Add(const RoleList& roles);
  TargetList Take() { return std::exchange(list_, {}); }

 private:
  TargetList list_;
};

/// What an impact listens to: one thing for each role, or one for none. It goes on until the impact is taken back or
/// the role's life ends, also when nobody keeps the impact: so handlers own what they use.
class Listeners {
 public:
  /// Instead of what it has heard of this role.
  void Set(BattleRole* role, Engine::Subscription heard);
  void End();

 private:
  std::vector<std::pair<RoleHandle, Engine::Subscription>> list_;
};
/// For what belongs to no role: ends with the battle at the latest.
Engine::Subscription UntilLeft(Engine::Subscription heard);

using ImpactNames = Names<ImpactBase>;
/// One that remembers nothing from step to step but its bearers: all who were its targets are those of `Remove`. Steps
/// that are not given do nothing.
struct ImpactSteps {
  using Step = void (*)(const ImpactRun&);
  Step Add = nullptr, Update = nullptr, Remove = nullptr;
  void (*PreLoadRes)(const Cfg::ImpactCfg&, const std::string& owner) = nullptr;
};
void AddSteps(ImpactNames& names, std::string_view name, ImpactSteps steps);
// What it names at that place of its parameters, asked before the battle.
template <size_t Place>
void PreLoadSkill(const Cfg::ImpactCfg& cfg, const std::string& owner) {
  PreLoadSkill(Params(cfg.Params).Int(Place), owner);
}
template <size_t Place>
void PreLoadBuff(const Cfg::ImpactCfg& cfg, const std::string& owner) {
  PreLoadBuff(Params(cfg.Params).Int(Place), owner);
}
template <size_t Place>
void PreLoadImpact(const Cfg::ImpactCfg& cfg, const std::string& owner) {
  PreLoadImpact(Params(cfg.Params).Int(Place), owner);
}

/// All that it names.
void PreLoadBuffs(const Cfg::ImpactCfg& cfg, const std::string& owner);

/// Every impact that rows can name.
const ImpactNames& AllImpacts();
// By mechanism.
void AddGiven(ImpactNames& names);     // an attribute while it lasts
void AddHeld(ImpactNames& names);      // a state or buff
void AddSet(ImpactNames& names);       // a number
void AddDeeds(ImpactNames& names);     // something at once
void AddAnswers(ImpactNames& names);   // something when something happens
void AddRewrites(ImpactNames& names);  // another damage

/// The impacts of one execution or buff, with all that follow each of them, under one key.
class ImpactCtrls {
 public:
  ImpactCtrls(const std::vector<int32_t>& impactIds, std::string sign);
  void SetData(SkillSheet sheet, Handle<BattleSceneObject> attacker, std::shared_ptr<TargetList> targets);
  void RunAdd();
  void RunUpdate(int stacks);
  void RunRemove();

 private:
  struct Entry {
    ImpactRun run;
    std::unique_ptr<ImpactBase> impact;
  };
  template <class Step>
  void Run(Step step);

  std::vector<Entry> entries_;
  bool isGiven_ = false;  // there is something to take back
};

}  // namespace Game::Runtime::System::Battle
