/*
 * Turns what happens to a role into animations of its skeleton. Init finds the skeleton and
 * subscribes to three events: a cast starts the attack, a change of the move speed rescales the
 * walk, and the end of a single attack leads back to idle. PlayAnimation keeps `curAnim_`,
 * `loops_` and the time scale in step with what the skeleton plays. Kinds of roles add their own
 * setup in OnAfterInit, which runs last and only if there is a skeleton.
 */
#include "battle/looks/RoleAnimCtrl.h"

#include "battle/core/Battle.h"
#include "battle/looks/CameraSharkCtrl.h"
#include "config/battle/Enemies.h"
#include "config/units/Heroes.h"
#include "engine/base/Lists.h"
#include "engine/core/Tween.h"
#include "game/core/GameArchitecture.h"
#include "game/interfaces/heroes/IHeroModel.h"

namespace Game::Runtime::System::Battle {

void RoleAnimCtrl::Init(BattleRole& role, const Params&) {
  // Ends subscriptions of an earlier use, so that no event is handled twice. The skeleton is kept
  // and not searched for again.
  OnRecycle();
  role_ = &role;
  if (!skeleton_)
    if (auto* figure = role.Object().FindBelow(SkeletonName())) skeleton_ = figure->Get<Engine::SkeletonRenderer>();
  names_ = AnimNames();
  // Otherwise PlayAnimation could take the first animation for a repetition and skip it.
  curAnim_ = AnimState::Invalid;
  if (!skeleton_) return;
  SetFrozen(false);
  skeleton_->flipX = false;
  casts_ = role.DeploySkillEvent.Add([this](BattleRole&, bool isLoop) {
    PlayAnimation(AnimState::Attack, isLoop);
    // Needed when the attack is already playing, as PlayAnimation then returns early. A looping
    // cast doesn't prolong a single attack.
    loops_ &= isLoop;  // a single cast ends after the current round
  });
  speeds_ = role.RefRoleData()->MoveSpeedChangeEvent.Add([this] { ApplySpeed(); });
  completes_ = skeleton_->onComplete.Add([this](const std::string& animation) { OnComplete(animation); });
  OnAfterInit();
}

void RoleAnimCtrl::OnRecycle() {
  casts_.End();
  speeds_.End();
  completes_.End();
  role_ = nullptr;
}

std::string RoleAnimCtrl::NameOf(AnimState state) const { return Engine::At(names_, state); }

void RoleAnimCtrl::PlayAnimation(AnimState state, bool isLoop, int track) {
  std::string name = NameOf(state);
  if (state == curAnim_ || !skeleton_ || name.empty() || !skeleton_->Play(name, isLoop, track)) return;
  // Changes only after the skeleton has accepted the animation; otherwise OnComplete could wait
  // for an attack that never ends.
  curAnim_ = state;
  loops_ = isLoop;
  ApplySpeed();
}

void RoleAnimCtrl::OnComplete(const std::string& animation) {
  // The name is compared too, so the end of a different animation doesn't break off the attack.
  if (curAnim_ == AnimState::Attack && !loops_ && animation == NameOf(AnimState::Attack)) Rest();
}

// --- Speed

void RoleAnimCtrl::InitAnimMoveSpeed(int moveSpeed, float moveAnimScale) {
  moveSpeed_ = static_cast<float>(moveSpeed) / BattleCfg::s_fCfgSpeedMulti;
  moveAnimScale_ = moveAnimScale;
}

float RoleAnimCtrl::CalculateMoveScale() const {
  bool knows = role_ && role_->RefRoleData() && moveSpeed_ > 0;
  // With a table speed of 2 and a scale of 1, a role slowed to 1 walks at 0.5. The check for
  // `moveSpeed_` above 0 also prevents a division by zero.
  return knows ? moveAnimScale_ * role_->RefRoleData()->MoveSpeed() / moveSpeed_ : moveAnimScale_;
}

void RoleAnimCtrl::ApplySpeed() {
  // Freezing comes first, so an animation that starts meanwhile stands still too. Only walking
  // depends on the speed.
  if (skeleton_) skeleton_->timeScale = frozen_ ? 0 : curAnim_ == AnimState::Move ? CalculateMoveScale() : 1;
}

void RoleAnimCtrl::SetFrozen(bool frozen) {
  frozen_ = frozen;
  if (skeleton_) skeleton_->grey = frozen;
  ApplySpeed();
}

// --- Kinds

void HeroAnimCtrl::OnAfterInit() {
  const Cfg::HeroCfg* hero = role_->GetHeroCfg();
  if (!hero) return;
  // The skin's name is the hero's ID unless he wears a skin that lists names. Those are picked by
  // his suit, or the first if the list is too short.
  std::string skin = std::to_string(hero->Id);
  if (auto heroes = App::Runtime::GameController().GetModel<App::Runtime::Modules::IHeroModel>()) {
    const Cfg::HeroSkinCfg* worn = heroes->GetWornSkinCfg(hero->Id);
    if (worn && !worn->HeroSkinName.empty()) {
      auto suit = static_cast<size_t>(hero->Attr);
      skin = worn->HeroSkinName[suit < worn->HeroSkinName.size() ? suit : 0];
      SetIdleName(heroes->HeroSkinAniName(heroes->GetHeroSkinData(hero->Id).Star));
    }
  }
  skeleton_->SetSkin(skin);
}

void HeroAnimCtrl::OnStart() {
  RoleAnimCtrl::OnStart();
  Engine::SceneObject& card = role_->Object();
  card.SetLocalScale({1.15f, 1.15f, 1});
  // OutBack overshoots: the card shrinks slightly below its normal size before it settles.
  Engine::TweenScale(card, {1, 1, 1}, 0.3f).SetEase(Engine::Ease::OutBack);
}

RoleAnimCtrl::Names EnemyAnimCtrl::AnimNames() const {
  return {{AnimState::Idle, "idle"}, {AnimState::Move, "run"}, {AnimState::Attack, "attack"}};
}

void EnemyAnimCtrl::OnAfterInit() {
  if (const Cfg::EnemyCfg* enemy = role_->GetEnemyCfg()) InitAnimMoveSpeed(enemy->MoveSpeed, enemy->MoveAnimScale);
  Rest();
}

void BossAnimCtrl::OnStart() {
  EnemyAnimCtrl::OnStart();
  constexpr float skullSlams = 0.4f;  // in the warning that is shown meanwhile
  // The callback captures nothing, so it doesn't depend on the boss still being there.
  if (role_ && role_->GetKind() == RoleKind::Boss) BattleTimer(skullSlams, [] { ShakeCamera(Shake::Boss); });
}

}  // namespace Game::Runtime::System::Battle
