/*
 * Plays through the lottery boxes of the shop: draws for tickets, gems, adverts and vouchers, the
 * screen with the results, and the screens that explain chances and privileges. The tests work
 * partly through the buttons and partly through the lottery system directly, and compare what the
 * player owns before and after. Many of them tap twice before an answer has come, since a draw
 * must not be paid twice. Press, Tap and a direct onClick() are chosen on purpose, and so are the
 * pauses between them.
 */
#include "../ShopTest.h"
#include "config/Enumerations.h"
#include "features/shop/boxes/ShopLotteryModel.h"
#include "features/shop/boxes/screens/PrivilegeView.h"
#include "features/shop/boxes/screens/ShopLotteryBoxRateDetailViews.h"
#include "features/shop/boxes/screens/ShopLotterySuccessView.h"
#include "features/shop/boxes/screens/ShopLotteryView.h"
#include "features/shop/boxes/screens/ShopView.h"
#include "game/interfaces/shop/gifts/GiftPackEvents.h"
#include "ui/kit/Children.h"
#include "ui/main/rewards/GeneralRewardView.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;
using Cfg::LotteryPoolType;

struct BoxesTest : ShopTest {
  BoxesTest() : ShopTest({AddBoxes, AddGoods}) {
    // Requests for a gift pack are written down by name, so a test can count them without the gift
    // pack feature.
    Game().RegisterEvent<GiftPackCustomPopEvent>([this](const auto& e) { told.push_back("pop " + e.PopName); });
  }
  static IShopLotterySystem& Boxes() { return *Game().GetSystem<IShopLotterySystem>(); }
  static IShopLotteryModel& Model() { return *Game().GetModel<IShopLotteryModel>(); }
  ShopLotteryBoxItem& Panel(size_t index) {
    // The index counts the panels that are shown, from 0, and the view has to be open.
    return *ShownChildren(*Find<ShopLotteryView>()->Ui().RootRect)[index]->Get<ShopLotteryBoxItem>();
  }
};

TEST_F(BoxesTest, TenCardsTurnOverTheBestOneLast) {
  Give({{HeroTicket, 10}});
  Show<ShopView>();
  Step(1.5);
  ASSERT_TRUE(Find<ShopLotteryView>());
  Picture("Shop");
  EXPECT_EQ(Boxes().GetActiveLotteryPoolType().size(), 4u) << "two suits a day";
  EXPECT_EQ(Model().GetCurrBaoDiNeedLotteryCount(LotteryPoolType::HeroPool), 30);

  Press(*Panel(0).btnTen);
  // Calling onClick() directly gets past whatever would keep a real tap from the button, so the
  // draw itself has to turn the second one down.
  Panel(0).btnTen->Button().onClick();  // a second tap before the prizes appeared
  Step(0.5);
  auto* result = Find<ShopLotterySuccessView>();
  ASSERT_TRUE(result);
  EXPECT_EQ(result->Params().Result.Reward.items_size(), 10);
  // Ten tickets pay for exactly ten cards. Had the second tap counted, there would be a second
  // draw to pay for.
  EXPECT_EQ(Count(HeroTicket), 0) << "tickets first, though there are gems for a single one only";
  EXPECT_FALSE(Find<GeneralRewardView>());
  Picture("DrawBox");
  auto cards = ShownChildren(*result->Ui().cards);
  // Takes `cards` by reference, so it counts the new cards as soon as the variable is filled again
  // below.
  auto turned = [&] {
    return std::ranges::count_if(cards,
                                 [](auto* card) { return card->template Get<LotteryCard>()->face->IsActiveSelf(); });
  };
  Step(1.2);
  // The cards turn one after another: after 1.2 seconds some are still face down, and three
  // seconds later all ten are open.
  EXPECT_LT(turned(), 10);
  Picture("DrawTurns");
  Step(3);
  cards = ShownChildren(*result->Ui().cards);
  EXPECT_EQ(turned(), 10);
  Picture("DrawTen");
  Tap(*result->Ui().SkipAnimationToggle);
  // Which cards come is not fixed, so after ten draws there is only an upper bound for this
  // counter.
  int32_t unlucky = Model().GetAccumulateLotteryNum(LotteryPoolType::HeroPool);
  EXPECT_LE(unlucky, 10);
  EXPECT_EQ(Model().GetLotteryPoolLevelNum(LotteryPoolType::SpadesHeroPool), 10) << "they share their level";

  Press(*result->Ui().LotteryAgainBtn);
  // The tickets are used up and the gems don't reach, so drawing again ends in a message and in
  // one request for a gift pack.
  EXPECT_EQ(Toasts(), "钻石 不足！");
  EXPECT_EQ(std::ranges::count(told, "pop HeroLottery"), 1);

  Give({{Gem, 5000}});
  // The result screen is still open and is filled anew, which is why the cards are fetched again
  // before they are counted.
  Boxes().SingleLottery(LotteryPoolType::HeroPool, false, LotteryDrawType::TenLottery);
  Settle();
  Step(0.5);
  cards = ShownChildren(*result->Ui().cards);
  EXPECT_EQ(turned(), 10) << "without the animation";
  int64_t gems = Count(Gem);
  for (int tap = 0; tap < 2; ++tap) {
    Tap(*result->Ui().LotteryAgainBtn);
    Settle();
    Step(0.1);
  }
  // Ten cards cost 1000 gems. Two paid draws would have taken 2000.
  EXPECT_EQ(Count(Gem), gems - 1000) << "a second tap pays for nothing";

  Find<ShopLotterySuccessView>()->Close();
  // Without tickets the button names the price in gems. Once there are ten tickets it must change
  // to 10 while the shop stays open.
  EXPECT_EQ(Panel(0).btnTen->name->text, "<color=#80D34A>1000</color>");
  Give({{HeroTicket, 10}});
  EXPECT_EQ(Panel(0).btnTen->name->text, "<color=#80D34A>10</color>") << "tickets that he has just bought";
  Step(1.1);
  Tap(*Panel(0).btnTen);
  // The shop closes before the draw is answered, yet the prizes still have to be shown.
  Find<ShopView>()->Close();
  Settle();
  Step(0.6);
  EXPECT_TRUE(Find<ShopLotterySuccessView>()) << "also for whoever has left";
}

