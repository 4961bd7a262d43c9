/*
 * Drives the draw activities through their screens: the lucky and the mystical draw, the lucky
 * cat's wheel and the wish box. Each test moves the clock to a day on which its activity runs,
 * taps, waits for the server and the animation, and compares items, labels and red dots. Several
 * tests leave a screen or tap again before a draw has ended, to check that no prize is lost and
 * nothing is paid wrongly. The popup with the rewards has to be closed before the next tap.
 */
#include "../../shop/ShopTest.h"
#include "features/activities/draws/OpActivityLuckyCatModel.h"
#include "features/activities/draws/screens/LuckyCatView.h"
#include "features/activities/draws/screens/LuckyDrawRuleView.h"
#include "features/activities/draws/screens/LuckyDrawTaskView.h"
#include "features/activities/draws/screens/LuckyDrawView.h"
#include "features/activities/draws/screens/WishBoxSelectView.h"
#include "features/activities/draws/screens/WishBoxView.h"
#include "features/activities/hub/screens/OperationActivityView.h"
#include "features/equipment/screens/EquipItemTipView.h"
#include "features/heroes/screens/HeroTipsView.h"
#include "features/shop/boxes/screens/ShopLotterySuccessView.h"
#include "game/core/reddots/RedDotPaths.h"
#include "net/feature_api/ActivityApis.h"
#include "ui/kit/ListAdapter.h"
#include "ui/main/rewards/GeneralRewardView.h"
#include "ui/main/tasks/TaskView.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;

constexpr int32_t Star = 100004, Charm = 100006, Pearl = 100008;

struct DrawsTest : ShopTest {
  DrawsTest() : ShopTest({AddGiftPacks, AddBoxes, AddActivityHub, AddDraws, AddHeroes, AddEquipment}) {
    Game().SendEvent<GameConfigLoadedEvent>();
    Game().GetSystem<IRedDotSystem>()->RefreshRedDot();
  }
  // Jumps to the day before and lets `NextDay` go the last step, so that the game notices the
  // change. From day 1, 3 adds (3 - 2) * 86400 seconds and then one day. It counts from the
  // present day: 17 after an earlier 3 adds 16 days and lands on day 19.
  void GoToDay(int day) {
    now += (day - 2) * 86400;
    NextDay();
    Step(1);
  }
  // Counts the prizes that are highlighted: one while the light runs, none once it is over.
  // `template` is needed because the type of `prize` is deduced.
  int Lit(const LuckyDrawView& view) {
    return static_cast<int>(std::ranges::count_if(view.Ui().luckyDrawItems->Children(), [](auto* prize) {
      return prize->template Get<LuckyDrawItem>()->goHighlight->IsActiveSelf();
    }));
  }
};

