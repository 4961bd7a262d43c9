/*
 * Tells which state a stage of the peak hunt is in at a given moment, and how long that state
 * still lasts.
 */
#include "features/dungeons/hunt/PeakHuntCalendar.h"

#include "rules/Calendar.h"

namespace App::Runtime::Modules {

using Protobuf::EPeakHuntStage;
using enum Protobuf::EPeakHuntStageState;

StageTime GetStageTime(EPeakHuntStage stage, const Cfg::PeakHuntDungeonSettingCfg& setting,
                       const Kestrel::Core::Utils::DateTime& now) {
  auto time = static_cast<int64_t>(now.ToUnixTime());
  auto hours = Rules::HuntStageOf(setting, static_cast<int32_t>(stage), time);
  auto until = [&](int64_t moment) {
    return Kestrel::Core::Utils::TimeSpan::FromSeconds(static_cast<double>(moment - time));
  };
  // Each limit belongs to the state that follows it. With a start at 100, an end at 200 and
  // settlement at 250, time 200 gives RemainingSettlementTime with 50 seconds left, and 250 gives
  // EventEnded with none.
  if (time < hours.start) return {CountdownToEventStart, until(hours.start)};
  if (time < hours.end) return {RemainingChallengeTime, until(hours.end)};
  if (time < hours.settled) return {RemainingSettlementTime, until(hours.settled)};
  return {EventEnded, {}};
}

}  // namespace App::Runtime::Modules
