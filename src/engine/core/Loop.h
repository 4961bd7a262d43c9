#pragma once
#include <memory>
#include <vector>

#include "engine/base/Event.h"
#include "engine/core/Clock.h"
#include "engine/core/Task.h"

namespace Engine {

/// The main loop: one thread, one order. A frame is
///
///   arrivals (finished loads, web requests, "next frame" waits) → fixed physics steps, then their contacts →
///   first-frame calls, updates, timers, tweens, waits → late updates → layout, drawing → "end of frame" waits →
///   destructions.
///
/// The window steps it at the target frame rate; tests step it by hand, fast and the same each time. One loop exists at
/// a time, and what belongs to the running game hangs on it as a service that ends with it.
class Loop {
 public:
  Loop();
  ~Loop();
  Loop(const Loop&) = delete;
  Loop& operator=(const Loop&) = delete;

  static Loop& Current();
  /// Whether there is a loop: none before the start, and none once the game is going down.
  static bool Exists();

  /// One frame of the given length in seconds. Real time advances by it too.
  void Step(float seconds = 1.0f / 30) {
    Simulate(seconds);
    Show();
  }
  /// A frame without layout and drawing: all of it up to the late updates, once for each frame of game that the speed
  /// asks for. What is not shown ends with the next call.
  void Simulate(float seconds = 1.0f / 30);
  /// Layout, drawing and the end of the frame.
  void Show();
  /// Steps until the task is done; throws what it threw, or after `limit` game seconds.
  template <class T>
  T RunUntilDone(Task<T> task, double limit = 60) {
    double end = clock.unscaledTime + limit;
    while (!task.IsDone()) {
      if (clock.unscaledTime > end) throw InvalidOperationError("The task did not end in time.");
      Step();
    }
    return static_cast<T>(task.Result());
  }
  void StepUntil(const std::function<bool()>& condition, double limit = 60);

  /// Steps by the real clock until `Quit`, by frames that are exactly as long as the target frame rate says. When
  /// drawing takes longer than that, frames are simulated without being shown.
  void Run();
  /// Ends `Run` after this frame; listeners of `quitting` may still save.
  void Quit() { quit_ = true; }
  bool IsQuitting() const { return quit_; }

  Clock clock;
  int targetFrameRate = 30;
  /// Whether `Run` goes on while the player looks elsewhere. Otherwise the game stands still until he is back.
  bool runInBackground = true;

  // The phases, for the engine's own services. Handlers run in the order they were added.
  Event<> arrivals;
  Event<> fixedStep, contacts;
  Event<> updates, timers, tweens;
  Event<> lateUpdates;
  Event<> layout, drawing;
  Event<> destructions;

  /// In place of a frame while the game stands still in the background.
  Event<> idle;

  // Notices of the window and the platform, each on its own.
  Event<bool> focusChanged;
  Event<bool> pauseChanged;
  Event<> quitting;

  /// The one instance of T on this loop, made at first use and destroyed with the loop, last made first.
  template <class T>
  T& Service() {
    if (HasService<T>()) return *static_cast<T*>(services_[Number<T>()]);
    auto made = std::make_shared<T>();  // which may make others
    if (services_.size() <= Number<T>()) services_.resize(Number<T>() + 1);
    services_[Number<T>()] = made.get();
    order_.push_back(made);
    return *made;
  }
  template <class T>
  bool HasService() const {
    return Number<T>() < services_.size() && services_[Number<T>()];
  }

  // Waits; see the functions below.
  Task<> NextFrame();
  Task<> EndOfFrame();
  Task<> Delay(double seconds, TimeMode mode);
  Task<> Until(std::function<bool()> condition);
  /// Runs work on another thread and comes back with its result in the arrivals of a later frame. The work must not
  /// touch objects of the game.
  Task<> OnWorker(std::function<void()> work);

 private:
  struct Wait {
    TaskSource<> source;
    double end;
    TimeMode mode;
    std::function<bool()> condition;
  };
  struct Workers;

  template <class T>
  static size_t Number() {
    static const size_t number = NextNumber();
    return number;
  }
  static size_t NextNumber();

  void Frame(float seconds, bool extra);
  void Advance(float seconds, bool extra);
  void EndFrame();
  void RunWaits();
  static void Resume(std::vector<TaskSource<>>& waits);

  bool quit_ = false, live_ = false, inFrame_ = false;
  double extraFrames_ = 0;  // owed to the game's speed
  double stepped_ = 0;      // real seconds that hand-made steps add
  double accumulated_ = 0;  // scaled time not yet covered by fixed steps
  std::vector<TaskSource<>> nextFrame_, endOfFrame_;
  std::vector<Wait> waits_;
  std::unique_ptr<Workers> workers_;
  std::vector<void*> services_;  // by the number of their class
  std::vector<std::shared_ptr<void>> order_;
};

/// The first step of the next frame.
inline Task<> NextFrame() { return Loop::Current().NextFrame(); }
/// The last step of this frame, after drawing.
inline Task<> EndOfFrame() { return Loop::Current().EndOfFrame(); }
/// Seconds of game time; 0 or less lasts until the next frame.
inline Task<> Delay(double seconds) { return Loop::Current().Delay(seconds, TimeMode::Game); }
inline Task<> RealDelay(double seconds) { return Loop::Current().Delay(seconds, TimeMode::Real); }
/// Tested now and then once a frame.
inline Task<> Until(std::function<bool()> condition) { return Loop::Current().Until(std::move(condition)); }
inline Clock& GetClock() { return Loop::Current().clock; }

/// A task that also ends, with `TaskCancelled`, when the token is cancelled.
Task<> WithCancel(Task<> task, CancelToken token);

}  // namespace Engine
