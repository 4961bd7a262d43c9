#pragma once
#include <optional>
#include <string>

#include "battle/core/IBattleComponent.h"
#include "battle/skills/SkillFindTarget.h"
#include "game/core/TypeHelper.h"

namespace Game::Runtime::System::Battle {

struct HeroGlobalAttrCtrl;

/// The context in which an impact runs.
struct ImpactRun {
  const Cfg::ImpactCfg& Cfg;
  SkillSheet Sheet;
  Handle<BattleSceneObject> Attacker;
  std::shared_ptr<TargetList> Targets;  // shared by all impacts of a cast: some change the targets of later ones
  int Stacks = 1;
  std::string Key;         // the key of everything that it writes
  bool IsForGood = false;  // it will never be taken back

  System::Battle::Params Params() const { return Cfg.Params; }
  /// The role behind it, such as the hero who has fired a shot. Null when that is gone.
  BattleRole* Caster() const { return Attacker ? Attacker->GetBindBattleRole() : nullptr; }
  /// The targets that still exist.
  RoleList Living() const;
  BattleRole* First() const;
  /// Runs `deed` on each of them.
  template <class Deed>
  void Each(Deed deed) const {
    for (const auto& target : TargetList(*Targets))
      if (BattleRole* role = target.Get()) deed(*role);
  }
};

/// What heroes, commander and wall share, if `whose` is one of them or a shot of theirs; otherwise null.
HeroGlobalAttrCtrl* GetHeroGlobalAttrCtrl(const BattleSceneObject* whose);

void PreLoadSkill(int skillId, const std::string& owner);
void PreLoadBuff(int buffId, const std::string& owner);
void PreLoadImpact(int impactId, const std::string& owner);

/// Create one of these before a skill or impact triggers others. Rows may refer to each other in a circle. When they
/// do, this stops the entire chain back to its first trigger, since every step may trigger several others.
class Deeper {
 public:
  Deeper(std::string_view what, int id);
  ~Deeper();
  Deeper(const Deeper&) = delete;
  Deeper& operator=(const Deeper&) = delete;
  /// False when the chain has to stop.
  explicit operator bool() const;
};

/// An effect on roles; its row chooses it by name. Each cast and buff has an object of its own. `DoAdd` and `DoUpdate`
/// may be called more than once; `DoRemove` takes back whatever lasts.
class ImpactBase {
 public:
  virtual ~ImpactBase() = default;
  /// Names the resources that it will need. Called before the battle.
  virtual void PreLoadRes(const Cfg::ImpactCfg&, const std::string& owner) { (void)owner; }
  virtual void DoAdd(const ImpactRun&) {}
  virtual void DoUpdate(const ImpactRun&) {}
  virtual void DoRemove(const ImpactRun&) {}
};

/// The roles that an impact has given something lasting. They lose it again wherever they are by then, even if the
/// impact has other targets now.
class Bearers {
 public:
  void Add(const RoleList& roles);
  TargetList Take() { return std::exchange(list_, {}); }

 private:
  TargetList list_;
};

/// The events that an impact listens to: one for each role, or a single one without a role. A subscription lasts until
/// the impact is taken back or the role's life ends, even if the impact object is gone: so handlers have to own what
/// they use.
class Listeners {
 public:
  /// Replaces the previous subscription for this role.
  void Set(BattleRole* role, Engine::Subscription heard);
  void End();

 private:
  std::vector<std::pair<RoleHandle, Engine::Subscription>> list_;
};
/// For events that belong to no role: ends the subscription with the battle at the latest.
Engine::Subscription UntilLeft(Engine::Subscription heard);

using ImpactNames = App::Runtime::Helper::TypeHelper<ImpactBase>;
/// An impact that remembers only its bearers between the steps. `Remove` gets all roles that were ever its targets.
/// Steps that are null do nothing.
struct ImpactSteps {
  using Step = void (*)(const ImpactRun&);
  Step Add = nullptr, Update = nullptr, Remove = nullptr;
  void (*PreLoadRes)(const Cfg::ImpactCfg&, const std::string& owner) = nullptr;
};
void AddSteps(ImpactNames& names, std::string_view name, ImpactSteps steps);
// Requests the resources of the skill, buff or impact whose id is this parameter.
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

/// Requests the resources of all buffs in its parameters.
void PreLoadBuffs(const Cfg::ImpactCfg& cfg, const std::string& owner);

/// All impacts that rows can name.
const ImpactNames& AllImpacts();
// These add them, grouped by how they work.
void AddGiven(ImpactNames& names);     // give an attribute while they last
void AddHeld(ImpactNames& names);      // put a state or buff on a role
void AddSet(ImpactNames& names);       // set a number
void AddDeeds(ImpactNames& names);     // act at once, and take nothing back
void AddAnswers(ImpactNames& names);   // react to events
void AddRewrites(ImpactNames& names);  // change the damage of hits

/// The impacts of a cast or buff, including those that follow from them. Their keys begin with `sign`.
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
  bool isGiven_ = false;  // whether there is anything to take back
};

/// What an impact would give each hero with the present hand, in the units of its attribute. Empty if the hand makes no
/// difference to it.
std::optional<int64_t> WorthWithHand(const Cfg::ImpactCfg& impact);

}  // namespace Game::Runtime::System::Battle
