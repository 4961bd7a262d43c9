#pragma once
#include <functional>
#include <memory>

#include "engine/core/LifeRef.h"
#include "engine/core/Loop.h"

namespace Engine {

struct TimerOptions {
  TimeMode mode = TimeMode::Game;
  bool loop = false;
  /// Called every frame with the seconds elapsed in this round.
  std::function<void(float)> tick;
  /// The timer ends silently with this object's life.
  LifeRef<Tracked> owner;
};

/// A running timer; copies refer to the same one. Dropping it does not stop it.
class Timer {
 public:
  void Cancel();  // also from its own callbacks
  void Pause();
  void Resume();
  bool IsRunning() const;  // not over and not cancelled; a paused one counts as running
  float Elapsed() const;

  struct State;

 private:
  friend Timer StartTimer(double, std::function<void()>, TimerOptions);
  std::shared_ptr<State> state_;
};

/// Calls `done` after so many seconds; a looped timer then starts anew, at most one round a frame.
Timer StartTimer(double seconds, std::function<void()> done, TimerOptions options = {});

}  // namespace Engine
