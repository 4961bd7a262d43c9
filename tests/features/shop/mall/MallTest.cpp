/*
 * Covers buying with money: the checks before an order, cards with daily goods, the packs for
 * first purchases, and rebates. Orders go through the mall to the fake payment platform, whose
 * `shelf`, `goods`, `refusal` and `ended` the tests read or change. Much depends on the clock,
 * which the tests move by whole days or to just before a deadline. Gems are compared with a count
 * taken earlier, so the expected sums add up over several steps.
 */
#include "../ShopTest.h"
#include "config/ItemType.h"
#include "config/Privileges.h"
#include "features/shop/mall/CardEvents.h"
#include "features/shop/mall/screens/CardView.h"
#include "features/shop/mall/screens/ChargeView.h"
#include "features/shop/mall/screens/RechargeRebatesView.h"
#include "game/core/schedule/TaskScheduler.h"
#include "ui/main/popups/ConfirmPopupView.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;
using Cfg::MonthCardType;
using Helper::StaticHelper;

struct MallTest : ShopTest {
  static ICardModel& Cards() { return *Game().GetModel<ICardModel>(); }
  static IFirstChargeModel& Charge() { return *Game().GetModel<IFirstChargeModel>(); }
};

TEST_F(MallTest, SellsWhatIsOnTheShelfToThoseWhoMayPay) {
  auto& mall = *Game().GetSystem<IMallSystem>();
  // Returns the text of the question on screen, or an empty string if there is none, and closes it
  // so that the next one can be told apart.
  auto question = [&] {
    Step(0.6);
    auto* popup = Find<ConfirmPopupView>();
    std::string text = popup ? popup->Ui().txtContent->text : "";
    if (popup) popup->Close();
    Step(0.6);
    return text;
  };
  mall.PayBuyProduct("nothing");
  EXPECT_EQ(question(), "该商品数据错误，暂时无法购买");
  // The mall compares the platform's price with its own and refuses if they differ. The price is
  // put back below for the purchases that follow.
  Pay().shelf.front().cents += 48;  // another price than the table's
  mall.PayBuyProduct("gems_small");
  EXPECT_EQ(question(), "该商品数据错误，暂时无法购买");
  Pay().shelf.front().cents -= 48;
  StaticHelper::IsAuditPassed = false;
  mall.PayBuyProduct("gems_small");
  EXPECT_THAT(question(), testing::StartsWith("你当前账号未绑定"));
  StaticHelper::IsAuditPassed = true;
  // None of the refusals reached the platform. That is why they went through PayBuyProduct() and
  // not Buy(), which would have waited for an order.
  EXPECT_EQ(Pay().ended, 0);

  int64_t gems = Count(Gem);
  Buy("gems_small");
  EXPECT_EQ(Pay().goods, "100002,60");
  EXPECT_EQ(Count(Gem), gems + 180) << "three times as many, the first time";
  EXPECT_TRUE(Game().GetModel<IShopResModel>()->ResHaveBought(101));
  Buy("gems_small");
  // 180 for the first purchase and the plain 60 for the second.
  EXPECT_EQ(Count(Gem), gems + 240);
  EXPECT_EQ(mall.GetPrice("gems_small"), "¥6");
  EXPECT_EQ(mall.GetPrice("nothing"), "");
  // The same card twice: the first order passes with an empty message, the second is refused
  // because the card is active.
  for (const char* refusal : {"", "卡片已激活"}) {
    Buy("card_month");
    EXPECT_EQ(Pay().refusal, refusal);
  }
}

TEST_F(MallTest, ACardBringsGoodsEveryDayAndPrivileges) {
  auto& ui = Show<CardView>().Ui();
  Step(0.5);
  Picture("Cards");
  EXPECT_EQ(ui.MonthCard->btnAction->name->text, "¥30");
  EXPECT_FALSE(ui.PermanentCard->goExpire->IsActive());
  Listen<BuyMonthCardEvent>("bought");
  Press(*ui.MonthCard->btnAction);
  Paid();
  EXPECT_EQ(std::ranges::count(told, "bought"), 1);
  EXPECT_TRUE(Cards().IsCardActive(MonthCardType::MonthCard));
  EXPECT_TRUE(Game().GetSystem<IPrivilegeSystem>()->HasPrivilege<Cfg::Privilege::BattleSpeed3X>());
  CloseRewards();
  EXPECT_EQ(ui.MonthCard->btnAction->name->text, "领取");
  EXPECT_TRUE(ui.MonthCard->goExpire->IsActive());

  int64_t gems = Count(Gem);
  Press(*ui.MonthCard->btnAction);
  CloseRewards();
  EXPECT_EQ(Count(Gem), gems + 50);
  EXPECT_EQ(ui.MonthCard->btnAction->name->text, "已领取");
  EXPECT_FALSE(ui.MonthCard->btnAction->Button().interactable);
  Press(*ui.rewardBtn);
  // 50 from the card and 10 from the separate daily reward.
  EXPECT_EQ(Count(Gem), gems + 60);
  CloseRewards();
  Press(*ui.rewardBtn);
  EXPECT_EQ(Count(Gem), gems + 60) << "once a day";
  Picture("CardsBought");

  Game().GetSystem<IRedDotSystem>()->RefreshRedDot();
  auto dot = [&] { return ui.MonthCard->btnAction->redDotListener->redDotUI->IsActive(); };
  EXPECT_FALSE(dot());
  // The dot has to appear by itself at the change of day; it isn't refreshed by hand this time.
  WaitUntil(Rules::DaysLater(now, 1));
  EXPECT_TRUE(dot());
  Press(*ui.MonthCard->btnAction);
  // The 60 from before, another 50 from the card and the 20 of the new day.
  EXPECT_EQ(Count(Gem), gems + 130) << "20 come with each day";
  CloseRewards();
  Enter();
  EXPECT_FALSE(Game().GetSystem<ICardSystem>()->HaveCanReceiveReward(MonthCardType::MonthCard));

  // Two seconds before the end, so that the card runs out during the three seconds in which the
  // screen is open.
  now = Cards().GetCardEndTime(MonthCardType::MonthCard) - 2;
  Settle();
  Show<CardView>();
  Step(3);
  EXPECT_EQ(ui.MonthCard->btnAction->name->text, "¥30") << "it has run out on the screen";
  EXPECT_TRUE(ui.MonthCard->goInactive->IsActive());
  EXPECT_TRUE(ui.MonthCard->goExpire->IsActive());

  Buy("card_lifetime");
  Show<CardView>();
  EXPECT_TRUE(ui.PermanentCard->goActive->IsActive());
  // A lifetime card has no end, so no date is shown even when it is active.
  EXPECT_FALSE(ui.PermanentCard->goExpire->IsActive());
}

