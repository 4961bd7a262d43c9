/*
 * Checks which festival a moment belongs to, the board game with its dice, the tasks, and how
 * screens close when a festival ends. The fixture turns the clock to a day inside the first
 * festival and lets the system look for the current one, so a test can open the screens at once.
 * Tests then tap or send events themselves, wait for answers and animations, and compare dice,
 * buttons and open pages.
 */
#include "../../shop/ShopTest.h"
#include "battle/cards/CardEvents.h"
#include "battle/core/Battle.h"
#include "config/Enumerations.h"
#include "features/activities/festival/FestivalActivitySystem.h"
#include "features/activities/festival/screens/FestivalActivityBoardGameView.h"
#include "features/activities/festival/screens/FestivalActivityTaskView.h"
#include "features/activities/festival/screens/FestivalActivityView.h"
#include "features/shop/funds/screens/GrowthFundView.h"
#include "game/core/reddots/RedDotPaths.h"
#include "ui/main/rewards/GeneralRewardView.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;
using Kestrel::Core::Utils::DateTime;
namespace Battle = ::Game::Runtime::System::Battle;

/// On 6 December 2026, during the lantern festival.
struct FestivalTest : ShopTest {
  static constexpr int32_t Die = 100080;

  FestivalTest() : ShopTest({AddGrowthFunds, AddFestival}) {
    Game().GetSystem<IRedDotSystem>()->RefreshRedDot();
    // The order matters: the clock first, then the change of day, then the look for a festival,
    // and last the wait for the answers it asks for.
    TurnTo(DateTime(2026, 12, 6, 12));
    NextDay();
    Festivals().CheckCurrentActivity();
    Settle();
  }
  // Sets the clock one day early, because `NextDay` adds the day that is missing. Without that
  // call the game stays a day before `time`.
  void TurnTo(const DateTime& time) { now = static_cast<int64_t>(time.ToUnixTime()) - 86400; }
  static IFestivalActivitySystem& Festivals() { return *Game().GetSystem<IFestivalActivitySystem>(); }
  static const IFestivalActivityModel& Mine() { return *Game().GetModel<IFestivalActivityModel>(); }
  // Switches to a page by its place: 0 is the fund, 1 the tasks, 2 the board. The festival's
  // screen must be open.
  void Choose(int tab) {
    const auto& tabs = *Find<FestivalActivityView>()->Ui().generalBack->itemRoot;
    Press(*tabs.Children()[tab]->Get<GeneralBackItem>());
    Step(1);
  }
};

TEST_F(FestivalTest, ItsDaysFollowTheRows) {
  const auto& tables = Rows();
  struct Case {
    DateTime time;
    int32_t festival;
  };
  // Festivals change at midnight: the last second of 24 January is still the first one's, the next
  // is the second's. 0 stands for none. The later years show that the rows come round again, on a
  // leap day, too.
  for (const auto& [time, festival] : std::initializer_list<Case>{{DateTime(2026, 11, 28, 23, 59, 59), 0},
                                                                  {DateTime(2026, 11, 29), 1},
                                                                  {DateTime(2027, 1, 24, 23, 59, 59), 1},
                                                                  {DateTime(2027, 1, 25), 2},
                                                                  {DateTime(2027, 3, 25), 0},
                                                                  {DateTime(2038, 1, 24), 1},
                                                                  {DateTime(2040, 2, 29), 2}}) {
    const auto* found = FindFestival(tables, static_cast<int64_t>(time.ToUnixTime()));
    EXPECT_EQ(found ? found->ID : 0, festival) << time.ToISO8601String();
  }

  UseTables(
      {{"festivalactivity", R"([{"ID": 3, "StartDate": "2026-06-10 10:00:00", "EndDate": "2026-06-20 10:00:00"}])"}});
  // Asks for the rows anew at each call, as the tables have just been exchanged.
  auto isKnown = [](const DateTime& time) { return FindFestival(Rows(), static_cast<int64_t>(time.ToUnixTime())); };
  EXPECT_FALSE(isKnown(DateTime(2026, 6, 8, 9, 59, 59)));
  EXPECT_TRUE(isKnown(DateTime(2026, 6, 8, 10))) << "two days before, to the hour";
}

TEST_F(FestivalTest, TheTokenHopsAndPicksUpWhatTheServerGave) {
  Give({{Die, 8}});
  Show<FestivalActivityView>();
  Step(1);
  EXPECT_TRUE(Find<GrowthFundView>());
  Picture("FestivalFund");
  Choose(2);
  EXPECT_FALSE(Find<GrowthFundView>()) << "one page at a time";
  auto& board = *Find<FestivalActivityBoardGameView>();
  Picture("Board");
  Press(*board.Ui().Move5Times);
  EXPECT_FALSE(board.Ui().MoveOnce->Button().interactable);
  Picture("BoardDice");
  Step(2.6);
  Picture("BoardHop");
  // Five hops take their time, so this waits for the button to come back, 120 at most, instead of
  // a fixed while.
  loop.StepUntil([&] { return board.Ui().MoveOnce->Button().interactable; }, 120);
  Step(1);
  Picture("BoardReward");
  CloseRewards();
  Picture("BoardAfter");
  // Five moves cost five of the eight dice.
  EXPECT_EQ(Count(Die), 3);

  Press(*board.Ui().MoveOnce);
  Step(0.5);
  // Leaving drops the animation but not the move: its die stays spent, 3 - 1 = 2, and the button
  // must not stay locked.
  Choose(1);  // leaves while the die is rolling
  Choose(2);
  EXPECT_TRUE(board.Ui().MoveOnce->Button().interactable);
  EXPECT_EQ(Count(Die), 2);
  // Two dice are left, too few for five moves.
  Press(*board.Ui().Move5Times);
  Step(1);
  Picture("BoardBuy");
}