TEST_F(DrawsTest, TheLightComesToRestOnWhatWasDrawn) {
  GoToDay(3);
  auto& view = Show<LuckyDrawView>();
  auto& ui = view.Ui();
  Step(1);
  EXPECT_EQ(Dots(RedDotPaths::LUCKY_DRAW_FREE), 1);
  EXPECT_TRUE(Game().GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::LuckyDraw)) << "the lobby has its door";
  // The label says "free"; after that draw it shows the price of 1 instead.
  EXPECT_EQ(ui.btnDrawOne->name->text, "免费");
  Picture("LuckyDraw");
  Press(*ui.btnDrawOne);
  EXPECT_TRUE(ui.goMask->IsActive());
  EXPECT_EQ(Lit(view), 1);
  Picture("LuckyDrawRuns");
  // Waits in steps of a second, 20 at most, since the length of the run isn't fixed here.
  for (int i = 0; i < 20 && !Find<GeneralRewardView>(); ++i) Step(1);
  ASSERT_TRUE(Find<GeneralRewardView>());
  EXPECT_FALSE(ui.goMask->IsActive());
  EXPECT_EQ(Lit(view), 0);
  CloseRewards();
  EXPECT_EQ(ui.btnDrawOne->name->text, "1");
  EXPECT_EQ(Dots(RedDotPaths::LUCKY_DRAW_FREE), 0);
  Press(*ui.btnDrawOne);
  // The toast says that items are lacking: the free draw is used up and there are no stars yet.
  EXPECT_EQ(Toasts(), "道具不足！");

  Give({{Star, 30}});
  ui.togSkipAnimation->SetOn(true);
  Press(*ui.btnDrawTen);
  Step(1);
  ASSERT_TRUE(Find<GeneralRewardView>());
  CloseRewards();
  // One free draw and ten paid ones; the refused tap between them doesn't count.
  EXPECT_EQ(ui.luckyDrawReward->txtDrawCount->text, "11");
  EXPECT_EQ(Dots(RedDotPaths::LUCKY_DRAW_RECEIVE), 1);
  Picture("LuckyDrawAgain");
  int64_t gems = Count(Gem);
  Press(*ui.luckyDrawReward->rewards->Children()[0]->Get<LuckyDrawRewardItem>()->generalItem);
  CloseRewards();
  EXPECT_EQ(Count(Gem), gems + 60);
  EXPECT_EQ(Dots(RedDotPaths::LUCKY_DRAW_RECEIVE), 0);

  // A player who leaves in the middle still sees what he has won.
  Press(*ui.btnDrawTen);
  view.Close();
  Step(1);
  EXPECT_TRUE(Find<GeneralRewardView>());
  CloseRewards();
  // The run that was broken off must not leave its mask over the screen when it is opened again.
  EXPECT_FALSE(Show<LuckyDrawView>().Ui().goMask->IsActive());
  // Two draws of ten were paid from 30 stars, the one left in the middle included.
  EXPECT_EQ(Count(Star), 10);

  GoToDay(17);  // the screen is still open
  Press(*ui.btnDrawOne);
  // The toast says that the activity has ended.
  EXPECT_EQ(Toasts(), "活动已结束");
}

TEST_F(DrawsTest, TasksAndChancesAreTold) {
  GoToDay(17);
  auto& ui = Show<MysticalDrawView>().Ui();
  Step(1);
  Picture("MysticalDraw");
  Press(*ui.btnInfo);
  Step(0.5);
  Picture("LuckyDrawRule");
  Find<LuckyDrawRuleView>()->Ui().tags->SetToggle(1);
  Step(0.5);
  Picture("LuckyDrawRates");
  Find<LuckyDrawRuleView>()->Close();
  Step(0.5);
  EXPECT_EQ(Dots(RedDotPaths::LUCKY_DRAW_TASK), 1);
  auto& list = *Show<LuckyDrawTaskView>().Ui().commonListAdapter;
  Step(1);
  Picture("LuckyDrawTask");
  Press(*list.CellOf(0)->Get<TaskItem>()->receiveBtn);
  CloseRewards();
  EXPECT_EQ(Count(Charm), 1);
  EXPECT_EQ(Dots(RedDotPaths::LUCKY_DRAW_TASK), 0);
  // Reads the rows behind the list, so tasks that are scrolled out of view are found, too.
  const auto& rows = ListAdapter<TaskItem, TaskItemData>::On(list).Items();
  // A claimed task moves to the end of the list.
  EXPECT_TRUE(rows.back().Task->IsReceive());
  auto paid = std::ranges::find(rows, 711, [](const auto& row) { return row.Task->Id(); });
  EXPECT_EQ(paid->Task->Desc(), "累计充值获得60特权经验");
}

