/*
 * Walks through the hall's screens: the hall with its countdowns and locks, the boards, the
 * tournament, the rewards and the shop. Views are shown over the same hall and server that the
 * other tests use, and most checks follow a change of time or an answer. Several taps are placed
 * on purpose before an answer has arrived, to see that the screens go by the current state and not
 * by the one they were opened with.
 */
#include "PokerTest.h"
#include "features/poker/screens/BlackjackView.h"
#include "features/poker/screens/PokerDungeonView.h"
#include "features/poker/screens/PokerHallView.h"
#include "features/poker/screens/PokerRewardView.h"
#include "features/poker/screens/PokerShopView.h"
#include "features/poker/screens/TexsaPokerView.h"

namespace App::Runtime::View {
namespace {

using PokerHallViewsTest = Modules::PokerTest;

TEST_F(PokerHallViewsTest, TheHallFollowsTheClock) {
  auto& hall = Show<PokerHallView>().Ui();
  // Checked before Settle, while the hall's first request has no answer.
  EXPECT_FALSE(hall.blackjack->btn->interactable) << "nobody knows yet which game is on";
  Settle();
  Step(0.5);
  Picture("hall");
  EXPECT_EQ(hall.blackjack->txtActNum->text, "活动结束倒计时：");
  // It is noon on the first day: the game that is on ends at 22:00, ten hours away, and the other
  // one opens at midnight, in twelve.
  EXPECT_EQ(hall.blackjack->txtActTime->Object().Get<Engine::Text>()->text, "0天 10时 0分");
  EXPECT_FALSE(hall.blackjack->lock->IsActive());
  EXPECT_EQ(hall.texsaPoker->txtActNum->text, "活动开启倒计时：");
  EXPECT_EQ(hall.texsaPoker->txtActTime->Object().Get<Engine::Text>()->text, "0天 12时 0分");
  EXPECT_TRUE(hall.texsaPoker->lock->IsActive());
  EXPECT_EQ(hall.champ->txtActNum->text, "活动结束倒计时：");

  Game().GetSystem<Modules::IRedDotSystem>()->RefreshRedDot();  // as the lobby does
  auto dot = [&] { return hall.blackjack->redDotListener->redDotUI->IsActive(); };
  EXPECT_TRUE(dot()) << "a ticket waits";
  WaitUntil(Rules::At(now, 23));
  // The ticket is still there, but the day's game has ended, so nothing calls for the player.
  EXPECT_FALSE(dot());
  // At midnight the two games change places and so do their locks. The hall stays open meanwhile
  // and has to follow without being shown again.
  WaitUntil(Rules::DaysLater(now, 1));
  EXPECT_TRUE(hall.blackjack->lock->IsActive());
  EXPECT_FALSE(hall.texsaPoker->lock->IsActive());
  WaitUntil(Rules::At(now, 23));
  EXPECT_EQ(hall.champ->txtActNum->text, "锦标赛已结束");
  WaitUntil(Rules::DaysLater(now, 1));
  EXPECT_TRUE(hall.champ->redDotListener->Object().IsActive()) << "its prize waits until Sunday";
  Press(*hall.champ->btn);
  // The prize still draws the player in, but the way to the table is shut until the next
  // tournament.
  EXPECT_FALSE(Find<PokerChampView>()->Ui().btnEnterBlackjack->Button().interactable) << "before Saturday";
}

TEST_F(PokerHallViewsTest, FromTheDoorToTheTable) {
  auto& hall = Show<PokerHallView>().Ui();
  Settle();
  Game().GetSystem<Modules::IRedDotSystem>()->RefreshRedDot();  // as the lobby does
  EXPECT_TRUE(hall.blackjack->redDotListener->redDotUI->IsActive()) << "a ticket waits";
  Press(*hall.champ->btn);
  auto* tournament = Find<PokerChampView>();
  ASSERT_TRUE(tournament);
  Picture("tournament");
  EXPECT_EQ(tournament->Ui().txtRewardPool->text, "2000");
  EXPECT_TRUE(tournament->Ui().btnEnterBlackjack->Button().interactable);
  tournament->Close();
  Step(0.5);

  Press(*hall.blackjack->btn);
  auto* board = Find<PokerDungeonView>();
  ASSERT_TRUE(board);
  Picture("board");
  EXPECT_GT(board->Ui().list->Items().size(), 50u);
  auto& heroes = board->Ui().leaderboardPokerCtrl->heros->Object();
  EXPECT_TRUE(heroes.IsActive());
  Press(*board->Ui().title->btnClick);
  EXPECT_FALSE(heroes.IsActive()) << "the rules lie over them";
  // The rules are the top view now. Closing them has to bring back the heroes, which were hidden
  // so as not to show through.
  Kestrel::Core::UI::UIManager::Instance().GetTopView()->Close();
  Step(0.5);
  EXPECT_TRUE(heroes.IsActive());
  Press(*board->Ui().btnEnterBlackjack);
  // One of the day's three tickets has been paid, and the board makes way for the table.
  EXPECT_EQ(Count(Ticket), 2);
  EXPECT_TRUE(Find<BlackjackView>());
  EXPECT_FALSE(Find<PokerDungeonView>());
}

TEST_F(PokerHallViewsTest, ATicketIsForTheGameThatIsOn) {
  Hall().GetReady();
  Settle();
  auto& board = Show<PokerDungeonView>().Ui();
  // The board was opened on the first day, when the other game was on, and stays open over the
  // change of day.
  now = Rules::DaysLater(now, 1);
  Settle();  // tells the game the time
  Hall().GetReady();
  // The handler is called directly so that nothing is settled first: the request for the new day
  // is still open when the button is used.
  board.btnEnterBlackjack->Button().onClick();  // before the answer
  Settle();
  EXPECT_TRUE(Find<TexsaPokerView>());
}

TEST_F(PokerHallViewsTest, RewardsAndTheShop) {
  Give({{Chips, 500}});
  Hall().GetReady();
  Hall().ChallengeDungeon({}, false).Forget();
  Settle();
  Hall().GetReward("", true, false, 0, 27000, false).Forget();
  Settle();
  // The day has to end before its reward can be claimed, and the client needs a moment and another
  // answer to learn its rank.
  now += 24 * 3600;
  Settle();
  Step(1.2);
  Settle();
  CloseRewards();
  auto& rewards = Show<PokerRewardView>().Ui();
  Step(0.5);
  Picture("rewards");
  EXPECT_FALSE(rewards.NotReward->IsActive());
  int64_t gems = Count(Gems);
  Press(*rewards.ReceiveBtn);
  EXPECT_GT(Count(Gems), gems);
  CloseRewards();
  Step(1);
  Press(*rewards.ReceiveBtn);
  EXPECT_EQ(Toasts(), "奖励已领取！");
  auto& champ = Show<PokerChampRewardView>().Ui();
  Step(0.5);
  Picture("rewards-tournament");
  EXPECT_TRUE(champ.NotReward->IsActive());
  // No tournament was played, so there is no prize and the button can't be used.
  EXPECT_FALSE(champ.ReceiveBtn->Button().interactable);

  auto& shop = Show<PokerShopView>().Ui();
  Step(0.5);
  Picture("shop");
  auto& offer = *shop.gridAdapter->Object().FindBelow("DungeonShopItem0")->Get<DungeonShopItem>();
  int64_t chips = Count(Chips);
  Tap(*offer.btnClick);
  // Waits just until the chips are taken, which leaves a gap before the reward covers the shop.
  WaitFor([&] { return Count(Chips) < chips; });
  int64_t left = Count(Chips);
  Engine::PointerEvents::Click(offer.btnClick->Object());  // the second tap, before the reward appears
  Settle();
  EXPECT_EQ(Count(Chips), left);
  CloseRewards();
  // Starts at 1 because the first exchange is done already; the rest uses up the offer's limit
  // exactly.
  for (int i = 1; i < shop.gridAdapter->Items()[0].Cfg->ExchangeCount(); ++i) {
    Press(*offer.btnClick);
    CloseRewards();
  }
  EXPECT_LT(Count(Chips), 500 + 30 + 40);
  EXPECT_TRUE(offer.objExchangeOver->IsActive());
  // The shop stays open past midnight, and the offer has to become available again by itself.
  WaitUntil(Rules::DaysLater(now, 1));
  EXPECT_FALSE(offer.objExchangeOver->IsActive()) << "another day";
}

}  // namespace
}  // namespace App::Runtime::View
