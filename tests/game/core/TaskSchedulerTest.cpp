/*
 * Drives the shared TaskScheduler by moving the server time and stepping a loop, with small tasks
 * that count their runs. Between two calls of GoTo hardly any time passes, so a run belongs to the
 * jump just made. The tests cover daily tasks, tasks with cron expressions and tasks with a single
 * moment.
 */
#include "game/core/schedule/TaskScheduler.h"

#include <gmock/gmock.h>

#include "engine/core/Loop.h"
#include "framework/base/utils/TimeUtil.h"

namespace App::Runtime::Modules {
namespace {

using Kestrel::Core::Utils::DateTime;
using Kestrel::Core::Utils::TimeUtil;

// A text that can't be parsed fails the test at this point, with the text in the message.
double At(std::string_view text) {
  DateTime time;
  EXPECT_TRUE(DateTime::TryParse(text, time)) << text;
  return time.ToUnixTime();
}

struct Daily : IDailyScheduledTask {
  void Execute() override { ++runs; }
  int runs = 0;
};
struct Repeated : IRepeatScheduledTask {
  explicit Repeated(std::vector<std::string> expressions) : expressions(std::move(expressions)) {}
  std::vector<std::string> CronExpressions() const override { return expressions; }
  void Execute() override { ++runs; }
  std::vector<std::string> expressions;
  int runs = 0;
};
struct Once : IOnceScheduledTask {
  explicit Once(std::string_view time) : time(At(time)) {}
  int64_t TriggerTime() const override { return static_cast<int64_t>(time); }
  // The run is counted before the error is thrown, so a failed run shows up in the count too.
  void Execute() override {
    ++runs;
    if (fails) throw Engine::Error("no answer");
  }
  double time;
  int runs = 0;
  bool fails = false;
};

struct TaskSchedulerTest : testing::Test {
  TaskSchedulerTest() { GoTo("2024-03-01T14:03:00"); }
  // Jumps to the time and takes three tiny steps, 0.03 seconds in all, so the tasks get their
  // frames while the clock stays within the same second.
  void GoTo(std::string_view time) {
    TimeUtil::SetServerTime(At(time));
    for (int i = 0; i < 3; ++i) loop.Step(0.01f);
  }

  Engine::Log::Capture log;
  Engine::Loop loop;
  TaskScheduler& scheduler = TaskScheduler::Instance();
};

TEST_F(TaskSchedulerTest, RunsDailyAndRepeatedTasksAtTheirTimes) {
  Daily daily;
  // Six fields with the seconds first: midnight, noon and half past five in the afternoon.
  Repeated noon({"0 0 0,12 * * *", "0 30 17 * * *"});
  scheduler.Add(daily);
  scheduler.Add(noon);
  // The same object can't be scheduled twice.
  EXPECT_THROW(scheduler.Add(daily), Engine::ArgumentError);

  // At midnight sharp just the cron task has run; the daily one follows within the next 16
  // seconds. Setting the clock back from 11:00 to 10:00 repeats nothing. The jump to March 5th
  // passes several due times of both tasks, yet each count rises by one.
  struct {
    const char* time;
    int daily, noon;
  } steps[] = {{"2024-03-01T14:03:01", 1, 1},  // once when added
               {"2024-03-01T17:29:59", 1, 1}, {"2024-03-01T17:30:01", 1, 2}, {"2024-03-01T23:59:59", 1, 2},
               {"2024-03-02T00:00:00", 1, 3}, {"2024-03-02T00:00:16", 2, 3}, {"2024-03-02T11:00:00", 2, 3},
               {"2024-03-02T10:00:00", 2, 3},  // the clock was corrected
               {"2024-03-05T09:00:00", 3, 4},  // missed times run once
               {"2024-03-05T12:00:00", 3, 5}, {"2024-03-06T00:00:16", 4, 6}};
  for (auto& step : steps) {
    GoTo(step.time);
    EXPECT_EQ(std::pair(daily.runs, noon.runs), std::pair(step.daily, step.noon)) << step.time;
  }
}

TEST_F(TaskSchedulerTest, RunsOnceTasksOnce) {
  // Against the start at 14:03, one task is due later, one is long overdue and one is taken out
  // before its time.
  auto later = std::make_shared<Once>("2024-03-01T14:30:00"), missed = std::make_shared<Once>("2024-02-29T00:00:00"),
       removed = std::make_shared<Once>("2024-03-01T14:20:00");
  // The overdue task runs at once and throws. Its count must still be 1 at the end, so a failure
  // isn't tried again.
  missed->fails = true;
  for (auto& task : {later, missed, removed}) scheduler.Add(task);
  scheduler.Remove(*removed);
  // Removing a task that is no longer there does nothing.
  scheduler.Remove(*removed);

  GoTo("2024-03-01T14:15:00");
  EXPECT_THAT((std::array{later->runs, missed->runs}), testing::ElementsAre(0, 1));
  GoTo("2024-03-01T14:30:00");
  GoTo("2026-03-02T00:00:00");
  EXPECT_THAT((std::array{later->runs, missed->runs, removed->runs}), testing::ElementsAre(1, 1, 0));
  scheduler.Add(later);  // it is gone, so it may come again
}

TEST_F(TaskSchedulerTest, ClearsAndRefuses) {
  Daily daily;
  scheduler.Add(daily);
  // Cleared before the first step, so not even the run that follows an Add takes place.
  scheduler.ClearData();
  GoTo("2024-03-03T14:03:00");
  EXPECT_EQ(daily.runs, 0);
  scheduler.Add(daily);
  GoTo("2024-03-03T14:04:00");
  EXPECT_EQ(daily.runs, 1);

  // One task has no expression at all, the other has three fields instead of six. Both are refused
  // when added, not when they would be due.
  Repeated none({}), broken({"* * *"});
  EXPECT_THROW(scheduler.Add(none), Engine::ArgumentError);
  EXPECT_THROW(scheduler.Add(broken), Engine::ArgumentError);
}

}  // namespace
}  // namespace App::Runtime::Modules
