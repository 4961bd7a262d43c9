/*
 * Checks the clock, the date type and the calendar questions built on them. Two things are under
 * the test's control: the zone, set through the TZ variable, and the device time, a plain number
 * that the loop's clock reads through a callback. A test sets the zone first and the device
 * afterwards, because SetDevice converts a local date by the zone in force at that moment.
 */
#include <gtest/gtest.h>

#include "engine/base/Errors.h"
#include "engine/core/Loop.h"
#include "framework/base/utils/TimeUtil.h"

namespace Kestrel::Core::Utils {
namespace {

class TimeTest : public testing::Test {
 protected:
  TimeTest() {
    // POSIX turns the sign round: UTC-8 is eight hours ahead of UTC.
    SetZone("UTC-8");
    loop.clock.unixTime = [this] { return device; };
  }
  // TZ belongs to the whole process, so it is put back for the tests that follow.
  ~TimeTest() override { SetZone("UTC0"); }
  static void SetZone(const char* zone) {
    setenv("TZ", zone, 1);
    // Makes the C library read the variable again; it may otherwise go on with the zone it has.
    tzset();
  }
  void SetDevice(const DateTime& local) { device = local.ToUnixTime(); }

  Engine::Loop loop;
  double device = 1'700'000'000;
};

TEST_F(TimeTest, TheClockFollowsTheServer) {
  EXPECT_EQ(TimeUtil::CurrentUnixTime(), device);
  EXPECT_EQ(TimeUtil::LocalNow().ToISO8601String(), "2023-11-15T06:13:20.0000000+08:00");
  loop.Step(12.5f);
  // Time counts from this call, so the 12.5 seconds before it are left out: 22:13:20 plus 87.75
  // seconds is 22:14:47.75. The device time stands still meanwhile.
  TimeUtil::SetServerTime(1'700'000'000);
  loop.Step(87.75f);
  EXPECT_EQ(TimeUtil::UtcNow().ToISO8601String(), "2023-11-14T22:14:47.7500000Z");
  TimeUtil::SetServerTime(1000.0001);
  EXPECT_EQ(TimeUtil::CurrentUnixTime(), 1000);
  EXPECT_EQ(TimeUtil::TimezoneOffset(), 8);
  SetZone("IST-5:30");
  // Half hours are cut off towards zero: 5:30 gives 5 and -3:30 gives -3.
  EXPECT_EQ(TimeUtil::TimezoneOffset(), 5);
  SetZone("NST3:30");
  EXPECT_EQ(TimeUtil::TimezoneOffset(), -3);
}

TEST_F(TimeTest, ConvertsBetweenZones) {
  // A date without a kind is taken as local, and midnight at +8 is 8 * 3600 seconds before
  // midnight UTC.
  EXPECT_EQ(DateTime(1970, 1, 1).ToUnixTime(), -28800);
  EXPECT_EQ(TimeUtil::ToUtcDateTime(-0.5).ToUnixTime(), -0.5);
  EXPECT_EQ(DateTime().ToUniversalTime().Year(), 1) << "stops at the end of the range";
  EXPECT_EQ(DateTime(9999, 12, 31, 23, 0, 0, DateTimeKind::Utc).ToLocalTime().Year(), 9999);
  EXPECT_THROW(DateTime(2023, 2, 29), Engine::ArgumentOutOfRangeError);
  EXPECT_THROW(DateTime(9999, 12, 31).AddDays(1), Engine::ArgumentOutOfRangeError);
  // The day is cut to the length of the month, here 29 in a leap year.
  EXPECT_EQ(DateTime(2024, 1, 31).AddMonths(1), DateTime(2024, 2, 29));
  EXPECT_EQ(DateTime(2024, 12, 31).DayOfYear(), 366);

  // Clocks jump from 2:00 to 3:00 on 10 March 2024, so the first two dates are the last minute
  // before the gap and the first one after it.
  SetZone("EST5EDT,M3.2.0,M11.1.0");
  for (DateTime time : {DateTime(2024, 3, 10, 1, 59), DateTime(2024, 3, 10, 3, 0), DateTime(2024, 7, 1)})
    EXPECT_EQ(time.ToUniversalTime().ToLocalTime(), time);
  EXPECT_EQ(DateTime(2024, 7, 1).ToUniversalTime().Hour(), 4);
}

TEST_F(TimeTest, ReadsDates) {
  // A text with an offset comes back in local time: 08:30+01:00 is 07:30 UTC, which is 15:30 at
  // +8. Without a zone none is written. Digits beyond the seventh decimal are cut, not rounded.
  struct {
    const char* text;
    const char* written;  // null: no date
  } cases[] = {
      {"2024-03-01T08:30:00.0000000Z", "2024-03-01T08:30:00.0000000Z"},
      {"2024-03-01T08:30:00+01:00", "2024-03-01T15:30:00.0000000+08:00"},
      {"2024-03-01T08:30:00+0100", "2024-03-01T15:30:00.0000000+08:00"},
      {"2024-03-01T08:30:00.25", "2024-03-01T08:30:00.2500000"},
      {"2024-03-01T08:30:00.123456789Z", "2024-03-01T08:30:00.1234567Z"},
      {"2024/3/1 8:05", "2024-03-01T08:05:00.0000000"},
      {"2024-03-01", "2024-03-01T00:00:00.0000000"},
      {"2024-13-01", nullptr},
      {"2024-03-01 25:00", nullptr},
      {"2024-03-01x", nullptr},
      {"today", nullptr},
      {"", nullptr},
  };
  for (const auto& [text, written] : cases) {
    // Starts with another date to show that a failed parse resets it.
    DateTime date(2000, 1, 1);
    EXPECT_EQ(DateTime::TryParse(text, date), written != nullptr) << text;
    if (written)
      EXPECT_EQ(date.ToISO8601String(), written) << text;
    else
      EXPECT_EQ(date, DateTime());
  }
}

TEST_F(TimeTest, CountsDaysWeeksAndMonths) {
  auto unix = [](int month, int day, int hour = 0, int minute = 0) {
    return DateTime(2024, month, day, hour, minute).ToUnixTime();
  };
  // Counts from the start of the first day and rounds up: 15 hours make 1 day, exactly 24 still 1,
  // and 24.5 make 2.
  EXPECT_EQ(TimeUtil::GetCrossDaysSpan(unix(3, 1, 10), unix(3, 1, 15)), 1);
  EXPECT_EQ(TimeUtil::GetCrossDaysSpan(unix(3, 1, 10), unix(3, 2)), 1);
  EXPECT_EQ(TimeUtil::GetCrossDaysSpan(unix(3, 1, 10), unix(3, 2, 0, 30)), 2);
  // Goes by calendar months, not by length, and the order of the two doesn't matter.
  EXPECT_EQ(TimeUtil::GetCrossMonthsSpan(unix(2, 1), unix(1, 31)), 1);
  EXPECT_TRUE(TimeUtil::IsLocalSameDay(unix(3, 1), unix(3, 1, 23)));
  // At +8 local midnight is 16:00 UTC of the day before, so one local day covers parts of two UTC
  // days.
  EXPECT_FALSE(TimeUtil::IsUtcSameDay(unix(3, 1), unix(3, 1, 23)));

  EXPECT_TRUE(TimeUtil::IsSameWeek(DateTime(2024, 3, 4), DateTime(2024, 3, 10, 23)));
  // Weeks begin on Monday; 10 March 2024 is a Sunday.
  EXPECT_FALSE(TimeUtil::IsSameWeek(DateTime(2024, 3, 10), DateTime(2024, 3, 11)));
  // A new year also splits a week: both days lie between the same Monday and Sunday.
  EXPECT_FALSE(TimeUtil::IsSameWeek(DateTime(2024, 12, 31), DateTime(2025, 1, 1)));
  EXPECT_FALSE(TimeUtil::IsSameWeek(DateTime(2023, 3, 1), DateTime(2024, 3, 6)));
  EXPECT_EQ(TimeUtil::GetFinishUnixTime(static_cast<int64_t>(unix(1, 31, 12)), 1, 1), unix(3, 1, 12));
}

TEST_F(TimeTest, TellsWhenAFeatureOpens) {
  // While closed, the time left is that until opening; while open, that until closing. Hour 24 is
  // the end of the day, so 10:00 leaves 14 hours.
  struct {
    int hour, minute;
    bool open;
    const char* remaining;
  } cases[] = {{9, 0, false, "1:0:0"}, {10, 0, true, "14:0:0"}, {23, 0, true, "1:0:0"}, {0, 30, false, "9:30:0"}};
  for (const auto& [hour, minute, open, remaining] : cases) {
    SetDevice(DateTime(2024, 3, 1, hour, minute));
    EXPECT_EQ(TimeUtil::IsFeatureOpen(10, 24), open);
    EXPECT_EQ(TimeUtil::FormatRemainingTime(TimeUtil::GetRemainingTime(10, 24)), remaining);
  }
  SetDevice(DateTime(2024, 3, 1, 12));
  EXPECT_EQ(TimeUtil::GetRemainingTime(8, 10).TotalHours(), 20);
  // Each part carries the sign: 3903 is 3600 + 5 * 60 + 3.
  EXPECT_EQ(TimeUtil::FormatRemainingTime(TimeSpan::FromSeconds(-3903)), "-1:-5:-3");
  // This is 1 day, 2 hours, 3 minutes and 4 seconds. The day is not shown, and false drops the
  // seconds.
  EXPECT_EQ(TimeUtil::FormatRemainingTime(TimeSpan::FromSeconds(93784), false), "2:3");
}

TEST_F(TimeTest, SaysHowLongAgo) {
  SetDevice(DateTime(2024, 5, 22, 12));  // a Wednesday
  // Calendar borders come before distance: Sunday the 19th is already last week, 30 April last
  // month and 31 December last year. A date in the future is written out.
  struct {
    DateTime time;
    const char* text;
  } cases[] = {
      {DateTime(2024, 5, 22, 11, 59, 30), "刚刚"},
      {DateTime(2024, 5, 22, 11, 58, 30), "1分钟前"},
      {DateTime(2024, 5, 22, 8, 20), "3小时前"},
      {DateTime(2024, 5, 21), "昨天"},
      {DateTime(2024, 5, 20), "2天前"},
      {DateTime(2024, 5, 19), "上周"},
      {DateTime(2024, 5, 1), "4周前"},
      {DateTime(2024, 4, 30), "上个月"},
      {DateTime(2024, 1, 5), "4个月前"},
      {DateTime(2023, 12, 31), "去年"},
      {DateTime(2020, 1, 1), "4年前"},
      {DateTime(2025, 2, 3), "2025年2月3日"},
  };
  for (const auto& [time, text] : cases) EXPECT_EQ(TimeUtil::ToFriendlyDateTime(time), text);
}

}  // namespace
}  // namespace Kestrel::Core::Utils
