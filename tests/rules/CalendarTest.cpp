/*
 * Checks the calendar functions in a time zone whose clocks change, where counting in steps of
 * 86400 seconds would miss midnight by an hour. The fixture sets the zone of the whole process,
 * Moment turns local dates of 2026 into seconds, and ExpectSpan compares the start and end of a
 * result. Spans include their start and exclude their end, so many tests ask just before a border
 * and again on it.
 */
#include "rules/Calendar.h"

#include <gtest/gtest.h>

#include <ctime>
#include <filesystem>

#include "config/Container.h"
#include "config/Content.h"
#include "config/economy/Activities.h"
#include "config/modes/Arena.h"

namespace Rules {
namespace {

/// A time zone where 29 March 2026 has 23 hours, and 25 October 25. Both are Sundays.
struct CalendarTest : testing::Test {
  // A sign in POSIX zones counts westward, so CET-1 is one hour ahead of UTC. M3.5.0 is the last
  // Sunday of March.
  CalendarTest() { Move("CET-1CEST,M3.5.0,M10.5.0/3"); }
  ~CalendarTest() override {
    unsetenv("TZ");
    tzset();
  }
  static void Move(const char* zone) {
    setenv("TZ", zone, 1);
    // The C library may keep the former zone until tzset reads the variable again.
    tzset();
  }
  // mktime carries months beyond the year: month 0 is December 2025 and 13 is January 2027. With
  // -1 it finds out itself whether summer time holds.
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
    // On 29 March this is 22 hours and 59 minutes after midnight, on 25 October 24 hours and 59
    // minutes.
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
  // Here 23:00 on 1 January is already 10:00 UTC on the 2nd, so the number must come from the
  // local date.
  Move("<-11>11");
  EXPECT_EQ(DayNumber(Moment(1, 1, 23)), DayNumber(Moment(1, 1)));
}

TEST_F(CalendarTest, RoundsBeginAtTheSameHourOfEachDayOrSunday) {
  constexpr Rounds evenings{Rounds::Day, 22}, days{Rounds::Day}, weeks{Rounds::Week};
  for (int day : {28, 29, 30}) {
    // One minute before 22:00 still belongs to the round of the day before. The one that ends on
    // 29 March lasts only 23 hours.
    ExpectSpan(evenings.Of(Moment(3, day, 21, 59)), Moment(3, day - 1, 22), Moment(3, day, 22));
    ExpectSpan(evenings.Of(Moment(3, day, 22)), Moment(3, day, 22), Moment(3, day + 1, 22));
    ExpectSpan(days.Of(Moment(3, day)), Moment(3, day), Moment(3, day + 1));
  }
  // This week holds the extra hour of October and lasts 169 hours.
  ExpectSpan(EndlessRounds.Of(Moment(10, 25, 22, 59)), Moment(10, 18, 23), Moment(10, 25, 23));
  ExpectSpan(EndlessRounds.Of(Moment(10, 25, 23)), Moment(10, 25, 23), Moment(11, 1, 23));
  ExpectSpan(weeks.Of(Moment(10, 26)), Moment(10, 26), Moment(11, 2));
  ExpectSpan(weeks.Of(Moment(10, 25, 23, 59)), Moment(10, 19), Moment(10, 26));
}

TEST_F(CalendarTest, TheHuntAndTheRacesHaveTheirDays) {
  // The expected times fit hours counted from the opening: 10 + 12 closes at 22:00, and 10 + 14
  // settles at midnight.
  const Cfg::PeakHuntDungeonSettingCfg setting{
      .ChallengeStartHour = 10, .ChallengeEndHour = 12, .ChallengeAccountHour = 14};
  int64_t thursday = Moment(3, 26, 12);
  ExpectSpan(HuntStageOf(setting, 0, thursday), Moment(3, 23, 10), Moment(3, 24, 22));
  ExpectSpan(HuntStageOf(setting, 1, thursday), Moment(3, 25, 10), Moment(3, 25, 22));
  EXPECT_EQ(HuntStageOf(setting, 1, thursday).settled, Moment(3, 26));
  ExpectSpan(HuntStageOf(setting, 4, thursday), Moment(3, 28, 10), Moment(3, 28, 22));
  // Four days include the first: Thursday to Sunday, from midnight although the race is asked for
  // at noon.
  ExpectSpan(RaceFrom(thursday, 4), Moment(3, 26), Moment(3, 29, 23));
}

TEST_F(CalendarTest, FestivalsWithoutAYearComeEachYear) {
  auto days = [](const char* start, const char* end, int64_t now) {
    return FestivalDays({.StartDate = start, .EndDate = end}, now);
  };
  // A festival across New Year began last December while it runs. On its end day the next one is
  // given.
  ExpectSpan(days("12-01", "01-25", Moment(1, 24)), Moment(0, 1), Moment(1, 25));
  ExpectSpan(days("12-01", "01-25", Moment(1, 25)), Moment(12, 1), Moment(13, 25));
  ExpectSpan(days("2026/3/1", "2026-04-01 12:30:00", Moment(13, 1)), Moment(3, 1), Moment(4, 1, 12, 30));
  ExpectSpan(days("soon", "04-01", Moment(3, 1)), 0, 0);
}

TEST_F(CalendarTest, NewGoodsComeOnceForEachTimeOfTheDay) {
  // The hours are out of order on purpose. A time counts if it lies after the first moment and not
  // after the second.
  const Cfg::RefreshTimeItem times[]{{20}, {0}, {12}};
  EXPECT_FALSE(HasNewGoods(times, Moment(3, 29, 12, 5), Moment(3, 29, 19, 59)));
  EXPECT_TRUE(HasNewGoods(times, Moment(3, 29, 12, 5), Moment(3, 29, 20)));
  EXPECT_FALSE(HasNewGoods(times, Moment(3, 29, 20), Moment(3, 29, 23)));
  EXPECT_TRUE(HasNewGoods(times, Moment(3, 28, 23), Moment(3, 29)));
  EXPECT_FALSE(HasNewGoods({}, Moment(3, 29, 1), Moment(3, 29, 23)));
}

TEST_F(CalendarTest, SecretRunsCloseOnSetDays) {
  struct Case {
    std::vector<int32_t> days;
    int today, end;  // of March, whose 23rd is a Monday
  };
  // The end is the midnight after a set day: with Wednesday and Sunday, Monday the 23rd gives the
  // 26th. A single day gives the end of the week, as none does, and once both days are over the
  // end lies in the past.
  for (const auto& [days, today, end] :
       {Case{{3, 7}, 23, 26}, Case{{3, 7}, 25, 26}, Case{{3, 7}, 26, 30}, Case{{3, 7}, 29, 30}, Case{{5}, 24, 30},
        Case{{}, 29, 30}, Case{{2, 4}, 27, 27}})
    EXPECT_EQ(SecretRunsEnd(days, Moment(3, today, 15)), Moment(3, end)) << today;
}

TEST_F(CalendarTest, TheNextMomentIsTheFirstOfAll) {
  auto tables = Cfg::LoadTables(Cfg::PackTables(std::filesystem::path("assets")));
  auto day = [&](int date) {
    std::string hours;
    // Each answer is the next question, so NextMoment must always move on, or this never ends.
    // Midnight itself is written as 24:00.
    for (int64_t time = Moment(3, date); time < Moment(3, date + 1);) {
      time = NextMoment(*tables, time);
      int64_t minutes = (time - Moment(3, date)) / 60;
      hours += fmt::format("{}:{:02} ", minutes / 60, minutes % 60);
    }
    return hours;
  };
  EXPECT_EQ(day(23), "1:00 9:00 10:00 12:00 17:00 22:00 23:00 24:00 ") << "meals, merchants, rounds and races";
  EXPECT_EQ(day(22), "1:00 9:00 10:00 12:00 17:00 22:00 23:00 23:20 24:00 ") << "the endless trials open again";
}

TEST_F(CalendarTest, MealsAreServedByUtc) {
  // The last second belongs to the meal, so it ends at 16:00 UTC, which is 18:00 in summer time.
  const Cfg::VitalityCfg lunch{.StartTime = {8, 0, 0}, .EndTime = {15, 59, 59}};
  ExpectSpan(MealHours(lunch, Moment(3, 30, 1)), Moment(3, 29, 10), Moment(3, 29, 18));  // it is 23 o'clock there
  ExpectSpan(MealHours(lunch, Moment(3, 30, 2)), Moment(3, 30, 10), Moment(3, 30, 18));
}

}  // namespace
}  // namespace Rules
