#pragma once
#include <chrono>
#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

namespace Kestrel::Core::Utils {

/// A signed length of time, in steps of 100 nanoseconds. `Hours` and the like are its components, `TotalHours` and the
/// like all of it in that unit.
struct TimeSpan {
  static constexpr int64_t PerSecond = 10'000'000;
  int64_t ticks = 0;

  static TimeSpan FromSeconds(double seconds);
  constexpr int64_t Days() const { return ticks / PerSecond / 86400; }
  constexpr int Hours() const { return static_cast<int>(ticks / PerSecond / 3600 % 24); }
  constexpr int Minutes() const { return static_cast<int>(ticks / PerSecond / 60 % 60); }
  constexpr int Seconds() const { return static_cast<int>(ticks / PerSecond % 60); }
  constexpr double TotalSeconds() const { return static_cast<double>(ticks) / PerSecond; }
  constexpr double TotalMinutes() const { return TotalSeconds() / 60; }
  constexpr double TotalHours() const { return TotalSeconds() / 3600; }
  constexpr double TotalDays() const { return TotalSeconds() / 86400; }

  constexpr auto operator<=>(const TimeSpan&) const = default;
  constexpr TimeSpan operator+(TimeSpan o) const { return {ticks + o.ticks}; }
  constexpr TimeSpan operator-(TimeSpan o) const { return {ticks - o.ticks}; }
  constexpr TimeSpan operator-() const { return {-ticks}; }
};

enum class DateTimeKind { Unspecified, Utc, Local };

/// A calendar date and time from year 1 to 9999, in the device's time zone, in UTC or in neither. Comparing and
/// subtracting ignore the zone, so convert both sides to the same kind first. Values out of range throw
/// `ArgumentOutOfRangeError`.
class DateTime {
 public:
  constexpr DateTime() = default;  // the first day of year 1
  DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
           DateTimeKind kind = DateTimeKind::Local);
  static DateTime FromUnixTime(double seconds);  // UTC

  int Year() const { return static_cast<int>(Ymd().year()); }
  int Month() const { return static_cast<int>(static_cast<unsigned>(Ymd().month())); }
  int Day() const { return static_cast<int>(static_cast<unsigned>(Ymd().day())); }
  int Hour() const { return TimeOfDay().Hours(); }
  int Minute() const { return TimeOfDay().Minutes(); }
  int Second() const { return TimeOfDay().Seconds(); }
  /// Sunday is 0.
  int DayOfWeek() const;
  /// Counts from 1.
  int DayOfYear() const;
  DateTimeKind Kind() const { return kind_; }
  /// 00:00 of its day.
  DateTime Date() const { return DateTime(ticks_ - TimeOfDay().ticks, kind_); }
  TimeSpan TimeOfDay() const { return {ticks_ % (TimeSpan::PerSecond * 86400)}; }

  // Fractions count to the millisecond.
  DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }
  DateTime AddMinutes(double minutes) const { return AddSeconds(minutes * 60); }
  DateTime AddHours(double hours) const { return AddSeconds(hours * 3600); }
  DateTime AddDays(double days) const { return AddSeconds(days * 86400); }
  /// The 31st becomes the last day of a shorter month.
  DateTime AddMonths(int months) const;
  DateTime operator+(TimeSpan span) const { return DateTime(ticks_ + span.ticks, kind_); }
  DateTime operator-(TimeSpan span) const { return *this + -span; }
  TimeSpan operator-(const DateTime& o) const { return {ticks_ - o.ticks_}; }
  bool operator==(const DateTime& o) const { return ticks_ == o.ticks_; }
  auto operator<=>(const DateTime& o) const { return ticks_ <=> o.ticks_; }

  /// A time without a kind counts as local here, and as UTC in `ToLocalTime`. The result stays within the range of
  /// years.
  DateTime ToUniversalTime() const;
  DateTime ToLocalTime() const;
  /// The same date and time of day, but in another kind.
  DateTime WithKind(DateTimeKind kind) const { return DateTime(ticks_, kind); }
  /// Seconds since 1970 in UTC, or milliseconds, with their fraction.
  double ToUnixTime(bool toMillisecond = false) const;

  /// "2024-03-01T08:30:00.0000000", followed by "Z" for UTC and by the offset for local time.
  std::string ToISO8601String() const;
  /// Dates such as "2024-03-01" or "2024/3/1", with or without a time and a zone. False, and the first day of year 1,
  /// for anything else.
  static bool TryParse(std::string_view text, DateTime& result);

 private:
  DateTime(int64_t ticks, DateTimeKind kind);
  std::chrono::year_month_day Ymd() const;
  int64_t ticks_ = 0;  // since the first day of year 1
  DateTimeKind kind_ = DateTimeKind::Unspecified;
};

}  // namespace Kestrel::Core::Utils
