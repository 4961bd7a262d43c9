#pragma once
#include "battle/core/RoleData.h"
#include "battle/core/SkillAttrData.h"
#include "config/Attributes.h"

namespace Cfg {
struct BattleSkillCfg;
struct CommanderCfg;
struct HeroCfg;
}  // namespace Cfg

namespace Game::Runtime::System::Battle {

/// The data of somebody on the player's side. It also strengthens his own skill, and has his reach.
class DefenderData : public RoleData {
 public:
  explicit DefenderData(SkillAttrData::Kind skills = SkillAttrData::Kind::Role);

  /// In thousandths of the field, before any bonus.
  float AttackDistance = 0;
  float AttackYReq() const override { return CalcAttackYReq(AttackDistance * AttackRangeP()); }
  const std::shared_ptr<SkillAttrData>& SkillAttrs() const { return skillAttrs_; }

  void Clear() override;

 private:
  SkillAttrData::Kind kind_;
  std::shared_ptr<SkillAttrData> skillAttrs_;  // shared with his shots
};

class HeroData final : public DefenderData {
 public:
  void BindHero(BattleRole& role, const Cfg::HeroCfg& cfg, int star);
  /// The skill of his current star, or null.
  const Cfg::BattleSkillCfg* MainSkill() const;
  /// His skill attributes strengthen only the skill of his card.
  SkillSheet GetSkillAttrData(int skillMainId) const;

  Against AgainstEnemy(const RoleData& target) const override;
  /// If he is protected, the first hit does no damage, and ends the protection.
  void AddHP(int64_t amount) override;

 private:
  void DoSetStar() override;
  const Cfg::HeroCfg* cfg_ = nullptr;
};

class CommanderData final : public DefenderData {
 public:
  const Cfg::CommanderCfg* Cfg = nullptr;
  Against AgainstEnemy(const RoleData& target) const override;
};

/// Towers have their own attributes for the speed, reach and strength of their shots.
class TowerData final : public DefenderData {
 public:
  TowerData() : DefenderData(SkillAttrData::Kind::Tower) {}
  void SetInitValue() override;
  float AttackSpeed() const override { return std::max(0.0f, 1 + Share(AttrType::TowerAttSpeedP)); }
  float AttackRangeP() const override { return 1 + Share(AttrType::TowerAttackRangeP); }
  float FinalHurtIncreaseP() const override { return Share(AttrType::TowerFinalHurtIncreaseP); }
  Against AgainstEnemy(const RoleData&) const override { return {.IsTower = true}; }
};

/// The wall resists a number of hits, however hard they are, before it loses HP. Until then, it can't be healed.
class WallData final : public DefenderData {
 public:
  int DefenseTimes() const { return defenseTimes_; }
  int MaxDefenseTimes() const { return maxDefenseTimes_; }
  void InitDefenseTimes(int times) { defenseTimes_ = maxDefenseTimes_ = times; }
  Engine::Event<int> DefenseChangeEvent;  // how many are left

  void Clear() override;
  void AddHP(int64_t amount) override;
  bool CanBeHealed() const override { return defenseTimes_ < 1 && DefenderData::CanBeHealed(); }

 private:
  int defenseTimes_ = 0, maxDefenseTimes_ = 0;
};

}  // namespace Game::Runtime::System::Battle
