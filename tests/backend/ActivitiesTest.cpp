#include "Activities.h"

#include "BackendFixture.h"
#include "config/Container.h"
#include "config/Tables.h"

using Backend::OpenTime;
using Cfg::OperationActivityType;

namespace {

/// Midnight of a day from the player's first one on, which is day 1. Noon is in the middle of it.
int64_t Midnight(int day) {
  std::tm date{.tm_mday = day, .tm_mon = 2, .tm_year = 126, .tm_isdst = -1};  // from March on clocks may change
  return std::mktime(&date);
}
int64_t Noon(int day) { return Midnight(day) + 12 * 3600; }

struct ActivityRunsTest : testing::Test {
  std::shared_ptr<const Cfg::Tables> tables = Cfg::LoadTables(Cfg::PackTables("assets/tables"));
  OpenTime On(int id, int day) { return Backend::OpenTimeOf(tables->OperationActivity.Get(id), Noon(1), Noon(day)); }
};

TEST_F(ActivityRunsTest, FollowTheRowsAndComeAgain) {
  struct Case {
    int id, day, from, to;
  };
  for (auto [id, day, from, to] : std::initializer_list<Case>{{6, 1, 3, 10},
                                                              {6, 3, 3, 10},
                                                              {6, 9, 3, 10},
                                                              {6, 10, 31, 38},
                                                              {6, 37, 31, 38},
                                                              {6, 70, 87, 94},
                                                              {7, 17, 17, 24},
                                                              {8, 16, 14, 17},
                                                              {8, 17, 28, 31},
                                                              {8, 30, 28, 31}}) {
    OpenTime run = On(id, day);
    EXPECT_EQ(run.start, Midnight(from)) << id << " on day " << day;
    EXPECT_EQ(run.end, Midnight(to)) << id << " on day " << day;
  }
  EXPECT_TRUE(On(1, 1).Contains(Noon(1)));
  EXPECT_TRUE(On(1, 900).Contains(Noon(900)));
}

TEST_F(ActivityRunsTest, EachDayOfTheFirstMonthHasSomethingForItself) {
  for (int day = 1; day <= 31; ++day) {
    int open = 0, draws = 0;
    for (const auto& row : tables->OperationActivity.DataList()) {
      OpenTime run = On(row.ID, day);
      if (run.end == Backend::Never || !run.Contains(Noon(day))) continue;
      ++open;
      draws += row.ActivityType == OperationActivityType::LuckyDraw;
    }
    for (const auto& row : tables->TbSevenCelebrationData.DataList()) open += row.StartDay <= day && day <= row.EndDay;
    EXPECT_GT(open, 0) << "day " << day;
    EXPECT_LE(draws, 1) << "they share a screen, on day " << day;
  }
}

}  // namespace
