#pragma once
#include <typeinfo>

#include "framework/base/runtime/MonoSingleton.h"
#include "framework/services/cron/CronObject.h"
#include "game/core/IClearData.h"
#include "game/core/schedule/IScheduledTask.h"

namespace App::Runtime::Modules {

/// Runs code at calendar times, by the server-corrected clock. Times missed while the game slept run once. What the
/// server resets at midnight, such as the player's tasks (`core/tasks`), arrives through `ClockSystem` instead.
///
/// Repeated and daily tasks are usually systems: they have to live as long as their registration. Adding a task twice
/// throws `ArgumentError`.
class TaskScheduler : public Brook::Runtime::MonoSingleton<TaskScheduler>, public IClearData {
 public:
  void Add(IRepeatScheduledTask& task);
  void Add(IDailyScheduledTask& task);
  void Add(std::shared_ptr<IOnceScheduledTask> task);
  void Remove(const IOnceScheduledTask& task);

  void ClearData() override;

 private:
  using CronObject = Kestrel::Core::Cron::CronObject;
  using CronSchedule = Kestrel::Core::Cron::CronSchedule;

  void Start(const void* task, const std::type_info& type, std::vector<CronSchedule> schedules,
             std::function<void()> execute);

  // Keyed by the task's address.
  std::unordered_map<const void*, Engine::Ref<CronObject>> crons_;
  std::unordered_map<const void*, Engine::Task<>> once_;
};

}  // namespace App::Runtime::Modules
