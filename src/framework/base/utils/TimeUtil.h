#pragma once
#include "framework/base/utils/DateTime.h"

namespace Kestrel::Core::Utils {

/// The client's one clock. It follows the device until the server reports its time, and from then on the server's
/// latest reply, even if that sets it back. Unix times are seconds since 1970, with their fraction.
struct TimeUtil {
  static DateTime UtcNow() { return DateTime::FromUnixTime(CurrentUnixTime()); }
  static DateTime LocalNow() { return UtcNow().ToLocalTime(); }
  static double CurrentUnixTime();
  static int64_t CurrentUnixSeconds();  // without the fraction
  static void SetServerTime(double unixTime);
  /// Whole hours that the device's zone is ahead of UTC, without daylight saving.
  static int TimezoneOffset();

  static DateTime ToUtcDateTime(double unixTime) { return DateTime::FromUnixTime(unixTime); }
  static DateTime ToLocalDateTime(double unixTime) { return ToUtcDateTime(unixTime).ToLocalTime(); }
  static DateTime UnixTimeToUtcDateTime(double unixTime) { return ToUtcDateTime(unixTime); }
  static DateTime UnixTimeToLocalDateTime(double unixTime) { return ToLocalDateTime(unixTime); }
  static double DateTimeToUnixTime(const DateTime& time) { return time.ToUnixTime(); }
  static DateTime GetDateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0) {
    return DateTime(year, month, day, hour, minute, second);
  }
  static DateTime ToZeroOfTheDay(const DateTime& time, DateTimeKind kind = DateTimeKind::Local) {
    return time.Date().WithKind(kind);
  }

  static double SecondsElapsed(double unixTime) { return SecondsElapsed(CurrentUnixTime(), unixTime); }
  static double SecondsElapsed(double a, double b) { return std::abs(a - b); }

  // Compare the dates as shown, whatever their zones.
  static bool IsSameDay(const DateTime& a, const DateTime& b) { return a.Date() == b.Date(); }
  /// Weeks begin on Monday, and also on 1 January.
  static bool IsSameWeek(const DateTime& a, const DateTime& b);
  static bool IsUtcSameDay(double a, double b) { return IsSameDay(ToUtcDateTime(a), ToUtcDateTime(b)); }
  static bool IsLocalSameDay(double a, double b) { return IsSameDay(ToLocalDateTime(a), ToLocalDateTime(b)); }
  static bool IsToday(int64_t unixTime) { return IsLocalSameDay(static_cast<double>(unixTime), CurrentUnixTime()); }
  /// 00:00 of the Monday before, or of the same day.
  static DateTime StartOfWeek(const DateTime& time);

  static double GetFinishUnixTime(int64_t start, int months = 0, int days = 0, int hours = 0, int minutes = 0,
                                  int seconds = 0);
  /// Counts the days from start to end, including the start's own day.
  static int GetCrossDaysSpan(double start, double end, bool useUtc = false);
  /// The difference between their calendar months, whatever the days.
  static int GetCrossMonthsSpan(double start, double end, bool useUtc = false);

  // A feature that is open every day from one hour to another, by the device's clock.
  static bool IsFeatureOpen(int fromHour, int toHour);
  /// Time left until it opens; while it is open, until midnight.
  static TimeSpan GetRemainingTime(int fromHour, int toHour);
  /// "2:3:4", or "2:3" without seconds.
  static std::string FormatRemainingTime(TimeSpan span, bool showSeconds = true);

  /// How long ago, in words: "刚刚", "3小时前", "上周".
  static std::string ToFriendlyDateTime(const DateTime& time);
};

}  // namespace Kestrel::Core::Utils
