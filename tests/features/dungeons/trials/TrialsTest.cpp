/*
 * Plays the trials dungeon through its system interface and its screens, as a player who has
 * passed chapter 4. A request goes to the system, Settle and Step let the answers and pages
 * follow, and the checks then read the model, the item counts, the toasts and the list of started
 * battles. Tickets, coins and level states carry over from step to step within a test, so the
 * expected numbers depend on the order of the calls.
 */
#include "../DungeonTest.h"
#include "features/dungeons/trials/ArtifactDungeonSystem.h"
#include "features/dungeons/trials/screens/ArtifactDungeonLevelView.h"
#include "features/dungeons/trials/screens/ArtifactDungeonShopView.h"
#include "features/dungeons/trials/screens/ArtifactDungeonView.h"
#include "ui/main/popups/ConfirmPopupView.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;

struct TrialsTest : DungeonTest {
  static constexpr int32_t Spades = 1, First = 101, Second = 102, Coupon = 100060, Coin = 100064, Gem = 100002;

  TrialsTest() : DungeonTest({AddTrials}) {
    Enter();
    PassChapter(4);
  }
  static IArtifactDungeonSystem& System() { return *Game().GetSystem<IArtifactDungeonSystem>(); }
  static IArtifactDungeonModel& Model() { return *Game().GetModel<IArtifactDungeonModel>(); }
  // An accepted level adds an entry to battles, while a refused one only leaves a toast, so
  // callers check either after this returns.
  void Fight(int32_t level) {
    System().EnterDungeon(Spades, level);
    Settle();
    Settle();
  }
  static std::vector<int> Levels() {
    std::vector<int> all;
    for (const auto& level : Model().GetDungeonLevelData(Spades)) all.push_back(static_cast<int>(level.passStatus));
    // Padding with zeros lets a model without any level data compare equal to {0, 0, 0}, as after
    // ClearData.
    all.resize(3);
    return all;
  }
  using Status = std::vector<int>;
};

TEST_F(TrialsTest, ALevelIsWonWithATicketAndSweptOnceTheWallWasWhole) {
  int ready = 0;
  // Both calls are made before Settle, so the second one arrives while the first is still waiting
  // for its answer.
  for (int i = 0; i < 2; ++i) System().GetReady([&] { ++ready; });
  Settle();
  EXPECT_EQ(ready, 2) << "one request, and nobody is forgotten";
  EXPECT_EQ(Levels(), (Status{1, 0, 0}));
  EXPECT_TRUE(System().IsSpadeCanChallenge());
  EXPECT_FALSE(System().IsDiamondsCanChallenge()) << "opens after chapter 6";

  // The second level still has status 0 here; it turns to 1 only when the first level is won.
  Fight(Second);
  EXPECT_EQ(Toasts(), "关卡未解锁");
  ASSERT_TRUE(battles.empty());
  Fight(First);
  ASSERT_EQ(battles.size(), 1u);
  EXPECT_EQ(battles[0].LevelSkillList, std::vector<int32_t>{61010});
  EXPECT_TRUE(Finish(false, 2, 0));
  EXPECT_EQ(Count(Coupon), 2) << "a defeat is free";
  // The win takes one of the two tickets and pays 40 + 20 = 60 coins. With 0.5 as the last
  // argument the level gets status 2, which isn't enough for a sweep.
  EXPECT_TRUE(Finish(true, 5, 0.5f));
  EXPECT_EQ(Count(Coupon), 1);
  EXPECT_EQ(Count(Coin), 60) << "40 for the first time, 20 each time";
  EXPECT_EQ(Levels(), (Status{2, 1, 0}));
  // Reporting the same battle again must change nothing: ticket, coins and status stay as they
  // were, even though the last argument is now 1.
  EXPECT_TRUE(Finish(true, 5, 1)) << "had the answer been lost";
  EXPECT_EQ(Count(Coupon), 1);
  EXPECT_EQ(Count(Coin), 60);
  EXPECT_EQ(Levels(), (Status{2, 1, 0}));

  Fight(First);
  Finish(true, 5, 1);
  EXPECT_EQ(Levels(), (Status{4, 1, 0}));
  EXPECT_EQ(Model().GetChallengeTimes(Spades), 2);
  // Both tickets went into the two wins, so this call can only offer a new one.
  System().SweepDungeon(Spades, First);
  Step(0.5);
  auto* offer = Find<ConfirmPopupView>();
  ASSERT_TRUE(offer) << "the tickets are used up";
  int64_t gems = Count(Gem);
  Press(*offer->Ui().btnConfirm);
  EXPECT_EQ(Count(Gem), gems - 30);
  EXPECT_EQ(Count(Coupon), 1);
  // Confirming the offer bought a ticket for 30 gems but didn't sweep, so the sweep is asked for
  // again. The coins are now 60 + 20 for the second win + 20 for the sweep = 100, and no third
  // battle has started.
  System().SweepDungeon(Spades, First);
  Settle();
  EXPECT_EQ(Count(Coupon), 0);
  EXPECT_EQ(Count(Coin), 100);
  EXPECT_EQ(battles.size(), 2u);
}

