#pragma once
#include <any>

#include "engine/base/Event.h"
#include "engine/base/Random.h"
#include "engine/core/Component.h"
#include "framework/services/cron/CronSchedule.h"

namespace Kestrel::Core::Cron {

struct CronObjectDataContext {
  std::any Object;  // whatever the owner wants to find again
  /// Looks for matches after this moment, in Unix seconds. 0 makes it fire in the next frame.
  double LastTrigger = 0;
  std::vector<CronSchedule> CronSchedules;
};

/// Reports when the earliest of its schedules is due, by the server-corrected clock in the device's time zone. After a
/// long pause it reports once, however many matches were missed, and goes on from there. When the clock is set back by
/// more than a minute, it goes on from the new time.
class CronObject : public Engine::Component {
 public:
  /// Before `StartCron`. Shares the context with its owner and writes the latest trigger into it. Throws
  /// `ArgumentNullError` without a context, and `ArgumentError` when that has no object or no schedule.
  void Init(std::shared_ptr<CronObjectDataContext> context);
  void StartCron();
  void StopCron();
  /// Unique for each object.
  const std::string Id = Engine::NewGuid();
  const CronObjectDataContext& Context() const { return *context_; }

  Engine::Event<CronObject&> OnCronTrigger, OnStarted, OnStopped;

 private:
  double DetermineNextCronTrigger() const;

  std::shared_ptr<CronObjectDataContext> context_ = std::make_shared<CronObjectDataContext>();
  Engine::Task<> routine_;
};

}  // namespace Kestrel::Core::Cron
