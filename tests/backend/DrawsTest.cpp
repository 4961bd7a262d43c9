/*
 * Draws prizes from the lottery activities and the shop until their guarantees and limits must
 * show. Most results are random, so the tests count over many draws and check bounds that hold
 * with good luck and bad. Each test starts with one player entered; it moves the clock, gives him
 * tickets or gems and sends requests, mostly through Do. Told enters again to read an activity's
 * state, since that comes with the reply to entering.
 */
#include "BackendFixture.h"
#include "Chance.h"
#include "config/Enumerations.h"
#include "config/economy/Lottery.h"

namespace {

constexpr int32_t gem = 100002, star = 100004, pearl = 100008, grandPrize = 200214;

/// A player on a given day, with enough gems and tickets.
struct DrawsTest : BackendTest {
  DrawsTest() {
    Start(true);
    Login(ada);
    Enter();
  }
  // Counts from the present day, not from the start: GoToDay(3) on day 1 leads to day 3, and
  // GoToDay(29) after that adds 28 days and leads to day 31. The activities that the tests visit
  // twice are open again after those 28 days.
  void GoToDay(int day) { now += (day - 1) * 86400; }
  void Give(int32_t item, int64_t count) {
    G::GMAddItemRequest request;
    request.set_item_id(item);
    request.set_item_count(count);
    Ask("api/v1/GM/GMAddItemResponse", &request);
  }
  static int Won(const G::ServerMessage& reply, int32_t item) {
    int won = 0;
    for (const auto& one : reply.common_reward().items()) won += one.id() == item;
    return won;
  }
  template <class Request>
  std::shared_ptr<G::ServerMessage> Do(const std::string& action, const Request& request) {
    return Ask("api/v1/operationActivity/" + action, &request);
  }
  /// What the player is told of an activity when he enters.
  G::OperationActivityData Told(int32_t id) {
    // `reply` has to be a named variable, because the loop walks through data that it owns. The
    // activity is returned as a copy for the same reason.
    auto reply = Enter();
    for (const auto& activity : reply->operation_activity_data_response().activity_data())
      if (activity.open_state().id() == id) return activity;
    throw std::out_of_range("activity");
  }
};

TEST_F(DrawsTest, TheGrandPrizeComesInTimeAndNoMoreOftenThanItMay) {
  G::SignLuckyDrawCardRequset draw;
  draw.set_activity_id(6);
  draw.set_is_single_draw(true);
  EXPECT_NE(Do("SignLuckyDrawCard", draw)->result().err_code(), 0) << "not yet open";
  GoToDay(3);
  auto free = Do("SignLuckyDrawCard", draw);
  EXPECT_EQ(free->sign_lucky_draw_card_response().last_free_single_draw_time(), now);
  EXPECT_TRUE(free->common_reward().is_hide());
  EXPECT_NE(Do("SignLuckyDrawCard", draw)->result().err_code(), 0) << "no star is left";

  Give(star, 300);
  draw.set_is_single_draw(false);
  int won = Won(*free, grandPrize), since = won ? 0 : 1, longest = 0;
  for (int i = 0; i < 30; ++i) {
    auto reply = Do("SignLuckyDrawCard", draw);
    const auto& told = reply->sign_lucky_draw_card_response();
    ASSERT_EQ(told.pool_ids_size(), 10);
    EXPECT_EQ(told.lucky_draw_count(), 11 + i * 10);
    for (int32_t pool : told.pool_ids()) {
      // Draws are counted up to the third prize, the most a player gets here. A prize within 60
      // draws means three within 180, so 301 draws are enough to reach the limit and show that it
      // holds.
      if (won < 3) longest = std::max(longest, ++since);
      if (pool == 101) {
        ++won;
        since = 0;
      }
    }
  }
  EXPECT_EQ(won, 3);
  EXPECT_LE(longest, 60);

  G::SignLuckyAccruedLuckyDrawRequset reward;
  reward.set_activity_id(6);
  reward.set_index(4);
  // One bit for each claimed index: 1 << 4 = 16.
  EXPECT_EQ(Do("SignLuckyAccruedLuckyDraw", reward)
                ->sign_lucky_accrued_lucky_draw_response()
                .accrued_lucky_draw_reward_received_state(),
            16);
  EXPECT_NE(Do("SignLuckyAccruedLuckyDraw", reward)->result().err_code(), 0);
  reward.set_index(5);
  EXPECT_NE(Do("SignLuckyAccruedLuckyDraw", reward)->result().err_code(), 0);

  // The winner is announced to everybody, and the count starts from 0 when the activity returns.
  EXPECT_EQ(Enter()->operation_activity_data_response().lottery_notice_list_size(), 10);
  GoToDay(29);
  EXPECT_EQ(Told(6).lucky_draw().lucky_draw_count(), 0);
}

TEST_F(DrawsTest, DrawsTowardsTheGrandPrizeCountWhenTheDrawReturns) {
  // Seed 1 gives ten misses with the present tables and order of draws. Should either change, the
  // ASSERT below stops the test, and another seed is needed.
  Backend::ChanceSeed chance(1);  // ten draws without the grand prize
  GoToDay(3);
  Give(star, 10);
  G::SignLuckyDrawCardRequset draw;
  draw.set_activity_id(6);
  ASSERT_EQ(Won(*Do("SignLuckyDrawCard", draw), grandPrize), 0);
  GoToDay(29);
  auto told = Told(6);
  ASSERT_EQ(told.lucky_draw().lucky_draw_item_datas_size(), 1);
  EXPECT_EQ(told.lucky_draw().lucky_draw_item_datas(0).draw_count(), 10);
}

TEST_F(DrawsTest, TasksCountFromTheDayOnWhichTheDrawOpens) {
  GoToDay(3);
  G::ReceivedActivityTaskRewardRequset login;
  login.set_activity_id(6);
  login.set_task_id(601);
  auto reply = Do("ReceivedActivityTaskReward", login);
  EXPECT_EQ(Item(*reply, star), 1);
  EXPECT_TRUE(reply->lucky_draw_task_data_response().lucky_draw_task_info_datas().rbegin()->is_reward());
  EXPECT_NE(Do("ReceivedActivityTaskReward", login)->result().err_code(), 0);
  login.set_task_id(602);
  EXPECT_NE(Do("ReceivedActivityTaskReward", login)->result().err_code(), 0) << "the third day is the first one here";
  for (int day = 0; day < 2; ++day) {
    // The days pass singly with a request on each, so the player is seen on days 3, 4 and 5. Task
    // 602 then pays two stars on top of the one from task 601.
    now += 86400;
    Ask("api/v1/Player/SyncPlayerEnergy");
  }
  EXPECT_EQ(Item(*Do("ReceivedActivityTaskReward", login), star), 3);
}

TEST_F(DrawsTest, TheCatPaysMoreThanItTakesInTheOrderOfItsDraws) {
  GoToDay(14);
  Give(gem, 1000);
  // Gives the amount won, or -1 for a refusal. Draws go by id in order and each one once: 2 before
  // 1 is refused, and so is 1 a second time.
  auto spin = [&](int32_t id, int32_t prize) {
    G::SignLuckyCatRequset request;
    request.set_op_activity_id(8);
    request.set_id(id);
    request.set_multiple_id(prize);
    auto reply = Do("SignLuckyCat", request);
    return reply->result().err_code() ? -1 : reply->common_reward().items(0).num();
  };
  EXPECT_EQ(spin(2, 1), -1);
  EXPECT_EQ(spin(1, 7), -1);
  EXPECT_EQ(spin(1, 1), 55);
  EXPECT_EQ(spin(1, 1), -1);
  EXPECT_EQ(spin(2, 6), 500);
  EXPECT_EQ(spin(3, 3), -1) << "after an advert";
  auto advert = Ask("api/v1/task/WatchAd");
  EXPECT_EQ(advert->lucky_cat_task_data_response().lucky_draw_task_info_datas(0).process(), 1);
  EXPECT_EQ(spin(3, 3), 195);
  EXPECT_EQ(Told(8).lucky_cat().lucky_cat_draw_id(), 3) << "he goes on there";
}

TEST_F(DrawsTest, AWishComesTrueInTime) {
  GoToDay(8);
  constexpr int32_t wish = 200213;
  G::SelectWishItemRequest choose;
  choose.set_op_activity_id(2);
  choose.set_wish_item_id(gem);
  EXPECT_NE(Do("SelectWishItem", choose)->result().err_code(), 0);
  choose.set_wish_item_id(wish);
  EXPECT_EQ(Do("SelectWishItem", choose)->select_wish_item_response().wish_item_id(), wish);

  G::WishBoxLotteryRequest draw;
  draw.set_op_activity_id(2);
  draw.set_is_ad(true);
  auto first = Do("Lottery", draw);
  EXPECT_EQ(first->common_reward().items_size(), 1);
  EXPECT_NE(Do("Lottery", draw)->result().err_code(), 0) << "one a day";
  draw.set_is_ad(false);
  Give(pearl, 80);
  int won = 0, since = Won(*first, wish) ? 0 : 1;
  for (int i = 0; i < 80; ++i) {
    auto reply = Do("Lottery", draw);
    ASSERT_EQ(reply->common_reward().items_size(), 1);
    ++since;
    if (Won(*reply, wish)) {
      ++won;
      since = 0;
    }
    // The wish comes with the fortieth draw at the latest, so at most 39 misses may stand here.
    // Even after a missed first draw, 39 + 40 = 79 of the 80 draws suffice for two wishes.
    ASSERT_LT(since, 40);
    EXPECT_EQ(reply->wish_box_single_lottery_response().accumulate_lottery_num() == 0, since == 0);
  }
  EXPECT_GE(won, 2);
  draw.set_lottery_type(1);
  Give(gem, 1200);
  auto last = Do("Lottery", draw);
  EXPECT_EQ(last->common_reward().items_size(), 10) << "for gems when no pearl is left";

  GoToDay(29);  // the box is there again
  auto told = Told(2);
  EXPECT_EQ(told.wish_box().curr_select_item(), wish) << "he keeps it";
  EXPECT_EQ(told.wish_box().accumulate_lottery_num(),
            last->wish_box_single_lottery_response().accumulate_lottery_num());
}

TEST_F(DrawsTest, ABoxWithoutARowKeepsNobodyOut) {
  auto rows = Cfg::ReadTables("assets");
  rows.erase("wishbox");
  Backend::Options options{
      .content = folder + "/content", .players = folder + "/players", .clock = [this] { return now; }};
  std::filesystem::create_directories(options.content);
  Engine::WriteFile(options.content + "/tables.bin", Cfg::PackTables(rows));
  std::filesystem::copy(PackedTables::Get().folder + "/catalog.json", options.content);
  // The old server must be gone first: the assignment alone would build the new one while the old
  // one still existed.
  server.reset();
  server = std::make_unique<Backend::Server>(options);
  GoToDay(8);
  EXPECT_EQ(Enter()->result().err_code(), 0);
}

TEST_F(DrawsTest, AFullBagTakesNoMoreEquipment) {
  constexpr int32_t anyEquipment = 301101;
  G::ShopLotteryRequest draw;
  draw.set_lottery_pool_type(static_cast<int32_t>(Cfg::LotteryPoolType::EquipPool));
  draw.set_lottery_draw_type(static_cast<int32_t>(Cfg::Shop::LotteryDrawType::SingleLottery));
  Give(gem, 10'000);
  EXPECT_EQ(Ask("api/v1/shop/Lottery", &draw)->result().err_code(), 0);
  Give(anyEquipment, 1000);  // the bag grows in the months until the merchant has a piece
  // The texts say that the equipment bag is full and that the item is no longer on offer.
  // Comparing them, not just the error code, tells the two refusals apart.
  const std::string full = "装备背包已满请清理后再试", gone = "商品已下架";
  EXPECT_EQ(Ask("api/v1/shop/Lottery", &draw)->result().err_msg(), full);

  G::ExchangeXingShangResRequest buy;
  buy.set_parent_id(2);
  buy.set_id(207);
  std::string refusal = gone;
  // Goes on while the merchant lacks the piece, up to 300 half days, that is 150 days. Any other
  // answer ends the loop; if the piece never comes, `refusal` stays `gone` and the check fails.
  for (int visits = 0; visits < 300 && refusal == gone; ++visits) {
    now += 12 * 3600;  // the merchant has it now and then
    Ask("api/v1/shop/RefreshXingShangRes");
    refusal = Ask("api/v1/shop/ExchangXingShangRes", &buy)->result().err_msg();
  }
  EXPECT_EQ(refusal, full);
}

}  // namespace