TEST_F(TrialsTest, ANewDayBringsTicketsAndAnotherPlayerHisOwn) {
  System().GetReady();
  Settle();
  Give({{Gem, 1000}});
  // Two tickets to start with and two bought make 4, and the third purchase of the day is refused.
  for (int i = 0; i < 2; ++i) {
    System().BuyTicket(Spades);
    Step(0.5);
    Press(*Find<ConfirmPopupView>()->Ui().btnConfirm);
  }
  System().BuyTicket(Spades);
  EXPECT_EQ(Toasts(), "挑战券剩余购买次数不足");
  EXPECT_EQ(Count(Coupon), 4);
  // The new day makes the model's data stale, so the next BuyTicket has to fetch it again before
  // its popup can appear.
  now += 86400;
  Settle();
  EXPECT_FALSE(Model().IsReady());
  System().BuyTicket(Spades);
  Settle();
  Step(0.5);
  EXPECT_TRUE(Find<ConfirmPopupView>()) << "he can buy again without a restart";

  // Clears the data of all models that support it, which must leave nothing of the former player
  // behind.
  for (auto* kept : Game().GetInstancesByType<Brook::Runtime::AbstractModel>())
    if (auto* data = dynamic_cast<IClearData*>(kept)) data->ClearData();
  EXPECT_FALSE(Model().GetDungeonData(Spades));
  EXPECT_EQ(Levels(), (Status{0, 0, 0}));
}

TEST_F(TrialsTest, CoinsBuyGoodsThatComeBackOnMonday) {
  GoTo(7);
  System().GetReady();
  Settle();
  Give({{Coin, 1000}});
  auto& shop = Show<ArtifactDungeonShopView>(MakeParam(ArtifactDungeonShopViewParams{Spades}));
  System().EnterDungeonShop(Spades, {});
  Step(0.5);
  Picture("TrialShop");
  // Looks the cell up anew on each call, because a recycling list may rebind its cells when it
  // refreshes.
  auto cell = [&](int index) {
    return shop.Ui().gridAdapter->Object().Get<Engine::RecyclingList>()->CellOf(index)->Get<DungeonShopItem>();
  };
  Press(*cell(1)->btnClick);
  EXPECT_EQ(Count(Coin), 700);
  CloseRewards();
  EXPECT_TRUE(cell(1)->objExchangeOver->IsActive());
  Press(*cell(1)->btnClick);
  EXPECT_EQ(Toasts(), "兑换次数不足！");
  GoTo(1);
  Step(1.5);  // it looks once a second
  Settle();
  Step(0.2);
  EXPECT_FALSE(cell(1)->objExchangeOver->IsActive());
}

TEST_F(TrialsTest, Screens) {
  auto& list = Show<ArtifactDungeonView>();
  Settle();
  Step(0.5);
  Picture("Trials");
  auto card = [&](int index) { return list.Ui().ListAdapter->CellOf(index)->Get<ArtifactDungeonItem>(); };
  EXPECT_EQ(card(0)->txtName->text, "黑桃试炼");
  EXPECT_EQ(card(0)->resItemCost->txtCount->text, "<color=#30F262>2/2</color>");
  EXPECT_TRUE(card(2)->objLock->IsActive());
  // The locked card answers a tap on its ticket cost with the unlock condition, and neither a
  // purchase nor the level page opens.
  Press(*card(2)->resItemCost);
  EXPECT_EQ(Toasts(), "通关第5章解锁") << "nor is a ticket sold";
  EXPECT_FALSE(Find<ArtifactDungeonLevelView>());
  Fight(First);
  Finish(true, 5, 1);
  CloseRewards();
  Press(*card(0));
  Step(0.5);
  auto* levels = Find<ArtifactDungeonLevelView>();
  ASSERT_TRUE(levels);
  Picture("TrialLevels");
  auto level = [&](int index) { return levels->Ui().LevelViewListAdapter->CellOf(index)->Get<ArtifactLevelItem>(); };
  EXPECT_EQ(level(0)->challengeBtn->label->text, "扫荡");
  EXPECT_FALSE(level(0)->objChallengeDesc->IsActive());
  Give({{Coupon, 1}});
  int64_t coins = Count(Coin);
  Press(*level(0)->challengeBtn);
  EXPECT_GT(Count(Coin), coins);
  CloseRewards();
  EXPECT_EQ(level(1)->challengeBtn->label->text, "挑战");
  EXPECT_FALSE(level(2)->challengeBtn->Object().IsActive());
  Press(*level(1)->challengeBtn);
  ASSERT_TRUE(Find<ConfirmPopupView>()) << "he is asked for his line-up first";
  // Cancelling the popup doesn't call off the fight: the battle starts anyway and is the second
  // one after Fight(First), as the sweep in between added none.
  Press(*Find<ConfirmPopupView>()->Ui().btnCancel);
  EXPECT_EQ(battles.size(), 2u);
}

}  // namespace
}  // namespace App::Runtime::View
