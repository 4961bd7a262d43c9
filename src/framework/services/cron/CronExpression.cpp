/*
 * Writes schedules as text without checking their ranges. CronValues renders the numbers of one
 * field, and the builder functions put that text in its place among the six. They set the finer
 * fields to their lowest value, because a "*" there would match every second or minute of the
 * chosen time.
 */
#include "framework/services/cron/CronExpression.h"

#include <fmt/ranges.h>

#include <algorithm>

namespace Kestrel::Core::Cron {

std::string CronExpression::ToString() const {
  return fmt::format("{} {} {} {} {} {}", Seconds, Minutes, Hours, Days, Months, DaysOfWeek);
}

// An empty list gives an empty text, which CronSchedule refuses.
CronValues::CronValues(std::vector<int> values) {
  std::ranges::sort(values);
  text = fmt::format("{}", fmt::join(values, ","));
}

// Range(10, 20, 5) gives "10-20/5"; an interval of 1 is left out.
CronValues CronValues::Range(int first, int last, int interval) {
  CronValues range(first);
  range.text += fmt::format("-{}", last);
  if (interval != 1) range.text += fmt::format("/{}", interval);
  return range;
}

namespace CronBuilder {

CronExpression CreateSecondlyTrigger() { return {}; }
CronExpression CreateMinutelyTrigger(const CronValues& seconds) { return {seconds.text}; }
CronExpression CreateHourlyTrigger(const CronValues& minutes) { return {"0", minutes.text}; }
CronExpression CreateDailyTrigger(const CronValues& hours) { return {"0", "0", hours.text}; }

// The enum counts from Sunday as 0, just as the field does, so Friday and Monday become "1,5".
CronExpression CreateDailyTrigger(const CronValues& hours, const std::vector<DayOfWeek>& daysOfWeek) {
  std::vector<int> days;
  for (DayOfWeek day : daysOfWeek) days.push_back(static_cast<int>(day));
  return {"0", "0", hours.text, "*", "*", CronValues(days).text};
}

CronExpression CreateDailyOnlyWeekDayTrigger(const CronValues& hours) {
  return {"0", "0", hours.text, "*", "*", "1,2,3,4,5"};
}
CronExpression CreateDailyOnlyWeekEndTrigger(const CronValues& hours) {
  return {"0", "0", hours.text, "*", "*", "0,6"};
}
CronExpression CreateMonthlyTrigger(const CronValues& days) { return {"0", "0", "0", days.text}; }
CronExpression CreateYearlyTrigger(const CronValues& months) { return {"0", "0", "0", "1", months.text}; }

}  // namespace CronBuilder
}  // namespace Kestrel::Core::Cron
