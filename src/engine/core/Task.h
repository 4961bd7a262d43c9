#pragma once
#include <algorithm>
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Errors.h"
#include "engine/core/Ref.h"

/// Coroutines on the main loop. A task runs at once up to its first real wait. It need not be awaited, and an error
/// that nobody takes is logged.
///
/// A task that is a member function of a scene object or component, or takes one as its first argument, ends with it:
/// its frame is destroyed, and whoever awaits it gets `TaskCancelled`. Pass arguments by value, and check your `Ref`s
/// again after a wait. Start a lambda with captures through `Start`, which keeps the captures alive.
namespace Engine {

/// Thrown to those who await a task that was ended from outside. Not logged when nobody takes it.
struct TaskCancelled : Error {
  TaskCancelled() : Error("The task was cancelled.") {}
};

template <class T = void>
class Task;

namespace Detail {

class TaskRun;

/// The state of a task that outlives its coroutine: the result, and who waits for it.
class TaskState {
 public:
  TaskState() = default;
  TaskState(const TaskState&) = delete;
  TaskState& operator=(const TaskState&) = delete;
  virtual ~TaskState();

  struct Waiter {
    std::function<void()> resume;
  };

  bool done = false;
  bool taken = false;   // somebody has seen the error
  bool shared = false;  // several may ask for the result, so each gets a copy
  std::exception_ptr error;
  std::vector<std::shared_ptr<Waiter>> waiters;
  TaskRun* run = nullptr;  // the coroutine, while there is one

  void Finish();
  /// True unless the task is done already.
  bool Fail(std::exception_ptr reason);
  void Rethrow() {
    taken = true;
    std::rethrow_exception(error);
  }
};

template <class T>
class TaskResult : public TaskState {
 public:
  std::optional<T> value;
};
template <>
class TaskResult<void> : public TaskState {};

/// The object that a new coroutine belongs to, and what to keep alive for it; taken by the first one that starts.
struct TaskOwner {
  Tracked* owner = nullptr;
  std::shared_ptr<void> keep;
  static TaskOwner*& Next();
};

/// A running coroutine. It is linked into the list of its owner, or into that of the loop.
class TaskRun {
 public:
  explicit TaskRun(Tracked* owner);
  ~TaskRun();
  TaskRun(const TaskRun&) = delete;
  TaskRun& operator=(const TaskRun&) = delete;

  /// Destroys the coroutine: at once, or at its next wait if it is the one running.
  void End();
  /// Destroys the coroutines of an object that is about to be destroyed. Call `Fail` on the returned states afterwards,
  /// to notify those who await them.
  static std::vector<std::shared_ptr<TaskState>> EndAllOf(Life& owner);
  /// Destroys the coroutines without an owner, when the loop ends.
  static void EndAll();

  std::coroutine_handle<> frame;
  std::shared_ptr<TaskState> state;
  std::shared_ptr<void> keep;
  bool running = true;
  bool ending = false;

 private:
  TaskRun** head_;  // the list that it is in
  TaskRun *previous_ = nullptr, *next_ = nullptr;
};

template <class T>
struct TaskAwaiter {
  std::shared_ptr<TaskResult<T>> state;
  std::shared_ptr<TaskState::Waiter> waiter;

  explicit TaskAwaiter(std::shared_ptr<TaskResult<T>> state) : state(std::move(state)) {}
  TaskAwaiter(const TaskAwaiter&) = delete;
  TaskAwaiter& operator=(const TaskAwaiter&) = delete;
  ~TaskAwaiter() {
    if (waiter) waiter->resume = nullptr;
  }

