#pragma once
#include "engine/core/Timer.h"

namespace App::Runtime::Helper {

/// Runs an action on a value a given number of times, at least once, waiting for the interval before each run. It
/// starts by itself and stops when this object is destroyed. `Start` says by which time.
template <class T, auto Start = Engine::StartTimer>
class TimerCtrl {
 public:
  TimerCtrl(T data, std::function<void(const T&)> action, int32_t times, float interval)
      : data_(std::move(data)), action_(std::move(action)), times_(times), interval_(interval) {
    Run();
  }
  TimerCtrl(const TimerCtrl&) = delete;
  TimerCtrl& operator=(const TimerCtrl&) = delete;
  ~TimerCtrl() { timer_.Cancel(); }

  /// Starts from the beginning.
  void Run() {
    timer_.Cancel();
    timer_ = Start(interval_,
                   [this, left = std::max(times_, 1)]() mutable {
                     if (--left == 0) timer_.Cancel();
                     // Copied, because the action may destroy this object.
                     if (auto action = action_) action(T(data_));
                   },
                   {.loop = true});
  }
  void Clear() {
    timer_.Cancel();
    data_ = {};
  }

 private:
  T data_;
  std::function<void(const T&)> action_;
  int32_t times_;
  float interval_;
  Engine::Timer timer_;
};

}  // namespace App::Runtime::Helper
