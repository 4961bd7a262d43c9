/*
 * Runs the game frame by frame on the main thread. Step, or Run in real time, calls Simulate and
 * then Show; Simulate calls Frame once for the shown frame and once more for each extra frame that
 * the game speed asks for. Frame moves the clock first, then raises the phase events in a fixed
 * order and settles the waits in between. Worker jobs run on a second thread and share only two
 * queues with the loop, both guarded by one mutex.
 */
#include "engine/core/Loop.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace Engine {
namespace {

// Stays set until the services and tasks are gone, so their destructors can still call
// Loop::Current().
Loop* current = nullptr;

double Seconds(std::chrono::steady_clock::duration duration) { return std::chrono::duration<double>(duration).count(); }

}  // namespace

/// One thread for file digests and the like; results wait in `done` for the main thread.
struct Loop::Workers {
  struct Job {
    std::function<void()> work;
    TaskSource<> source;
    std::exception_ptr error;
  };
  std::mutex lock;
  std::condition_variable wake;
  std::deque<std::unique_ptr<Job>> waiting, done;
  bool ending = false;
  // Must stay the last member: the thread starts at once and uses all the others, which have to be
  // constructed by then.
  std::thread thread{[this] { Work(); }};

  ~Workers() {
    {
      // Set under the lock, or the worker could test the flag, miss the change and then sleep
      // through the notification.
      std::lock_guard guard(lock);
      ending = true;
    }
    wake.notify_all();
    thread.join();
  }
  void Work() {
    std::unique_lock guard(lock);
    while (true) {
      wake.wait(guard, [this] { return ending || !waiting.empty(); });
      if (waiting.empty()) return;  // finishes the queue first: it may hold a file to write
      auto job = std::move(waiting.front());
      waiting.pop_front();
      // The job runs without the lock, so the main thread can queue and collect others meanwhile.
      guard.unlock();
      try {
        job->work();
      } catch (...) {
        job->error = std::current_exception();
      }
      guard.lock();
      done.push_back(std::move(job));
    }
  }
};

Loop::Loop() {
  if (current) throw InvalidOperationError("There is a loop already.");
  current = this;
  auto start = std::chrono::steady_clock::now();
  clock.realtimeSinceStartup = [this, start] {
    return live_ ? Seconds(std::chrono::steady_clock::now() - start) : stepped_;
  };
  clock.unixTime = [] {
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
  };
}

Loop::~Loop() {
  quit_ = true;
  // Joins the thread before any service is destroyed. Results that were not collected yet are
  // dropped with the queue.
  workers_.reset();
  // Services may still use each other while they are destroyed, so they go one by one, the last made first.
  while (!order_.empty()) {
    auto last = std::move(order_.back());
    order_.pop_back();
    void* gone = last.get();
    last.reset();
    // From here on HasService is false for it. A destructor that asks for it again creates a new
    // one, which this loop then removes too.
    std::ranges::replace(services_, gone, static_cast<void*>(nullptr));
  }
  nextFrame_.clear();
  endOfFrame_.clear();
  waits_.clear();
  Detail::TaskRun::EndAll();
  current = nullptr;
}

Loop& Loop::Current() {
  if (!current) throw InvalidOperationError("There is no loop.");
  return *current;
}

// Numbers belong to the process and not to a loop, so a later loop uses the same index for the
// same class.
size_t Loop::NextNumber() {
  static size_t last = 0;
  return last++;
}

bool Loop::Exists() { return current != nullptr; }

void Loop::Resume(std::vector<TaskSource<>>& waits) {
  // The list is emptied first: a wait added while these are settled goes into the new list and is
  // left for the next round.
  for (auto& source : std::exchange(waits, {})) source.SetResult();
}

void Loop::Advance(float seconds, bool extra) {
  // An extra frame moves game time only. At game speed 3 and a time scale of 1, a step of 0.1 s
  // adds 0.3 s to `time` but 0.1 s to `unscaledTime`.
  float real = extra ? 0 : seconds;
  clock.isExtraFrame = extra;
  clock.unscaledDeltaTime = real;
  clock.deltaTime = seconds * clock.timeScale;
  clock.unscaledTime += real;
  clock.time += clock.deltaTime;
  ++clock.frameCount;
  stepped_ += real;
}

void Loop::RunWaits() {
  for (auto& wait : std::exchange(waits_, {})) {
    // Once nobody waits any more, objects that the condition looks at may be gone, too.
    if (wait.condition && !wait.source.IsWanted()) continue;
    bool over = false;
    try {
      over = wait.condition ? wait.condition()
                            : (wait.mode == TimeMode::Game ? clock.time : clock.unscaledTime) >= wait.end - 1e-9;
    } catch (...) {
      wait.source.SetError(std::current_exception());
      continue;
    }
    if (over)
      wait.source.SetResult();
    else
      waits_.push_back(std::move(wait));
  }
}

