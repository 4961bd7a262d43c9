/*
 * Plays the activity hub as a player would: opens the view, selects a tab by its caption, presses
 * what the page offers, then checks item counts, button texts and red dots. Purchases and the
 * clock come from the shop fixture, so a purchase or a new day changes the same game state that
 * the open pages show. A page can be found only after its tab is selected and a step has run,
 * which Choose does in that order. The last test leaves the screens aside and feeds replies
 * straight into the activity model, to check which activities it accepts and how they are sorted.
 */
#include "../../shop/ShopTest.h"
#include "features/activities/hub/OpActivityVitalityModel.h"
#include "features/activities/hub/OperationActivityModel.h"
#include "features/activities/hub/screens/AccruedRechargeView.h"
#include "features/activities/hub/screens/ActivityVitalityView.h"
#include "features/activities/hub/screens/CuriosaExchangeView.h"
#include "features/activities/hub/screens/CuriosaView.h"
#include "features/activities/hub/screens/OperationActivityView.h"
#include "features/activities/hub/screens/RechargeDayView.h"
#include "features/shop/gifts/screens/GiftPackItem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "ui/kit/Children.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;
using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::IsSupersetOf, testing::Not;

struct HubTest : ShopTest {
  // The dots are refreshed once the parts are added, before a test reads its first count.
  HubTest() : ShopTest({AddGiftPacks, AddActivityHub}) { Game().GetSystem<IRedDotSystem>()->RefreshRedDot(); }
  // Captions are read from the shown children in their order on screen, so a position in this list
  // is also the index that SelectToggle expects.
  std::vector<std::string> Tabs() {
    std::vector<std::string> names;
    for (auto* tab : ShownChildren(Hub().Ui().CommonToggleFramework->tagToggles->Object()))
      names.push_back(tab->Get<GeneralTag>()->name->text);
    return names;
  }
  void Choose(const std::string& tab) {
    // Read anew at each call, because tabs appear and vanish as days pass. A caption that is not
    // shown would give an index one past the last tab, so name only a tab that is present.
    auto tabs = Tabs();
    Hub().Ui().CommonToggleFramework->SelectToggle(static_cast<int>(std::ranges::find(tabs, tab) - tabs.begin()));
    Step(1);
  }
  OperationActivityView& Hub() { return *Find<OperationActivityView>(); }
  // The cell must exist at this index, since both it and its component are dereferenced directly.
  static GiftPackItem& Row(Engine::RecyclingList& list, int index) { return *list.CellOf(index)->Get<GiftPackItem>(); }
};

