/*
 * Keeps a role's HP, star and movement speed beside its attribute table. Factors are computed from
 * the table on each call, while the speed is stored and renewed by the listeners that
 * `SetInitValue` registers. `AddHP` may take HP below zero; `CheckDead` then either leaves the
 * role with 1 HP or raises its `OverEvent`.
 */
#include "battle/core/RoleData.h"

#include "battle/core/Battle.h"
#include "battle/core/BattleCfg.h"
#include "battle/core/BattleRole.h"

namespace Game::Runtime::System::Battle {

// The star is zeroed without `DoSetStar`, so a following `SetStar(0)` does nothing. HP stays as it
// was until `SetInitValue`.
void RoleData::Clear() {
  star_ = 0;
  InitHp = 0;
  hurtCount_ = 0;
  Attrs.Reset();
  HPChangeEvent.Clear();
  MoveSpeedChangeEvent.Clear();
}

void RoleData::Bind(BattleRole& role, int skillId) {
  role_ = role;
  skillId_ = skillId;
}

BattleRole* RoleData::GetBattleRole() const { return role_.Get(); }

void RoleData::CopyAttrs(const App::Runtime::AllAttrsCtrl& from) {
  for (const auto& attr : from.AllAttrs())
    if (int64_t value = from.GetFinalAttrValue(attr.Cfg().Key)) Attrs.SetValue(attr.Cfg().Key, value);
  for (const auto& attr : from.AllAttrs())  // the final value above includes this bonus
    if (attr.Value()) Attrs.SetValue(attr.Cfg().BitKey, 0);
}

void RoleData::SetInitValue() {
  curHP_ = InitHp > 0 ? InitHp : MaxHP();
  for (AttrType type : {AttrType::MoveSpeed, AttrType::MoveSpeedP})
    Attrs.RegisterOnValueChanged(type, [this] {
      UpdateMoveSpeed();
      MoveSpeedChangeEvent();
    });
  // Attributes written before the listeners were registered have not reached the stored speed yet.
  UpdateMoveSpeed();
}

void RoleData::SetStar(int star) {
  if (star == star_) return;
  star_ = star;
  DoSetStar();
}

float RoleData::GetCurHPPer() const {
  int64_t max = MaxHP();
  return max > 0 ? static_cast<float>(curHP_) / static_cast<float>(max) : 0;
}

void RoleData::AddHP(int64_t amount) {
  curHP_ = std::min(curHP_ + amount, MaxHP());
  HPChangeEvent(amount);
}

void RoleData::ResetHP() {
  curHP_ = MaxHP();
  HPChangeEvent(curHP_);
}

// Raises the event again on each call while HP is below 1. `AvoidDie` restores 1 HP without an
// `HPChangeEvent`.
void RoleData::CheckDead() {
  BattleRole* role = GetBattleRole();
  if (curHP_ >= 1 || !role) return;
  if (role->IsState(RoleState::AvoidDie))
    curHP_ = 1;
  else
    role->OverEvent(true);
}

float RoleData::Share(AttrType type) const { return static_cast<float>(Final(type)) / PUnit; }

float RoleData::CritHurtP() const {
  return static_cast<float>(Final(AttrType::CritHurtP) + BattleCfg::s_BaseCritHurtP) / PUnit;
}

// A `MoveSpeedP` of half `PUnit` gives 1.5 times the base speed; strong slowing ends at
// `minSpeed_` or 0, whichever is higher.
void RoleData::UpdateMoveSpeed() {
  float speed = static_cast<float>(Attrs.GetAttrValue(AttrType::MoveSpeed)) / BattleCfg::s_fCfgSpeedMulti;
  speed *= static_cast<float>(Attrs.GetAttrValue(AttrType::MoveSpeedP)) / PUnit + 1;
  moveSpeed_ = std::max({speed, minSpeed_, 0.0f});
}

float RoleData::GetJobIncrease(Cfg::HeroJobType job) const { return 1 + Share(BattleCfg::JobAttr(job)); }
float RoleData::GetAttributeIncrease(Cfg::HeroAttrType suit) const { return 1 + Share(BattleCfg::SuitAttr(suit)); }
float RoleData::GetCommanderAttributeIncrease(Cfg::HeroAttrType suit) const {
  return std::max(0.0f, 1 + Share(BattleCfg::CommanderSuitAttr(suit)));
}

// 0 gives the wall's height and `s_fYUnit` the top; values beyond these aren't clamped.
float CalcAttackYReq(float per) {
  using namespace BattleCfg;
  return s_fWallYPos + (s_fTopYPos - s_fWallYPos) / s_fYUnit * per;
}

}  // namespace Game::Runtime::System::Battle