  bool await_ready() const { return state->done; }
  template <class Promise>
  void await_suspend(std::coroutine_handle<Promise> frame) {
    TaskRun& run = frame.promise().run;
    run.running = false;
    if (run.ending) {
      run.End();
      return;  // this awaiter was destroyed with the coroutine's frame
    }
    waiter = std::make_shared<TaskState::Waiter>(TaskState::Waiter{[frame, &run] {
      run.running = true;
      frame.resume();
    }});
    state->waiters.push_back(waiter);
  }
  T await_resume() {
    waiter = nullptr;
    if (state->error) state->Rethrow();
    if constexpr (!std::is_void_v<T>) {
      if (state->shared) return *state->value;
      return std::move(*state->value);
    }
  }
};

template <class T>
struct TaskPromiseBase {
  std::shared_ptr<TaskResult<T>> state = std::make_shared<TaskResult<T>>();
  TaskRun run;

  explicit TaskPromiseBase(Tracked* owner) : run(owner) {
    run.state = state;
    state->run = &run;
  }

  std::suspend_never initial_suspend() noexcept { return {}; }
  /// The frame is destroyed before those who wait are resumed, so that they find nothing of it alive.
  struct Last {
    bool await_ready() noexcept { return false; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> frame) noexcept {
      auto state = frame.promise().state;
      frame.destroy();
      state->Finish();
    }
    void await_resume() noexcept {}
  };
  Last final_suspend() noexcept { return {}; }
  void unhandled_exception() { state->error = std::current_exception(); }
};

template <class T>
struct TaskPromise : TaskPromiseBase<T> {
  using TaskPromiseBase<T>::TaskPromiseBase;
  template <class U>
  void return_value(U&& value) {
    this->state->value.emplace(std::forward<U>(value));
  }
};
template <>
struct TaskPromise<void> : TaskPromiseBase<void> {
  using TaskPromiseBase<void>::TaskPromiseBase;
  void return_void() {}
};

template <class First>
Tracked* OwnerOf(First& first) {
  if constexpr (std::is_base_of_v<Tracked, std::remove_cvref_t<First>>)
    return const_cast<std::remove_cvref_t<First>*>(&first);
  else
    return nullptr;
}

}  // namespace Detail

/// The result of a coroutine or of a `TaskSource`. Copies share it; dropping it does not stop the work.
template <class T>
class [[nodiscard("drop it with Forget() when nobody waits")]] Task {
 public:
  struct promise_type : Detail::TaskPromise<T> {
    promise_type() : Detail::TaskPromise<T>(nullptr) { Frame(); }
    /// For a member function the first argument is its object.
    template <class First, class... Rest>
    explicit promise_type(First& first, Rest&...) : Detail::TaskPromise<T>(Detail::OwnerOf(first)) {
      Frame();
    }
    Task get_return_object() { return Task(this->state); }

   private:
    void Frame() { this->run.frame = std::coroutine_handle<promise_type>::from_promise(*this); }
  };

  Task() = default;
  explicit Task(std::shared_ptr<Detail::TaskResult<T>> state) : state_(std::move(state)) {}
  Task(const Task& other) : state_(other.state_) {
    if (state_) state_->shared = true;
  }
  Task(Task&&) = default;
  Task& operator=(Task other) {
    state_.swap(other.state_);
    return *this;
  }

  bool IsDone() const { return state_ && state_->done; }
  bool Failed() const { return IsDone() && state_->error; }
  /// The value of a task that succeeded; rethrows the error of one that failed.
  decltype(auto) Result() const {
    if (!IsDone()) throw InvalidOperationError("The task is still running.");
    if (state_->error) state_->Rethrow();
    if constexpr (!std::is_void_v<T>) return static_cast<const T&>(*state_->value);
  }
  /// Calls `done` when the task ends, at once if it has already. The error counts as taken.
  void OnDone(std::function<void(const Task&)> done) const {
    state_->taken = true;
    if (state_->done) return done(*this);
    // Weak, so that a task that never ends does not keep itself alive.
    state_->waiters.push_back(std::make_shared<Detail::TaskState::Waiter>(Detail::TaskState::Waiter{
        [done = std::move(done), state = std::weak_ptr(state_)] { done(Task(state.lock())); }}));
  }
  /// Ends the coroutine wherever it waits. Those who await it get `TaskCancelled`.
  void End() const {
    if (state_ && !state_->done && state_->run) state_->run->End();
  }
  /// States that nobody waits for the task; an error is logged.
  void Forget() const {}
  explicit operator bool() const { return state_ != nullptr; }

