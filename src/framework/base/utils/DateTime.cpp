/*
 * Does calendar arithmetic on a single count of ticks, with the kind as a mere label beside it.
 * Dates and parsed text become ticks once, and std::chrono works out year, month and day from them
 * again. Sums pass through the private constructor, which checks the range. Zones matter only in
 * conversions, where the C library gives the device's offset. TryParse builds on all of this and
 * turns range errors into false.
 */
#include "framework/base/utils/DateTime.h"

#include <fmt/format.h>

#include <algorithm>
#include <ctime>

#include "engine/base/Errors.h"
#include "engine/base/Numbers.h"

namespace Kestrel::Core::Utils {
namespace {

constexpr int64_t PerSecond = TimeSpan::PerSecond, PerDay = 86400 * PerSecond;
constexpr int64_t DaysTo1970 = 719162, DaysTo10000 = 3652059;
constexpr int64_t EpochTicks = DaysTo1970 * PerDay, EndTicks = DaysTo10000 * PerDay;

/// The offset of the device's time zone from UTC at a moment.
int64_t OffsetTicks(int64_t utcTicks) {
  std::time_t seconds = utcTicks / PerSecond - DaysTo1970 * 86400;
  std::tm local{};
  localtime_r(&seconds, &local);
  return local.tm_gmtoff * PerSecond;
}

/// Takes a number of `min` to `max` digits off the front; -1 when there is none.
int TakeNumber(std::string_view& text, size_t min, size_t max) {
  size_t digits = 0;
  int number = 0;
  while (digits < std::min(max, text.size()) && text[digits] >= '0' && text[digits] <= '9')
    number = number * 10 + (text[digits++] - '0');
  if (digits < min) return -1;
  text.remove_prefix(digits);
  return number;
}

bool Take(std::string_view& text, char wanted) {
  if (text.empty() || text[0] != wanted) return false;
  text.remove_prefix(1);
  return true;
}

}  // namespace

TimeSpan TimeSpan::FromSeconds(double seconds) {
  auto milliseconds = Engine::Saturate<int64_t>(std::round(seconds * 1000));
  // A quarter of the range leaves room to add the span to any date without overflow; the date's
  // constructor then rejects what lies outside the years.
  constexpr int64_t most = INT64_MAX / 4 / (PerSecond / 1000);
  return {std::clamp(milliseconds, -most, most) * (PerSecond / 1000)};
}

DateTime::DateTime(int64_t ticks, DateTimeKind kind) : ticks_(ticks), kind_(kind) {
  if (ticks < 0 || ticks >= EndTicks)
    throw Engine::ArgumentOutOfRangeError("The date lies outside the years 1 to 9999.");
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, DateTimeKind kind) : kind_(kind) {
  using namespace std::chrono;
  year_month_day date{std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)),
                      std::chrono::day(static_cast<unsigned>(day))};
  auto within = [](int value, int end) { return value >= 0 && value < end; };
  // Plain ints are checked first because the chrono types hold small numbers and could wrap; ok()
  // then catches days such as 30 February.
  if (year < 1 || year > 9999 || month < 1 || month > 12 || day < 1 || day > 31 || !date.ok() || !within(hour, 24) ||
      !within(minute, 60) || !within(second, 60))
    throw Engine::ArgumentOutOfRangeError(
        fmt::format("There is no date {}-{}-{} {}:{}:{}.", year, month, day, hour, minute, second));
  int64_t days = sys_days(date).time_since_epoch().count() + DaysTo1970;
  ticks_ = days * PerDay + (hour * 3600 + minute * 60 + second) * PerSecond;
}

DateTime DateTime::FromUnixTime(double seconds) {
  return DateTime(EpochTicks, DateTimeKind::Utc) + TimeSpan::FromSeconds(seconds);
}

std::chrono::year_month_day DateTime::Ymd() const {
  return std::chrono::sys_days(std::chrono::days(ticks_ / PerDay - DaysTo1970));
}

// Day 0 was a Monday, hence the 1: for 1 January 1970, (719162 + 1) % 7 is 4, Thursday.
int DateTime::DayOfWeek() const { return static_cast<int>((ticks_ / PerDay + 1) % 7); }

int DateTime::DayOfYear() const { return static_cast<int>((ticks_ - DateTime(Year(), 1, 1).ticks_) / PerDay) + 1; }

DateTime DateTime::AddMonths(int months) const {
  using namespace std::chrono;
  // Ten thousand years leave the range from any date, and the cap keeps chrono's small year type
  // from overflowing.
  if (months < -120'000 || months > 120'000) throw Engine::ArgumentOutOfRangeError("months");
  year_month_day date = Ymd();
  year_month target = date.year() / date.month() + std::chrono::months(months);
  unsigned last = static_cast<unsigned>((target / std::chrono::last).day());
  return DateTime(static_cast<int>(target.year()), static_cast<int>(static_cast<unsigned>(target.month())),
                  std::min(Day(), static_cast<int>(last)), 0, 0, 0, kind_) +
         TimeOfDay();
}

