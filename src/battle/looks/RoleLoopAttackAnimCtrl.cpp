/*
 * Leads a boss through idle, preparation, attack and lowering, one step whenever the skeleton
 * completes an animation. His events only set `begins_` or `stops_`; OnComplete reads these flags,
 * changes the animation and reports back through ReadyToAttack and EndStopAttack.
 */
#include "battle/looks/RoleLoopAttackAnimCtrl.h"

namespace Game::Runtime::System::Battle {

RoleAnimCtrl::Names RoleLoopAttackAnimCtrl::AnimNames() const {
  return {{AnimState::Idle, "idle"},
          {AnimState::Move, "run"},
          {AnimState::Attack, "attack"},
          {AnimState::Idle2Attack, "idletoattack"},
          {AnimState::Attack2Idle, "attacktoidle"}};
}

void RoleLoopAttackAnimCtrl::Init(BattleRole& role, const Params& params) {
  RoleAnimCtrl::Init(role, params);
  // Must follow the base Init, which subscribes to the casts. They would start the attack directly
  // and skip the preparation.
  IgnoreCasts();
  begins_ = stops_ = false;
  boss_ = dynamic_cast<IBossAttack*>(&role);
  if (!boss_ || !skeleton_) return;
  prepares_ = boss_->PreparateToAttack.Add([this] { begins_ = true; });
  stopping_ = boss_->BeginStopAttack.Add([this] { stops_ = true; });
}

void RoleLoopAttackAnimCtrl::OnRecycle() {
  prepares_.End();
  stopping_.End();
  boss_ = nullptr;
  RoleAnimCtrl::OnRecycle();
}

void RoleLoopAttackAnimCtrl::OnComplete(const std::string&) {
  if (!boss_) return;
  switch (CurAnim()) {
    case AnimState::Idle:
    case AnimState::Move:  // if something has interrupted him
      // He isn't attacking, so the stop is confirmed at once, and only once because the flag is
      // cleared.
      if (std::exchange(stops_, false)) boss_->EndStopAttack();
      // `begins_` stays set while he can't cast, so each further round of this animation tries
      // again.
      if (begins_ && role_->IsCanDeploySkill()) PlayAnimation(AnimState::Idle2Attack, false);
      break;
    case AnimState::Idle2Attack:
      begins_ = stops_ = false;
      PlayAnimation(AnimState::Attack, true);
      boss_->ReadyToAttack();
      break;
    case AnimState::Attack:
      if (stops_) PlayAnimation(AnimState::Attack2Idle, false);
      break;
    case AnimState::Attack2Idle:
      stops_ = false;
      Rest();
      boss_->EndStopAttack();
      break;
    default:
      break;
  }
}

}  // namespace Game::Runtime::System::Battle
