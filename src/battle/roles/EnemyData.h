#pragma once
#include "battle/core/RoleData.h"

namespace Game::Runtime::System::Battle {

/// The sheet of an enemy. Every hit is told to those modes that count damage.
class EnemyData : public RoleData {
 public:
  EnemyData() : EnemyData(Cfg::Role::BattleAttrType::Monster) {}

  bool IsElite = false;
  void SetInitValue() override;
  void AddHP(int64_t amount) override;
  /// Ordinary enemies keep the one that they came with.
  float AttackSpeed() const override { return IsElite ? RoleData::AttackSpeed() : attackSpeed_; }

 protected:
  explicit EnemyData(Cfg::Role::BattleAttrType attrs);
  virtual void TellDamage(int64_t change) const;

 private:
  float attackSpeed_ = 1;
};

/// A boss can raise a shield, which takes hits in the place of its HP; what goes beyond it is lost. Some bosses cannot
/// die while a condition isn't met.
class BOSSData final : public EnemyData {
 public:
  BOSSData();

  int64_t Defense() const { return defense_; }
  void InitDefense(int64_t defense);
  /// Takes it down, and tells nobody.
  void ResetDefense() { defense_ = 0; }
  Engine::Event<float> DefensePerChange;  // what is left of it, up to 1
  /// Against whom has one of these bonds.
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
