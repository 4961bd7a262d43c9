#pragma once
#include <memory>
#include <vector>

#include "config/Attributes.h"
#include "game/core/attributes/AllAttrsCtrl.h"

namespace Game::Runtime::System::Battle {

/// The attributes that strengthen a caster's skill. Bonds and jokers write into `Attrs`; casts and shots read the
/// current values. The default one has no attributes, and changes nothing.
class SkillAttrData {
 public:
  using AttrType = Cfg::Role::AttrType;
  enum class Kind { Neutral, Role, Tower };

  SkillAttrData() = default;
  SkillAttrData(const std::vector<const Cfg::Role::AttrCfg*>& attrs, Kind kind) : kind_(kind) { Attrs.Init(attrs); }
  static const std::shared_ptr<SkillAttrData>& Default();

  App::Runtime::AllAttrsCtrl Attrs;
  /// Impacts that are added to every buff, or to every hit; below 1: none.
  int ExtraBuffImpact = -1, ExtraDamageImpact = -1;

  float DurationP() const { return 1 + Share(AttrType::DurationP); }
  float KnockBackP() const { return Share(AttrType::KnockBackP); }
  int AddTargetNum() const { return Count(AttrType::AddTargetNum); }
  int AddChainAttackTimes() const { return Count(AttrType::AddChainAttackTimes); }
  int AddReboundCount() const { return Count(AttrType::AddReboundCount); }
  float AddAttackRangeP() const {
    return Share(kind_ == Kind::Tower ? AttrType::TowerAddAttackRangeP : AttrType::AddAttackRangeP);
  }
  float AddRangeAttackHurtP() const { return 1 + Share(AttrType::AddRangeAttackHurtP); }
  float AddRangeEachAttHurtP() const { return Share(AttrType::AddRangeEachAttHurtP); }
  float AddBuffLastTimeP() const { return 1 + Share(AttrType::AddBuffLastTimeP); }
  float AddHurtReductionP() const { return 1 + Share(AttrType::AddHurtReductionP); }
  float AddMissileSpeedP() const { return 1 + Share(AttrType::AddMissileSpeedP); }
  /// Returns `times`, or with some luck one more.
  int UseMoreDeployOneP(int times) const;

  void Clear();

 private:
  float Share(AttrType type) const;
  int Count(AttrType type) const;

  Kind kind_ = Kind::Neutral;
};

using SkillSheet = std::shared_ptr<const SkillAttrData>;

}  // namespace Game::Runtime::System::Battle
