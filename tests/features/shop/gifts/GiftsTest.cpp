#include "../ShopTest.h"
#include "config/economy/GiftPacks.h"
#include "features/shop/gifts/GiftPackModel.h"
#include "features/shop/gifts/GiftPackSystem.h"
#include "features/shop/gifts/screens/GiftPackPopupView.h"
#include "features/shop/gifts/screens/GiftPackView.h"
#include "game/core/items/ItemPopupParams.h"
#include "game/core/popups/Announcement.h"
#include "game/core/popups/LobbyOffers.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/reddots/IRedDotSystem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/chapters/ChapterEvents.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;
using Cfg::GiftPackType;

struct GiftsTest : ShopTest {
  GiftsTest() : ShopTest({AddGiftPacks}) {}
  static IGiftPackModel& Packs() { return *Game().GetModel<IGiftPackModel>(); }
  static IGiftPackSystem& Gifts() { return *Game().GetSystem<IGiftPackSystem>(); }
  GiftPackItem& Row(int index) { return *Find<GiftPackView>()->Ui().giftPackList->CellOf(index)->Get<GiftPackItem>(); }
};

TEST_F(GiftsTest, EachKindOfPackIsHadOnceADay) {
  auto dots = [this] {
    Game().GetSystem<IRedDotSystem>()->RefreshRedDot();
    Step(0.1);
    return Dots(RedDotPaths::GIFT_PACK);
  };
  EXPECT_EQ(dots(), 0) << "their door is closed";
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
  CloseRewards();
  EXPECT_EQ(Count(Gold), gold + 1500);
  EXPECT_EQ(Row(3).button->name->text, "已购买") << "what is sold out comes last";
  Press(*Row(1).button);  // 103, for gems
  CloseRewards();
  EXPECT_EQ(Count(Gem), gems - 40);
  Buy("pack104");
  CloseRewards();
  EXPECT_TRUE(Packs().GetGiftPack(104)->IsPurchased);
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
  EXPECT_FALSE(Packs().GetGiftPack(104)->IsPurchased);
  EXPECT_TRUE(Gifts().CanPurchase(GiftPackType::DailyGiftPack, 101));
}

TEST_F(GiftsTest, APackComesUpWhenSomethingRunsShort) {
  Game().SendEvent<EnterGameEvent>();
  ViewUtility::OpenView("GeneralRewardView", GeneralRewardViewParam{.Items = {{.ItemId = Gold, .ItemCount = 1}}})
      .Forget();
  Game().SendEvent(GiftPackCustomPopEvent{"HeroLottery"});
  Settle();
  Step(1);
  EXPECT_FALSE(Find<GiftPackPopupView>()) << "what was won is seen first";
  CloseRewards();
  Step(1);
  auto* popup = Find<GiftPackPopupView>();
  ASSERT_TRUE(popup);
  EXPECT_EQ(popup->Params().GiftPackId, 811);
  EXPECT_EQ(popup->Ui().btnBuy->name->text, "¥12");
  Picture("GiftPopup");
  Press(*popup->Ui().btnBuy);
  Paid();
  CloseRewards();
  EXPECT_FALSE(Find<GiftPackPopupView>()) << "it closes by itself";
  Game().SendEvent(GiftPackCustomPopEvent{"HeroLottery"});
  Settle();
  Step(1);
  EXPECT_FALSE(Find<GiftPackPopupView>()) << "sold out";
  Game().SendEvent(GiftPackCustomPopEvent{"no such name"});
}