TEST_F(MallTest, FirstPurchasesComeOverThreeDays) {
  auto& ui = Show<ChargeView>().Ui();
  Step(1);
  Picture("FirstCharge");
  EXPECT_EQ(ui.BuyButton->name->text, "¥6");
  Press(*ui.BuyButton);
  Paid();
  CloseRewards();
  EXPECT_FALSE(Find<ChargeView>());
  EXPECT_EQ(Charge().GetReceiveDay(1), 1);
  Buy("first6");
  EXPECT_EQ(Pay().refusal, "礼包购买次数已达上限") << "each once";

  // The player hears of the next day's goods when he comes back, or at midnight.
  TaskScheduler::Instance().ClearData();  // as leaving does; else a request for due stamina would start the day
  // NextDay() isn't used here, because it also asks for the player's data. The day is meant to
  // count only once the transactions have been fetched.
  now += 86400;
  Enter();
  EXPECT_EQ(Charge().GetReceiveDay(1), 1);
  Answered(Kestrel::App::Api::PaymentApi::GetAllPayTransaction());
  EXPECT_EQ(Charge().GetReceiveDay(1), 2);
  Step(0.6);
  EXPECT_TRUE(ViewUtility::Exists("GeneralRewardView"));
  CloseRewards();
  NextDay();
  EXPECT_EQ(Charge().GetReceiveDay(1), 3);
  CloseRewards();

  auto& again = Show<ChargeView>().Ui();
  Step(0.5);
  // The view opens at the next pack to be bought. The first tab is sold, and the third stays
  // locked until the second is bought.
  EXPECT_EQ(again.BuyButton->name->text, "¥30");
  again.TagToggles->SetToggle(0);
  EXPECT_EQ(again.BuyButton->name->text, "已购买");
  EXPECT_FALSE(again.BuyButton->Button().interactable);
  again.TagToggles->SetToggle(2);
  EXPECT_EQ(again.LockDesc->text, "购买¥30首充后解锁");
  EXPECT_FALSE(again.BuyButton->Object().IsActive());
  Picture("FirstChargeLocked");
}

TEST_F(MallTest, PurchasesComeBackAfterwards) {
  // Replaces the table by one activity that has begun and runs until 2099. It has to be in place
  // before the purchase, which is to count for it.
  UseTables({{"rechargerebates", R"([{"ID": 1, "StartTime": {"Year": 2026, "Month": 1, "Day": 1},
                                      "EndTime": {"Year": 2099, "Month": 1, "Day": 1}, "IsCanReceive": true}])"}});
  auto& model = *Game().GetModel<RechargeRebatesModel>();
  auto& rebates = *Game().GetSystem<RechargeRebatesSystem>();
  Buy("gems_medium");
  CloseRewards();
  EXPECT_EQ(model.GetRechargeCount(0), 30);
  // For the 30 paid, the activity promises 300 gems and one ticket.
  EXPECT_EQ(rebates.GetRechargeRewardCount(Cfg::ItemType::Gem), 300);
  EXPECT_EQ(rebates.GetRechargeRewardCount(Cfg::ItemType::HeroRaffleTickets), 1);
  EXPECT_TRUE(model.ActivityIsOpen(0));
  // The table allows receiving, but the end date has to pass as well.
  EXPECT_FALSE(model.ActivityIsCanReceive(0)) << "it isn't over yet";
  auto& ui = Show<RechargeRebatesView>().Ui();
  Step(0.5);
  EXPECT_EQ(ui.RechargeText->text, "30");
  EXPECT_EQ(ui.ActivityDuration->text, "2026.1.1一2099.1.1");
  EXPECT_FALSE(ui.ReceiveBtn->Object().IsActive());
  Picture("Rebates");
  // The button is hidden, so the system is called directly; it must refuse by itself.
  rebates.ReceiveReward();
  Settle();
  EXPECT_EQ(Toasts(), "暂无可领取奖励");
}

}  // namespace
}  // namespace App::Runtime::View
