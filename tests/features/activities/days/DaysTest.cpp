/*
 * Plays the two seven-day activities, the celebration and the inn's login rewards, through their
 * screens against a test server. Both tests pass a chapter first, then claim rewards and go on day
 * by day, comparing item counts, labels and red dots. A claim is followed by closing the rewards
 * popup, since it covers the buttons needed next.
 */
#include "../../shop/ShopTest.h"
#include "features/activities/days/SevenDayLoginSystem.h"
#include "features/activities/days/screens/SevenDayCelebrationView.h"
#include "features/activities/days/screens/SevenDayLoginView.h"
#include "game/core/popups/Announcement.h"
#include "game/core/reddots/RedDotPaths.h"
#include "ui/kit/Children.h"
#include "ui/main/tasks/TaskView.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;

struct DaysTest : ShopTest {
  DaysTest() : ShopTest({AddActivityHub, AddDays}) { Game().GetSystem<IRedDotSystem>()->RefreshRedDot(); }
  static bool IsOpen(Cfg::FeatureType entry) { return Game().GetSystem<IFeatureSystem>()->IsUnlocked(entry); }
};

TEST_F(DaysTest, TheCelebrationIsPlayedDayByDay) {
  PassChapter(7);
  EXPECT_TRUE(IsOpen(Cfg::FeatureType::SevenDayCelebrationNormal));
  EXPECT_FALSE(IsOpen(Cfg::FeatureType::SevenDayCelebrationElite));
  auto& view = Show<SevenDayCelebrationView>();
  Step(1);
  Picture("Celebration1");
  auto& tasks = *view.Ui().TaskListAdapter;
  // Looks the cell up at each call, because the list shows other tasks once another day is chosen.
  auto task = [&](int index) -> TaskItem& { return *tasks.CellOf(index)->Get<TaskItem>(); };
  EXPECT_EQ(Dots(RedDotPaths::SEVEN_DAY_CELEBRATION), 1) << "chapters of later days wait for them";
  int64_t gems = Count(Gem);
  Press(*task(0).receiveBtn);
  CloseRewards();
  EXPECT_EQ(Count(Gem), gems + 30);
  EXPECT_EQ(view.Ui().ProcessValue->text, "1");
  EXPECT_EQ(Dots(RedDotPaths::SEVEN_DAY_CELEBRATION), 0);

  // Four steps lead from day 1 to day 5 without a claim, so rewards pile up: the three dots below
  // belong to them.
  for (int day = 2; day <= 5; ++day) NextDay();
  Step(1);
  EXPECT_EQ(Dots(RedDotPaths::SEVEN_DAY_CELEBRATION), 3);
  auto& days = *view.Ui().DaysListAdapter;
  for (int day : {1, 2, 3}) {
    // Brings the day into view before its cell is looked up and tapped.
    days.ScrollTo(day);
    Step(0.3);
    Press(*days.CellOf(day)->Get<SevenDayCelebrationDayItem>());
    Press(*task(0).receiveBtn);
    CloseRewards();
  }
  Picture("Celebration5");
  Give({{HeroTicket, 20}});
  view.Ui().TagToggles->SetToggle(1);
  Step(1);
  Picture("CelebrationOffers");
  auto& offers = *view.Ui().WelfareListAdapter;
  auto buy = [&](int index) -> GeneralButton& {
    return *offers.CellOf(index)->Get<SevenDayCelebrationWelfareItem>()->buyBtn;
  };
  Press(buy(0));
  CloseRewards();
  // The label says "bought".
  EXPECT_EQ(buy(0).name->text, "已购买");
  days.ScrollTo(3);
  Step(0.3);
  Press(*days.CellOf(3)->Get<SevenDayCelebrationDayItem>());
  Press(buy(1));  // for money
  Paid();
  CloseRewards();
  EXPECT_EQ(buy(1).name->text, "已购买");
  EXPECT_FALSE(buy(1).Button().interactable);

  // Three more steps reach day 8, the first after the seven. The normal celebration closes its own
  // screen then, and the elite one opens.
  for (int day = 6; day <= 8; ++day) NextDay();
  Step(1);
  EXPECT_FALSE(view.IsOpen()) << "it is over";
  EXPECT_TRUE(IsOpen(Cfg::FeatureType::SevenDayCelebrationElite));
  LocalModel::ChangeLanguage(LanguageType::Eng);
  EXPECT_EQ(Show<SevenDayCelebrationView>().Ui().ProcessValue->text, "0") << "the second one, on the same screen";
  EXPECT_EQ(ShownChildren(view.Ui().TagToggles->Object())[1]->Get<GeneralTag>()->name->text, "Bargains");
  Picture("CelebrationElite");
}

TEST_F(DaysTest, TheInnGivesADayARewardAndItsGateOpensLast) {
  // The popups are asked of the concrete class; a cast to a reference throws if the system is of
  // another type.
  auto& popups = dynamic_cast<SevenDayLoginSystem&>(*Game().GetSystem<ISevenDayLoginSystem>());
  PassChapter(2);
  CloseRewards();
  EXPECT_EQ(popups.CollectPushPopupData().size(), 1U);
  EXPECT_EQ(Dots(RedDotPaths::SEVEN_DAY_LOGIN_RECEIVE), 1);
  auto& view = Show<SevenDayLoginView>();
  Step(1);
  Picture("Inn1");
  int64_t tickets = Count(HeroTicket);
  // Both clicks go out without waiting for an answer, unlike `Press`, so the second claim is made
  // while the first is under way. The tickets may rise by 10 only once, and no error may be shown.
  Engine::PointerEvents::Click(view.Ui().btnGet->Object());
  auto& today = *view.Ui().dailyRewardList->Object().GetBelow<DailyRewardItem>();
  Engine::PointerEvents::Click(today.generalItem->Object());  // claims, too, but nothing twice
  Settle();
  EXPECT_EQ(Toasts(), "");
  EXPECT_TRUE(Announcement::IsShown()) << "new features wait until he has seen what he won";
  CloseRewards();
  EXPECT_FALSE(Announcement::IsShown());
  EXPECT_EQ(Count(HeroTicket), tickets + 10);
  EXPECT_FALSE(view.IsOpen());
  EXPECT_EQ(Dots(RedDotPaths::SEVEN_DAY_LOGIN_RECEIVE), 0);
  EXPECT_TRUE(popups.CollectPushPopupData().empty());
  Show<SevenDayLoginView>();
  // `view` still comes from the first `Show`: the test counts on the same screen object being
  // shown again.
  EXPECT_FALSE(view.Ui().btnGet->Button().interactable);

  for (int day = 2; day <= 7; ++day) {
    NextDay();  // while the screen is open
    if (!view.IsOpen()) Show<SevenDayLoginView>();
    Step(1);
    if (day == 4) Picture("Inn4");
    // Day 7 is left to the lines after the loop, so that its picture is taken before the claim.
    if (day < 7) {
      Press(*view.Ui().btnGet);
      CloseRewards();
    }
  }
  Picture("Inn7");
  Press(*view.Ui().btnGet);
  CloseRewards();
  // The day after the seventh begins round 2, and the text announces seven new days.
  NextDay();
  Show<SevenDayLoginView>();
  Step(1);
  Picture("InnRound2");
  EXPECT_EQ(Game().GetModel<ISevenDayLoginModel>()->GetCfg(1)->Round, 2);
  EXPECT_EQ(view.Ui().dailyRewardList->txtDesc->text, "新的七天");
}

}  // namespace
}  // namespace App::Runtime::View