TEST_F(BoxesTest, WhoSeesATicketAsThePricePaysNoGems) {
  Give({{HeroTicket, 10}, {Gem, 5000}});
  Show<ShopView>();
  Step(1.5);
  int64_t gems = Count(Gem);
  Panel(0).btnOne->Button().onClick();
  Panel(0).btnTen->Button().onClick();  // before the answer: ten tickets are still shown, but one of them is gone
  Settle();
  EXPECT_EQ(Count(HeroTicket), 9);
  // The single draw leaves nine tickets, too few for ten cards. The second request must then fail
  // rather than fall back on the 5000 gems.
  EXPECT_EQ(Count(Gem), gems);
}

TEST_F(BoxesTest, AnAdvertNeverCostsGems) {
  Show<ShopView>();
  Step(1.5);
  int64_t gems = Count(Gem);
  for (int i = 0; i < 2; ++i) {
    Press(*Panel(0).btnFree);
    Step(3.5);
    ASSERT_TRUE(Find<ShopLotterySuccessView>());
    if (i == 0) Picture("DrawOne");
    Find<ShopLotterySuccessView>()->Close();
    Step(0.6);
  }
  // Two adverts are the day's share: the button disappears, and a request that goes round it gets
  // a message instead of being charged in gems.
  EXPECT_FALSE(Panel(0).btnFree->Object().IsActive());
  Boxes().SingleLottery(LotteryPoolType::HeroPool, true, LotteryDrawType::SingleLottery);
  EXPECT_EQ(Toasts(), "今日次数已用完");
  EXPECT_EQ(Count(Gem), gems);
}

TEST_F(BoxesTest, ASecondTapOnTheResultDrawsNothing) {
  Give({{Gem, 5000}});
  Show<ShopView>();
  Step(1.5);
  // Scrolled to its end, so that the last panel's button lies under the place that is tapped
  // below.
  Find<ShopLotteryView>()->Ui().scrollView->SetNormalizedPosition({0, 0});  // a button lies where the result is closed
  Press(*Panel(3).btnOne);
  Step(4);
  int64_t gems = Count(Gem);
  auto& close = *Find<ShopLotterySuccessView>()->Ui().CloseBtn;
  Tap(close);
  // The first tap closes the result; this one lands on what has come to light beneath it and must
  // not start a draw.
  Tap(close);
  Settle();
  EXPECT_EQ(Count(Gem), gems);
}