void Loop::Simulate(float seconds) {
  // The fraction is carried over: at speed 1.5 the sum is 0.5, then 1, so every second call runs
  // one extra frame. Speeds below 1 count as 1.
  extraFrames_ += std::max(clock.gameSpeed, 1.0f) - 1;
  for (; extraFrames_ > 1 - 1e-4 && clock.timeScale > 0; --extraFrames_) Frame(seconds, true);
  if (clock.timeScale == 0) extraFrames_ = 0;
  Frame(seconds, false);
}

void Loop::Show() {
  layout();
  drawing();
  Resume(endOfFrame_);
  EndFrame();
}

void Loop::EndFrame() {
  // The flag makes destructions run once per frame, whether Show ends it or the next Frame does.
  if (std::exchange(inFrame_, false)) destructions();
}

void Loop::Frame(float seconds, bool extra) {
  EndFrame();
  inFrame_ = true;
  Advance(seconds, extra);

  if (workers_) {
    std::deque<std::unique_ptr<Workers::Job>> done;
    {
      std::lock_guard guard(workers_->lock);
      // Takes the jobs out under the lock but settles them without it, since a task that goes on
      // may call OnWorker, which locks the same mutex.
      done.swap(workers_->done);
    }
    for (auto& job : done) job->error ? job->source.SetError(job->error) : job->source.SetResult();
  }
  arrivals();
  Resume(nextFrame_);

  // A frame that took very long does not make the next one longer still.
  accumulated_ = std::min(accumulated_ + clock.deltaTime, 0.34);
  // With fixed steps of 0.02 s, a frame of 0.033 s runs one step and leaves 0.013 s for the next.
  // The cap of 0.34 s allows 17 steps at most.
  for (; accumulated_ >= clock.fixedDeltaTime - 1e-6; accumulated_ -= clock.fixedDeltaTime) {
    fixedStep();
    contacts();
  }

  updates();
  timers();
  tweens();
  RunWaits();
  lateUpdates();
}

void Loop::StepUntil(const std::function<bool()>& condition, double limit) {
  double end = clock.unscaledTime + limit;
  while (!condition()) {
    if (clock.unscaledTime > end) throw InvalidOperationError("What was waited for did not happen in time.");
    Step();
  }
}

void Loop::Run() {
  using Steady = std::chrono::steady_clock;
  constexpr int MostAtOnce = 5;  // beyond that the game runs slower, and does not catch up after a long load
  live_ = true;
  bool hasFocus = true;
  ScopedSubscription focus = focusChanged.Add([&](bool has) { hasFocus = has; });
  auto due = Steady::now();
  while (!quit_) {
    float seconds = 1.0f / static_cast<float>(std::max(targetFrameRate, 1));
    auto frame = std::chrono::duration_cast<Steady::duration>(std::chrono::duration<float>(seconds));
    due += frame;
    std::this_thread::sleep_until(due);
    if (!hasFocus && !runInBackground) {
      idle();
      continue;
    }
    Simulate(seconds);
    // At 30 frames a second, when drawing took 80 ms, the next round simulates two frames and
    // shows one.
    for (int i = 1; i < MostAtOnce && !quit_ && Steady::now() >= due + frame; ++i) {
      due += frame;
      Simulate(seconds);
    }
    // Forgets any delay beyond one frame.
    due = std::max(due, Steady::now() - frame);
    Show();
  }
  quitting();
}

Task<> Loop::NextFrame() { return nextFrame_.emplace_back().GetTask(); }
Task<> Loop::EndOfFrame() { return endOfFrame_.emplace_back().GetTask(); }

Task<> Loop::Delay(double seconds, TimeMode mode) {
  // Written as a negation so that NaN also ends up here, instead of in a wait that never ends.
  if (!(seconds > 0)) return NextFrame();
  double now = mode == TimeMode::Game ? clock.time : clock.unscaledTime;
  return waits_.emplace_back(Wait{{}, now + seconds, mode, {}}).source.GetTask();
}

Task<> Loop::Until(std::function<bool()> condition) {
  if (condition()) return Done();
  return waits_.emplace_back(Wait{{}, 0, TimeMode::Real, std::move(condition)}).source.GetTask();
}

Task<> Loop::OnWorker(std::function<void()> work) {
  if (!workers_) workers_ = std::make_unique<Workers>();
  auto job = std::make_unique<Workers::Job>();
  job->work = std::move(work);
  // Taken before the job is queued, because afterwards the job belongs to the queue.
  auto task = job->source.GetTask();
  {
    std::lock_guard guard(workers_->lock);
    workers_->waiting.push_back(std::move(job));
  }
  workers_->wake.notify_one();
  return task;
}

Task<> WithCancel(Task<> task, CancelToken token) {
  TaskSource<> first;
  token.Tie(first);
  task.OnDone([first](const Task<>& done) {
    try {
      done.Result();
      first.SetResult();
    } catch (...) {
      first.SetError(std::current_exception());
    }
  });
  return first.GetTask();
}

}  // namespace Engine
