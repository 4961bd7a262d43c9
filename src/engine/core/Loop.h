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
/// The window steps it at the target frame rate; tests step it by hand, fast and reproducibly. Only one loop exists at
/// a time, and everything that belongs to the running game is a service of it and ends with it.
class Loop {
 public:
  Loop();
  ~Loop();
  Loop(const Loop&) = delete;
  Loop& operator=(const Loop&) = delete;

  static Loop& Current();
  /// False before the start, and once all services are gone.
  static bool Exists();

  /// Runs one frame of the given length in seconds. Real time advances by it too.
  void Step(float seconds = 1.0f / 30) {
    Simulate(seconds);
    Show();
  }
  /// Runs a frame up to the late updates, without layout and drawing, once for each frame that the game's speed asks
  /// for. A frame that is not shown ends with the next call.
  void Simulate(float seconds);
  /// Layout, drawing and the end of the frame.
  void Show();
  /// Steps until the task is done and returns its result or throws its error. Throws after `limit` seconds.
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

  /// Runs in real time until `Quit`, in frames exactly as long as the target frame rate says. When drawing takes longer
  /// than that, frames are simulated without being shown.
  void Run();
  /// Ends `Run` after this frame; listeners of `quitting` may still save.
  void Quit() { quit_ = true; }
  bool IsQuitting() const { return quit_; }

  Clock clock;
  int targetFrameRate = 30;
  /// Whether `Run` goes on while the window has no focus. Otherwise the game stands still until the player is back.
  bool runInBackground = true;

  // The phases, for the engine's own services. Handlers run in the order they were added.
  Event<> arrivals;
  Event<> fixedStep, contacts;
  Event<> updates, timers, tweens;
  Event<> lateUpdates;
  Event<> layout, drawing;
  Event<> destructions;

  /// Raised instead of a frame while the game stands still in the background.
  Event<> idle;

  // Notices from the window and the platform.
  Event<bool> focusChanged;
  Event<bool> pauseChanged;
  Event<> quitting;

  /// The one instance of T on this loop, created at first use and destroyed with the loop, in reverse order.
  template <class T>
  T& Service() {
    if (HasService<T>()) return *static_cast<T*>(services_[Number<T>()]);
    auto made = std::make_shared<T>();  // its constructor may create others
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
  double extraFrames_ = 0;  // still to be run for the game's speed
  double stepped_ = 0;      // real seconds added by frames stepped by hand
  double accumulated_ = 0;  // scaled time not yet covered by fixed steps
  std::vector<TaskSource<>> nextFrame_, endOfFrame_;
  std::vector<Wait> waits_;
  std::unique_ptr<Workers> workers_;
  std::vector<void*> services_;  // indexed by the number of their class
  std::vector<std::shared_ptr<void>> order_;
};

/// Waits until the next frame begins.
inline Task<> NextFrame() { return Loop::Current().NextFrame(); }
/// Waits until this frame has been drawn.
inline Task<> EndOfFrame() { return Loop::Current().EndOfFrame(); }
/// Waits for seconds of game time; 0 or less waits until the next frame.
inline Task<> Delay(double seconds) { return Loop::Current().Delay(seconds, TimeMode::Game); }
inline Task<> RealDelay(double seconds) { return Loop::Current().Delay(seconds, TimeMode::Real); }
/// Waits until the condition holds. It is tested at once, then once a frame.
inline Task<> Until(std::function<bool()> condition) { return Loop::Current().Until(std::move(condition)); }
inline Clock& GetClock() { return Loop::Current().clock; }

/// A task that also ends, with `TaskCancelled`, when the token is cancelled.
Task<> WithCancel(Task<> task, CancelToken token);

}  // namespace Engine
