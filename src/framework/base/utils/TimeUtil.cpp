/*
 * Tells the time from a stored starting point plus the seconds that the loop has run, and does
 * calendar arithmetic on top of it. A server reply moves the starting point, which shifts every
 * later reading of CurrentUnixTime. The opening hours and the friendly texts read the device's
 * clock instead, so a server reply does not affect them.
 */
#include "framework/base/utils/TimeUtil.h"

#include <ctime>

#include "engine/base/Format.h"
#include "engine/base/Numbers.h"
#include "engine/core/Loop.h"

namespace Kestrel::Core::Utils {
namespace {

using Engine::Format;

// Shared through the current loop. If the Unix time is 1000 after 30 seconds of running, start is
// 970, and 5 seconds later the clock reads 970 + 35 = 1005.
struct ServerClock {
  /// The server's time when the loop began.
  double start = Engine::GetClock().unixTime() - Engine::GetClock().realtimeSinceStartup();
  static ServerClock& Current() { return Engine::Loop::Current().Service<ServerClock>(); }
};

DateTime DeviceNow() { return DateTime::FromUnixTime(Engine::GetClock().unixTime()).ToLocalTime(); }

}  // namespace

double TimeUtil::CurrentUnixTime() {
  double time = ServerClock::Current().start + Engine::GetClock().realtimeSinceStartup();
  return std::round(time * 1000) / 1000;  // as exact as a date
}

int64_t TimeUtil::CurrentUnixSeconds() { return Engine::Saturate<int64_t>(CurrentUnixTime()); }

void TimeUtil::SetServerTime(double unixTime) {
  ServerClock::Current().start = unixTime - Engine::GetClock().realtimeSinceStartup();
}

int TimeUtil::TimezoneOffset() {
  tzset();
  // The C library counts timezone in seconds west of UTC, hence the minus. The division drops part
  // hours: 5:30 ahead gives 5.
  return static_cast<int>(-timezone / 3600);
}

// Turns the day's number into days since Monday: Monday (1) gives 0, Sunday (0) gives 6.
DateTime TimeUtil::StartOfWeek(const DateTime& time) { return time.Date().AddDays(-((time.DayOfWeek() + 6) % 7)); }

bool TimeUtil::IsSameWeek(const DateTime& a, const DateTime& b) {
  return a.Year() == b.Year() && StartOfWeek(a) == StartOfWeek(b);
}

double TimeUtil::GetFinishUnixTime(int64_t start, int months, int days, int hours, int minutes, int seconds) {
  // The order matters because months differ in length. One month and 30 days after 10 January of a
  // common year is 12 March; adding the days first would give 9 March.
  return ToUtcDateTime(static_cast<double>(start))
      .AddMonths(months)
      .AddDays(days)
      .AddHours(hours)
      .AddMinutes(minutes)
      .AddSeconds(seconds)
      .ToUnixTime();
}

int TimeUtil::GetCrossDaysSpan(double start, double end, bool useUtc) {
  auto date = useUtc ? ToUtcDateTime : ToLocalDateTime;
  // Measured from the start's midnight and rounded up: from 23:00 to 01:00 the next day is 25
  // hours, so 2 days. An end at exactly midnight does not count the day it begins.
  return static_cast<int>(std::ceil((date(end) - date(start).Date()).TotalDays()));
}

int TimeUtil::GetCrossMonthsSpan(double start, double end, bool useUtc) {
  auto date = useUtc ? ToUtcDateTime : ToLocalDateTime;
  DateTime a = date(start), b = date(end);
  return std::abs((b.Year() - a.Year()) * 12 + b.Month() - a.Month());
}

// The closing hour is already outside: 9 to 18 means 9:00 up to 17:59.
bool TimeUtil::IsFeatureOpen(int fromHour, int toHour) {
  int hour = DeviceNow().Hour();
  return hour >= fromHour && hour < toHour;
}

TimeSpan TimeUtil::GetRemainingTime(int fromHour, int toHour) {
  DateTime now = DeviceNow();
  DateTime target = now.Date();
  if (IsFeatureOpen(fromHour, toHour))
    target = target.AddDays(1);
  else
    target = target.AddDays(now.Hour() < fromHour ? 0 : 1).AddHours(fromHour);
  return target - now;
}

std::string TimeUtil::FormatRemainingTime(TimeSpan span, bool showSeconds) {
  std::string time = fmt::format("{}:{}", span.Hours(), span.Minutes());
  return showSeconds ? fmt::format("{}:{}", time, span.Seconds()) : time;
}

// The first test that fits wins, so they run from the nearest span to the farthest. The time
// should be in the device's zone, since it is compared with the device's local time.
std::string TimeUtil::ToFriendlyDateTime(const DateTime& time) {
  DateTime now = DeviceNow(), monday = StartOfWeek(now);
  TimeSpan ago = now - time;
  int months = now.Month() - time.Month(), years = now.Year() - time.Year();
  if (IsSameDay(now, time)) {
    if (ago.TotalMinutes() < 1) return "刚刚";
    if (ago.TotalHours() < 1) return Format("{0}分钟前", ago.Minutes());
    return Format("{0}小时前", ago.Hours());
  }
  if (IsSameDay(now.AddDays(-1), time)) return "昨天";
  if (time >= monday && time < now) return Format("{0}天前", ago.Days());
  if (time >= monday.AddDays(-7) && time < monday) return "上周";
  // Last week is handled above, so more than 7 days have passed for an earlier date, and rounding
  // up gives at least 2.
  if (years == 0 && months == 0) return Format("{0}周前", std::ceil(ago.TotalDays() / 7));
  if (years == 0 && months == 1) return "上个月";
  if (years == 0 && time < now) return Format("{0}个月前", months);
  if (years == 1) return "去年";
  if (years > 1) return Format("{0}年前", years);
  return Format("{0}年{1}月{2}日", time.Year(), time.Month(), time.Day());
}

}  // namespace Kestrel::Core::Utils
