/*
 * Finds the moments at which six fields match together. GetNext works purely on calendar time: it
 * walks over days, skips those that do not fit and lets NextTime pick the time within a day.
 * GetNextMoment wraps it for real clocks, converting between Unix seconds and local time with the
 * offset that holds at the match. Both search strictly after their start, so a result can be
 * passed back in to get the following one.
 */
#include "framework/services/cron/CronSchedule.h"

#include <chrono>
#include <cmath>
#include <utility>

#include "engine/base/Errors.h"

namespace Kestrel::Core::Cron {
namespace {

CronEntry Field(const std::string& text, const char* name, int minValue, int maxValue) {
  if (text.empty()) throw Engine::ArgumentError(name);
  return {text, minValue, maxValue};
}

/// The offset of the device's clocks from UTC at a moment, in seconds.
int64_t OffsetAt(int64_t moment) {
  DateTime utc = DateTime::FromUnixTime(static_cast<double>(moment));
  return (utc.ToLocalTime() - utc).ticks / Utils::TimeSpan::PerSecond;
}

/// The first moment after `from` at which clocks are changed.
int64_t NextChange(int64_t from) {
  // Steps a day at a time until the offset differs, then halves the gap. Throughout, before has
  // the old offset and after a different one, so after is the change once they are a second apart.
  // There must be a change ahead, or the first loop does not end.
  int64_t offset = OffsetAt(from), before = from, after = from;
  while (OffsetAt(after) == offset) before = std::exchange(after, after + 86400);
  while (after - before > 1) {
    int64_t middle = before + (after - before) / 2;
    (OffsetAt(middle) == offset ? before : after) = middle;
  }
  return after;
}

}  // namespace

CronSchedule::CronSchedule(const CronExpression& fields)
    : seconds_(Field(fields.Seconds, "seconds", 0, 59)),
      minutes_(Field(fields.Minutes, "minutes", 0, 59)),
      hours_(Field(fields.Hours, "hours", 0, 23)),
      days_(Field(fields.Days, "days", 1, 31)),
      months_(Field(fields.Months, "months", 1, 12)),
      daysOfWeek_(Field(fields.DaysOfWeek, "daysOfWeek", 0, 6)) {}

CronSchedule CronSchedule::Parse(std::string_view cronExpression) {
  // Each space opens a new field, so a doubled space produces an empty one. That makes the count
  // wrong, or, if it still comes to six, Field throws.
  std::vector<std::string> fields(1);
  for (char c : cronExpression) {
    if (c == ' ')
      fields.emplace_back();
    else
      fields.back() += c;
  }
  if (fields.size() != 6) throw Engine::ArgumentError("cronExpression");
  return Parse({fields[0], fields[1], fields[2], fields[3], fields[4], fields[5]});
}

// The minute of from counts only in its own hour, and its second only in its own minute; later
// ones start at 0. With minute 15 and hours 8 and 12, a search from 08:30:45 finds no minute left
// in hour 8 and returns 12:15:00, which is 44100.
std::optional<int> CronSchedule::NextTime(int from) const {
  int fromHour = from / 3600, fromMinute = from / 60 % 60;
  for (int hour = hours_.Next(fromHour); hour >= 0; hour = hours_.Next(hour + 1)) {
    bool sameHour = hour == fromHour;
    for (int minute = minutes_.Next(sameHour ? fromMinute : 0); minute >= 0; minute = minutes_.Next(minute + 1)) {
      int second = seconds_.Next(sameHour && minute == fromMinute ? from % 60 : 0);
      if (second >= 0) return (hour * 60 + minute) * 60 + second;
    }
  }
  return std::nullopt;
}

std::optional<DateTime> CronSchedule::GetNext(const DateTime& start, const DateTime& end) const {
  using namespace std::chrono;
  constexpr sys_days FirstDay = year(1) / 1 / 1, LastDay = year(9999) / 12 / 31;
  // Drops the fraction and adds a second, which makes the start exclusive: both 08:00:00 and
  // 08:00:00.5 search from 08:00:01.
  int64_t from = (start - DateTime()).ticks / Utils::TimeSpan::PerSecond + 1;
  sys_days day = FirstDay + days(from / 86400);
  int time = static_cast<int>(from % 86400);
  // The calendar repeats after 400 years: a schedule without a match by then never has one.
  for (sys_days last = std::min(day + days(146097), LastDay); day <= last; ++day, time = 0) {
    year_month_day date(day);
    if (!months_.Has(static_cast<int>(unsigned(date.month())))) {
      // Jumps to the last day of the month, and the loop's increment then lands on the first of
      // the next one.
      day = date.year() / date.month() / std::chrono::last;
      continue;
    }
    if (!days_.Has(static_cast<int>(unsigned(date.day())))) continue;
    if (!daysOfWeek_.Has(static_cast<int>(weekday(day).c_encoding()))) continue;
    auto match = NextTime(time);
    // Happens on the first day if its remaining hours hold no match; the next day is searched from
    // midnight.
    if (!match) continue;
    DateTime next(int(date.year()), static_cast<int>(unsigned(date.month())), static_cast<int>(unsigned(date.day())),
                  *match / 3600, *match / 60 % 60, *match % 60);
    // Later matches can only lie further on, so one at or after end settles the search.
    return next < end ? std::optional(next) : std::nullopt;
  }
  return std::nullopt;
}

std::optional<double> CronSchedule::GetNextMoment(double after) const {
  auto from = static_cast<int64_t>(std::floor(after));
  int64_t offset = OffsetAt(from);
  while (true) {
    auto match = GetNext(DateTime::FromUnixTime(static_cast<double>(from + offset)));
    if (!match) return std::nullopt;
    // Reads the matched clock time as if it were UTC, which gives local seconds that can be
    // compared with a moment plus its offset.
    auto shown = static_cast<int64_t>(match->WithKind(Utils::DateTimeKind::Utc).ToUnixTime());
    // The conversion is right only if the assumed offset still holds at the resulting moment.
    if (OffsetAt(shown - offset) == offset) return static_cast<double>(shown - offset);
    int64_t change = NextChange(from), next = OffsetAt(change);
    // If clocks go from 02:00 to 03:00, a match at 02:30 lies before the 03:00 they show at the
    // change, so the change itself is returned.
    if (shown < change + next) return static_cast<double>(change);  // clocks skip that time
    // GetNext excludes its start, so stepping back one second still lets a match at the very
    // change be found.
    from = change - 1;
    offset = next;
  }
}

// Each match becomes the next exclusive start, so both ends are left out. A schedule of six "*"
// yields up to 86,400 entries a day, so keep the span short.
std::vector<DateTime> CronSchedule::GetAll(DateTime start, const DateTime& end) const {
  std::vector<DateTime> all;
  while (auto next = GetNext(start, end)) all.push_back(start = *next);
  return all;
}

std::string CronSchedule::ToString() const {
  return CronExpression{seconds_.Expression(), minutes_.Expression(), hours_.Expression(),
                        days_.Expression(),    months_.Expression(),  daysOfWeek_.Expression()}
      .ToString();
}

}  // namespace Kestrel::Core::Cron
