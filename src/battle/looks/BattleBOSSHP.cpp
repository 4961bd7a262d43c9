/*
 * Shows a boss's HP or his shield in one panel, and ends the shield when it is used up or he
 * casts. DefenseComp sits on the shield and switches the panel to Defense when it is raised, then
 * back to HP through ShowLife. The panel follows one of the two values at a time, as both share
 * the subscription changes_, while the power bar has its own.
 */
#include "battle/looks/BattleBOSSHP.h"

#include "battle/looks/ShotLooks.h"
#include "battle/shots/BattleGenerateObject.h"
#include "battle/skills/SkillCtrl.h"

namespace Game::Runtime::System::Battle {

void BattleBOSSHP::Init(BattleRole& role, const Params&) {
  data_ = std::dynamic_pointer_cast<BOSSData>(role.RefRoleData());
  auto* panel = role.Object().Find("BOSS_Info");
  if (!data_ || !panel) return;
  hp_.Find(*panel, "HP");
  defense_.Find(*panel, "Defense");
  power_.Find(*panel, "Power");
  defense_.Show(false);
  defense_.Set(1);
  power_.Set(0);
  if (auto* skill = role.GetBattleComponent<SkillCtrl>())
    powers_ = skill->CoolTimePerChange.Add([this](float share) { power_.Set(share); });
  // A reused panel may still be in HP mode, and ChangeShowMode would then return before it
  // subscribes.
  mode_ = ShowMode::Invalid;
  ChangeShowMode(ShowMode::HP);
}

void BattleBOSSHP::ChangeShowMode(ShowMode mode) {
  if (mode == mode_ || !data_) return;
  mode_ = mode;
  hp_.Show(mode == ShowMode::HP);
  defense_.Show(mode == ShowMode::Defense);
  if (mode == ShowMode::Defense) {
    changes_ = data_->DefensePerChange.Add([this](float share) { defense_.Set(share); });
  } else {
    changes_ = data_->HPChangeEvent.Add([this](int64_t) { hp_.Set(data_->GetCurHPPer()); });
    // The bar did not follow the HP while the shield was shown, so it catches up here.
    hp_.Set(data_->GetCurHPPer());
  }
}

void BattleBOSSHP::OnRecycle() {
  changes_.End();
  powers_.End();
  data_ = nullptr;
}

// --- The shield

void DefenseComp::OnInit() {
  ArrangeLooks(Owner());
  boss_ = std::dynamic_pointer_cast<BOSSData>(Owner().RefRoleData());
  BattleRole* role = Owner().GetBindBattleRole();
  if (!boss_ || !role) return;
  Owner().Object().GetOrAdd<ShieldTarget>().Boss = role;
  if (auto* shield = Owner().Object().GetBelow<Engine::SkeletonRenderer>())
    shield->PlayAt(0, true);  // it may have burst
  if (auto* panel = role->GetBattleComponent<BattleBOSSHP>()) panel->ChangeShowMode(BattleBOSSHP::ShowMode::Defense);
  casts_ = role->DeploySkillEvent.Add([this](BattleRole&, bool) {
    ShowLife();
    Owner().Over();
  });
  changes_ = boss_->DefensePerChange.Add([this](float share) {
    // Both tests count: 1 point left of 100000 is a share of 0.00001, below the limit, yet the
    // shield still stands.
    if (share >= 0.0001f || boss_->Defense() > 0) return;
    // Ends the other subscriptions before the burst, so that a cast cannot cut it short.
    ShowLife();
    auto* shield = Owner().Object().GetBelow<Engine::SkeletonRenderer>();
    if (!shield || !shield->Play("BattleFX_BOSSpodun")) return Owner().Over();
    ends_ = shield->onComplete.Add([this](const std::string&) { Owner().Over(); });
  });
}

void DefenseComp::ShowLife() {
  BattleRole* role = Owner().GetBindBattleRole();
  auto* panel = role ? role->GetBattleComponent<BattleBOSSHP>() : nullptr;
  if (panel) panel->ChangeShowMode(BattleBOSSHP::ShowMode::HP);
  changes_.End();
  casts_.End();
}

void DefenseComp::OnRecycle() {
  // Gives the HP bar back even if the shield goes without bursting. After a burst this changes
  // nothing, as the panel ignores the mode it is already in.
  if (boss_) ShowLife();
  boss_ = nullptr;
  ends_.End();
}

}  // namespace Game::Runtime::System::Battle
