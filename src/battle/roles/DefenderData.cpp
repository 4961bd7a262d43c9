/*
 * Holds the numbers of everybody on the player's side and decides how damage changes them. A
 * hero's star selects his skill, and that skill alone gets his skill attributes. Heroes and the
 * wall override AddHP to absorb hits before the common code takes any HP, while towers copy
 * attributes over to their skill.
 */
#include "battle/roles/DefenderData.h"

#include "battle/cards/HeroPrepareTeamList.h"
#include "battle/core/BattleRole.h"
#include "battle/skills/SkillBuffCtrl.h"
#include "config/units/Commanders.h"
#include "engine/base/Lists.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::AllAttrsCtrl;
using Cfg::Role::BattleAttrType;

DefenderData::DefenderData(SkillAttrData::Kind skills)
    : RoleData(AllAttrsCtrl::GetAttrKeyListByType(BattleAttrType::Hero)), kind_(skills) {}

void DefenderData::Clear() {
  RoleData::Clear();
  AttackDistance = 0;
  // Reused only if nobody else holds it. Shots still in flight keep the old attributes, and
  // clearing those would change them on their way.
  if (skillAttrs_.use_count() == 1)
    skillAttrs_->Clear();
  else
    skillAttrs_ = std::make_shared<SkillAttrData>(AllAttrsCtrl::GetAttrKeyListByType(BattleAttrType::Skill), kind_);
}

// --- Heroes

void HeroData::BindHero(BattleRole& role, const Cfg::HeroCfg& cfg, int star) {
  cfg_ = &cfg;
  AttackDistance = cfg.AttackDistance;
  // The order matters: the star's skill is looked up in cfg_, and Bind needs the skill id found by
  // it.
  SetStar(star);
  Bind(role, skillId_);
}

void HeroData::DoSetStar() {
  const auto* skill = MainSkill();
  // A star without a skill gives -1.
  skillId_ = skill ? skill->ID : -1;
}

const Cfg::BattleSkillCfg* HeroData::MainSkill() const { return cfg_ ? MainSkillOf(*cfg_, Star()) : nullptr; }

SkillSheet HeroData::GetSkillAttrData(int skillMainId) const {
  const auto* skill = MainSkill();
  return skill && skill->MainID == skillMainId ? SkillSheet(SkillAttrs()) : SkillAttrData::Default();
}

/// The bonuses of both sides for his rank and suit add up.
RoleData::Against HeroData::AgainstEnemy(const RoleData& target) const {
  // Each factor is 1 without a bonus, so one of the two is taken off: 1.2 and 1.1 give 1.3, not
  // the product 1.32.
  return {.Job = GetJobIncrease(cfg_->Job) + target.GetJobIncrease(cfg_->Job) - 1,
          .Attr = GetAttributeIncrease(cfg_->Attr) + target.GetAttributeIncrease(cfg_->Attr) - 1};
}

void HeroData::AddHP(int64_t amount) {
  BattleRole* role = GetBattleRole();
  if (amount >= 0 || !role || !role->IsState(RoleState::DefenseHurt)) return RoleData::AddHP(amount);
  if (auto* buffs = role->GetBattleComponent<SkillBuffCtrl>())
    while (buffs->GetBuffCategoryCount(RoleState::DefenseHurt)) buffs->RemoveBuffByCategory(RoleState::DefenseHurt);
}

// --- The others

RoleData::Against CommanderData::AgainstEnemy(const RoleData& target) const {
  return {.Attr = target.GetCommanderAttributeIncrease(Cfg->Attr)};
}

/// Copies the attributes that towers have for skills to their skill.
void TowerData::SetInitValue() {
  DefenderData::SetInitValue();
  for (const auto& attr : Attrs.AllAttrs())
    if (Engine::Contains(attr.Cfg().Belong, BattleAttrType::Skill))
      SkillAttrs()->Attrs.SetValue(attr.Cfg().Key, attr.Value());
}

void WallData::Clear() {
  DefenderData::Clear();
  DefenseChangeEvent.Clear();
  InitDefenseTimes(0);
}

void WallData::AddHP(int64_t amount) {
  // With 2 left, a hit of 500 leaves 1 and the HP untouched. The hit that uses up the last one
  // does no damage either.
  if (defenseTimes_ < 1) return DefenderData::AddHP(amount);
  if (amount < 0) DefenseChangeEvent(--defenseTimes_);
}

}  // namespace Game::Runtime::System::Battle
