/*
 * Tests the gift packs in two roles: as a list to buy from, and as offers that pop up by
 * themselves. An offer starts with an event, a passed chapter or a direct call, and then waits
 * until the right screen lies on top and nothing covers it. The tests therefore open and close
 * screens in a fixed order and ask Offered() after each step; a 0 often means that the offer is
 * still waiting, not that it is lost. Reordering these steps changes what is tested.
 */
#include "../ShopTest.h"
#include "config/economy/GiftPacks.h"
#include "features/shop/gifts/GiftPackSystem.h"
#include "features/shop/gifts/screens/GiftPackPopupView.h"
#include "features/shop/gifts/screens/GiftPackView.h"
#include "game/core/items/ItemPopupParams.h"
#include "game/core/popups/Announcement.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/reddots/IRedDotSystem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/chapters/ChapterEvents.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;
using Cfg::GiftPackType;

// The screens that offers look out for, with any template.
struct MainView : Screen<> {};
struct HeroView : Screen<> {};
struct NewBattleView : Screen<> {};

struct GiftsTest : ShopTest {
  GiftsTest() : ShopTest({AddGiftPacks}) {
    auto& screens = Kestrel::Core::UI::ViewRegistry::Shared();
    screens.Add<MainView>("MainView", "GiftPackView");
    screens.Add<HeroView>("HeroView", "GiftPackView");
    screens.Add<NewBattleView>("NewBattleView", "GiftPackView");
  }
  void EnterLobby() {
    // The event comes before the screen: the game has been entered when the lobby appears.
    Game().SendEvent<EnterGameEvent>();
    Show<MainView>();
  }
  /// The pack that is offered now, or 0.
  int32_t Offered() {
    // First the server's answers are dealt with, then a second passes in which the popup can open.
    // Asking therefore moves the clock on.
    Settle();
    Step(1);
    auto* popup = Find<GiftPackPopupView>();
    return popup ? popup->Params().GiftPackId : 0;
  }
  void CloseOffer() {
    // An offer has to be open, since the result of Find() is used without a check.
    Find<GiftPackPopupView>()->Close();
    Step(0.1);
  }
  static IGiftPackModel& Packs() { return *Game().GetModel<IGiftPackModel>(); }
  static IGiftPackSystem& Gifts() { return *Game().GetSystem<IGiftPackSystem>(); }
  // The index is the place in the list at this moment. Sold packs move to the end, so the same
  // index can mean another pack after a purchase.
  GiftPackItem& Row(int index) { return *Find<GiftPackView>()->Ui().giftPackList->CellOf(index)->Get<GiftPackItem>(); }
};

TEST_F(GiftsTest, EachKindOfPackIsHadOnceADay) {
  auto dots = [this] {
    Game().GetSystem<IRedDotSystem>()->RefreshRedDot();
    Step(0.1);
    return Dots(RedDotPaths::GIFT_PACK);
  };
  EXPECT_EQ(dots(), 0) << "their door is closed";
  // Passing the chapter opens the gift packs, and the free one among them then raises the dot.
  PassChapter(6);
  CloseRewards();
  EXPECT_GT(dots(), 0);

  Give({{Gem, 1000}});
  Show<GiftPackView>();
  Step(1);
  Picture("GiftPacks");
  int64_t gold = Count(Gold), gems = Count(Gem);
  EXPECT_EQ(Row(0).button->name->text, "免费");
  Press(*Row(0).button);
  Row(0).button->Button().onClick();  // a second tap before the reward appeared: the next pack has taken its place
  CloseRewards();
  // One reward of 1500, though two taps were made: the second must not buy the pack that moved up.
  EXPECT_EQ(Count(Gold), gold + 1500);
  EXPECT_EQ(Row(3).button->name->text, "已购买") << "what is sold out comes last";
  Press(*Row(1).button);  // 103, for gems
  CloseRewards();
  EXPECT_EQ(Count(Gem), gems - 40);
  Buy("pack104");
  CloseRewards();
  EXPECT_TRUE(Packs().GetGiftPack(104)->IsPurchased);
  // Here the refusal comes as a message to the player, whereas the purchase below gets as far as
  // the server and is refused there.
  Gifts().PurchaseGiftPack(104);
  EXPECT_EQ(Toasts(), "礼包购买次数已达上限");
  Gifts().PurchaseGiftPack(9999);
  EXPECT_EQ(Toasts(), "礼包不存在");
  Buy("pack104");
  EXPECT_EQ(Pay().refusal, "礼包购买次数已达上限") << "nor does the server take money for it";
  Step(1);
  Picture("GiftPacksBought");
  Find<GiftPackView>()->Ui().generalTagToggles->SetToggle(3);
  Step(1);
  Picture("GiftPackBundle");

  NextDay();
  // A new day makes the daily packs available again, both the paid and the free one.
  EXPECT_FALSE(Packs().GetGiftPack(104)->IsPurchased);
  EXPECT_TRUE(Gifts().CanPurchase(GiftPackType::DailyGiftPack, 101));
}

