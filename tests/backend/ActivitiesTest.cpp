/*
 * Checks when activities run and what they pay out, with a clock that the tests set by hand. The
 * first fixture reads the packed tables and computes opening times directly, without a server. The
 * second logs a player in at noon of day 1 and sends requests, so that rewards, refusals and the
 * news attached to replies can be compared as the days pass. Days are counted in local time, which
 * is why several tests work with midnights and time zones.
 */
#include "activities/Activities.h"
#include "config/economy/Activities.h"

#include "BackendFixture.h"
#include "config/Container.h"
#include "config/Tables.h"

using Cfg::OperationActivityType;
using Rules::Span;

namespace {

/// Midnight at the start of a day, where day 1 is the player's first. Noon is in the middle of it.
int64_t Midnight(int day) {
  // Days past the end of March are fine, since mktime carries them over: day 37 becomes 6 April.
  std::tm date{.tm_mday = day, .tm_mon = 2, .tm_year = 126, .tm_isdst = -1};  // from March on, clocks may change
  return std::mktime(&date);
}
int64_t Noon(int day) { return Midnight(day) + 12 * 3600; }

struct ActivityRunsTest : testing::Test {
  std::shared_ptr<const Cfg::Tables> tables = Cfg::LoadTables(PackedTables::Get().bytes);
  Span On(int id, int day) { return Backend::OpenTimeOf(tables->OperationActivity.Get(id), Noon(1), Noon(day)); }
};

TEST_F(ActivityRunsTest, FollowTheRowsAndComeAgain) {
  struct Case {
    // from and to are days too: a run starts at midnight of from and ends at midnight of to, which
    // is no longer part of it.
    int id, day, from, to;
  };
  // Activity 6 runs for 7 days and returns every 28: from day 3, 31 and 87. Day 1 already gets the
  // run that is still to come, and day 10, where the first has just ended, gets the one from day
  // 31. Activity 8 returns after 14 days.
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
    Span run = On(id, day);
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
      Span run = On(row.ID, day);
      // What is open without end doesn't count, or it would satisfy every day by itself.
      if (run.end == Backend::Never || !run.Contains(Noon(day))) continue;
      ++open;
      draws += row.ActivityType == OperationActivityType::LuckyDraw;
    }
    // EndDay still belongs to the row, unlike the end of a span.
    for (const auto& row : tables->TbSevenCelebrationData.DataList()) open += row.StartDay <= day && day <= row.EndDay;
    EXPECT_GT(open, 0) << "day " << day;
    EXPECT_LE(draws, 1) << "they share a screen, on day " << day;
  }
}

struct ActivitiesTest : BackendTest {
  ActivitiesTest() {
    // Set before the login, so that the player's first day is day 1.
    now = Noon(1);
    Login(ada);
    Enter();
  }
  /// Claims a reward, and returns the new count of an item; -1 for a refusal.
  template <class Request>
  int64_t Claim(const std::string& action, int32_t activity, void (Request::*which)(int32_t), int32_t id,
                int32_t item) {
    Request request;
    request.set_op_activity_id(activity);
    (request.*which)(id);
    return Item(*Ask("api/v1/operationActivity/" + action, &request), item);
  }
  // Goes through a whole purchase: order, payment, check, reward. The later steps need the
  // transaction id from the first, and the verify data is a hash over that id, so it can't be
  // prepared earlier. Returns the reply to the last step.
  std::shared_ptr<G::ServerMessage> Pay(const std::string& package) {
    P::BuyProductReq buy;
    buy.set_product_id(package);
    buy.set_package_id(package);
    P::VerifyTransactionReq verify;
    verify.set_transaction_id(Ask("api/v1/Payment/BuyProduct", &buy)->buy_product_resp().transaction_info().id());
    verify.set_verify_data(Backend::Md5("paid" + verify.transaction_id() + "sign"));
    Ask("channel/paid", &verify);
    Ask("api/v1/Payment/VerifyTransaction", &verify);
    P::DoRewardReq reward;
    reward.set_transaction_id(verify.transaction_id());
    return Ask("api/v1/Payment/DoRewardTransaction", &reward);
  }
  /// What the next reply says about an activity; null if nothing.
  const G::OperationActivityData* Told(int32_t id) {
    // The request itself doesn't matter; the news comes along with its reply. That is kept in the
    // fixture because the returned pointer points into it, and it holds until the next call.
    reply = Ask("api/v1/Player/SyncPlayerEnergy");
    for (const auto& activity : reply->operation_activity_data_response().activity_data())
      if (activity.open_state().id() == id) return &activity;
    return nullptr;
  }
  std::shared_ptr<G::ServerMessage> reply;
};

TEST_F(ActivitiesTest, TheNextReplyAfterMidnightTellsWhatWasSetBack) {
  constexpr int32_t curiosities = 3, coin = 100009;
  EXPECT_FALSE(Told(curiosities)) << "nothing has changed";
  now = Midnight(15);
  ASSERT_TRUE(Told(curiosities));
  EXPECT_FALSE(Told(curiosities)) << "once is enough";
  G::ReceiveCuriosaRewardRequest daily;
  daily.set_op_activity_id(curiosities);
  auto take = [&] { return Item(*Ask("api/v1/operationActivity/ReceiveCuriosaReward", &daily), coin); };
  EXPECT_EQ(take(), 30);
  EXPECT_EQ(take(), -1);
  // The last second of day 15 still counts as the day of the first claim; one second later the
  // next claim is open.
  now = Midnight(16) - 1;
  EXPECT_EQ(take(), -1);
  now = Midnight(16);
  ASSERT_TRUE(Told(curiosities));
  EXPECT_FALSE(Told(curiosities));
  EXPECT_EQ(take(), 60);
  now = Midnight(29);
  const auto* over = Told(curiosities);
  ASSERT_TRUE(over);
  EXPECT_FALSE(over->open_state().is_open());
  EXPECT_EQ(take(), -1);
  // 28 days after day 15, the next run begins with its count at zero.
  now = Midnight(43);
  EXPECT_EQ(Told(curiosities)->curiosa().curiosa_receive_count(), 0) << "it begins anew";
}