DateTime DateTime::ToUniversalTime() const {
  if (kind_ == DateTimeKind::Utc) return *this;
  // The offset depends on the UTC moment, which is not known yet, so a first guess treats local
  // time as UTC. Where +1 hour turns into +2 at 01:00 UTC, local 01:30 first takes +2 and gives
  // 23:30; there +1 holds, so the result is 00:30.
  int64_t utc = ticks_ - OffsetTicks(ticks_ - OffsetTicks(ticks_));
  // Clamped, so that dates at either end of the range convert without throwing.
  return DateTime(std::clamp<int64_t>(utc, 0, EndTicks - 1), DateTimeKind::Utc);
}

DateTime DateTime::ToLocalTime() const {
  if (kind_ == DateTimeKind::Local) return *this;
  return DateTime(std::clamp<int64_t>(ticks_ + OffsetTicks(ticks_), 0, EndTicks - 1), DateTimeKind::Local);
}

double DateTime::ToUnixTime(bool toMillisecond) const {
  auto ticks = static_cast<double>(ToUniversalTime().ticks_ - EpochTicks);
  return ticks / (toMillisecond ? PerSecond / 1000 : PerSecond);
}

std::string DateTime::ToISO8601String() const {
  std::string text = fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}.{:07}", Year(), Month(), Day(), Hour(), Minute(),
                                 Second(), ticks_ % TimeSpan::PerSecond);
  if (kind_ == DateTimeKind::Utc) text += "Z";
  if (kind_ == DateTimeKind::Local) {
    // The sign is written apart from the digits: at -30 minutes the hours are 0 and could not show
    // it.
    int64_t minutes = (*this - ToUniversalTime()).ticks / (60 * TimeSpan::PerSecond);
    text += fmt::format("{}{:02}:{:02}", minutes < 0 ? '-' : '+', std::abs(minutes) / 60, std::abs(minutes) % 60);
  }
  return text;
}

bool DateTime::TryParse(std::string_view text, DateTime& result) {
  result = DateTime();
  // A missing or malformed part of the date or clock time becomes -1 and is left for the
  // constructor below to reject, while an absent time keeps its zeros.
  int year = TakeNumber(text, 4, 4);
  char separator = text.starts_with('/') ? '/' : '-';
  int month = Take(text, separator) ? TakeNumber(text, 1, 2) : -1;
  int day = Take(text, separator) ? TakeNumber(text, 1, 2) : -1;
  int hour = 0, minute = 0, second = 0;
  int64_t fraction = 0;
  if (Take(text, 'T') || Take(text, ' ')) {
    hour = TakeNumber(text, 1, 2);
    minute = Take(text, ':') ? TakeNumber(text, 2, 2) : -1;
    if (Take(text, ':')) second = TakeNumber(text, 2, 2);
    if (Take(text, '.')) {
      size_t digits = text.size();
      fraction = TakeNumber(text, 1, 7);
      // Checked here, since the constructor never sees the fraction: a negative one would only
      // shift the time.
      if (fraction < 0) return false;
      // Scales to ticks: ".25" reads 25 from 2 digits, and five more zeros make 2,500,000 ticks, a
      // quarter of a second.
      for (digits -= text.size(); digits < 7; ++digits) fraction *= 10;
      text.remove_prefix(std::min(text.find_first_not_of("0123456789"), text.size()));  // too small to count
    }
  }
  auto kind = DateTimeKind::Unspecified;
  int offset = 0;
  if (Take(text, 'Z')) {
    kind = DateTimeKind::Utc;
  } else if (text.starts_with('+') || text.starts_with('-')) {
    int sign = text[0] == '-' ? -1 : 1;
    text.remove_prefix(1);
    // Minutes may follow with or without a colon or be left out: "+02:00", "+0200" and "+02" mean
    // the same.
    int hours = TakeNumber(text, 2, 2), minutes = Take(text, ':') || !text.empty() ? TakeNumber(text, 2, 2) : 0;
    if (hours < 0 || minutes < 0) return false;
    offset = sign * (hours * 60 + minutes);
    kind = DateTimeKind::Local;
  }
  if (!text.empty()) return false;
  try {
    DateTime parsed = DateTime(year, month, day, hour, minute, second, kind) + TimeSpan{fraction};
    // 08:30 at +02:00 is 06:30 UTC. The time is labelled UTC first, because ToLocalTime returns a
    // local value unchanged.
    if (kind == DateTimeKind::Local)
      parsed = (parsed.WithKind(DateTimeKind::Utc) - TimeSpan{offset * 60 * TimeSpan::PerSecond}).ToLocalTime();
    result = parsed;
    return true;
  } catch (const Engine::ArgumentOutOfRangeError&) {
    return false;
  }
}

}  // namespace Kestrel::Core::Utils
