#include "features/dungeons/hunt/PeakHuntCalendar.h"

#include "config/modes/Arena.h"

namespace App::Runtime::Modules {

using Protobuf::EPeakHuntStage;
using enum Protobuf::EPeakHuntStageState;

StageTime GetStageTime(EPeakHuntStage stage, const Cfg::PeakHuntDungeonSettingCfg& setting,
                       const Kestrel::Core::Utils::DateTime& now) {
  constexpr int weekdays[] = {1, 3, 4, 5, 6};
  auto place = static_cast<size_t>(stage);
  if (now.DayOfWeek() == 0 || place >= std::size(weekdays)) return {EventEnded, {}};
  auto start = now.Date().AddDays(weekdays[place] - now.DayOfWeek()).AddHours(setting.ChallengeStartHour);
  auto end = start.AddHours(setting.ChallengeEndHour + (stage == EPeakHuntStage::PRE_SELECTION ? 24 : 0));
  auto settled = start.AddHours(setting.ChallengeAccountHour);
  if (now < start) return {CountdownToEventStart, start - now};
  if (now < end) return {RemainingChallengeTime, end - now};
  if (now < settled) return {RemainingSettlementTime, settled - now};
  return {EventEnded, {}};
}

}  // namespace App::Runtime::Modules
