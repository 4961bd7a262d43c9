/*
 * Runs the hall's dealings with the server: tickets, scores, daily and weekly rewards, the
 * tournament's pool and the shop. The fixture gets the hall ready first, since the tests start
 * from the state that this answer brings. Requests are started and then settled, and time is moved
 * by hand to reach the end of a day or of the tournament.
 */
#include "PokerTest.h"
#include "config/Enumerations.h"
#include "game/interfaces/social/leaderboard/LeaderboardEvents.h"
#include "ui/main/popups/ConfirmPopupView.h"

namespace App::Runtime::Modules {
namespace {

struct PokerHallTest : PokerTest {
  PokerHallTest() {
    Hall().GetReady([this] { told.emplace_back("ready"); });
    Settle();
  }
  bool Report(int64_t score, bool isTournament = false) {
    auto report = Hall().GetReward("", true, false, 0, score, isTournament);
    // The first request is still under way, so this one has to come back false within its time
    // instead of paying a second reward.
    EXPECT_FALSE(loop.RunUntilDone(Hall().GetReward("", true, false, 0, score, isTournament), 5)) << "one at a time";
    return Answered(std::move(report));
  }
  void Turn(int hours) {
    now += hours * 3600;
    // The order matters: the client learns the new time, gets a little over a second to notice
    // that the day has changed, and then has its own requests answered.
    Settle();  // tells the client the time
    Step(1.2);
    Settle();
  }
};

TEST_F(PokerHallTest, TicketsScoresAndTheDaysReward) {
  EXPECT_EQ(told, std::vector<std::string>{"ready"});
  EXPECT_EQ(State().CurGame, 0);
  EXPECT_GT(State().EndTime, now);
  EXPECT_EQ(State().LastDayRank, 0);
  int games = 0;
  for (int i = 0; i < 3; ++i) {
    EXPECT_TRUE(Hall().IsCanChallenge()) << "each day has its tickets";
    Hall().ChallengeDungeon([&] { ++games; }, false).Forget();
    Settle();
  }
  // The counter goes back to zero here, so that later checks count only the entries after the
  // three free ones.
  EXPECT_EQ(std::exchange(games, 0), 3);
  EXPECT_FALSE(Hall().IsCanChallenge());

  int64_t gems = Count(Gems);
  Hall().ChallengeDungeon([&] { ++games; }, false).Forget();
  Step(0.5);
  auto* question = Find<View::ConfirmPopupView>();
  ASSERT_TRUE(question) << "a ticket is offered";
  // Confirming buys a ticket but starts no game: games is 1 further down, after one more challenge
  // has gone through.
  question->Params().BtnConfirmCallback();
  question->Close();
  Settle();
  EXPECT_EQ(Count(Gems), gems - 20);
  EXPECT_EQ(Hall().GetBuyTicketData().UseItem.Num, 30) << "the next one is dearer";

  Give({{Ticket, 1}});
  Hall().ChallengeDungeon([&] { ++games; }, false).Forget();
  // Sent before the first is answered and has to be dropped. Of the bought ticket and the given
  // one, one is left.
  Hall().ChallengeDungeon([&] { ++games; }, false).Forget();
  Settle();
  EXPECT_EQ(games, 1);
  EXPECT_EQ(Count(Ticket), 1) << "one challenge at a time";
  std::vector<Cfg::LeaderboardType> boards;
  Game().RegisterEvent<ForceLeaderboardUpdateEvent>([&](const auto& e) { boards.push_back(e.leaderboardType); });
  EXPECT_TRUE(Report(27000));
  EXPECT_EQ(boards, (std::vector{Cfg::LeaderboardType::PokerDungeon, Cfg::LeaderboardType::PokerTournament}));
  EXPECT_EQ(Count(Chips), 30);
  // The paid entry was used up by the report before, so even a higher score brings no more chips.
  Report(27300);
  EXPECT_EQ(Count(Chips), 30) << "no ticket was paid for it";

  Turn(24);
  EXPECT_GT(State().LastDayRank, 0) << "asked for when the day was over";
  EXPECT_TRUE(Hall().IsCanGetDayReward());
  gems = Count(Gems);
  Hall().ReceivedDayReward();
  Settle();
  EXPECT_EQ(Count(Gems), gems + 15);
  EXPECT_FALSE(Hall().IsCanGetDayReward());
  // No Settle follows, as the refusal has to come at once from what the client already knows.
  Hall().ReceivedDayReward();
  EXPECT_EQ(Toasts(), "奖励已领取！");
  Hall().GetReady();
  Settle();
  EXPECT_EQ(State().CurGame, 1) << "the other game's day";
  EXPECT_EQ(State().BuyTicketTimes, 0);

  Turn(11);  // 23:00: the day's game is over
  Give({{Ticket, 1}});
  Hall().ChallengeDungeon([&] { ++games; }, false).Forget();
  Settle();
  // Still the one game from the day before: a ticket in hand doesn't open a game that is over.
  EXPECT_EQ(games, 1);
}

TEST_F(PokerHallTest, ATournamentSharesItsPool) {
  const auto& model = *Game().GetModel<IPokerDungeonModel>();
  EXPECT_TRUE(model.IsPokerTnTime()) << "it is Saturday";
  EXPECT_EQ(State().PokerTourTotalReward, 2000);
  // The first place gets 15 percent of the pool, here 300 of 2000.
  EXPECT_EQ(model.GetPersonalShare(1), 300);
  EXPECT_EQ(model.GetPersonalShare(7), 200) << "the least";
  Hall().ChallengeDungeon({}, true).Forget();
  Settle();
  EXPECT_EQ(State().PokerTourTotalReward, 2020);
  EXPECT_TRUE(Report(4200, true));
  Turn(48);
  Hall().GetReady();
  Settle();
  EXPECT_FALSE(model.IsPokerTnTime());
  EXPECT_EQ(State().MyTnRank, 1);
  ASSERT_FALSE(State().TnRewards.empty());
  // The entry raised the pool to 2020, and 15 percent of that is 303.
  EXPECT_EQ(State().TnRewards[0].Num, 303);
  int64_t gems = Count(Gems);
  Hall().ReceivedWeekRankReward();
  Settle();
  EXPECT_EQ(Count(Gems), gems + 303);
  Hall().ChallengeDungeon([] { FAIL() << "the next one opens on Saturday"; }, true).Forget();
  Settle();
}

TEST_F(PokerHallTest, TheShopCountsByItsLimits) {
  const auto& model = *Game().GetModel<IPokerDungeonModel>();
  Hall().ExchangeShopItem(1);
  EXPECT_EQ(Toasts(), "材料不足");
  Give({{Chips, 1000}});
  for (int i = 0; i < 2; ++i) {
    Hall().ExchangeShopItem(1);
    Settle();
  }
  Hall().ExchangeShopItem(4);  // by the week
  Settle();
  EXPECT_EQ(model.GetShopItemExchangedCount(1), 2);
  // Two of the first item at 20 and one of the fourth at 80 leave 880.
  EXPECT_EQ(Count(Chips), 1000 - 2 * 20 - 80);
  Hall().ExchangeShopItem(1);
  EXPECT_EQ(Toasts(), "兑换次数不足！");
  Turn(24);
  bool isOpen = false;
  Hall().EnterPokerDungeonShop([&] { isOpen = true; }).Forget();
  Settle();
  EXPECT_TRUE(isOpen);
  // The next day clears the daily count, but Saturday and Sunday share a week, so the weekly item
  // stays counted.
  EXPECT_EQ(model.GetShopItemExchangedCount(1), 0);
  EXPECT_EQ(model.GetShopItemExchangedCount(4), 1);
}

}  // namespace
}  // namespace App::Runtime::Modules
