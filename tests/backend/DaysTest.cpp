/*
 * Plays the events that run by calendar day, from login rewards to the lantern festival, against a
 * backend whose clock the tests set. A test moves `now`, sends requests through small helpers and
 * compares the replies with what that day should give. Come moves the clock and also enters anew,
 * storing the reply in `state`; setting `now` alone leaves the player in his session and `state`
 * as it was. Balances read with Item are totals after the request, so the expected numbers build
 * on what the test did before.
 */
#include "BackendFixture.h"
#include "config/Container.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/economy/Activities.h"

namespace {

constexpr int32_t gem = 100002, die = 100080;

/// From 5 December 2026 on, during the lantern festival.
struct DaysTest : BackendTest {
  std::shared_ptr<const Cfg::Tables> tables = Cfg::LoadTables(PackedTables::Get().bytes);

  DaysTest() {
    Start(true);
    Come(1);
  }
  // Day 1 is 5 December, so the day of the month is 4 + day. It may run past the end of December:
  // day 52 is 56 December, that is 25 January.
  static int64_t Noon(int day) { return ::Noon(2026, 12, 4 + day); }
  // The clock is set first, so that login and entry both fall on the new day. Later requests don't
  // refresh `state`.
  std::shared_ptr<G::ServerMessage> Come(int day) {
    now = Noon(day);
    Login(ada);
    return state = Enter();
  }
  void Give(int32_t item, int64_t count) {
    G::GMAddItemRequest gift;
    gift.set_item_id(item);
    gift.set_item_count(count);
    Ask("api/v1/GM/GMAddItemResponse", &gift);
  }
  template <class Request, class Id>
  std::shared_ptr<G::ServerMessage> Claim(const std::string& path, void (Request::*which)(Id), Id id) {
    Request request;
    (request.*which)(id);
    return Ask("api/v1/SevenDayCelebration/" + path, &request);
  }
  auto Task(int32_t id) {
    return Claim("ReceiveSevenDayCelebrationTaskReward", &G::ReceiveSevenDayCelebrationTaskRewardRequest::set_task_id,
                 id);
  }
  auto Node(int32_t id) {
    return Claim("ReceiveSevenDayCelebrationNodeReward", &G::ReceiveSevenDayCelebrationNodeRewardRequest::set_nodeid,
                 id);
  }
  auto Offer(int32_t id) {
    return Claim("BuySevenDayCelebrationWelfareReward", &G::BuySevenDayCelebrationWelfareRewardRequest::set_id, id);
  }
  // Like Claim, it takes the setter of the one field that differs. The festival's id is set before
  // that, so a setter for activity_id itself, as with GetFestivalActivityData, has the last word.
  template <class Request>
  std::shared_ptr<G::ServerMessage> Festival(const std::string& path, void (Request::*which)(int32_t), int32_t value,
                                             int32_t festival = 1) {
    Request request;
    request.set_activity_id(festival);
    (request.*which)(value);
    return Ask("api/v1/FestivalActivity/" + path, &request);
  }
  auto Roll(int32_t times) { return Festival("BoardGameMove", &G::BoardGameMoveRequest::set_move_count, times); }
  static bool IsRefused(const std::shared_ptr<G::ServerMessage>& reply) { return reply->result().err_code() != 0; }

