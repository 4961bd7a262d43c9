/*
 * Waits in a routine for the earliest moment among several schedules and raises an event when it
 * comes. Each round computes the due time from LastTrigger, waits, reports and stores the current
 * time as the new LastTrigger. Init has to come before StartCron, since nothing is ever due
 * without schedules.
 */
#include "framework/services/cron/CronObject.h"

#include "engine/core/Loop.h"
#include "framework/base/utils/TimeUtil.h"

namespace Kestrel::Core::Cron {

using Utils::TimeUtil;

void CronObject::Init(std::shared_ptr<CronObjectDataContext> context) {
  if (!context) throw Engine::ArgumentNullError("cronObjectDataContext");
  if (!context->Object.has_value()) throw Engine::ArgumentError("cronObjectDataContext.Object");
  if (context->CronSchedules.empty()) throw Engine::ArgumentError("cronObjectDataContext.CronSchedules");
  context_ = std::move(context);
}

void CronObject::StartCron() {
  constexpr double correction = 60;  // the clock is adjusted to the server's all the time, a little in both directions
  // Ends an earlier run first, so that a second call does not leave two routines reporting the
  // same match.
  routine_.End();
  routine_ = StartRoutine([this]() -> Engine::Task<> {
    while (true) {
      // Infinity if no schedule has a match; then the wait ends only when the clock is set back.
      double due = DetermineNextCronTrigger(), now = 0;
      co_await Engine::NextFrame();
      co_await Engine::Until([&] {
        now = TimeUtil::CurrentUnixTime();
        return now >= due || now < context_->LastTrigger - correction;
      });
      // With LastTrigger at 1000, a clock at 930 ends the wait without a report, and the search
      // goes on from 930.
      if (now >= due) OnCronTrigger(*this);
      context_->LastTrigger = now;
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

double CronObject::DetermineNextCronTrigger() const {
  double earliest = std::numeric_limits<double>::infinity();
  for (const CronSchedule& schedule : context_->CronSchedules)
    earliest = std::min(earliest, schedule.GetNextMoment(context_->LastTrigger).value_or(earliest));
  return earliest;
}

}  // namespace Kestrel::Core::Cron