TEST_F(DrawsTest, TheCatsWheelStopsWhereTheRewardSays) {
  // The angle is three full turns and 30 degrees, 3 * 360 + 30 = 1110, plus 360 / 6 = 60 for each
  // place. Place 5 gives 1110 + 300 = 1410.
  for (size_t place : {0u, 1u, 5u})
    EXPECT_EQ(LuckyCatRotaryScript::CalculateRotationAngle(place, 6), 1110 + 60 * place);
  EXPECT_EQ(GetRandomPrize(0)->Id, 1);
  // The first prize owns the chances from 0 up to 0.3; the limit itself belongs to the second.
  EXPECT_EQ(GetRandomPrize(0.2999)->Id, 1);
  EXPECT_EQ(GetRandomPrize(0.3)->Id, 2);
  EXPECT_EQ(GetRandomPrize(1)->Id, 6) << "the last one, whatever rounding does";

  GoToDay(14);
  auto& ui = Show<LuckyCatView>().Ui();
  Step(1);
  Picture("LuckyCat");
  EXPECT_EQ(Dots(RedDotPaths::LUCKY_CAT), 1);
  // The label tells that two turns are left.
  EXPECT_EQ(ui.txtEnough->text, "可转次数：2");
  int64_t gems = Count(Gem);
  Press(*ui.generalButton);
  Step(0.6);
  Picture("LuckyCatTurns");
  EXPECT_FALSE(ui.generalButton->Button().interactable);
  EXPECT_EQ(Count(Gem), gems) << "it is paid for when the wheel stops";
  Step(1.5);
  Settle();
  int64_t won = Count(Gem) - gems;
  EXPECT_GT(won, 0);
  EXPECT_TRUE(Find<GeneralRewardView>());
  // The needle points to what was won.
  float angle = ui.rotary->wheel->LocalRotation().EulerAngles().z;
  // Undoes the angle from above: place 2 stops at 1230, which is 150 within a turn, and (150 - 30)
  // / 60 = 2. The added 0.5 rounds to the nearest place, so a small error in the angle doesn't
  // matter.
  auto place = static_cast<size_t>((angle - 30) / 60 + 0.5f) % 6;
  std::string prize = ui.rotary->labels->Children()[place]->Get<Engine::Text>()->text;
  // The label is one character and then a factor on the stake of 50 gems. `won` is already less
  // the stake, so a factor of 1.2 would mean 10 gems more than before.
  EXPECT_EQ(std::stod(prize.substr(1)), 1 + static_cast<double>(won) / 50) << prize;
  CloseRewards();
  EXPECT_TRUE(ui.generalButton->Button().interactable);

  // Closes the screen while the wheel turns. The second turn has to count all the same, so the
  // next one is locked behind an advertisement.
  Press(*ui.generalButton);
  Find<LuckyCatView>()->Close();
  Settle();
  Step(0.5);
  CloseRewards();
  auto& again = Show<LuckyCatView>().Ui();
  Step(1);
  EXPECT_EQ(again.txtUnEnough->text, "观看1次广告解锁（0/1）") << "a draw that was left is drawn";
  EXPECT_EQ(again.generalButton->name->text, "前往");
  EXPECT_EQ(Dots(RedDotPaths::LUCKY_CAT), 0);
  Picture("LuckyCatLocked");
  Game().GetUtility<ApiEndPoint>()->TaskApi->WatchAd();
  Settle();
  EXPECT_EQ(again.txtEnough->text, "可转次数：1");
  for (int i = 0; i < 3; ++i) NextDay();
  // Three days later the button says that the activity has ended.
  EXPECT_EQ(again.generalButton->name->text, "活动已结束");
}