TEST_F(GiftsTest, WhoComesBackToTheLobbyGetsOneOffer) {
  struct MainView : Screen<> {};
  Kestrel::Core::UI::ViewRegistry::Shared().Add<MainView>("MainView", "GiftPackView");
  Show<MainView>();
  Step(1);
  EXPECT_TRUE(LobbyOffers::MayOffer());
  Game().SendEvent(GiftPackCustomPopEvent{"HeroLottery"});
  Settle();
  Step(1);
  Find<GiftPackPopupView>()->Close();
  Step(1);
  EXPECT_FALSE(LobbyOffers::MayOffer());
  Find<MainView>()->Close();
  Step(1);
  Game().SendEvent(GiftPackCustomPopEvent{"HeroLevelUp"});
  Settle();
  Show<MainView>();
  EXPECT_EQ(UIManager::Instance().GetTopView(), Find<GiftPackPopupView>()) << "another page does not bury an offer";
  Find<GiftPackPopupView>()->Close();
  Step(1);
  EXPECT_TRUE(LobbyOffers::MayOffer());
  Kestrel::App::Api::ApiManager::Send("api/v1/user/heartbeat");
  EXPECT_FALSE(LobbyOffers::MayOffer()) << "what he has tapped may lead into a battle";
  Settle();

  Game().SendEvent<EnterGameEvent>();
  Find<MainView>()->Close();
  struct NewBattleView : Screen<> {};
  Kestrel::Core::UI::ViewRegistry::Shared().Add<NewBattleView>("NewBattleView", "GiftPackView");
  Show<NewBattleView>();
  Game().SendEvent(GiftPackCustomPopEvent{"ChapterFailed"});
  Find<NewBattleView>()->Close();
  Settle();
  Step(1);
  EXPECT_FALSE(Find<GiftPackPopupView>()) << "what a defeat offers waits for the lobby";
  Show<MainView>();
  Step(1);
  Settle();
  Step(0.1);
  EXPECT_TRUE(Find<GiftPackPopupView>());
  EXPECT_FALSE(LobbyOffers::MayOffer());
}

TEST_F(GiftsTest, WhatComesUpByItselfWaitsForWhatDidBefore) {
  Game().SendEvent<EnterGameEvent>();
  Announcement::Open("GiftPackView");
  Game().SendEvent(GiftPackCustomPopEvent{"HeroLottery"});
  Settle();
  Step(1);
  EXPECT_FALSE(Find<GiftPackPopupView>());
  UIManagerExtension::OpenConfirmPopup({.Title = "支付"}).Forget();
  Settle();
  Find<GiftPackView>()->Close();
  Step(1);
  Settle();
  Step(1);
  EXPECT_FALSE(Find<GiftPackPopupView>()) << "nor below a question";
  ViewUtility::CloseView("ConfirmPopupView");
  Step(1);
  Settle();
  Step(1);
  EXPECT_TRUE(Find<GiftPackPopupView>());
}

TEST_F(GiftsTest, NobodyIsOfferedASouvenirOfADefeat) {
  struct MainView : Screen<> {};
  Kestrel::Core::UI::ViewRegistry::Shared().Add<MainView>("MainView", "GiftPackView");
  Show<MainView>();
  Step(1);
  Game().SendEvent(ChapterPassedRefreshEvent{{.ChapterType = Cfg::ChapterType::Normal}});
  Settle();
  Step(1);
  EXPECT_FALSE(Find<GiftPackPopupView>());
}

TEST_F(GiftsTest, WhatWasOfferedHasATabUntilItIsBought) {
  PassChapter(1);
  CloseRewards();
  Gifts().PopCustomGiftPack(401);
  Settle();
  Step(1);
  Find<GiftPackPopupView>()->Close();
  auto& ui = Show<GiftPackView>().Ui();
  Step(1);
  auto tabs = ShownChildren(*ui.generalBack->itemRoot);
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
  auto extras =
      SuperGiftItem::Extras({pack(1, {{.ItemId = 1, .ItemCount = 4}}), pack(2, {{.ItemId = 2, .ItemCount = 5}}),
                             pack(3, {{.ItemId = 1, .ItemCount = 10}, {.ItemId = 2, .ItemCount = 5}})});
  ASSERT_EQ(extras.size(), 1u);
  EXPECT_EQ(extras[0].ItemCount, 6);
}

}  // namespace
}  // namespace App::Runtime::View
