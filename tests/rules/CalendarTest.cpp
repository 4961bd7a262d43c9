#include "rules/Calendar.h"

#include <gtest/gtest.h>

#include <ctime>

#include "config/modes/Arena.h"

namespace Rules {
namespace {

/// Where 29 March 2026 has 23 hours, and 25 October 25. Both are Sundays.
struct CalendarTest : testing::Test {
  CalendarTest() { Move("CET-1CEST,M3.5.0,M10.5.0/3"); }
  ~CalendarTest() override {
    unsetenv("TZ");
    tzset();
  }
  static void Move(const char* zone) {
    setenv("TZ", zone, 1);
    tzset();
  }
  static int64_t Moment(int month, int day, int hour = 0, int minute = 0) {
    std::tm date{
        .tm_min = minute, .tm_hour = hour, .tm_mday = day, .tm_mon = month - 1, .tm_year = 126, .tm_isdst = -1};
    return std::mktime(&date);
  }
  static void ExpectSpan(Span span, int64_t start, int64_t end) {
    EXPECT_EQ(span.start, start);
    EXPECT_EQ(span.end, end);
  }
};

TEST_F(CalendarTest, DaysAreCountedByTheCalendar) {
  for (int month : {3, 10}) {
    int day = month == 3 ? 29 : 25;
    int64_t evening = Moment(month, day, 23, 59);
    EXPECT_EQ(StartOfDay(evening), Moment(month, day));
    EXPECT_EQ(DaysLater(evening, 1), Moment(month, day + 1));
    EXPECT_EQ(DaysLater(evening, -1), Moment(month, day - 1));
    EXPECT_EQ(StartOfWeek(evening), Moment(month, day - 6));
    EXPECT_EQ(StartOfMonth(evening), Moment(month, 1));
    EXPECT_EQ(At(evening, 22), Moment(month, day, 22));
    EXPECT_EQ(At(evening, 24), Moment(month, day + 1));
    EXPECT_EQ(Weekday(evening), 7);
    EXPECT_EQ(DayNumber(evening) + 1, DayNumber(Moment(month, day + 1)));
    EXPECT_EQ(DayNumber(evening) - 1, DayNumber(Moment(month, day - 1, 23, 59)));
  }
  Move("<-11>11");
  EXPECT_EQ(DayNumber(Moment(1, 1, 23)), DayNumber(Moment(1, 1)));
}

TEST_F(CalendarTest, RoundsBeginAtTheSameHourOfEachDayOrSunday) {
  constexpr Rounds evenings{Rounds::Day, 22}, days{Rounds::Day}, weeks{Rounds::Week};
  for (int day : {28, 29, 30}) {
    ExpectSpan(evenings.Of(Moment(3, day, 21, 59)), Moment(3, day - 1, 22), Moment(3, day, 22));
    ExpectSpan(evenings.Of(Moment(3, day, 22)), Moment(3, day, 22), Moment(3, day + 1, 22));
    ExpectSpan(days.Of(Moment(3, day)), Moment(3, day), Moment(3, day + 1));
  }
  ExpectSpan(EndlessRounds.Of(Moment(10, 25, 22, 59)), Moment(10, 18, 23), Moment(10, 25, 23));
  ExpectSpan(EndlessRounds.Of(Moment(10, 25, 23)), Moment(10, 25, 23), Moment(11, 1, 23));
  ExpectSpan(weeks.Of(Moment(10, 26)), Moment(10, 26), Moment(11, 2));
  ExpectSpan(weeks.Of(Moment(10, 25, 23, 59)), Moment(10, 19), Moment(10, 26));
}

TEST_F(CalendarTest, TheHuntAndTheRacesHaveTheirDays) {
  const Cfg::PeakHuntDungeonSettingCfg setting{
      .ChallengeStartHour = 10, .ChallengeEndHour = 12, .ChallengeAccountHour = 14};
  int64_t thursday = Moment(3, 26, 12);
  ExpectSpan(HuntStageOf(setting, 0, thursday), Moment(3, 23, 10), Moment(3, 24, 22));
  ExpectSpan(HuntStageOf(setting, 1, thursday), Moment(3, 25, 10), Moment(3, 25, 22));
  EXPECT_EQ(HuntStageOf(setting, 1, thursday).settled, Moment(3, 26));
  ExpectSpan(HuntStageOf(setting, 4, thursday), Moment(3, 28, 10), Moment(3, 28, 22));
  ExpectSpan(RaceFrom(thursday, 4), Moment(3, 26), Moment(3, 29, 23));
}

}  // namespace
}  // namespace Rules