  std::shared_ptr<G::ServerMessage> state;
};

// Leaving out day 4 shows which counters follow the calendar and which follow the visits. The
// celebration goes by the calendar: day 5 is its day 5, and from day 8 the second one runs, with 8
// - 7 = 1. Login rewards and the fund go by visits, so day 5 brings the fourth of them.
TEST_F(DaysTest, EachOfTheFirstTenDaysGivesSomethingAndAMissedOneCostsOnlyItself) {
  constexpr int missed = 4;
  std::vector<int> logins, fund;
  std::map<int, int> celebrations;
  for (int day = 1; day <= 10; ++day) {
    if (day == missed) continue;
    Come(day);
    const auto& celebration = state->seven_day_celebration_data_response();
    celebrations[celebration.celebration_id()] = celebration.cur_day();
    EXPECT_EQ(celebration.celebration_id(), day <= 7 ? 1 : 2);
    EXPECT_EQ(celebration.cur_day(), day <= 7 ? day : day - 7);

    EXPECT_FALSE(state->seven_day_login_data_response().model().is_today_received());
    auto login = Ask("api/v1/SevenDayLogin/ReceiveReward");
    EXPECT_FALSE(login->common_reward().items().empty()) << "day " << day;
    EXPECT_TRUE(IsRefused(Ask("api/v1/SevenDayLogin/ReceiveReward"))) << "once a day";
    // After a claim the model names the next reward, hence the - 1. The seventh claim, on day 8,
    // leaves 8 there and records 7; the claim on day 9 leaves 2 and records 1.
    logins.push_back(login->seven_day_login_data_response().model().current_receive_day() - 1);

    G::GrowthFundOneKeyGetRewardRequset all;
    all.set_growth_fund_type(static_cast<int32_t>(Cfg::GrowthFundType::ChristmasToken));
    EXPECT_EQ(Ask("api/v1/GrowthFund/OneKeyGetReward", &all)->common_reward().items(0).id(), die) << "day " << day;
    fund.push_back(state->get_festival_activity_data_response().data().activity_login_days());
  }
  EXPECT_EQ(logins, (std::vector{1, 2, 3, 4, 5, 6, 7, 1, 2})) << "the second round begins after the seventh reward";
  EXPECT_EQ(fund, (std::vector{1, 2, 3, 4, 5, 6, 7, 8, 9}));
  EXPECT_EQ(Come(15)->seven_day_celebration_data_response().celebration_id(), -1);
}

TEST_F(DaysTest, TheCelebrationCountsTasksForAllItsDaysAndPaysThemInTheirOwn) {
  EXPECT_TRUE(IsRefused(Task(1011))) << "not done";
  G::ChapterSetHighestPassedRequest pass;
  pass.set_chapter_id(7);
  auto pushed = Ask("api/v1/GM/GMChapterSetHighestPassed", &pass)->seven_day_celebration_task_response();
  EXPECT_EQ(pushed.task_infos_size(), 5) << "chapters of all days";
  auto taken = Task(1011);
  EXPECT_EQ(Item(*taken, gem), 230);
  EXPECT_EQ(taken->receive_seven_day_celebration_task_reward_response().node_point(), 1);
  EXPECT_TRUE(IsRefused(Task(1011)));
  EXPECT_TRUE(IsRefused(Task(1021))) << "tomorrow's";
  EXPECT_TRUE(IsRefused(Task(2052))) << "of the next celebration";
  EXPECT_TRUE(IsRefused(Node(11))) << "one point of five";

  now = Noon(7);
  auto next = Ask("api/v1/Player/SyncPlayerEnergy");
  EXPECT_EQ(next->seven_day_celebration_data_response().cur_day(), 7) << "told with the next reply";
  // These four tasks bring the node points from 1 to 5, which is what node 11 asks for below.
  for (int32_t id : {1021, 1031, 1051, 1071}) EXPECT_FALSE(IsRefused(Task(id))) << id << ": missed days wait";
  EXPECT_EQ(Node(11)->receive_seven_day_celebration_node_reward_response().node_id(), 11);
  EXPECT_TRUE(IsRefused(Node(11)));

  now = Noon(8);
  EXPECT_TRUE(IsRefused(Task(1011)));
  EXPECT_EQ(Come(8)->seven_day_celebration_data_response().node_point(), 0) << "begins anew";
  // Day 12 is day 5 of the second celebration. The chapters were passed on day 1, before it began,
  // and still complete its task.
  now = Noon(12);
  EXPECT_FALSE(IsRefused(Task(2052))) << "what was reached before counts";
}

TEST_F(DaysTest, OffersOfTheCelebrationAreBoughtOnceOnTheirDay) {
  Give(gem, 1000);
  EXPECT_EQ(Item(*Offer(110), gem), 1050);
  EXPECT_TRUE(IsRefused(Offer(110)));
  EXPECT_TRUE(IsRefused(Offer(120))) << "tomorrow's";
  EXPECT_TRUE(IsRefused(Offer(111))) << "for money only";
  P::BuyProductReq order;
  auto buy = [&](const char* package) {
    order.set_package_id(package);
    order.set_product_id("yuan6");
    return Ask("api/v1/Payment/BuyProduct", &order);
  };
  EXPECT_TRUE(IsRefused(buy("feast21"))) << "of the next celebration";
  EXPECT_FALSE(IsRefused(buy("feast11")));
}

TEST_F(DaysTest, TheTokenPicksUpWhatLiesOnItsWayRoundAfterRound) {
  EXPECT_TRUE(IsRefused(Roll(1))) << "no dice";
  Give(die, 60);
  for (int32_t times : {-5, 0, 2, 1000}) EXPECT_TRUE(IsRefused(Roll(times))) << times;
  // The grid ids of festival 1 in table order. A position on the board is an index into this list,
  // not a grid id.
  std::vector<int32_t> way;
  for (const auto& step : tables->FestivalActivityBoardGame.DataList())
    if (step.ActivityID == 1) way.push_back(step.GridID);
  auto data = state->get_festival_activity_data_response().data();
  std::map<int32_t, std::pair<int32_t, int64_t>> board;
  auto lay = [&](const auto& things) {
    board.clear();
    for (const auto& thing : things) board[thing.grid_id()] = {thing.item().id(), thing.item().num()};
  };
  lay(data.grid_items());
  EXPECT_EQ(board.size(), 21U);
  size_t step = 0;
  int32_t rounds = 0;
  for (int move = 0; move < 12; ++move) {
    auto reply = Roll(5);
    const auto& moved = reply->board_game_move_response();
    EXPECT_EQ(Item(*reply, die), 60 - 5 * (move + 1));
    std::map<int32_t, int64_t> found, told;
    for (const auto& roll : moved.move_result()) {
      for (int i = 0; i < roll.roll_num(); ++i) {
        // The way is a circle, and index 0 closes a round. The new things are laid before the
        // field is looked at, so one that lies on the start is picked up at once.
        step = (step + 1) % way.size();
        if (step == 0) {
          ++rounds;
          lay(moved.new_gen_grid_items());
        }
        // extract takes the thing off the board and gives an empty handle for a bare field.
        // Amounts of the same item add up.
        if (auto thing = board.extract(way[step])) found[thing.mapped().first] += thing.mapped().second;
      }
      EXPECT_EQ(roll.end_step(), static_cast<int32_t>(step));
    }
    for (const auto& item : moved.item_rewards()) told[item.id()] = item.num();
    EXPECT_EQ(told, found);
    EXPECT_EQ(moved.finish_round_count(), rounds);
    // lay overwrites the board, so the predicted one is moved out first. The next move then starts
    // from the server's board.
    auto played = std::exchange(board, {});
    lay(moved.grid_items());
    EXPECT_EQ(board, played) << "what the player has seen is what is left";
  }
  ASSERT_GE(rounds, 2);
  auto round = [&](int32_t index) {
    return Festival("ClaimRoundReward", &G::ClaimRoundRewardRequest::set_reward_index, index);
  };
  // The status has one bit for each claimed index: 1 << 1 = 2.
  EXPECT_EQ(round(1)->claim_round_reward_response().round_reward_bit_status(), 2);
  EXPECT_TRUE(IsRefused(round(1)));
  EXPECT_TRUE(IsRefused(round(4))) << "12 rounds";
  EXPECT_TRUE(IsRefused(round(-1)));
}

TEST_F(DaysTest, BondsCountWhileTheFestivalIsOn) {
  auto form = [&](int32_t festival) {
    return Festival("AddTaskFinishCount", &G::AddTaskFinishCountRequest::set_task_id, festival * 100, festival);
  };
  auto take = [&] { return Festival("ClaimTaskReward", &G::ClaimTaskRewardRequest::set_task_id, 100); };
  EXPECT_TRUE(IsRefused(take()));
  for (int i = 0; i < 5; ++i) form(1);
  for (int i = 0; i < 3; ++i) EXPECT_EQ(Item(*take(), die), 2 * (i + 1));
  EXPECT_TRUE(IsRefused(take())) << "three times at most";

  G::BuyTokenRequest token;
  token.set_activity_id(1);
  // The last count fits into 64 bits, but multiplied by any price above 8 it no longer does, and a
  // wrapped product could look affordable.
  for (int64_t count : {int64_t{0}, int64_t{-5}, std::numeric_limits<int64_t>::max() / 8}) {
    token.set_buy_num(count);
    EXPECT_TRUE(IsRefused(Ask("api/v1/FestivalActivity/BuyToken", &token))) << count;
  }
  token.set_buy_num(2);
  auto bought = Ask("api/v1/FestivalActivity/BuyToken", &token);
  EXPECT_EQ(Item(*bought, die), 8);
  EXPECT_EQ(Item(*bought, gem), 80);

  // The report is accepted but not counted: festival 2 has no data yet, and no task once it is on.
  EXPECT_FALSE(IsRefused(form(2))) << "the client tells it in the days before, too";
  auto ask = [&](int32_t festival) {
    G::GetFestivalActivityDataRequest request;
    request.set_activity_id(festival);
    auto reply = Ask("api/v1/FestivalActivity/GetFestivalActivityData", &request);
    EXPECT_FALSE(IsRefused(reply));
    return reply->get_festival_activity_data_response();
  };
  EXPECT_EQ(ask(1).data().tasks_size(), 1);
  EXPECT_FALSE(ask(2).has_data());
  now = Noon(52);  // 25 January
  // Eight dice are left, so the refusal comes from the end of festival 1.
  EXPECT_TRUE(IsRefused(Roll(1)));
  EXPECT_EQ(ask(2).data().tasks_size(), 0);
}

TEST_F(DaysTest, WhatNobodyHasTakenComesByMailWhenItsTimeIsOver) {
  // Adds up an item over the mails titled 没有领取的奖励 (rewards not collected). It reads `state`, so
  // new mails are seen after the next Come.
  auto sent = [&](int32_t item) {
    int64_t sum = 0;
    for (const auto& mail : state->get_mail_response().mails())
      for (const auto& reward : mail.reward())
        if (mail.title() == "没有领取的奖励" && reward.id() == item) sum += reward.num();
    return sum;
  };
  G::ChapterSetHighestPassedRequest pass;
  pass.set_chapter_id(7);
  Ask("api/v1/GM/GMChapterSetHighestPassed", &pass);
  Festival("AddTaskFinishCount", &G::AddTaskFinishCountRequest::set_task_id, 100);
  Come(7);
  EXPECT_EQ(sent(gem), 0);
  Come(8);
  EXPECT_GE(sent(gem), 30) << "of the celebration";
  auto buy = [&] {
    P::BuyProductReq order;
    order.set_package_id("fund20");
    order.set_product_id("yuan30");
    return Ask("api/v1/Payment/BuyProduct", &order);
  };
  EXPECT_FALSE(IsRefused(buy()));
  Come(52);  // 25 January
  // Two dice for the bond and one for each visit on days 1, 7 and 8.
  EXPECT_GE(sent(die), 2 + 3) << "for a bond and three days among the lanterns";
  EXPECT_TRUE(IsRefused(buy()));
  Come(53);
  EXPECT_GE(sent(die), 2 + 3) << "once";
  now = Noon(370);
  auto overnight = Festival("GetFestivalActivityData", &G::GetFestivalActivityDataRequest::set_activity_id, 1);
  EXPECT_EQ(overnight->growth_fund_data_response().list_size(), 1) << "anew, also for who is playing";
  Come(370);
  EXPECT_EQ(state->get_festival_activity_data_response().data().activity_login_days(), 1) << "the next year's lanterns";
  EXPECT_FALSE(IsRefused(buy()));
  Come(371);
  Come(735);
  // The sum is exact: days 370 and 371 give two dice each with the fund bought, and the mails of
  // the first festival are no longer in the list.
  EXPECT_EQ(sent(die), 2 * 2) << "of two days a year ago";
}

}  // namespace
