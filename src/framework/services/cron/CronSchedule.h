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
  /// Six fields with single spaces between them. Throws `Engine::Error` if the text is malformed.
  static CronSchedule Parse(std::string_view cronExpression);
  static CronSchedule Parse(const CronExpression& fields) { return CronSchedule(fields); }

  /// The first match in a later second than `start` and before `end`; none when there is no such moment.
  std::optional<DateTime> GetNext(const DateTime& start,
                                  const DateTime& end = DateTime(9999, 12, 31, 23, 59, 59)) const;
  /// The first moment after `after` at which the device's clocks show a match, in Unix seconds. A time that clocks skip
  /// in spring matches at the moment of the change; a time that they show twice in autumn matches twice.
  std::optional<double> GetNextMoment(double after) const;
  std::vector<DateTime> GetAll(DateTime start, const DateTime& end) const;

  /// The text it was made from.
  std::string ToString() const;

 private:
  explicit CronSchedule(const CronExpression& fields);
  /// The first match within a day, in seconds since midnight.
  std::optional<int> NextTime(int from) const;

  CronEntry seconds_, minutes_, hours_, days_, months_, daysOfWeek_;
};

}  // namespace Kestrel::Core::Cron
