/*
 * Decides when roles cast skills. SkillCtrl fills a bar from the time and the attack speed, casts
 * through its SkillDeploy when the bar is full, and empties it in the callback of a successful
 * cast. Bosses get their skills by call or wait for an animation, while the player's skills are
 * limited by a count. After Init a SkillCtrl stands still until Begin, or DeploySkill for a boss,
 * has prepared a skill. The callbacks point back to the controller, so they are cut before a cast
 * is dropped.
 */
#include "battle/skills/SkillCtrl.h"

#include "battle/core/Battle.h"
#include "battle/skills/SkillSystem.h"

namespace Game::Runtime::System::Battle {

void SkillCtrl::Init(BattleRole& role, const Params&) {
  role_ = &role;
  deploy_ = nullptr;
  spent_ = share_ = 0;
  coolTime_ = 3;
  stopped_ = true;
  held_ = false;
}

void SkillCtrl::OnRecycle() {
  Forget();
  CoolTimePerChange.Clear();
  DeploySkillFinishEvent.Clear();
}

void SkillCtrl::Forget() {
  if (!deploy_) return;
  // Cut before End, so that ending the cast can't call back into this controller.
  deploy_->DeploySucCallBack = nullptr;
  deploy_->DeployFinishCallBack = nullptr;
  deploy_->End();
  deploy_->Remove();
  deploy_ = nullptr;
}

void SkillCtrl::Begin(float spentTime) {
  spent_ = spentTime;
  stopped_ = false;
  // A skill that is already prepared is kept. To change it, call Forget first.
  const auto* skill = deploy_ ? nullptr : SkillSystem::Current().GetSkillCfg(role_->RefRoleData()->SkillId());
  if (skill) Prepare(*skill);
}

void SkillCtrl::Prepare(const Cfg::BattleSkillCfg& skill) {
  deploy_ = SkillSystem::Current().MakeSkillDeploy(*role_, skill);
  Wake();
  // No callbacks are set in this case, and OnUpdate skips it by the same limit, which also keeps
  // it from dividing by zero.
  if (coolTime_ < 0.001f) {  // cast only once, right now
    // Listeners may kill the role, which resets deploy_; the copy keeps the cast alive for the
    // comparison.
    auto deploy = deploy_;
    role_->DeploySkillEvent(*role_, false);
    if (deploy_ == deploy) deploy->Deploy();  // otherwise he has died in the meantime
    return;
  }
  deploy_->DeploySucCallBack = [this] { DeploySucCallBack(); };
  deploy_->DeployFinishCallBack = [this](bool isExtra) { DeployFinishCallBack(isExtra); };
}

void SkillCtrl::SetFull() {
  constexpr float aFewFrames = 0.1f;  // a time, so it doesn't depend on the frame rate
  // With a cool time of 3 this gives 2.9, so at an attack speed of 1 the bar is full after a
  // little more than 0.1 seconds.
  spent_ = coolTime_ - aFewFrames;
}

void SkillCtrl::End() {
  if (deploy_) deploy_->End();
  stopped_ = true;
}

void SkillCtrl::Hold() {
  if (deploy_) deploy_->End();
  // Separate from stopped_, so that Resume can't restart a controller that End has stopped.
  held_ = true;
}

void SkillCtrl::SetShare(float share) {
  share_ = share;
  CoolTimePerChange(share);
}

void SkillCtrl::OnUpdate(float seconds) {
  if (!deploy_) return Sleep();
  if (stopped_ || held_ || coolTime_ < 0.001f || role_->IsState(RoleState::Dizziness)) return;
  // With a cool time of 3 and an attack speed of 1.5, the bar takes 2 seconds.
  spent_ += seconds * role_->RefRoleData()->AttackSpeed();
  SetShare(std::min(spent_ / coolTime_, 1.0f));
  // Nothing is reset here: while the role can't cast, or if a cast fails, the bar stays full and
  // the next frame tries again.
  if (spent_ > coolTime_ && role_->IsCanDeploySkill()) ReadyToDeploy();
}

bool SkillCtrl::DoDeploySkill(bool extraAttack) {
  if (!deploy_) return false;
  auto deploy = deploy_;  // a copy, as the cast may kill its caster
  // Set before Deploy, as the callbacks read it.
  deploy->IsExtra = extraAttack;
  deploy->SkillData().Caster = role_;
  deploy->SkillData().Pos = role_->GetAttackPos();
  // Also false for a cast that releases no shots, which tells ReadyAttackSkillCtrl to end the
  // attack itself.
  return deploy->Deploy() && Shoots(deploy->Cfg());
}

void SkillCtrl::DeploySucCallBack() {
  // Looked at before the events, whose listeners may discard deploy_.
  if (!deploy_->IsExtra) {
    spent_ = 0;
    SetShare(0);
  }
  role_->DeploySkillEvent(*role_, false);
  role_->AfterDeploySkillEvent(*role_, false);
}

void SkillCtrl::DeployFinishCallBack(bool isExtra) {
  if (!isExtra) role_->AttackTimes.SetValue(role_->AttackTimes.Value() + 1);
  DeploySkillFinishEvent();
}

// --- Bosses

void BossSkillCtrl::DeploySkill(const Cfg::BattleSkillCfg* skill, float coolTime, bool isLoop) {
  if (!skill) return;
  isLoop_ = isLoop;
  Forget();
  // Set before Prepare, which uses it to choose between casting at once and waiting for the bar.
  coolTime_ = coolTime;
  spent_ = 0;
  stopped_ = false;
  Prepare(*skill);
  if (coolTime_ < 0.001f) stopped_ = true;
}

void BossSkillCtrl::OnUpdate(float seconds) {
  SkillCtrl::OnUpdate(seconds);
  // A single cast is discarded only when it has finished, and until then IsDeploying stays true.
  if (!isLoop_ && stopped_ && deploy_ && !deploy_->IsDeploying()) Forget();
}

void BossSkillCtrl::DeploySucCallBack() {
  role_->DeploySkillEvent(*role_, isLoop_);
  spent_ = 0;
  SetShare(0);
  // A single cast stops the bar after its first success; a loop goes on.
  stopped_ = !isLoop_;
}

void ReadyAttackSkillCtrl::Init(BattleRole& role, const Params& params) {
  SkillCtrl::Init(role, params);
  waits_ = false;
  boss_ = dynamic_cast<IBossAttack*>(&role);
  if (!boss_) return;
  boss_->ReadyToAttack.Add([this] {
    if (!DoDeploySkill(false)) boss_->BeginStopAttack();  // otherwise the end of a shot does this
  });
  boss_->EndStopAttack.Add([this] { waits_ = false; });
}

void ReadyAttackSkillCtrl::OnUpdate(float seconds) {
  if (boss_ && !waits_) SkillCtrl::OnUpdate(seconds);
}

void ReadyAttackSkillCtrl::ReadyToDeploy() {
  // Set before the event: without an animation all steps happen within the next call, and
  // EndStopAttack clears it there. Set afterwards, it would block the boss for good.
  waits_ = true;
  boss_->PreparateToAttack();
}

// --- The player's

void CommanderUniqueSkillCtrl::RegisterSkill(const SkillStatus& status) {
  // Registering a skill again is ignored, so the uses already counted are kept.
  if (!Status(status.SkillId)) skills_.push_back(status);
}

void CommanderUniqueSkillCtrl::AddMaxDeployTimes(int skillId, int times) {
  for (auto& status : skills_)
    if (status.SkillId == skillId) status.MaxDeployTimes += times;
}

const SkillStatus* CommanderUniqueSkillCtrl::Status(int skillId) const {
  auto status = std::ranges::find(skills_, skillId, &SkillStatus::SkillId);
  // Points into the vector, so don't keep it across RegisterSkill, which may move the elements.
  return status == skills_.end() ? nullptr : &*status;
}

bool CommanderUniqueSkillCtrl::DeploySkill(int skillId) {
  auto status = std::ranges::find(skills_, skillId, &SkillStatus::SkillId);
  if (status == skills_.end() || status->LeftDeployTimes() <= 0) return false;
  // Counted before the cast, so a use is spent even if no deploy comes back.
  ++status->CurrDeployTimes;
  auto deploy = SkillSystem::Current().DeploySkill(*role_, skillId);
  if (!deploy) return false;
  deploy->DeployFinishCallBack = [this](bool) { DeploySkillFinishEvent(); };
  role_->DeploySkillEvent(*role_, false);
  role_->AfterDeploySkillEvent(*role_, false);
  // Finished casts are dropped here, so the list doesn't grow with each use.
  std::erase_if(running_, [](const auto& running) { return !running->IsDeploying(); });
  running_.push_back(std::move(deploy));
  return true;
}

void CommanderUniqueSkillCtrl::OnEnd() {
  for (auto& deploy : running_) deploy->End();
}

void CommanderUniqueSkillCtrl::OnRecycle() {
  OnEnd();
  // The callbacks hold `this`, and a cast may still be referred to elsewhere after the list is
  // cleared.
  for (auto& deploy : running_) deploy->DeployFinishCallBack = nullptr;
  running_.clear();
  skills_.clear();
  DeploySkillFinishEvent.Clear();
}

bool DeadExtraConditionComp::IsMatchCondition() { return Battle::Current().Heroes->GetRoleList().size() > 3; }

}  // namespace Game::Runtime::System::Battle
