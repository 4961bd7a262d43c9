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
  const IOnceScheduledTask& key = *task;
  CronObject& cron = Start(
      &key, typeid(key), {CronSchedule::Parse(task->CronExpression())}, [task] { task->Execute(); },
      Utils::TimeUtil::UnixTimeToLocalDateTime(task->LastTriggerTime()));
  // A handler of its own, which also runs when the task failed.
  cron.OnCronTrigger.Add([this, task](CronObject&) { Remove(*task); });
}

TaskScheduler::CronObject& TaskScheduler::Start(const void* task, const std::type_info& type,
                                                std::vector<CronSchedule> schedules, std::function<void()> execute,
                                                DateTime lastTrigger) {
  std::string name = Engine::ShortTypeName(type);
  if (crons_.contains(task)) throw Engine::ArgumentError("This task has been added already: " + name);
  if (schedules.empty()) throw Engine::ArgumentError("A task without a time: " + name);

  CronObject& cron = Engine::SceneObject::Create(name, &Object()).Add<CronObject>();
  cron.Init({.LastTrigger = lastTrigger, .CronSchedules = std::move(schedules)});
  cron.OnCronTrigger.Add([execute = std::move(execute)](CronObject&) { execute(); });
  cron.StartCron();
  crons_[task] = &cron;
  return cron;
}

void TaskScheduler::Stop(CronObject& cron) {
  cron.StopCron();
  cron.Object().Destroy();
}

void TaskScheduler::Remove(const IOnceScheduledTask& task) {
  auto cron = crons_.find(&task);
  if (cron == crons_.end()) return;
  Stop(*cron->second);
  crons_.erase(cron);
}

void TaskScheduler::ClearData() {
  for (auto& [task, cron] : std::exchange(crons_, {})) Stop(*cron);
}

}  // namespace App::Runtime::Modules