  Detail::TaskAwaiter<T> operator co_await() const& { return Task(*this).operator co_await(); }
  Detail::TaskAwaiter<T> operator co_await() && {
    if (!state_) throw InvalidOperationError("There is no task to wait for.");
    return Detail::TaskAwaiter<T>(std::move(state_));
  }

 private:
  std::shared_ptr<Detail::TaskResult<T>> state_;
};

/// A task that code completes by hand. The first result counts, later ones are ignored.
template <class T = void>
class TaskSource {
 public:
  Task<T> GetTask() const {
    state_->shared = true;
    return Task<T>(state_);
  }
  bool IsDone() const { return state_->done; }
  /// Whether somebody holds the task or waits for it.
  bool IsWanted() const {
    return state_.use_count() > 1 ||
           std::ranges::any_of(state_->waiters, [](auto& waiter) { return !!waiter->resume; });
  }

  template <class... Value>
  bool SetResult(Value&&... value) const {
    if (state_->done) return false;
    if constexpr (!std::is_void_v<T>) state_->value.emplace(std::forward<Value>(value)...);
    auto keep = state_;
    keep->Finish();
    return true;
  }
  bool SetError(std::exception_ptr error) const {
    auto keep = state_;
    return keep->Fail(std::move(error));
  }
  template <class E>
    requires std::is_base_of_v<std::exception, E>
  bool SetError(const E& error) const {
    return SetError(std::make_exception_ptr(error));
  }
  bool Cancel() const { return SetError(TaskCancelled()); }

 private:
  std::shared_ptr<Detail::TaskResult<T>> state_ = std::make_shared<Detail::TaskResult<T>>();
};

/// A task that is already done, with this value.
template <class T>
Task<std::decay_t<T>> Done(T&& value) {
  TaskSource<std::decay_t<T>> source;
  source.SetResult(std::forward<T>(value));
  return source.GetTask();
}
inline Task<> Done() {
  TaskSource<> source;
  source.SetResult();
  return source.GetTask();
}

/// Starts a lambda that is a coroutine, and keeps its captures alive while it runs. With an owner, it ends when the
/// owner does.
template <class F>
auto Start(Tracked* owner, F body) {
  auto keep = std::make_shared<F>(std::move(body));
  Detail::TaskOwner next{owner, keep};
  auto* former = std::exchange(Detail::TaskOwner::Next(), &next);
  struct Restore {
    Detail::TaskOwner* former;
    ~Restore() { Detail::TaskOwner::Next() = former; }
  } restore{former};
  return (*keep)();
}
template <class F>
auto Start(F body) {
  return Start(nullptr, std::move(body));
}

/// Ends the tasks of an object outside the scene tree. Those who await them get `TaskCancelled`.
void EndTasksOf(Tracked& owner);

/// Tells waits and loads that their result is no longer wanted. Copies share the state.
class CancelToken {
 public:
  void Cancel() const {
    if (std::exchange(state_->cancelled, true)) return;
    for (auto& source : std::exchange(state_->sources, {})) source.Cancel();
  }
  bool IsCancelled() const { return state_->cancelled; }
  /// Fails with `TaskCancelled` at the moment of the cancel.
  void Tie(TaskSource<> source) const {
    if (IsCancelled()) {
      source.Cancel();
      return;
    }
    std::erase_if(state_->sources, [](auto& old) { return old.IsDone(); });
    state_->sources.push_back(std::move(source));
  }

 private:
  struct State {
    bool cancelled = false;
    std::vector<TaskSource<>> sources;
  };
  std::shared_ptr<State> state_ = std::make_shared<State>();
};

}  // namespace Engine
