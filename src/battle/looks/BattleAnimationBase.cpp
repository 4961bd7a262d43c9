/*
 * Plays the animation of an effect, from sprites or from a skeleton, and calls back at its end.
 * Init has to come before Play, as it stores the callback and, for sprites, gets the renderer that
 * Play draws with. Both kinds report their end through Complete, which disposes of an animation
 * that does not loop before it runs the callback.
 */
#include "battle/looks/BattleAnimationBase.h"

namespace Game::Runtime::System::Battle {

void BattleAnimationBase::Init(int sortingOrder, bool isLoop, std::function<void()> complete) {
  sortingOrder_ = sortingOrder;
  isLoop_ = isLoop;
  complete_ = std::move(complete);
}

void BattleAnimationBase::Complete() {
  auto complete = complete_;  // a copy, as the callback may destroy this object
  // Comes before the callback, so that a callback which starts this animation anew is not undone.
  if (!isLoop_) Dispose();
  if (complete) complete();
}

// --- Sprites

void FrameAnimationCtrl::Init(int sortingOrder, bool isLoop, std::function<void()> complete) {
  BattleAnimationBase::Init(sortingOrder, isLoop, std::move(complete));
  if (renderer_) return;
  renderer_ = &Object().GetOrAdd<Engine::SpriteRenderer>();
  renderer_->sortingOrder = sortingOrder;
  // 15 frames at 30 per second last 0.5 s, so five sprites get 0.1 s each. With a speed of 0 the
  // interval stays 0, and each update moves on by one sprite.
  if (!SpriteList.empty() && Speed > 0)
    interval_ = static_cast<float>(TotalFrame) / static_cast<float>(Speed) / static_cast<float>(SpriteList.size());
}

void FrameAnimationCtrl::Play() {
  time_ = 0;
  playing_ = !SpriteList.empty();
  SetIndex(0);
}

void FrameAnimationCtrl::OnUpdate() {
  if (!playing_ || (time_ += Engine::GetClock().deltaTime) < interval_) return;
  // Keeps the rest, so that rounds do not drift: 0.12 s into an interval of 0.1 s, 0.02 s count
  // towards the next sprite.
  time_ -= interval_;
  SetIndex(index_ + 1);
}

void FrameAnimationCtrl::SetIndex(int index) {
  index_ = index;
  if (index < std::ssize(SpriteList)) {
    renderer_->sprite = SpriteList[index];
  } else if (!SpriteList.empty()) {
    index_ = 0;  // until the next sprite is due, the last one stays
    Complete();
  }
}

void FrameAnimationCtrl::Dispose() {
  BattleAnimationBase::Dispose();
  Stop();
}

// --- Skeletons

void SkeletonEffectCtrl::Init(int sortingOrder, bool isLoop, std::function<void()> complete) {
  BattleAnimationBase::Init(sortingOrder, isLoop, std::move(complete));
  if (Animation) Animation->sortingOrder = sortingOrder;
}

void SkeletonEffectCtrl::Play() {
  if (!Animation) return;
  // Subscribed before playing starts, so that no end is missed.
  ends_ = Animation->onComplete.Add([this](const std::string&) {
    ends_.End();
    Complete();
  });
  Animation->Play(Name(), isLoop_);
}

void SkeletonEffectCtrl::Dispose() {
  BattleAnimationBase::Dispose();
  ends_.End();
}

float SkeletonEffectCtrl::GetDuration() const { return Animation ? Animation->Duration(Name()) : 0; }

std::string SkeletonEffectCtrl::Name() const {
  if (!Plays.empty() || !Animation || !Animation->Data() || Animation->Data()->animations.empty()) return Plays;
  return Animation->Data()->animations.front().name;
}

}  // namespace Game::Runtime::System::Battle
