/*
 * Runs the time of a battle: pausing, speed, physics steps, member updates and the count of
 * seconds. `Open` takes over the engine's clock and physics, and `Close` gives them back. In
 * between, `Frame` steps the physics, counts the time, updates the members in the order of
 * joining, and then calls the late updates. Members may join or leave at any moment, even during a
 * frame, so the list is only compacted once the loop is over.
 */
#include "battle/core/BattleClock.h"

#include "battle/core/BattleEvents.h"
#include "engine/physics/Physics.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "game/core/GameArchitecture.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::GameArchitecture;

// Pauses are held by reason, and the battle goes on only when no reason is left. Listeners hear
// only of the change from running to paused, not of further reasons.
void BattleClock::Pause(std::string_view reason) {
  bool was = IsPaused();
  reasons_.emplace(reason);
  Apply();
  if (!was) PausedChanged(true);
}

void BattleClock::Resume(std::string_view reason) {
  bool was = IsPaused();
  // A reason that isn't held is ignored, so resuming without a pause does no harm.
  if (auto held = reasons_.find(reason); held != reasons_.end()) reasons_.erase(held);
  Apply();
  if (was && !IsPaused()) PausedChanged(false);
}

void BattleClock::ResumeAll() {
  bool was = IsPaused();
  reasons_.clear();
  Apply();
  if (was) PausedChanged(false);
}

void BattleClock::OfferSpeeds(bool passedBefore, bool twice, bool threeTimes) {
  speeds_ = {1};
  if (passedBefore) speeds_.push_back(1.5f);
  if (twice) speeds_.push_back(2);
  if (threeTimes) speeds_.push_back(3);
  // Selects the fastest speed on offer. With the first two flags set the speeds are 1, 1.5 and 2,
  // the index is 2, and the next switch wraps around to 1.
  speed_ = static_cast<int>(speeds_.size()) - 1;
}

void BattleClock::SwicthGameSpeed() {
  speed_ = (speed_ + 1) % static_cast<int>(speeds_.size());
  Apply();
  GameArchitecture::Interface().SendEvent<TimeScaleChangeEvent>();
}

void BattleClock::Apply() const {
  // Pauses and speeds set before `Open` are only remembered; `Open` applies them.
  if (!open_) return;
  Engine::GetClock().timeScale = IsPaused() ? 0 : 1;
  Engine::GetClock().gameSpeed = GetTimeScale();
}

void BattleClock::Open() {
  open_ = true;
  // From here on `Frame` steps the physics itself, so the engine must not do so as well.
  Engine::Physics::Current().autoStep = false;
  Apply();
}

void BattleClock::Close() {
  // Comes before the check, so that members are released even if the clock was never opened.
  Dismiss();
  if (!open_) return;
  Stop();
  // Must happen while `open_` is still true, as `Apply` does nothing afterwards.
  ResumeAll();
  open_ = false;
  time_ = 0;  // who joins the next battle before it starts has not fought yet
  seconds_ = 0;
  Engine::Physics::Current().autoStep = true;
  Engine::GetClock().timeScale = Engine::GetClock().gameSpeed = 1;
}

// Sets entries to null rather than erasing them, since this can be called from within a frame's
// loop. `Frame` removes them later.
void BattleClock::Dismiss() {
  for (IBattleUpdate*& member : members_)
    if (member) std::exchange(member, nullptr)->clock_ = nullptr;
}

IBattleUpdate::~IBattleUpdate() {
  if (clock_) clock_->Leave(*this);
}

void BattleClock::Join(IBattleUpdate& member) {
  // A member that has already joined isn't added again, so it is updated once per frame.
  if (!std::exchange(member.clock_, this)) members_.push_back(&member);
}

void BattleClock::Leave(IBattleUpdate& member) {
  // Does nothing for a member that has left already or was dismissed.
  if (!std::exchange(member.clock_, nullptr)) return;
  auto entry = std::ranges::find(members_.rbegin(), members_.rend(), &member);  // most members that leave joined late
  // During a frame, erasing would shift the members behind this one and the loop would skip one of
  // them. Otherwise the entry is erased at once; the reverse iterator has to be advanced by one
  // before `base()` points to the same element.
  if (running_)
    *entry = nullptr;
  else
    members_.erase(std::next(entry).base());
}

void BattleClock::Frame(float seconds) {
  if (!open_ || IsPaused() || seconds <= 0) return;
  // Equal steps, so that bodies move as far in each frame as in the next. Most frames need only one, as the collisions
  // of fast shots are swept.
  constexpr float longest = 1.0f / 30;
  // A frame of 0.05 s gives 1.5, thus two steps of 0.025 s. The small deduction keeps a frame of
  // just 1/30 s from being split in two by rounding.
  int steps = static_cast<int>(std::ceil(seconds / longest - 1e-3f));
  float step = seconds / static_cast<float>(steps);
  for (int i = 0; i < steps; ++i) {
    Engine::Physics::Current().Step(step);
    FixedUpdates(step);
  }
  // Counted before the members are updated, so that they see the time of this frame.
  CountTime(seconds);

  running_ = true;
  size_t count = members_.size();  // whoever joins now starts with the next frame
  // Goes by index, because a member that joins during the loop may make the vector reallocate.
  for (size_t i = 0; i < count; ++i) {
    if (!members_[i]) continue;
    // An exception from one member is logged and the others are still updated. It also mustn't
    // skip the reset of `running_` below.
    try {
      members_[i]->UpdateSelf(seconds);
    } catch (...) {
      Engine::Log::CurrentException("battle frame");
    }
  }
  running_ = false;
  std::erase(members_, nullptr);
  LateUpdates(seconds);
}

void BattleClock::Start(float timeLimit) {
  counting_ = true;
  time_ = 0;
  seconds_ = 0;
  timeLimit_ = timeLimit;
}

void BattleClock::CountTime(float seconds) {
  if (!counting_) return;
  time_ += seconds;
  auto whole = static_cast<int64_t>(time_);
  // Events go out only when the whole second changes: from 4.9 to 5.1 they report 5. A long frame
  // that passes several seconds reports only the last one.
  if (whole == seconds_) return;
  seconds_ = whole;
  auto& architecture = GameArchitecture::Interface();
  if (timeLimit_ > 0) {
    // With a limit of 60, second 5 leaves 55. Testing for 0 or less also catches a frame that
    // jumps past the end. A limit of 0 means that there is none.
    auto left = static_cast<int64_t>(timeLimit_ - static_cast<float>(whole));
    if (left <= 0) Brook::Runtime::TypeEventSystem::Global().Send(WallDieEvent{});
    architecture.SendEvent(BattleTimeLimitChangeEvent{left});
  }
  architecture.SendEvent(BattleTimeChangeEvent{whole});
}

}  // namespace Game::Runtime::System::Battle
