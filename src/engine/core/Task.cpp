/*
 * Ties coroutines to the life of an owner. Each run is linked into the list of its owner's life,
 * or into `unowned`. Ending an owner destroys its suspended frames and fails their states with
 * `TaskCancelled`, which resumes the waiters; a run that is executing is only marked.
 */
#include "engine/core/Task.h"

#include "engine/base/Log.h"

namespace Engine {

Tracked::~Tracked() {
  // Cleared before waiters are resumed, so they find the owner already dead; the life is released
  // last because ending the tasks reads it.
  life_->alive = false;
  EndTasksOf(*this);
  life_->Release();
}

void EndTasksOf(Tracked& owner) {
  for (auto& state : Detail::TaskRun::EndAllOf(*owner.GetLife())) state->Fail(std::make_exception_ptr(TaskCancelled()));
}

namespace Detail {
namespace {
TaskRun* unowned = nullptr;
}

TaskOwner*& TaskOwner::Next() {
  static TaskOwner* next = nullptr;
  return next;
}

TaskState::~TaskState() {
  // An error nobody took is logged here, unless it is a cancellation.
  if (!error || taken) return;
  try {
    std::rethrow_exception(error);
  } catch (const TaskCancelled&) {
  } catch (...) {
    Log::CurrentException("task");
  }
}

void TaskState::Finish() {
  done = true;
  for (auto& waiter : std::exchange(waiters, {})) {
    if (!waiter->resume) continue;
    try {
      waiter->resume();
    } catch (const TaskCancelled&) {
    } catch (...) {
      Log::CurrentException("task callback");
    }
  }
}

bool TaskState::Fail(std::exception_ptr reason) {
  if (done) return false;
  error = std::move(reason);
  Finish();
  return true;
}

TaskRun::TaskRun(Tracked* owner) {
  // Taken out at once, so the prepared owner applies to a single run.
  if (TaskOwner* next = std::exchange(TaskOwner::Next(), nullptr)) {
    owner = next->owner;
    keep = next->keep;
  }
  head_ = owner ? &owner->GetLife()->tasks : &unowned;
  next_ = *head_;
  if (next_) next_->previous_ = this;
  *head_ = this;
}

TaskRun::~TaskRun() {
  (previous_ ? previous_->next_ : *head_) = next_;
  if (next_) next_->previous_ = previous_;
  if (state) state->run = nullptr;
}

void TaskRun::End() {
  if (running) {
    ending = true;
    return;
  }
  // Destroying the frame destroys this run too, so the state is held by a copy.
  auto ended = state;
  frame.destroy();
  ended->Fail(std::make_exception_ptr(TaskCancelled()));
}

std::vector<std::shared_ptr<TaskState>> TaskRun::EndAllOf(Life& owner) {
  std::vector<std::shared_ptr<TaskState>> ended;
  std::vector<TaskRun*> running;
  while (TaskRun* run = owner.tasks) {
    if (run->running) {  // this very coroutine is ending its owner: let it reach its next wait
      run->ending = true;
      owner.tasks = run->next_;
      if (run->next_) run->next_->previous_ = nullptr;
      running.push_back(run);
      continue;
    }
    ended.push_back(run->state);
    // The run's destructor unlinks it, which moves the loop on.
    run->frame.destroy();
  }
  for (TaskRun* run : running) {
    run->previous_ = nullptr;
    // The life may go before the coroutine does, so the run must no longer point to its list.
    run->head_ = &unowned;
    run->next_ = unowned;
    if (unowned) unowned->previous_ = run;
    unowned = run;
  }
  return ended;
}

void TaskRun::EndAll() {
  while (unowned) {
    TaskRun* run = unowned;
    // Otherwise `End` would only mark the run, and this loop would not finish.
    run->running = false;
    run->End();
  }
}

}  // namespace Detail
}  // namespace Engine