TEST_F(BoxesTest, TheLastFreeDrawCostsOneVoucher) {
  constexpr int32_t voucher = ItemIDFlag::CharteredBook;
  // Without free adverts a draw costs a voucher. The flag is static; the fixture's constructor
  // sets it again for the next test.
  Helper::StaticHelper::BFreeAD = false;
  Game().GetModel<IPlayerModel>()->InitWatchADInfo(true);
  Give({{voucher, 3}});
  Boxes().SingleLottery(LotteryPoolType::HeroPool, true, LotteryDrawType::SingleLottery);
  // Paying the voucher and drawing are separate requests, so one round of answers isn't enough.
  for (int i = 0; i < 3; ++i) Settle();
  ASSERT_EQ(Count(voucher), 2);
  ASSERT_EQ(Model().GetFreeLotteryNumByType(LotteryPoolType::HeroPool), 1);
  Show<ShopView>();
  Step(1.5);
  auto& free = *Panel(0).btnFree;
  // Otherwise the button's own cooldown would swallow the second tap and the test would prove
  // nothing.
  free.cooldownTime = 0;  // the line is so slow that it has passed
  Tap(free);
  WaitFor([&] { return Count(voucher) == 1; });
  Tap(free);  // the voucher is paid, but the draw hasn't been answered
  for (int i = 0; i < 3; ++i) Settle();
  // Of three vouchers one went for the first draw and one for the last free draw. The extra tap
  // takes none and brings no message either.
  EXPECT_EQ(Count(voucher), 1);
  EXPECT_EQ(Toasts(), "");
}

TEST_F(BoxesTest, ASureDrawComesInTime) {
  Give({{HeroTicket, 750}});
  Boxes().IsSkipAnimation = true;
  for (int i = 0; i < 75; ++i) {
    Boxes().SingleLottery(LotteryPoolType::HeroPool, false, LotteryDrawType::TenLottery);
    Settle();
    // Checked after each ten cards: the counter has to start again before it reaches the number at
    // which a good card is due.
    ASSERT_LT(Model().GetAccumulateLotteryNum(LotteryPoolType::HeroPool),
              Model().GetCurrBaoDiNeedLotteryCount(LotteryPoolType::HeroPool));
  }
  EXPECT_EQ(Count(HeroTicket), 0);
  // The steps make 700 draws even when added up, so 750 pass the last one. Four steps up from
  // level 1 lead to level 5.
  EXPECT_EQ(Model().GetLotteryPoolLevel(LotteryPoolType::HeroPool), 5) << "20, 80, 200 and 400 draws";
  EXPECT_EQ(Model().GetLotteryPoolLevelNum(LotteryPoolType::HeroPool), 400) << "full: there is no level after it";
}

TEST_F(BoxesTest, ChancesAndPrivilegesAreTold) {
  // The expected values are the next multiple of five above the level, so 10 leads to 15, but to
  // 12 where the levels end at 12.
  EXPECT_EQ(PrivilegeView::HighestShown(9, 30), 10);
  EXPECT_EQ(PrivilegeView::HighestShown(10, 30), 15);
  EXPECT_EQ(PrivilegeView::HighestShown(24, 30), 25);
  EXPECT_EQ(PrivilegeView::HighestShown(25, 30), 30);
  EXPECT_EQ(PrivilegeView::HighestShown(10, 12), 12) << "no further than there are levels";
  Show<ShopView>();
  Step(1.5);
  auto types = Boxes().GetActiveLotteryPoolType();
  auto askAbout = [&](LotteryPoolType type) {
    // The place of a type in the list serves as the panel's index, so the panels have to be shown
    // in the order of that list.
    Press(*Panel(std::ranges::find(types, type) - types.begin()).btnTips);
    Step(1);
  };
  askAbout(LotteryPoolType::HeroPool);
  // The names run crosswise: the hero pool opens the view with Equip in its name, and the
  // equipment pool the one with Hero.
  ASSERT_TRUE(Find<ShopLotteryEquipBoxRateDetailView>());
  Picture("Chances");
  Find<ShopLotteryEquipBoxRateDetailView>()->Close();
  Step(0.6);
  askAbout(LotteryPoolType::EquipPool);
  ASSERT_TRUE(Find<ShopLotteryHeroBoxRateDetailView>());
  Picture("Steps");
  Find<ShopLotteryHeroBoxRateDetailView>()->Close();
  Step(0.6);
  Game().SendEvent<EnterGameEvent>();
  Give({{100007, 60}, {Gem, 1000}});
  auto& ui = Show<PrivilegeView>().Ui();
  Step(1);
  Picture("Privileges");
  EXPECT_EQ(ui.VipTitle->text, "VIP1特权");
  Press(*ui.BtnAction);
  CloseRewards();
  EXPECT_EQ(ui.BtnAction->name->text, "已购买");
  Press(*ui.RightChangeBtn);
  EXPECT_EQ(ui.BtnAction->name->text, "VIP2解锁");
}

}  // namespace
}  // namespace App::Runtime::View
