/*
 * Follows one growth fund from its locked state through the free column to a bought one, and reads
 * the state back after entering again. Rewards are addressed by fund, row id and column, and what
 * can be fetched depends on the chapters passed and the columns bought.
 */
#include "../ShopTest.h"
#include "config/Enumerations.h"
#include "features/shop/funds/GrowthFundSystem.h"
#include "features/shop/funds/screens/GrowthFundPurchaseView.h"
#include "features/shop/funds/screens/GrowthFundView.h"
#include "game/core/reddots/IRedDotSystem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "ui/kit/Children.h"
#include "ui/main/popups/InfoPopupView.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;
using Cfg::GrowthFundType;

struct FundsTest : ShopTest {
  FundsTest() : ShopTest({AddGrowthFunds}) {}
  static IGrowthFundSystem& Funds() { return *Game().GetSystem<IGrowthFundSystem>(); }
};

TEST_F(FundsTest, AColumnIsBoughtAndBringsWhatWasReachedAlready) {
  constexpr auto road = GrowthFundType::BraveRoad;
  EXPECT_FALSE(Funds().HasUnreceivedReward(road));
  EXPECT_EQ(Funds().GetCanReceiveRewardFirstIndex(road), 0);
  // Row 101 counts as unlocked from the start, though nothing can be fetched yet.
  EXPECT_EQ(Funds().GetUnlockedLastRewardCfgId(road), 101);
  Funds().OneKeyGetReward(road);
  EXPECT_EQ(Toasts(), "无可领取的奖励");
  // Brings the dots up to date first, so that the dot below has to come from passing the chapter.
  Game().GetSystem<IRedDotSystem>()->RefreshRedDot();
  PassChapter(6);
  EXPECT_EQ(Dots(RedDotPaths::GROWTH_FUND_BRAVE_ROAD_RECEIVE), 1) << "as soon as it is reached";
  CloseRewards();
  EXPECT_TRUE(Funds().HasUnreceivedReward(road));
  // Rows that are reached stay locked in the columns that have not been bought.
  EXPECT_TRUE(Funds().HasLockedReward(road));
  EXPECT_EQ(Funds().GetUnlockedLastRewardCfgId(road), 106);

  auto& ui = Show<GrowthFundView>().Ui();
  Step(1);
  Picture("Fund");
  EXPECT_EQ(ui.infoButton->name->text, "玩得越多，领得越多。");
  Press(*ui.infoButton);
  Picture("FundRules");
  Find<InfoPopupView>()->Close();
  int64_t gems = Count(Gem);
  Press(*ui.btnOneKeyGet);
  CloseRewards();
  // The button fetches the free column of rows 101 to 106 together, 270 gems in all.
  EXPECT_EQ(Count(Gem), gems + 20 + 30 + 40 + 50 + 60 + 70);
  EXPECT_FALSE(Funds().HasUnreceivedReward(road));

  auto& buy = *ShownChildren(*ui.buyList)[0]->Get<GrowthFundBuyItem>();
  EXPECT_EQ(buy.btnBuy->name->text, "¥30 购买");
  Press(*buy.btnBuy);
  auto* question = Find<GrowthFundPurchaseView>();
  ASSERT_TRUE(question);
  Picture("FundPurchase");
  Press(*question->Ui().btnConfirm);
  Paid();
  CloseRewards();
  // `buy` is the item from before the purchase, so the list has to update it in place.
  EXPECT_TRUE(buy.goAlreadyBuy->IsActive()) << "its button turns at once";
  EXPECT_FALSE(buy.btnBuy->Object().IsActive());
  EXPECT_TRUE(Funds().HasUnreceivedReward(road));
  gems = Count(Gem);
  Funds().GetRewardByIndex(road, 102, 1);
  Settle();
  // Column 1 of row 102 pays 140 gems, although the row was reached before the column was bought.
  EXPECT_EQ(Count(Gem), gems + 140);
  Funds().GetRewardByIndex(road, 102, 1);
  EXPECT_EQ(Toasts(), "奖励已领取");
  // Row 106 is the last one unlocked, so 107 is refused even in a bought column.
  Funds().GetRewardByIndex(road, 107, 1);
  Settle();
  EXPECT_EQ(Toasts(), "无可领取的奖励") << "not reached";
  CloseRewards();
  Picture("FundBought");
  // Entering again loads the player anew, which shows that the server has kept both the reward and
  // the purchase.
  Enter();
  EXPECT_TRUE(Funds().IsReceivedReward(road, 102, 1));
  EXPECT_TRUE(Funds().IsPurchased(road, 1));
}

}  // namespace
}  // namespace App::Runtime::View