TEST_F(GiftsTest, APackComesUpWhenSomethingRunsShort) {
  EnterLobby();
  Show<HeroView>();
  // A reward screen is opened over the hero screen, so that the offer has something to wait for.
  Announcement::Open("GeneralRewardView", GeneralRewardViewParam{.Items = {{.ItemId = Gold, .ItemCount = 1}}});
  Step(0.1);
  Game().SendEvent(GiftPackCustomPopEvent{"HeroLottery"});
  EXPECT_EQ(Offered(), 0) << "what was won is seen first";
  ViewUtility::CloseView("GeneralRewardView");
  WaitFor([this] { return Find<GiftPackPopupView>() && Find<GiftPackPopupView>()->Ui().canvasGroup->interactable; });
  auto& ui = Find<GiftPackPopupView>()->Ui();
  // Tapped as soon as the popup takes input. Offered() then lets a second pass, after which a
  // press does count.
  Tap(*ui.btnBuy);
  ASSERT_EQ(Offered(), 811) << "a tap on what it has just covered buys nothing";
  EXPECT_EQ(ui.btnBuy->name->text, "¥12");
  Picture("GiftPopup");
  Press(*ui.btnBuy);
  Paid();
  CloseRewards();
  EXPECT_FALSE(Find<GiftPackPopupView>()) << "it closes by itself";
  Game().SendEvent(GiftPackCustomPopEvent{"HeroLottery"});
  EXPECT_EQ(Offered(), 0) << "sold out";
  // An unknown name has no pack; the test only asks that the event is survived.
  Game().SendEvent(GiftPackCustomPopEvent{"no such name"});
}

TEST_F(GiftsTest, WhatWaitsForTheLobbyComesUpThereInTurn) {
  struct Greetings : ICollectPushPopupData {
    std::vector<PushPopupData> CollectPushPopupData() override {
      ++asked;
      // A greeting that wants the lobby in front and opens the gift pack view, which then covers
      // the lobby for the steps that follow.
      return {{.OnPopup = [] { Announcement::Open("GiftPackView"); }, .FocusView = "MainView"}};
    }
    int asked = 0;
  } greetings;
  Gifts().RegisterPopupData(greetings);
  EnterLobby();
  Step(1);
  EXPECT_TRUE(Find<GiftPackView>());
  // Brings pack 407, which has to wait until the lobby is free.
  PassChapter(7);
  CloseRewards();
  EXPECT_EQ(Offered(), 0) << "something else lies over the lobby";
  Show<HeroView>();
  Find<GiftPackView>()->Close();
  EXPECT_EQ(Offered(), 0) << "he has left it";
  Find<HeroView>()->Close();
  // Closed and opened without a pause, so the lobby is in front for a moment only. The offer must
  // check the screen again when the answer arrives.
  Show<HeroView>();
  EXPECT_EQ(Offered(), 0) << "he has left it again before the server could answer";
  Find<HeroView>()->Close();
  EXPECT_EQ(Offered(), 407);
  CloseOffer();
  Find<MainView>()->Close();
  Show<MainView>();
  // Coming back to the lobby repeats neither the offer, which has been seen, nor the greeting,
  // which was asked for once.
  EXPECT_EQ(Offered(), 0);
  EXPECT_EQ(greetings.asked, 1);
}

