#pragma once
#include <optional>

#include "framework/base/utils/DateTime.h"
#include "framework/services/cron/CronEntry.h"
#include "framework/services/cron/CronExpression.h"

namespace Kestrel::Core::Cron {

using Utils::DateTime;

/// Moments of the local calendar, such as "0 0 0,12 * * *" for every midnight and noon: seconds, minutes, hours, days
/// of the month, months and days of the week (Sunday is 0), all of which have to match.
class CronSchedule {
 public:
  /// Six fields with single spaces between them. What does not read throws `Engine::Error`.
  static CronSchedule Parse(std::string_view cronExpression);
  static CronSchedule Parse(const CronExpression& fields) { return CronSchedule(fields); }

  /// The first match in a later second than `start` and before `end`; none when there is no such moment.
  std::optional<DateTime> GetNext(const DateTime& start,
                                  const DateTime& end = DateTime(9999, 12, 31, 23, 59, 59)) const;
  /// The first moment after `after` at which the device's clocks show a match, in Unix seconds. What clocks skip in
  /// spring counts when they skip it; what they show twice in autumn counts twice.
  std::optional<double> GetNextMoment(double after) const;
  std::vector<DateTime> GetAll(DateTime start, const DateTime& end) const;

  /// The text it was made from.
  std::string ToString() const;

 private:
  explicit CronSchedule(const CronExpression& fields);
  /// Of one day, in seconds since midnight.
  std::optional<int> NextTime(int from) const;

  CronEntry seconds_, minutes_, hours_, days_, months_, daysOfWeek_;
};

}  // namespace Kestrel::Core::Cron