TEST_F(HubTest, EachPageGivesWhatItPromises) {
  Show<OperationActivityView>();
  Step(1);
  // A superset, so further tabs do not disturb the test. The exchange tab is checked apart because
  // it is missing at the start and appears days later.
  EXPECT_THAT(Tabs(), IsSupersetOf({"活力补给", "累计充值", "充值天数"}));
  EXPECT_THAT(Tabs(), Not(Contains("珍品兑换")));
  Picture("ActivityVitality");
  auto& meals = Find<ActivityVitalityView>()->Ui().ItemsAdapter;
  // A day has three meal windows of eight hours, one per row. At 10:00 this gives 36000 / 28800 =
  // 1, so row 1 is open and row 2 closed; at 20:00 row 2 is open and the remainder wraps to row 0.
  // The closed row is deliberately the next one to open, which the end of this section relies on.
  int open = static_cast<int>(now % 86400 / (8 * 3600)), closed = (open + 1) % 3;
  auto& meal = *meals->CellOf(open)->Get<VitalityItem>();
  EXPECT_FALSE(meals->CellOf(closed)->Get<VitalityItem>()->btn->Button().interactable);
  EXPECT_EQ(Dots(RedDotPaths::OPERATION_ACTIVITY_VITALITY), 1);
  int64_t stamina = Count(Stamina);
  Press(*meal.btn);
  CloseRewards();
  EXPECT_EQ(Count(Stamina), stamina + 30);
  EXPECT_EQ(meal.btn->name->text, "已领取");
  EXPECT_EQ(Dots(RedDotPaths::OPERATION_ACTIVITY_VITALITY), 0);
  // Rounds down to the start of the current window and adds one window: 100000 becomes 86400 +
  // 28800 = 115200. The row that was closed above is now the open one, even if midnight lies
  // between.
  WaitUntil(now - now % (8 * 3600) + 8 * 3600);
  EXPECT_EQ(Dots(RedDotPaths::OPERATION_ACTIVITY_VITALITY), 1);
  EXPECT_TRUE(meals->CellOf(closed)->Get<VitalityItem>()->btn->Button().interactable) << "where the dot is";

  Choose("累计充值");
  auto& sums = *Find<AccruedRechargeView>()->Ui().GiftPackList;
  EXPECT_EQ(Row(sums, 0).txtName->text, "累计充值6");
  EXPECT_FALSE(Find<ActivityVitalityView>()) << "one page at a time";
  Buy("pack104");  // 6 yuan
  CloseRewards();
  // One purchase feeds two activities, the sum of payments and the count of paying days, so both
  // dots light up although the second page has not been opened yet.
  EXPECT_EQ(Dots(RedDotPaths::OPERATION_ACTIVITY_ACCRUED_RECHARGE), 1);
  EXPECT_EQ(Dots(RedDotPaths::OPERATION_ACTIVITY_RECHARGE_DAY), 1);
  Picture("AccruedRecharge");
  int64_t tickets = Count(HeroTicket);
  Press(*Row(sums, 0).button);
  CloseRewards();
  EXPECT_EQ(Count(HeroTicket), tickets + 3);
  // Claiming moves the row from the front to the end, so Row(sums, 0) is now another reward. The
  // last entry is read from the adapter's items, which does not depend on that row having a cell
  // on screen.
  EXPECT_EQ((ListAdapter<GiftPackItem, GiftPackItemViewModel>::On(sums).Items().back().Name), "累计充值6")
      << "what was claimed comes last";
  EXPECT_EQ(Dots(RedDotPaths::OPERATION_ACTIVITY_ACCRUED_RECHARGE), 0);

  Choose("充值天数");
  Picture("RechargeDay");
  // The day's reward still comes from the purchase made above; nothing more is bought here.
  auto& days = *Find<RechargeDayView>()->Ui().GiftPackList;
  int64_t gold = Count(Gold);
  Press(*Row(days, 0).button);
  CloseRewards();
  EXPECT_EQ(Count(Gold), gold + 5000);
  EXPECT_EQ(Dots(RedDotPaths::OPERATION_ACTIVITY_RECHARGE_DAY), 0);

  // Closing the hub must take its current page along. On reopening, the last chosen tab is
  // forgotten.
  Press(*Hub().Ui().GeneralBack->btnBack);
  EXPECT_FALSE(Find<OperationActivityView>());
  EXPECT_FALSE(Find<RechargeDayView>());
  Show<OperationActivityView>();
  Step(1);
  EXPECT_TRUE(Find<ActivityVitalityView>()) << "the first page again";
  EXPECT_FALSE(Find<RechargeDayView>());
}

TEST_F(HubTest, PagesComeAndGoWithTheirActivities) {
  constexpr int32_t coin = 100009;
  Show<OperationActivityView>();
  Step(1);
  // Fourteen day changes, up to day 15, with the hub open throughout: the new tab has to appear
  // without the view being shown again.
  for (int day = 2; day <= 15; ++day) NextDay();
  Step(1);
  EXPECT_THAT(Tabs(), Contains("珍品兑换"));
  EXPECT_TRUE(Find<ActivityVitalityView>()) << "one more tab, and the page stays";
  EXPECT_EQ(Dots(RedDotPaths::OPERATION_ACTIVITY_CURIOSA), 1);
  Choose("珍品兑换");
  auto& page = *Find<CuriosaView>();
  Picture("Curiosa");
  Press(*page.Ui().ReceiveBtn);
  CloseRewards();
  EXPECT_EQ(Count(coin), 30);
  EXPECT_EQ(Dots(RedDotPaths::OPERATION_ACTIVITY_CURIOSA), 0);
  Press(*page.Ui().ExchangeBtn);
  auto& shop = *Find<CuriosaExchangeView>();
  Picture("CuriosaExchange");
  // Looks the cell up at each call, so a text read after a purchase comes from the cell that shows
  // the offer at that moment.
  auto offer = [&](int index) -> DungeonShopItem& {
    return *shop.Ui()
                .DungeonShopViewGridAdpter->Object()
                .Get<Engine::RecyclingList>()
                ->CellOf(index)
                ->Get<DungeonShopItem>();
  };
  // The 30 coins just received are too few for the first offer, and the refusal costs nothing. The
  // next purchase therefore takes 20 of 30, leaves 10, and lowers that offer's stock from ten to
  // nine.
  Press(*offer(0).btnClick);
  EXPECT_EQ(Toasts(), "材料不足，无法兑换");
  Press(*offer(4).btnClick);  // 20 coins
  CloseRewards();
  EXPECT_EQ(Count(coin), 10);
  EXPECT_THAT(offer(4).buyInfo->text, HasSubstr("9/10"));

  for (int day = 16; day <= 28; ++day) NextDay();
  EXPECT_EQ(page.Ui().ReceiveBtn->name->text, "领取") << "a new day has begun on the open page";
  // Day 29 is past the end. The exchange, its page and the tab go together and the hub falls back
  // to the first page. The gift of the day was still unclaimed, so the dot has to vanish with the
  // activity.
  NextDay();
  Step(1);
  EXPECT_FALSE(shop.IsOpen()) << "the exchange is over";
  EXPECT_THAT(Tabs(), Not(Contains("珍品兑换")));
  EXPECT_FALSE(page.IsOpen());
  EXPECT_TRUE(Find<ActivityVitalityView>());
  EXPECT_EQ(Dots(RedDotPaths::OPERATION_ACTIVITY_CURIOSA), 0);
}

