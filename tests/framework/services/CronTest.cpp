/*
 * Pins down cron schedules from the single field up to the scene object that fires on them. Texts
 * are parsed into a CronEntry per field and a CronSchedule for the whole, the schedule is asked
 * for the next match after a given time, and CronBuilder writes such texts. The later tests drive
 * a CronObject by setting the server clock and stepping the loop, then count its events. The clock
 * has to be set before the steps that are meant to see it, and the time zone test changes the zone
 * of the whole process.
 */
#include <gmock/gmock.h>

#include "engine/core/ComponentType.h"
#include "engine/core/Loop.h"
#include "framework/base/utils/TimeUtil.h"
#include "framework/services/cron/CronObject.h"

namespace Kestrel::Core::Cron {
namespace {

using Utils::TimeUtil;

// An unreadable text is recorded as a failure but does not end the test, because a fatal assertion
// cannot be used in a function that returns a value.
DateTime At(std::string_view text) {
  DateTime time;
  EXPECT_TRUE(DateTime::TryParse(text, time)) << text;
  return time;
}

// Values are compared in order, so "5,1" has to stay 5 before 1, and the 4 that "3-5,4, +7 " names
// twice may appear once. A start with a step runs on to the maximum: "50/5" with a maximum of 59
// gives 50 and 55. A third part, as in "1-5-9" or "1/2/3", has no effect.
TEST(CronEntry, ReadsFields) {
  struct {
    const char* text;
    std::vector<int> values;
  } good[] = {{"5,1", {5, 1}},
              {"*/15", {0, 15, 30, 45}},
              {"10-20/5", {10, 15, 20}},
              {"50/5", {50, 55}},
              {"1-5-9", {1, 2, 3, 4, 5}},
              {"3-5,4, +7 ", {3, 4, 5, 7}},
              {" 3", {3}},
              {"1/2/3,9", CronEntry("1/2,9", 0, 59).Values()}};
  for (auto& c : good) EXPECT_EQ(CronEntry(c.text, 0, 59).Values(), c.values) << c.text;

  // These run with the bounds 1 to 59, so "0" is too small here though the table above accepts
  // zero. The star allows no space beside it, while numbers do. A number too long for 32 bits is
  // reported as an unexpected character, not as out of range.
  std::pair<const char*, const char*> bad[] = {{"", "Expression cannot be null or empty."},
                                               {"1,,2", "Entry is empty."},
                                               {"1,", "Entry is empty."},
                                               {"/5", "Entry is empty."},
                                               {"a", "Found unexpected character. entry=a"},
                                               {"-5", "Found unexpected character. entry=-5"},
                                               {"* ", "Found unexpected character. entry=* "},
                                               {"99999999999", "Found unexpected character. entry=99999999999"},
                                               {"*/0", "Interval out of bounds."},
                                               {"60", "Value is greater than maximum expected."},
                                               {"70/5", "Value is greater than maximum expected."},
                                               {"0", "Value is less than minimum expected."},
                                               {"0-3", "Minimum value less than expected."},
                                               {"3-60", "Maximum value greater than expected."},
                                               {"5-3", "Maximum value less than minimum value."}};
  for (auto [text, message] : bad) {
    try {
      CronEntry(text, 1, 59);
      ADD_FAILURE() << text;
    } catch (const Engine::Error& error) {
      EXPECT_STREQ(error.what(), message) << text;
    }
  }
}

// The fields are seconds, minutes, hours, day of month, month and weekday, and a time has to
// satisfy all six. Thus "0 0 0 1 1 1" waits from March 2024 for a New Year's Day that is a Monday,
// which is 2029. Months without a 31st are passed over, and unsorted lists such as "30,10" still
// give rising times.
TEST(CronSchedule, FindsTheNextMatch) {
  struct {
    const char *expression, *start;
    std::vector<const char*> next;
  } cases[] = {
      {"0 0 0,12 * * *", "2024-03-01T12:00:00.3", {"2024-03-02", "2024-03-02T12:00:00", "2024-03-03"}},
      {"0 0 0 * * 1-5", "2024-03-01", {"2024-03-04", "2024-03-05"}},
      {"0 30 9 31 * *", "2024-01-31T10:00:00", {"2024-03-31T09:30:00", "2024-05-31T09:30:00", "2024-07-31T09:30:00"}},
      {"0 0 0 29 2 *", "2024-03-01", {"2028-02-29", "2032-02-29"}},
      {"0 0 0 1 1 1", "2024-03-01", {"2029-01-01"}},
      {"* 10 * * * *", "2024-03-01T10:10:58", {"2024-03-01T10:10:59", "2024-03-01T11:10:00", "2024-03-01T11:10:01"}},
      {"30,10 0 5,3 * * *", "2024-03-01", {"2024-03-01T03:00:10", "2024-03-01T03:00:30", "2024-03-01T05:00:10"}},
      {"0 0 0 * 12,2 *", "2024-02-29", {"2024-12-01"}},
      {"7 0 0 * * *", "0001-01-01", {"0001-01-01T00:00:07"}},
  };
  for (auto& c : cases) {
    auto schedule = CronSchedule::Parse(c.expression);
    // The text comes back as it was written, unsorted lists included.
    EXPECT_EQ(schedule.ToString(), c.expression);
    DateTime time = At(c.start);
    for (const char* expected : c.next) {
      auto next = schedule.GetNext(time);
      ASSERT_TRUE(next) << c.expression;
      EXPECT_EQ(next->ToUnixTime(), At(expected).ToUnixTime()) << c.expression << " " << next->ToISO8601String();
      // Each answer is the next start, so a search that returned its own start would be caught at
      // the second value.
      time = *next;
    }
  }
}

// A search without a match has to end with an empty result: 30 February never comes, and nothing
// follows the last second of the year 9999.
TEST(CronSchedule, KnowsWhenThereIsNone) {
  EXPECT_FALSE(CronSchedule::Parse("0 0 0 30 2 *").GetNext(At("2024-01-01")));
  EXPECT_FALSE(CronSchedule::Parse("* * * * * *").GetNext(At("9999-12-31T23:59:59")));
  auto midnight = CronSchedule::Parse(CronBuilder::CreateDailyTrigger());
  EXPECT_FALSE(midnight.GetNext(At("2024-01-01"), At("2024-01-02"))) << "the end does not count";
  // Both ends are left out: of the midnights from 1 to 4 January, those of the 2nd and 3rd remain.
  // A range that runs backwards is empty.
  EXPECT_EQ(midnight.GetAll(At("2024-01-01"), At("2024-01-04")).size(), 2u);
  EXPECT_TRUE(midnight.GetAll(At("2024-01-04"), At("2024-01-01")).empty());
}

// In Berlin 2:30 does not exist on 31 March 2024, so the trigger comes at the moment of the jump,
// 01:00 UTC, and a day later at the real 2:30. Santiago skips midnight in the same way. The July
// case starts in winter and expects 10:00 UTC, so the offset has to be that of the match, not of
// the start.
TEST(CronSchedule, FollowsTheClocksInSpringAndAutumn) {
  struct {
    const char *zone, *expression, *after;
    std::vector<const char*> next;  // in UTC
  } cases[] = {
      // Both 1:30s of the night in autumn count, and an interval of a minute stays a minute.
      {"America/New_York",
       "0 0,30 * * * *",
       "2024-11-03T05:10:00Z",
       {"2024-11-03T05:30:00Z", "2024-11-03T06:00:00Z", "2024-11-03T06:30:00Z", "2024-11-03T07:00:00Z"}},
      {"Europe/Berlin", "0 30 2 * * *", "2024-03-30T12:00:00Z", {"2024-03-31T01:00:00Z", "2024-04-01T00:30:00Z"}},
      {"America/Santiago", "5 0 0 * * *", "2024-09-07T12:00:00Z", {"2024-09-08T04:00:00Z", "2024-09-09T03:00:05Z"}},
      {"Europe/Berlin", "0 0 12 1 7 *", "2024-12-01T00:00:00Z", {"2025-07-01T10:00:00Z", "2026-07-01T10:00:00Z"}},
  };
  for (auto& c : cases) {
    // The C library reads the variable again at tzset, so both calls are needed for each case.
    setenv("TZ", c.zone, 1);
    tzset();
    double moment = At(c.after).ToUnixTime();
    for (const char* expected : c.next) {
      moment = CronSchedule::Parse(c.expression).GetNextMoment(moment).value();
      EXPECT_EQ(DateTime::FromUnixTime(moment).ToISO8601String(), At(expected).ToUniversalTime().ToISO8601String())
          << c.zone;
    }
  }
  // The zone belongs to the process, so it is put back for the tests that follow.
  unsetenv("TZ");
  tzset();
}

// The message names the rejected argument. A doubled space counts as a seventh field, whereas "* *
// * * * " has six with an empty last one and so fails later, at the weekdays.
TEST(CronSchedule, RefusesOtherTexts) {
  for (auto [text, message] : {std::pair("* * * * *", "cronExpression"), std::pair("", "cronExpression"),
                               std::pair("* *  * * * *", "cronExpression"), std::pair("* * * * * ", "daysOfWeek")}) {
    try {
      CronSchedule::Parse(text);
      ADD_FAILURE() << text;
    } catch (const Engine::ArgumentError& error) {
      EXPECT_STREQ(error.what(), message) << text;
    }
  }
}

// Units below the trigger's own are written as 0 and those above it as a star. Listed values come
// out sorted, so {45, 15} becomes "15,45", and weekdays count from Sunday as 0.
TEST(CronBuilder, WritesExpressions) {
  using namespace CronBuilder;
  std::pair<CronExpression, const char*> cases[] = {
      {CreateSecondlyTrigger(), "* * * * * *"},
      {CreateMinutelyTrigger(CronValues::Range(0, 30, 10)), "0-30/10 * * * * *"},
      {CreateHourlyTrigger({45, 15}), "0 15,45 * * * *"},
      {CreateDailyTrigger(), "0 0 0 * * *"},
      {CreateDailyTrigger(CronValues::Range(8, 10), {DayOfWeek::Saturday, DayOfWeek::Monday}), "0 0 8-10 * * 1,6"},
      {CreateDailyOnlyWeekDayTrigger(), "0 0 0 * * 1,2,3,4,5"},
      {CreateDailyOnlyWeekEndTrigger(8), "0 0 8 * * 0,6"},
      {CreateMonthlyTrigger(), "0 0 0 1 * *"},
      {CreateYearlyTrigger(3), "0 0 0 1 3 *"}};
  for (auto& [expression, text] : cases) EXPECT_EQ(expression.ToString(), text);
}

class CronObjectTest : public testing::Test {
 protected:
  CronObjectTest() : cron(Engine::SceneObject::Create("Cron").Add<CronObject>()) {
    cron.OnCronTrigger.Add([this](auto&) { ++fired; });
    cron.OnStopped.Add([this](auto&) { ++stopped; });
  }
  // With the default lastTrigger of 0, matches since 1970 count as missed, so the first step
  // fires. A test that wants to wait for the next match passes a recent time.
  void Start(const char* expression, const char* now, double lastTrigger = 0) {
    SetClock(now);
    *context = {.Object = 1, .LastTrigger = lastTrigger, .CronSchedules = {CronSchedule::Parse(expression)}};
    cron.Init(context);
    cron.StartCron();
  }
  static void SetClock(const char* now) { TimeUtil::SetServerTime(At(now).ToUnixTime()); }

