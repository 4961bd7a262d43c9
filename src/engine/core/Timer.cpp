/*
 * Advances all timers once per frame from a callback that `Timers` registers with the loop.
 * `StartTimer` creates a state shared by the handle and the list; the handle's methods only read
 * it or set flags, and `Step` acts on these and removes finished timers at its end.
 */
#include "engine/core/Timer.h"

#include "engine/base/Log.h"

namespace Engine {

struct Timer::State {
  double seconds, elapsed = 0;
  std::function<void()> done;
  TimerOptions options;
  bool running = true, paused = false, cancelled = false;
};

namespace {

class Timers {
 public:
  Timers() {
    Loop::Current().timers.Add([this] { Step(); });
  }
  void Add(std::shared_ptr<Timer::State> timer) { timers_.push_back(std::move(timer)); }

 private:
  void Step() {
    const Clock& clock = GetClock();
    // Timers started by callbacks join at the next frame.
    for (size_t i = 0, count = timers_.size(); i < count; ++i) {
      // The copy keeps the state valid when a callback starts a timer and the vector reallocates.
      auto timer = timers_[i];
      // An owner that was never given is not the same as one that has died. This precedes the
      // pause check, so paused timers end too.
      if (timer->options.owner.IsSet() && !timer->options.owner) timer->running = false;
      if (!timer->running || timer->paused) continue;
      timer->elapsed += timer->options.mode == TimeMode::Game ? clock.deltaTime : clock.unscaledDeltaTime;
      try {
        if (timer->options.tick) timer->options.tick(static_cast<float>(std::min(timer->elapsed, timer->seconds)));
        // `tick` may have cancelled the timer. The tolerance absorbs rounding: ten steps of 0.1
        // add up to slightly less than 1.
        if (!timer->running || timer->elapsed < timer->seconds - 1e-6) continue;
        // The excess carries over: with 1 second and 2.3 elapsed, the next round starts at 0.3 and
        // `done` runs once. Zero seconds fires every frame.
        if (timer->options.loop)
          timer->elapsed =
              timer->seconds > 0 ? std::fmod(std::max(timer->elapsed - timer->seconds, 0.0), timer->seconds) : 0;
        else
          timer->running = false;
        // Called after the state is updated, so a timer that does not loop is already over here,
        // even if `done` throws.
        if (timer->done) timer->done();
      } catch (...) {
        Log::CurrentException("timer");
      }
    }
    std::erase_if(timers_, [](auto& timer) { return !timer->running; });
  }

  std::vector<std::shared_ptr<Timer::State>> timers_;
};

}  // namespace

Timer StartTimer(double seconds, std::function<void()> done, TimerOptions options) {
  Timer timer;
  timer.state_ = std::make_shared<Timer::State>();
  timer.state_->seconds = seconds;
  timer.state_->done = std::move(done);
  timer.state_->options = std::move(options);
  Loop::Current().Service<Timers>().Add(timer.state_);
  return timer;
}

void Timer::Cancel() {
  // A timer that has ended by itself does not become cancelled afterwards.
  if (!IsRunning()) return;
  state_->running = false;
  state_->cancelled = true;
}
void Timer::Pause() {
  if (state_) state_->paused = true;
}
void Timer::Resume() {
  if (state_) state_->paused = false;
}
bool Timer::IsRunning() const { return state_ && state_->running; }
bool Timer::IsPaused() const { return IsRunning() && state_->paused; }
bool Timer::IsCancelled() const { return state_ && state_->cancelled; }
bool Timer::IsOwnerDestroyed() const { return state_ && state_->options.owner.IsSet() && !state_->options.owner; }

float Timer::Elapsed() const { return state_ ? static_cast<float>(state_->elapsed) : 0; }
float Timer::GetTimeRemaining() const {
  return state_ ? static_cast<float>(std::max(state_->seconds - state_->elapsed, 0.0)) : 0;
}
float Timer::GetRatioComplete() const {
  // With 4 seconds and 1 elapsed this is 1 - 3/4 = 0.25. An empty handle or a zero duration counts
  // as complete.
  return state_ && state_->seconds > 0 ? 1 - GetTimeRemaining() / static_cast<float>(state_->seconds) : 1;
}
double Timer::GetFireTime() const {
  if (!state_) return 0;
  const Clock& clock = GetClock();
  return (state_->options.mode == TimeMode::Game ? clock.time : clock.unscaledTime) + GetTimeRemaining();
}

}  // namespace Engine
