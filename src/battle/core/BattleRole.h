#pragma once
#include <map>

#include "battle/core/BattleProperty.h"
#include "battle/core/BattleSceneObject.h"
#include "battle/core/Hit.h"
#include "battle/core/IBattleComponent.h"

namespace Cfg {
struct EnemyCfg;
struct HeroCfg;
}  // namespace Cfg

namespace Game::Runtime::System::Battle {

/// States of a role, as bits. A bit stays set until everyone who set it has cancelled it.
namespace RoleState {
inline constexpr int Normal = 0, Invinci = 1, Silence = 2, Dizziness = 4, DieSkill = 8, AvoidDie = 16,
                     AvoidColHurt = 32, DefenseHurt = 64;
}

enum class RoleKind { Hero, Commander, Wall, Tower, Enemy, Boss };

/// A hero, commander, wall, tower, enemy or boss: a set of attributes, states, and the components that its row names.
class BattleRole : public BattleSceneObject, public IHitTarget {
 public:
  virtual RoleKind GetKind() const = 0;
  /// Its key in `Battle::Roles`.
  int Id() const { return id_; }
  BattleRole* HitRole() override { return IsAlive() ? this : nullptr; }
  /// False while an enemy is hidden: then nobody can aim at it, hold it or touch it.
  bool IsInBattle = true;
  /// The size of the effects on it.
  float Width = 0, Height = 0;
  /// The position of its figure, for effects on it.
  virtual Engine::Vector2 GetBuffOffset() const { return {}; }
  /// A position on its figure, for everything shown on it: 0 is at its feet, 1 at the top of its head. Some figures
  /// fly.
  Engine::Vector2 FigureAt(float height) const;

  // --- Properties that only some kinds of roles have
  virtual const Cfg::HeroCfg* GetHeroCfg() const { return nullptr; }
  virtual const Cfg::EnemyCfg* GetEnemyCfg() const { return nullptr; }
  /// The wave that an enemy belongs to. Enemies called by a skill don't count for it.
  virtual int Wave() const { return 0; }
  virtual bool IsCall() const { return false; }
  /// The attributes of its main skill, for anything that strengthens it.
  virtual SkillAttrData* GetMainSkillAttrData() { return nullptr; }
  /// The bonds that a hero's card is part of.
  virtual const std::vector<Cfg::HeroBondType>& FetterList() const;
  /// Whether it counts as every suit.
  virtual bool IsFitAllAttr() const { return false; }
  /// The skin that a hero wears; 0: none. Some shots depend on it.
  virtual int SkinId() const { return 0; }
  /// A shot of this role has ended: bosses then end their attack.
  virtual void OnShotOver() {}
  /// Only a boss of several parts waits for this; all others fight at once.
  virtual void StartFight() {}

  // --- Components
  template <class T>
  T* GetBattleComponent() const {
    for (const auto& part : components_)
      if (!part.resting)
        if (T* found = dynamic_cast<T*>(part.component.get())) return found;
    return nullptr;
  }

  // --- States. `key` says who sets it; setting it again with the same key changes nothing.
  void AddStateBit(int bit, const std::string& key, std::vector<int64_t> info = {});
  void CancelStateBit(int bit, const std::string& key);
  bool IsState(int bits) const { return (state_ & bits) != 0; }
  const std::map<std::string, std::vector<int64_t>>& GetStateInfoMap(int bit) const;
  bool IsCanDeploySkill() const { return !IsState(RoleState::Dizziness | RoleState::Silence); }

  // --- Events for skills
  /// Raised when the role casts, the second right after the first; some skills of bosses raise only the first. The flag
  /// is the loop flag of a boss's skill.
  Engine::Event<BattleRole&, bool> DeploySkillEvent, AfterDeploySkillEvent;
  /// It has hit somebody who survived; it has killed somebody.
  Engine::Event<const DealDamageData&> HitRoleEvent, KillRoleEvent;
  /// Makes the last changes to a hit that it deals or takes.
  Engine::Event<DealDamageData&> FinalCalcHurtEvent;
  /// Finished casts of its main skill since the last reset.
  BattleProperty<int, BattleRole> AttackTimes{0, *this};

  /// `prevents` is asked when the role is about to die, and returns true to save it; then the others aren't asked. A
  /// second one with the same key replaces the first, whose subscription no longer has any effect.
  Engine::Subscription SetOnDieAction(const std::string& key, std::function<bool(BattleRole&)> prevents);
  void RemoveOnDieAction(const std::string& key);

  void UpdateSelf(float seconds) override;
  /// Effects on the role have to go before the role does.
  void OnDestroy() override {
    acting_.clear();
    components_.clear();
  }

 protected:
  struct ComponentEntry {
    std::string_view name;
    Params params;
  };
  /// Sets up these components in this order. Others from a former life stay inactive.
  void InitComps(const std::vector<ComponentEntry>& entries);
  /// Starts a new life. Call `InitComps`, place the role, then call `DoBegin`.
  void InitRole(int id, bool isEnemy, std::shared_ptr<RoleData> data);
  /// Starts the components and joins the clock.
  void DoBegin();
  void DoEnd();
  /// Ends the life; afterwards the object can go back to its pool.
  void DoRecycle();

  /// Returns false if the role is dead already, or somebody prevents its death. Otherwise it counts as dead from now
  /// on, even if effects of its death hit it again, so that nobody dies twice.
  bool TryDie();
  /// Casts the skills that others have attached to its death.
  void DealStatusDieSkill();

 private:
  struct Part {
    std::string name;
    std::unique_ptr<IBattleComponent> component;
    bool resting = false;
  };
  int id_ = 0, state_ = 0;
  std::vector<Part> components_;
  std::vector<IBattleComponent*> acting_;  // the active ones
  uint64_t awake_ = 0;                     // one bit for each active component
  std::map<int, std::map<std::string, std::vector<int64_t>>> stateInfo_;
  using DieAction = std::shared_ptr<std::function<bool(BattleRole&)>>;
  std::vector<std::pair<std::string, DieAction>> onDie_;
};

}  // namespace Game::Runtime::System::Battle
