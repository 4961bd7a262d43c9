/*
 * Turns tasks into timers. Repeated and daily tasks each get a child scene object with a
 * `CronObject`, while one-time tasks wait in a routine. Both maps are keyed by address, which is
 * how duplicates are refused and waiting tasks found again. `ClearData` ends whatever is left in
 * either.
 */
#include "game/core/schedule/TaskScheduler.h"

#include "engine/base/Random.h"
#include "framework/base/utils/TimeUtil.h"

namespace App::Runtime::Modules {

using namespace Kestrel::Core;

void TaskScheduler::Add(IRepeatScheduledTask& task) {
  std::vector<CronSchedule> schedules;
  for (const std::string& expression : task.CronExpressions()) schedules.push_back(CronSchedule::Parse(expression));
  Start(&task, typeid(task), std::move(schedules), [&task] { task.Execute(); });
}

void TaskScheduler::Add(IDailyScheduledTask& task) {
  auto midnight = Cron::CronBuilder::CreateDailyTrigger();
  midnight.Seconds = std::to_string(Engine::Random::Shared().Range(1, 16));  // not everything in the same moment
  Start(&task, typeid(task), {CronSchedule::Parse(midnight)}, [&task] { task.Execute(); });
}

void TaskScheduler::Add(std::shared_ptr<IOnceScheduledTask> task) {
  // Taken now, because the capture below moves `task` away.
  const void* key = task.get();
  if (once_.contains(key)) throw Engine::ArgumentError("This task has been added already.");
  once_[key] = StartRoutine([this, key, task = std::move(task)]() -> Engine::Task<> {
    // Read once: a task that changes its time later has to be removed and added again.
    auto due = static_cast<double>(task->TriggerTime());
    // Lets the assignment to `once_` finish first. Otherwise an overdue task could be erased
    // before it is stored, and the entry left behind would block its next `Add`.
    co_await Engine::NextFrame();
    co_await Engine::Until([due] { return Utils::TimeUtil::CurrentUnixTime() >= due; });
    once_.erase(key);  // before it runs, so that it may add itself again
    task->Execute();
  });
}

void TaskScheduler::Start(const void* task, const std::type_info& type, std::vector<CronSchedule> schedules,
                          std::function<void()> execute) {
  std::string name = Engine::ShortTypeName(type);
  // Both checks come before the object is created, so a refused task leaves nothing behind.
  if (crons_.contains(task)) throw Engine::ArgumentError("This task has been added already: " + name);
  if (schedules.empty()) throw Engine::ArgumentError("A task without a time: " + name);

  CronObject& cron = Engine::SceneObject::Create(name, &Object()).Add<CronObject>();
  cron.Init(std::make_shared<Cron::CronObjectDataContext>(
      Cron::CronObjectDataContext{.Object = task, .CronSchedules = std::move(schedules)}));
  // Connected before the start, so that no trigger is missed.
  cron.OnCronTrigger.Add([execute = std::move(execute)](CronObject&) { execute(); });
  cron.StartCron();
  crons_[task] = &cron;
}

void TaskScheduler::Remove(const IOnceScheduledTask& task) {
  auto waiting = once_.find(&task);
  if (waiting == once_.end()) return;
  waiting->second.End();
  once_.erase(waiting);
}

void TaskScheduler::ClearData() {
  for (auto& [task, waiting] : std::exchange(once_, {})) waiting.End();
  for (auto& [task, cron] : std::exchange(crons_, {})) {
    cron->StopCron();
    cron->Object().Destroy();
  }
}

}  // namespace App::Runtime::Modules