  // Members are initialised in this order, so the loop exists before the scene object is created.
  Engine::Loop loop;
  CronObject& cron;
  std::shared_ptr<CronObjectDataContext> context = std::make_shared<CronObjectDataContext>();
  int fired = 0, stopped = 0;
};

TEST_F(CronObjectTest, FiresAtOnceAndThenAtEachMatch) {
  Start("5 0 0 * * *", "2024-03-01T14:03:00");
  EXPECT_EQ(fired, 0);
  loop.Step();
  EXPECT_EQ(fired, 1);
  EXPECT_GE(context->LastTrigger, At("2024-03-01T14:03:00").ToUnixTime()) << "told to its owner";
  // The clock moves on with the steps: 00:00:04 plus two halves reaches the match at 00:00:05 with
  // the second half.
  SetClock("2024-03-02T00:00:04");
  loop.Step(0.5f);
  EXPECT_EQ(fired, 1);
  loop.Step(0.5f);
  EXPECT_EQ(fired, 2);
  // Seven matches, from 3 to 9 March, lie in this jump, and they give a single trigger.
  SetClock("2024-03-09T12:00:00");
  for (int i = 0; i < 5; ++i) loop.Step();
  EXPECT_EQ(fired, 3) << "once for all that was missed";
}

// The match is the midnight that begins 2 March. The clock falls back from 23:59:59.9 to 23:59:50,
// so 1 and 9.5 more seconds are needed to pass it. Crossing the same midnight a second time must
// not fire.
TEST_F(CronObjectTest, FiresOnceWhenTheClockStepsBack) {
  Start("0 0 0 * * *", "2024-03-01T23:59:59", At("2024-03-01T12:00:00").ToUnixTime());
  loop.Step(0.9f);
  SetClock("2024-03-01T23:59:50");
  loop.Step(1);
  EXPECT_EQ(fired, 0) << "not before its time";
  loop.Step(9.5f);
  EXPECT_EQ(fired, 1);
  SetClock("2024-03-01T23:59:58");
  for (int i = 0; i < 10; ++i) loop.Step(1);
  EXPECT_EQ(fired, 1) << "not again on the same day";
}

// The first trigger is stamped 2031. When the clock returns to 2024, that stamp must not hold back
// the midnight two seconds later, unlike the small step back in the test above.
TEST_F(CronObjectTest, GoesOnAfterAClockThatRanAhead) {
  Start("0 0 0 * * *", "2031-01-01T12:00:00");
  loop.Step();
  EXPECT_EQ(fired, 1);
  SetClock("2024-03-01T23:59:59");
  loop.Step();
  EXPECT_EQ(fired, 1);
  for (int i = 0; i < 3; ++i) loop.Step(1);
  EXPECT_EQ(fired, 2);
}

TEST_F(CronObjectTest, StopsOnce) {
  cron.StopCron();
  EXPECT_EQ(stopped, 0);
  Start("* * * * * *", "2024-03-01");
  // This runs after the fixture's own counter and destroys the object in the middle of its
  // trigger. The counts live in the fixture, so they can still be read, while cron is not touched
  // again.
  cron.OnCronTrigger.Add([](CronObject& object) {
    object.StopCron();
    object.Object().Destroy();
  });
  for (int i = 0; i < 3; ++i) loop.Step(1);
  EXPECT_EQ(fired, 1);
  EXPECT_EQ(stopped, 1);
}

TEST_F(CronObjectTest, NeedsASchedule) { EXPECT_THROW(cron.Init(context), Engine::ArgumentError); }

}  // namespace
}  // namespace Kestrel::Core::Cron
