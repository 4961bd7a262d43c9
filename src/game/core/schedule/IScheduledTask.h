#pragma once
#include <cstdint>
#include <string>
#include <vector>

/// Roles for what has to be done by the wall clock; see `TaskScheduler`. Expressions are those of `CronSchedule`, in
/// the device's local time.
namespace App::Runtime::Modules {

/// Runs once when added, then at every match of any expression.
class IRepeatScheduledTask {
 public:
  virtual ~IRepeatScheduledTask() = default;
  virtual std::vector<std::string> CronExpressions() const = 0;
  virtual void Execute() = 0;
};

/// Runs once when added, then every day just after midnight.
class IDailyScheduledTask {
 public:
  virtual ~IDailyScheduledTask() = default;
  virtual void Execute() = 0;
};

/// Runs once, at a moment; at once if that has passed.
class IOnceScheduledTask {
 public:
  virtual ~IOnceScheduledTask() = default;
  virtual int64_t TriggerTime() const = 0;  // in Unix seconds
  virtual void Execute() = 0;
};

}  // namespace App::Runtime::Modules
