#pragma once
#include <map>

#include "battle/core/BattleSceneObject.h"
#include "battle/core/Hit.h"
#include "battle/core/IBattleComponent.h"

namespace Cfg {
struct EnemyCfg;
struct HeroCfg;
}  // namespace Cfg

namespace Game::Runtime::System::Battle {

/// What a role may be in, as bits. Each bit holds for as long as one of those who set it does.
namespace RoleState {
inline constexpr int Normal = 0, Invinci = 1, Silence = 2, Dizziness = 4, DieSkill = 8, AvoidDie = 16,
                     AvoidColHurt = 32, DefenseHurt = 64;
}

enum class RoleKind { Hero, Commander, Wall, Tower, Enemy, Boss };

/// Hero, commander, wall, tower, enemy or boss: a sheet of attributes, a state, and the components that its row names.
class BattleRole : public BattleSceneObject, public IHitTarget {
 public:
  virtual RoleKind GetKind() const = 0;
  /// Its key in `Battle::Roles`.
  int Id() const { return id_; }
  BattleRole* HitRole() override { return IsAlive() ? this : nullptr; }
  /// False while it is out of sight and reach: nobody can aim at it, hold it or touch it. Only enemies go away.
  bool IsInBattle = true;
  /// How large the effects on it are.
  float Width = 0, Height = 0;
  /// Where its figure stands, for effects on it.
  virtual Engine::Vector2 GetBuffOffset() const { return {}; }
  /// Where its figure is, for all that is seen on it: 0 at its feet, 1 at the top of its head. Some fly.
  Engine::Vector2 FigureAt(float height) const;

  // --- What rules ask of some kinds; the others have none
  virtual const Cfg::HeroCfg* GetHeroCfg() const { return nullptr; }
  virtual const Cfg::EnemyCfg* GetEnemyCfg() const { return nullptr; }
  /// The wave that an enemy came with; one called by a skill doesn't count for it.
  virtual int Wave() const { return 0; }
  virtual bool IsCall() const { return false; }
  /// The sheet of its main skill, for whoever strengthens it.
  virtual SkillAttrData* GetMainSkillAttrData() { return nullptr; }
  /// The bonds that a hero's card is part of.
  virtual const std::vector<Cfg::HeroBondType>& FetterList() const;
  /// Counts as every suit.
  virtual bool IsFitAllAttr() const { return false; }
  /// Worn by a hero, above 0: some shots look otherwise then.
  virtual int SkinId() const { return 0; }
  /// A shot of this role has ended: bosses then end their attack.
  virtual void OnShotOver() {}
  /// A boss of many parts waits for it; others fight as soon as they are there.
  virtual void StartFight() {}

  // --- Components
  template <class T>
  T* GetBattleComponent() const {
    for (const auto& part : components_)
      if (!part.resting)
        if (T* found = dynamic_cast<T*>(part.component.get())) return found;
    return nullptr;
  }

  // --- States. `key` is who sets it; the same key again changes nothing.
  void AddStateBit(int bit, const std::string& key, std::vector<int64_t> info = {});
  void CancelStateBit(int bit, const std::string& key);
  bool IsState(int bits) const { return (state_ & bits) != 0; }
  const std::map<std::string, std::vector<int64_t>>& GetStateInfoMap(int bit) const;
  bool IsCanDeploySkill() const { return !IsState(RoleState::Dizziness | RoleState::Silence); }

  // --- What skills hook on
  /// Before and after the role has cast. The flag is the loop flag of a boss's skill.
  Engine::Event<BattleRole&, bool> DeploySkillEvent, AfterDeploySkillEvent;
  /// It has hit somebody who lives on; it has killed.
  Engine::Event<const DealDamageData&> HitRoleEvent, KillRoleEvent;
  /// Last changes to a hit that it deals or takes.
  Engine::Event<DealDamageData&> FinalCalcHurtEvent;
  /// Finished casts of its main skill since the last reset.
  int AttackTimes() const { return attackTimes_; }
  void SetAttackTimes(int times);
  void ResetAttackTimes() { attackTimes_ = 0; }  // tells nobody
  Engine::Event<int> AttackTimesChanged;

  /// Whoever answers true has prevented the death; the rest are not asked. By the key of whom it belongs to: the same
  /// key again replaces the former, whose subscription then ends nothing any more.
  Engine::Subscription SetOnDieAction(const std::string& key, std::function<bool(BattleRole&)> prevents);
  void RemoveOnDieAction(const std::string& key);

  void UpdateSelf(float seconds) override;
  /// What is seen on the role goes before the role does.
  void OnDestroy() override {
    acting_.clear();
    components_.clear();
  }

 protected:
  struct ComponentEntry {
    std::string_view name;
    Params params;
  };
  /// In this order; those of a former life that are not named rest.
  void InitComps(const std::vector<ComponentEntry>& entries);
  /// Born: then `InitComps`, place it, and `DoBegin`.
  void InitRole(int id, bool isEnemy, std::shared_ptr<RoleData> data);
  /// Starts the components and joins the clock.
  void DoBegin();
  void DoEnd();
  /// Ends the life; the object goes back to its pool after that.
  void DoRecycle();

  /// Asks whether somebody prevents it. If not, the role counts as dead from here on, whatever its last deeds bring:
  /// nobody dies twice.
  bool TryDie();
  /// Casts what others have put on its death.
  void DealStatusDieSkill();

 private:
  struct Part {
    std::string name;
    std::unique_ptr<IBattleComponent> component;
    bool resting = false;
  };
  int id_ = 0, state_ = 0, attackTimes_ = 0;
  std::vector<Part> components_;
  std::vector<IBattleComponent*> acting_;  // those of this life
  uint64_t awake_ = 0;                     // a bit for each of them
  std::map<int, std::map<std::string, std::vector<int64_t>>> stateInfo_;
  using DieAction = std::shared_ptr<std::function<bool(BattleRole&)>>;
  std::vector<std::pair<std::string, DieAction>> onDie_;
};

}  // namespace Game::Runtime::System::Battle