TEST_F(HubTest, TheSumOfPurchasesBeginsAnewOnTheOpenPage) {
  Show<OperationActivityView>();
  Step(1);
  Choose("累计充值");
  Buy("pack104");  // 6 yuan
  CloseRewards();
  auto& page = *Find<AccruedRechargeView>();
  // Jumps 29 days in one go and lets NextDay make the last day change. The 6 yuan paid before then
  // belong to a finished period, so the row shows 0 of 6 and the countdown has about a full period
  // left.
  now += 29 * 86400;
  NextDay();
  Step(1);
  EXPECT_EQ(Row(*page.Ui().GiftPackList, 0).txtBuyLimit->text, "累计：0/6");
  EXPECT_THAT(page.Ui().Countdown->Object().Get<Engine::Text>()->text, HasSubstr("29天"));
}

TEST_F(HubTest, TheServerDecidesWhatIsOnAndTheRowsWhereItIsShown) {
  UseTables({{"operationactivity", R"([{"ID": 11, "ActivityType": "CuriosaExchange", "ShowGroup": 1},
                                       {"ID": 12, "ActivityType": "CuriosaExchange", "ShowGroup": 1},
                                       {"ID": 13, "ActivityType": "RechargeDay", "ShowGroup": 2},
                                       {"ID": 14, "ActivityType": "VitalityType", "ShowGroup": 1, "IsIOSCheck": true},
                                       {"ID": 15, "ActivityType": "WishBox", "ShowGroup": 1}])"},
             {"tbluckydraw", "[]"},
             {"tbluckydrawtask", "[]"}});
  auto& registry = dynamic_cast<OperationActivityModel&>(*Game().GetModel<IOperationActivityModel>());
  // Starts from an empty model, so the lists below come from these replies alone.
  registry.ClearData();
  // Sends one reply with the given ids and open states, in the given order, and returns how many
  // activities the model took from it.
  auto tell = [&](std::initializer_list<std::pair<int32_t, bool>> states) {
    Protobuf::OperationActivityDataResponse reply;
    for (auto [id, isOpen] : states) {
      auto& state = *reply.add_activity_data()->mutable_open_state();
      state.set_id(id);
      state.set_is_open(isOpen);
    }
    return registry.InitOperationActivityData(reply).size();
  };
  auto shown = [](int32_t group) {
    std::vector<int32_t> ids;
    for (const auto* activity : Game().GetSystem<IOperationActivitySystem>()->GetOpenOperationActivityData(group))
      ids.push_back(activity->Id);
    return ids;
  };
  // Of six entries, 99 has no row and 15 is of a kind without a handler, which leaves 12, 11, 13
  // and 14.
  EXPECT_EQ(tell({{99, true}, {15, true}, {12, true}, {11, true}, {13, true}, {14, true}}), 4u)
      << "one has no row, another nobody who serves it";
  // 11 and 12 are of the same kind, so one is shown: 12, which stood first in the reply. 14
  // precedes it although it came last. Group 0 stands for all groups and adds 13 from group 2.
  EXPECT_THAT(shown(1), ElementsAre(14, 12)) << "by kind, and the first that came";
  EXPECT_THAT(shown(0), ElementsAre(14, 12, 13));
  // Row 14 carries IsIOSCheck and is hidden while this flag is false.
  Helper::StaticHelper::IsAuditPassed = false;
  EXPECT_THAT(shown(1), ElementsAre(12));
  // This reply names 12 alone. 11 was kept from the earlier reply and takes the place that 12
  // gives up.
  EXPECT_EQ(tell({{12, false}}), 1u);
  EXPECT_THAT(shown(1), ElementsAre(11));
}

}  // namespace
}  // namespace App::Runtime::View