TEST_F(ActivitiesTest, AMissedMealIsKeptForTheNextDay) {
  constexpr int32_t stamina = 100005, lunch = 2;
  auto eat = [&](int32_t meal) {
    return Claim("ReceiveVitality", 1, &G::ReceiveActivityVitalityRequest::set_vitality_id, meal, stamina);
  };
  // Meals have their hours in universal time, but days begin at the machine's local midnight.
  auto at = [&](int day, int hour) {
    now = Midnight(day);
    // Moves on to the next time the hour comes in universal time. If local midnight is 23:00
    // there, hour 8 gives (28800 - 82800 + 86400) % 86400 = 32400, nine hours later. Adding a day
    // before the remainder keeps it from going negative.
    now += (hour * 3600 - now % 86400 + 86400) % 86400;
  };
  at(2, 8);
  int64_t before = eat(lunch);
  EXPECT_GT(before, 0);
  EXPECT_EQ(eat(lunch), before + 30) << "that of the first day";
  EXPECT_EQ(eat(lunch), -1);
  EXPECT_EQ(eat(1), -1) << "its hours are over";
  // Several lunches have been missed since day 2, yet just one is still there besides today's.
  at(6, 15);
  EXPECT_GT(eat(lunch), 0);
  EXPECT_GT(eat(lunch), 0) << "one is kept";
  EXPECT_EQ(eat(lunch), -1) << "no more than one";
}

TEST_F(ActivitiesTest, PurchasesCountForSumsAndDays) {
  constexpr int32_t sums = 4, days = 5, ticket = 100031, gold = 100001;
  auto sum = [&](int32_t row) {
    return Claim("ReceiveAccruedRechargeReward", sums, &G::ReceiveAccruedRechargeRewardRequest::set_id, row, ticket);
  };
  auto day = [&](int32_t row, int32_t item) {
    return Claim("ReceiveRechargeDayReward", days, &G::ReceiveRechargeDayRewardRequest::set_day_rewardid, row, item);
  };
  EXPECT_EQ(sum(1), -1);
  EXPECT_EQ(day(1, gold), -1);
  auto paid = Pay("gems_small");
  EXPECT_EQ(paid->accrued_recharge_num_change_response().recharge_num(), 60) << "ten a yuan";
  EXPECT_EQ(paid->update_player_info_data_response().accumulated_day_count(), 1);
  EXPECT_GT(sum(1), 0);
  EXPECT_EQ(sum(1), -1);
  EXPECT_EQ(sum(2), -1);
  EXPECT_GT(day(1, gold), 0);
  EXPECT_EQ(day(2, ticket), -1);
  // The second row asks for another day with a purchase, so paying twice on one day wouldn't do.
  now += 86400;
  Pay("gems_small");
  EXPECT_GT(day(2, ticket), 0);
}

TEST_F(ActivitiesTest, WhoTravelsKeepsWhatHeHasReached) {
  int32_t sum = 0;
  auto payIn = [&](const char* zone) {
    Travel(zone);
    // The expected sum grows by 60 with each purchase, so a lost or restarted count shows up at
    // the zone where it happens.
    EXPECT_EQ(Pay("gems_small")->accrued_recharge_num_change_response().recharge_num(), sum += 60) << zone;
  };
  for (const char* zone : {"CET-1", "EST5", "JST-9", "CET-1"}) payIn(zone);
  // Midnight follows the current zone, here CET-1. At that moment it is still 18:00 on day 30 in
  // EST5, so the second traveller's purchase falls before the local start but has to add to the
  // new round. The same line further down gives a moment six hours later.
  now = Midnight(31);
  sum = 0;  // a new round
  payIn("CET-1");
  payIn("EST5");  // where it hasn't begun yet
  now = Midnight(31);
  payIn("EST5");
  // The zone belongs to the whole process, so later tests would otherwise count their days in
  // EST5.
  unsetenv("TZ");
  tzset();
}

TEST_F(ActivitiesTest, BattlesDropCoinsWhileCuriositiesAreExchanged) {
  auto coins = [&] {
    G::ChapterEnterDungeonRequest enter;
    enter.set_chapter_id(1);
    G::ChapterDungeonResultRequest end;
    end.set_chapter_id(1);
    end.set_highest_wave(100);
    int64_t count = 0;
    for (int battle = 0; battle < 5; ++battle) {
      Ask("api/v1/Chapter/EnterDungeon", &enter);
      now += 60;
      auto reply = Ask("api/v1/Chapter/DungeonResult", &end);
      EXPECT_EQ(reply->result().err_code(), 0);
      // Keeps the highest count of five battles, so that a single one without a drop doesn't
      // decide. Starting from 0 also hides the -1 for a reply without the item.
      count = std::max(count, Item(*reply, 100009));
    }
    return count;
  };
  now = Noon(14);
  EXPECT_LE(coins(), 0);
  // Day 15 is when the exchange opens, so one day makes the difference between no coins and some.
  now = Noon(15);
  EXPECT_GT(coins(), 0);
}

}  // namespace
