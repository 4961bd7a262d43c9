#pragma once
#include "battle/core/RoleData.h"

namespace Game::Runtime::System::Battle {

/// The data of an enemy. It reports every hit, for modes that count damage.
class EnemyData : public RoleData {
 public:
  EnemyData() : EnemyData(Cfg::Role::BattleAttrType::Monster) {}

  bool IsElite = false;
  void SetInitValue() override;
  void AddHP(int64_t amount) override;
  /// Ordinary enemies keep the speed that they started with.
  float AttackSpeed() const override { return IsElite ? RoleData::AttackSpeed() : attackSpeed_; }

 protected:
  explicit EnemyData(Cfg::Role::BattleAttrType attrs);
  virtual void TellDamage(int64_t change) const;

 private:
  float attackSpeed_ = 1;
};

/// A boss can raise a shield, which takes damage instead of his HP; damage beyond its strength is lost. Some bosses
/// cannot die until a condition is met.
class BOSSData final : public EnemyData {
 public:
  BOSSData();

  int64_t Defense() const { return defense_; }
  void InitDefense(int64_t defense);
  /// Removes the shield without raising the event.
  void ResetDefense() { defense_ = 0; }
  Engine::Event<float> DefensePerChange;  // what is left of the shield, up to 1
  /// Whether the boss is immune to heroes with one of these bonds.
  bool IsImmunity(const std::vector<int32_t>& heroBonds) const;
  const std::vector<int32_t>* ImmunityFetterList = nullptr;  // the same for all bosses of a battle

  void Clear() override;
  void AddHP(int64_t amount) override;
  void CheckDead() override;

 private:
  void TellDamage(int64_t change) const override;
  void SetDefense(int64_t defense);
  int64_t defense_ = 0, maxDefense_ = 0;
};

}  // namespace Game::Runtime::System::Battle
