#include "framework/services/cron/CronObject.h"

#include "engine/core/Loop.h"
#include "framework/base/utils/TimeUtil.h"

namespace Kestrel::Core::Cron {

using Utils::TimeUtil;

void CronObject::Init(CronObjectDataContext context) {
  if (context.CronSchedules.empty()) throw Engine::ArgumentError("cronObjectDataContext.CronSchedules");
  context_ = std::move(context);
}

void CronObject::StartCron() {
  routine_.End();
  routine_ = StartRoutine([this]() -> Engine::Task<> {
    while (true) {
      // The clock may be set at any time, so the wait looks at it again and again.
      double due = DetermineNextCronTrigger().ToUnixTime();
      co_await Engine::NextFrame();
      co_await Engine::Until([due] { return TimeUtil::CurrentUnixTime() >= due; });
      OnCronTrigger(*this);
      context_.LastTrigger = TimeUtil::LocalNow();
    }
  });
  OnStarted(*this);
}

void CronObject::StopCron() {
  if (!routine_ || routine_.IsDone()) return;
  routine_.End();
  routine_ = {};
  OnStopped(*this);
}

DateTime CronObject::DetermineNextCronTrigger() const {
  DateTime earliest(9999, 12, 31);
  for (const CronSchedule& schedule : context_.CronSchedules)
    earliest = schedule.GetNext(context_.LastTrigger, earliest).value_or(earliest);
  return earliest;
}

}  // namespace Kestrel::Core::Cron
