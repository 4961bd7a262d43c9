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
  bool IsDone() const { return !IsRunning(); }
  bool IsPaused() const;
  bool IsCancelled() const;
  bool IsOwnerDestroyed() const;

  // Of the current round, in seconds; a cancelled timer keeps its last value.
  float Elapsed() const;
  float GetTimeRemaining() const;
  float GetRatioComplete() const;  // from 0 to 1
  float GetRatioRemaining() const { return 1 - GetRatioComplete(); }
  /// When it will end by its own clock, in seconds since the start, if it is not paused.
  double GetFireTime() const;

  struct State;

 private:
  friend Timer StartTimer(double, std::function<void()>, TimerOptions);
  std::shared_ptr<State> state_;
};

/// Calls `done` after the given time; a looping timer then starts over, at most one round a frame.
Timer StartTimer(double seconds, std::function<void()> done, TimerOptions options = {});

}  // namespace Engine