TEST_F(DrawsTest, AWishIsChosenAndDrawn) {
  GoToDay(8);
  Show<OperationActivityView>().Ui().CommonToggleFramework->SelectToggle(1);
  Step(1);
  auto& ui = Find<WishBoxView>()->Ui();
  Picture("WishBox");
  EXPECT_EQ(Dots(RedDotPaths::OPERATION_ACTIVITY_WISHBOX), 1);
  std::string before = ui.ItemName->text;
  Press(*ui.ChangeBtn);
  Step(0.5);
  Picture("WishBoxSelectHero");
  auto& list = *Find<WishBoxSelectHeroView>()->Ui().commonGridAdapter;
  auto& cells = ListAdapter<WishHeroItem, WishHeroData>::On(list);
  // Takes the first hero that isn't the present wish, since choosing the same one again would
  // leave the name unchanged.
  auto other = std::ranges::find(cells.Items(), false, &WishHeroData::IsSelected);
  ASSERT_NE(other, cells.Items().end());
  other->Hero.OnClick();
  Step(1);
  Picture("WishHeroTips");
  Press(*Find<HeroTipsView>()->Ui().btnCustom);
  EXPECT_FALSE(Find<HeroTipsView>());
  EXPECT_NE(ui.ItemName->text, before);
  // The new wish replaces the old one instead of joining it.
  EXPECT_EQ(std::ranges::count(cells.Items(), true, &WishHeroData::IsSelected), 1);
  Find<WishBoxSelectHeroView>()->Close();
  Step(0.6);

  Press(*ui.LotteryBoxItem->btnFree);
  Step(3.5);
  ASSERT_TRUE(Find<ShopLotterySuccessView>());
  EXPECT_EQ(Dots(RedDotPaths::OPERATION_ACTIVITY_WISHBOX), 0);
  Find<ShopLotterySuccessView>()->Close();
  Step(0.6);
  Press(*ui.LotteryBoxItem->btnTen);
  // With no pearls the draw is priced in gems, and the toast says that those are lacking.
  EXPECT_EQ(Toasts(), "钻石 不足！");
  ViewUtility::CloseView("GiftPackPopupView");  // an offer of what he has run out of
  Step(0.6);
  Give({{Pearl, 10}});
  Press(*ui.LotteryBoxItem->btnTen);
  Step(3.5);
  Picture("WishDrawn");
  EXPECT_EQ(Find<ShopLotterySuccessView>()->Params().Result.Reward.items_size(), 10);
  EXPECT_EQ(Count(Pearl), 0);
  // One free draw and ten for pearls.
  EXPECT_EQ(ui.LotteryBoxItem->levelBar->txtProgress->text, "11/20");

  // A player who leaves before the server has answered still sees what he has won.
  Find<ShopLotterySuccessView>()->Close();
  Give({{Pearl, 1}});
  // Waits and taps by hand, because `Press` would also wait for the answer, and the screen has to
  // close before that.
  Step(1.1);
  Tap(*ui.LotteryBoxItem->btnOne);
  Find<OperationActivityView>()->Close();
  Settle();
  Step(0.6);
  EXPECT_EQ(Count(Pearl), 0);
  EXPECT_TRUE(Find<ShopLotterySuccessView>());
}

TEST_F(DrawsTest, WhoSeesAPearlAsThePricePaysNoGems) {
  GoToDay(8);
  Show<OperationActivityView>().Ui().CommonToggleFramework->SelectToggle(1);
  Step(1);
  Give({{Pearl, 10}, {Gem, 5000}});
  int64_t gems = Count(Gem);
  auto& box = *Find<WishBoxView>()->Ui().LotteryBoxItem;
  // Calls both handlers directly, as `Press` would let the first answer arrive before the second
  // tap. The single draw takes one pearl; the draw of ten then finds nine and must fail as a
  // whole, not fill the gap with gems.
  box.btnOne->Button().onClick();
  box.btnTen->Button().onClick();  // before the answer: ten pearls are still shown, but one of them is gone
  Settle();
  EXPECT_EQ(Count(Pearl), 9);
  EXPECT_EQ(Count(Gem), gems);
}

TEST_F(DrawsTest, PiecesOfThePresentStepCanBeWishedFor) {
  GoToDay(29);
  Show<OperationActivityView>().Ui().CommonToggleFramework->SelectToggle(1);
  Step(1);
  auto& ui = Find<WishBoxView>()->Ui();
  Picture("WishBoxEquip");
  EXPECT_TRUE(ui.nothing->IsActive()) << "the usual wish is of a later step";
  Press(*ui.LotteryBoxItem->btnFree);
  // The toast asks him to choose a wish first, so the free draw isn't spent without one.
  EXPECT_EQ(Toasts(), "请先选择一个心仪物品");
  Press(*ui.ChangeBtn);
  Step(0.5);
  Picture("WishBoxSelectEquip");
  auto& list = *Find<WishBoxSelectEquipView>()->Ui().commonGridAdapter;
  // The extra parentheses keep the comma between the template arguments from splitting the macro's
  // own.
  EXPECT_EQ((ListAdapter<WishEquipItem, WishEquipData>::On(list).Items().size()), 6u);
  Press(*list.CellOf(0)->Get<WishEquipItem>()->_generalItem);
  Step(0.5);
  Picture("WishEquipTips");
  ASSERT_TRUE(Find<EquipItemTipView>());
}

}  // namespace
}  // namespace App::Runtime::View