TEST_F(FestivalTest, OneFollowsAnother) {
  auto& view = Show<FestivalActivityView>();
  WaitUntil(Rules::StartOfDay(Noon(2027, 1, 25)));
  // The second festival starts as the first one ends, and the screen of the old one closes by
  // itself.
  EXPECT_EQ(Festivals().GetCurActivityCfg()->ID, 2);
  EXPECT_FALSE(view.IsOpen());
  Show<FestivalActivityView>();
  // An ordinary change of day within the festival must leave the screen open.
  WaitUntil(Rules::DaysLater(now, 1));
  EXPECT_TRUE(view.IsOpen());
  WaitUntil(Rules::StartOfDay(Noon(2027, 3, 25)));
  EXPECT_FALSE(view.IsOpen()) << "it is over, and no other one is on";
}

TEST_F(FestivalTest, MovesArePlayedOneAfterAnotherAndAlwaysEnd) {
  Show<FestivalActivityView>();
  Choose(2);
  auto& board = *Find<FestivalActivityBoardGameView>();
  // Plays a move as if the server had answered, with as much gold as the number of the target
  // step, so that rewards can be told apart. The event points to a local message, which is gone
  // after `SendEvent`; whoever needs it later has to copy it.
  auto play = [](int32_t target) {
    Protobuf::BoardGameMoveResponse move;
    move.add_move_result()->set_end_step(target);
    move.mutable_move_result(0)->set_roll_num(3);
    auto& reward = *move.add_item_rewards();
    reward.set_id(Gold);
    reward.set_num(target);
    Game().SendEvent(BoardGameMoveEvent{&move});
  };
  play(3);
  play(999);  // off the board
  // The second move waits for the first. The button therefore stays locked at the first reward and
  // is free at the last, even though step 999 doesn't exist.
  for (int32_t rewards : {3, 999}) {
    loop.StepUntil([&] { return Find<GeneralRewardView>(); }, 60);
    ASSERT_TRUE(Find<GeneralRewardView>()) << rewards;
    EXPECT_EQ(board.Ui().MoveOnce->Button().interactable, rewards == 999);
    CloseRewards();
  }

  play(2);
  // Ends the festival while a move is being played. There is no `NextDay` here, so the clock
  // stands at 31 May, which lies outside both festivals as well.
  TurnTo(DateTime(2027, 6, 1));
  Festivals().CheckCurrentActivity();
  loop.StepUntil([&] { return !Find<FestivalActivityBoardGameView>(); }, 60);
  EXPECT_FALSE(Find<FestivalActivityBoardGameView>()) << "the festival has ended meanwhile";
}

TEST_F(FestivalTest, BondsFormedInChaptersAreTasks) {
  Cfg::HeroBondCfg bond;
  Battle::FetterItemBase fetter{.BondCfg = &bond, .BondType = Cfg::HeroBondType::Straight};
  // The kind of level is read from the current battle, so it is set before the event is sent.
  auto form = [&](Battle::LevelType level) {
    Battle::Battle::Current().Entry.LevelType = level;
    Game().SendEvent(Battle::ActivateFetterEvent{&fetter});
    Settle();
  };
  form(Battle::LevelType::Normal);
  form(Battle::LevelType::Elite);
  form(Battle::LevelType::PvpArena);
  Festivals().CheckCurrentActivity();
  Settle();
  // Three bonds were formed, but the one in the arena doesn't count.
  EXPECT_EQ(Mine().GetTaskData(108)->finish_count(), 2);
  EXPECT_EQ(Dots(RedDotPaths::FESTIVAL_ACTIVITY_TASK), 1);
  Show<FestivalActivityView>();
  Step(1);
  Choose(1);
  Picture("FestivalTasks");
  auto& list = *Find<FestivalActivityTaskView>()->Ui().TaskListAdapter;
  auto& claim = *list.CellOf(3)->Get<FestivalActivityTaskItem>()->claimBtn;
  Press(claim);
  CloseRewards();
  EXPECT_EQ(Count(Die), 1);
  // The task was finished twice, so it can be claimed twice, one die each time; only then does the
  // button lock.
  EXPECT_TRUE(claim.Button().interactable) << "once more";
  Press(claim);
  CloseRewards();
  EXPECT_EQ(Count(Die), 2);
  EXPECT_FALSE(claim.Button().interactable);
}

}  // namespace
}  // namespace App::Runtime::View
