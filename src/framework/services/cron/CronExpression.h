#pragma once
#include <string>
#include <vector>

namespace Kestrel::Core::Cron {

/// The six fields of a schedule as text, seconds first; "*" stands for every value.
struct CronExpression {
  std::string Seconds = "*", Minutes = "*", Hours = "*", Days = "*", Months = "*", DaysOfWeek = "*";

  std::string ToString() const;
};

/// What one field may hold: a value, a list of them, or a range.
struct CronValues {
  CronValues(int value) : text(std::to_string(value)) {}                                   // NOLINT
  CronValues(std::vector<int> values);                                                     // NOLINT
  CronValues(std::initializer_list<int> values) : CronValues(std::vector<int>(values)) {}  // NOLINT
  static CronValues Range(int first, int last, int interval = 1);

  std::string text;
};

/// Makes the common expressions, such as `CreateDailyTrigger(8)` for every day at 08:00:00. Values out of range show
/// when the expression is parsed.
namespace CronBuilder {

enum class DayOfWeek { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday };

CronExpression CreateSecondlyTrigger();
CronExpression CreateMinutelyTrigger(const CronValues& seconds = 0);
CronExpression CreateHourlyTrigger(const CronValues& minutes = 0);
CronExpression CreateDailyTrigger(const CronValues& hours = 0);
CronExpression CreateDailyTrigger(const CronValues& hours, const std::vector<DayOfWeek>& daysOfWeek);
CronExpression CreateDailyOnlyWeekDayTrigger(const CronValues& hours = 0);
CronExpression CreateDailyOnlyWeekEndTrigger(const CronValues& hours = 0);
CronExpression CreateMonthlyTrigger(const CronValues& days = 1);
CronExpression CreateYearlyTrigger(const CronValues& months = 1);

}  // namespace CronBuilder
}  // namespace Kestrel::Core::Cron