TEST_F(GiftsTest, NothingComesUpInABattleOrBelowAQuestion) {
  EnterLobby();
  Find<MainView>()->Close();
  Show<NewBattleView>();
  // The event arrives in the battle and is kept, so pack 813 comes up when the lobby is shown.
  Game().SendEvent(GiftPackCustomPopEvent{"ChapterFailed"});
  EXPECT_EQ(Offered(), 0);
  Find<NewBattleView>()->Close();
  EXPECT_EQ(Offered(), 0) << "there is no screen yet";
  Show<MainView>();
  EXPECT_EQ(Offered(), 813);
  CloseOffer();
  // Forget() lets the question stay open while the test goes on; awaiting it would mean waiting
  // for an answer.
  UIManagerExtension::OpenConfirmPopup({.Title = "支付"}).Forget();
  Step(0.1);
  Game().SendEvent(GiftPackCustomPopEvent{"HeroLottery"});
  EXPECT_EQ(Offered(), 0);
  ViewUtility::CloseView("ConfirmPopupView");
  Step(0.5);  // it still takes taps for a moment; only then is the server asked
  EXPECT_EQ(Offered(), 811);
}

TEST_F(GiftsTest, WhoHasPaidIsGreeted) {
  EnterLobby();
  Step(2.5);
  // The wait is as long as the one that brings the greeting at the end of the test, so its absence
  // here isn't a matter of time.
  EXPECT_EQ(Offered(), 0) << "he is shown the offer for first purchases instead";
  for (const char* pack : {"first6", "first30", "first68"}) Buy(pack);
  // The goods of first purchases arrive over three days, and their reward screens have to be
  // closed or they would cover the lobby.
  for (int day = 1; day <= 3; ++day) {  // until he has received everything
    CloseRewards();
    NextDay();
  }
  CloseRewards();
  Game().SendEvent<EnterGameEvent>();
  Step(1.5);
  // The greeting comes with a delay: after 1.5 seconds it must not be there yet.
  EXPECT_FALSE(Find<GiftPackPopupView>());
  Step(1);
  EXPECT_EQ(Offered(), 814);
}

TEST_F(GiftsTest, NobodyIsOfferedASouvenirOfADefeat) {
  EnterLobby();
  // Only the chapter type is filled in, the other fields keep their defaults, and no pack may
  // follow from that.
  Game().SendEvent(ChapterPassedRefreshEvent{{.ChapterType = Cfg::ChapterType::Normal}});
  EXPECT_EQ(Offered(), 0);
}

TEST_F(GiftsTest, WhatWasOfferedHasATabUntilItIsBought) {
  PassChapter(1);
  CloseRewards();
  EnterLobby();
  Show<HeroView>();
  Gifts().PopCustomGiftPack(401);
  EXPECT_EQ(Offered(), 401) << "where something runs short, though after a victory it waits for the lobby";
  CloseOffer();
  auto& ui = Show<GiftPackView>().Ui();
  Step(1);
  auto tabs = ShownChildren(*ui.generalBack->itemRoot);
  // The second tab is there because pack 401 was offered and closed without buying. After the
  // purchase one tab is left.
  ASSERT_EQ(tabs.size(), 2u);
  Press(*tabs[1]->Get<GeneralBackItem>());
  EXPECT_EQ(ui.txtHeader->text, "通关礼包");
  Buy("pack401");
  CloseRewards();
  EXPECT_EQ(ShownChildren(*Show<GiftPackView>().Ui().generalBack->itemRoot).size(), 1u);
}

TEST_F(GiftsTest, ABundleShowsWhatItHoldsBeyondItsParts) {
  auto pack = [](int32_t id, std::vector<GeneralItemData> items) {
    return GiftPackItemViewModel{.Id = id, .Items = std::move(items)};
  };
  // The last pack is the bundle, the others are its parts. Item 1 gives 10 - 4 = 6 extra, item 2
  // gives 5 - 5 = 0 and is left out.
  auto extras =
      SuperGiftItem::Extras({pack(1, {{.ItemId = 1, .ItemCount = 4}}), pack(2, {{.ItemId = 2, .ItemCount = 5}}),
                             pack(3, {{.ItemId = 1, .ItemCount = 10}, {.ItemId = 2, .ItemCount = 5}})});
  ASSERT_EQ(extras.size(), 1u);
  EXPECT_EQ(extras[0].ItemCount, 6);
}

}  // namespace
}  // namespace App::Runtime::View
