/*
 * Works out the weekly settlement times from the given moment, without reading a clock.
 */
#include "features/dungeons/endless/EndlessTrialsCalendar.h"

namespace App::Runtime::Modules {

DateTime GetNextSunday(const DateTime& now, int hour, int minute, bool isNextWeek) {
  // Sunday is 0 here: Wednesday, 3, gives 4 days, and Sunday gives 0.
  int days = (7 - now.DayOfWeek()) % 7;
  if (days == 0 && isNextWeek) days = 7;
  return now.Date().AddDays(days).AddMinutes(hour * 60 + minute);
}

bool IsSettling(const DateTime& now) { return now >= GetNextSunday(now, 23, 0) && now < GetNextSunday(now, 23, 20); }

SettlementCountdown GetSettlementCountdown(const DateTime& now) {
  if (IsSettling(now)) return {"重置倒计时", GetNextSunday(now, 23, 20) - now};
  // On a Sunday after 23:20 this has passed, so next week's counts.
  DateTime settled = GetNextSunday(now, 23, 0);
  return {"结算倒计时", (now < settled ? settled : GetNextSunday(now, 23, 0, true)) - now};
}

}  // namespace App::Runtime::Modules
