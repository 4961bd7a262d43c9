/*
 * Tests the weekly hunt from the calendar up to its screens. The calendar test feeds fixed dates
 * to a plain function; the other tests move the clock of a player's game to a day of the week, let
 * the system ask for its state and then fight, support or buy through it. Damage is reported
 * through the reward provider of the battle that was started. A stage has to be selected in the
 * model before the system acts on it, which Look takes care of.
 */
#include "../../PlayerTest.h"
#include "config/modes/Arena.h"
#include "features/dungeons/hunt/PeakHuntCalendar.h"
#include "features/dungeons/hunt/PeakHuntDungeonView.h"
#include "features/dungeons/hunt/PeakHuntRewardView.h"
#include "features/dungeons/hunt/PeakHuntSystem.h"
#include "ui/main/popups/ConfirmPopupView.h"

namespace App::Runtime::Modules {
namespace {

using Kestrel::Core::Utils::DateTime;
using Protobuf::EPeakHuntStage;
using enum Protobuf::EPeakHuntStage;

TEST(PeakHuntCalendarTest, AStageADay) {
  // The end and accounting hours count from the start hour, not from midnight. Fighting on
  // Wednesday ends at 10 + 12 = 22:00 and accounting at 10 + 14 = 24:00, as the cases below show.
  const Cfg::PeakHuntDungeonSettingCfg setting{
      .ChallengeStartHour = 10, .ChallengeEndHour = 12, .ChallengeAccountHour = 14};
  struct Case {
    EPeakHuntStage stage;
    DateTime now;  // 6 May 2024 is a Monday
    // 0 is before the start, 1 while fighting is open, 2 while the results are being settled and 3
    // when it is over.
    int state;
    // Hours until that state ends, and 0 once the stage is over. For instance, Monday 10:00 to
    // Tuesday 22:00 makes the 36 of the second case.
    double hours;
  };
  for (const auto& [stage, now, state, hours] : {
           Case{PRE_SELECTION, DateTime(2024, 5, 6, 9), 0, 1},
           Case{PRE_SELECTION, DateTime(2024, 5, 6, 10), 1, 36},
           Case{PRE_SELECTION, DateTime(2024, 5, 7, 22), 3, 0},  // settled before it ends
           Case{ROUND_OF_16, DateTime(2024, 5, 7, 22), 0, 12},
           Case{ROUND_OF_16, DateTime(2024, 5, 8, 21), 1, 1},
           Case{ROUND_OF_16, DateTime(2024, 5, 8, 22), 2, 2},
           Case{ROUND_OF_16, DateTime(2024, 5, 9, 0), 3, 0},
           Case{FINALS, DateTime(2024, 5, 11, 23), 2, 1},
           Case{FINALS, DateTime(2024, 5, 12, 12), 3, 0},  // all is over on Sundays
           Case{ROUND_OF_16, DateTime(2024, 5, 12, 12), 3, 0},
       }) {
    auto time = GetStageTime(stage, setting, now);
    EXPECT_EQ(static_cast<int>(time.State), state) << now.ToISO8601String();
    EXPECT_EQ(time.Left.TotalHours(), hours) << now.ToISO8601String();
  }
}

struct HuntTest : PlayerTest {
  static constexpr int32_t Order = 100073, Gem = 100002;

  HuntTest() : PlayerTest({AddPeakHunt}) {
    // The clock is set before the player enters, so that he comes in on a Monday.
    On(0);
    Enter();
    PassChapter(6);
  }
  /// Sets the time to noon of a day of the week, counted from Monday.
  void On(int day) { now = Noon(2024, 5, 6 + day); }
  // Goes to a day and makes its stage the selected one. The stage is read after both rounds of
  // Settle, since before them the model may still hold the stage of the day before. Day 7 is the
  // Monday of the next week.
  void Look(int day) {
    On(day);
    Hunt().GetReady();
    Settle();
    Settle();
    Model().SetCurrentSelectStage(Model().Stage());
  }
  void Wait(Engine::Task<> task) { Answered(std::move(task)); }
  static IPeakHuntModel& Model() { return *Game().GetModel<IPeakHuntModel>(); }
  static IPeakHuntSystem& Hunt() { return *Game().GetSystem<IPeakHuntSystem>(); }
  static int64_t Me() { return Game().GetModel<IPlayerModel>()->PlayerId(); }
  // Fights one battle and reports its damage. Older battles are dropped first, so that a refused
  // entry gives false instead of reporting an earlier battle a second time.
  bool Fight(int64_t damage) {
    battles.clear();
    Wait(Hunt().EnterDungeon());
    return !battles.empty() && Answered(battles.back().DropDataProvider->GetReward("", true, false, 0, 0, damage));
  }
};

TEST_F(HuntTest, TheBestHunterWinsTheWeek) {
  Look(0);
  EXPECT_TRUE(Hunt().IsCanChallenge());
  // The damage needs more than 32 bits: cut down to 32, this number would be 0 and could not win
  // anything.
  EXPECT_TRUE(Fight(int64_t{1} << 40));
  EXPECT_EQ(Count(Order), 0) << "it goes with the damage";
  EXPECT_EQ(Model().GetPreselectionLeaderboardData().MyRankItem->rank(), 1);
  EXPECT_FALSE(Hunt().IsCanChallenge());

  // The days from Wednesday to Saturday build on each other. The fight of one day has to win its
  // round, or the player would be missing from the next day's match.
  for (auto [day, stage] : {std::pair{2, ROUND_OF_16}, {3, ROUND_OF_8}, {4, SEMI_FINALS}, {5, FINALS}}) {
    Look(day);
    ASSERT_EQ(Model().Stage(), stage);
    auto match = Model().GetRoundListItemById(stage, Me());
    ASSERT_TRUE(match.PeakHuntRoundItem.has_left_player() && match.PeakHuntRoundItem.has_right_player());
    EXPECT_EQ(match.PeakHuntRoundItem.result(), 0);
    EXPECT_TRUE(Fight(int64_t{1} << 40)) << "there is an order a day";
  }
  Look(6);
  CloseRewards();
  // The final is decided by Sunday. The result was 0 while a round was open; 1 goes with the
  // winner standing on the left, which is why his side is checked first.
  auto match = Model().GetRoundListItemById(FINALS, Me());
  EXPECT_EQ(match.PeakHuntRoundItem.left_player().uid(), Me());
  EXPECT_EQ(match.PeakHuntRoundItem.result(), 1);
  Show<View::PeakHuntDungeonView>();
  Step(1);
  Picture("HuntPodium");
  // Taking a reward must pay once and then close that stage, while the other stage's reward stays
  // open: 80 gems for the preselection, then 300 for the final.
  for (auto [stage, gems] : {std::pair{PRE_SELECTION, 80}, {FINALS, 300}}) {
    int64_t before = Count(Gem);
    EXPECT_TRUE(Hunt().IsCanGetReward(stage));
    Wait(Hunt().GetPeakHuntRewardRequest(stage));
    EXPECT_EQ(Count(Gem), before + gems);
    EXPECT_FALSE(Hunt().IsCanGetReward(stage));
  }
  Look(7);
  EXPECT_EQ(Model().Stage(), PRE_SELECTION);
  EXPECT_FALSE(Hunt().IsCanGetReward(FINALS)) << "another week";
}

TEST_F(HuntTest, TheOthersSupport) {
  // Starts on Wednesday without a fight on Monday, so the player is a spectator. The 16 hunters
  // make 8 matches without him.
  Look(2);
  EXPECT_FALSE(Hunt().IsCanChallenge()) << "he wasn't there on Monday";
  auto matches = Model().GetPeakHuntRoundItemsByStage(ROUND_OF_16);
  ASSERT_EQ(matches.size(), 8u);
  auto& view = Show<View::PeakHuntDungeonView>().Ui();
  Step(1);
  EXPECT_EQ(view.btnChallenge->name->text, "未获得参赛资格");
  Picture("HuntMatches");
  Wait(Hunt().SupportPeakHuntPlayerRequest(matches[0].PeakHuntRoundItem.right_player().uid()));
  EXPECT_EQ(Model().GetPeakHuntRoundItemsByStage(ROUND_OF_16)[0].Support, 2);
  // Tries the other side of the same match. The first choice, 2 for the right player, has to
  // stand, and the refusal has to be silent.
  Wait(Hunt().SupportPeakHuntPlayerRequest(matches[0].PeakHuntRoundItem.left_player().uid()));
  EXPECT_EQ(Toasts(), "") << "a second tap needs no words";
  EXPECT_EQ(Model().GetPeakHuntRoundItemsByStage(ROUND_OF_16)[0].Support, 2);
}

TEST_F(HuntTest, TwoOrdersAreSoldADay) {
  Look(0);
  Give({{Gem, 500}});
  // Uses up the order that comes with the day. From here on, entering asks whether to buy another
  // one, and buy relies on that question.
  Fight(1000);
  // EnterDungeon is done while the question is still open. The battle starts after the
  // confirmation, so the list of battles means something only after the last Settle.
  auto buy = [&] {
    battles.clear();
    Wait(Hunt().EnterDungeon());
    Step(0.5);
    Press(*Find<View::ConfirmPopupView>()->Ui().btnConfirm);
    Settle();
  };
  for (int order = 0; order < 2; ++order) {
    buy();
    // Has to be an ASSERT, as the next line reads the first battle.
    ASSERT_EQ(battles.size(), 1u);
    Answered(battles[0].DropDataProvider->GetReward("", true, false, 0, 0, 1000));
    CloseRewards();
  }
  buy();
  EXPECT_EQ(Toasts(), "购买失败");
  EXPECT_TRUE(battles.empty());
}

TEST_F(HuntTest, AStageThatHasEndedMeanwhileIsNotFought) {
  Look(1);
  auto& screen = Show<View::PeakHuntDungeonView>();
  auto& view = screen.Ui();
  Step(1);
  EXPECT_EQ(view.btnChallenge->name->text, "1") << "what it costs";
  Press(*view.btnChallenge);
  // Time passes while the question is open, from Tuesday noon to 22:00, when the preselection
  // ends. The stage therefore has to be checked again after the answer and not just when the
  // button is pressed.
  WaitUntil(Rules::At(now, 22));
  Press(*Find<View::ConfirmPopupView>()->Ui().btnCancel);  // "fight": he was asked before
  EXPECT_EQ(Toasts(), "本阶段已结束");
  EXPECT_TRUE(battles.empty());
  screen.Close();
  Step(0.5);
  // The page is shown anew, yet its parts are read through the reference taken before, so both
  // showings must share one Ui.
  Show<View::PeakHuntDungeonView>();
  EXPECT_EQ(view.btnChallenge->name->text, "已结束");
  EXPECT_FALSE(view.btnChallenge->Button().interactable);
  screen.Close();
  Step(0.5);
  WaitUntil(Rules::DaysLater(now, 1));
  Show<View::PeakHuntDungeonView>();
  Settle();
  Settle();
  // On Wednesday the second stage is unlocked, but the button refuses the player, who never fought
  // in the preselection.
  EXPECT_FALSE(view.ToggleGroup->Items()[1]->Lock->IsActive());
  EXPECT_EQ(view.btnChallenge->name->text, "未获得参赛资格");
}

TEST_F(HuntTest, WhatScreensShow) {
  Look(0);
  Fight(5'000'000);
  CloseRewards();
  auto& view = Show<View::PeakHuntDungeonView>().Ui();
  Step(1);
  auto stages = view.ToggleGroup->Items();
  EXPECT_TRUE(stages[0]->Toggle().IsOn());
  EXPECT_TRUE(stages[1]->Lock->IsActive());
  Picture("Hunt");
  auto& rewards = Show<View::PeakHuntRewardView>().Ui();
  Step(0.5);
  Tap(*rewards.ToggleGroup->Items()[4]);
  Step(0.5);
  auto rows = rewards.adapter->Object().GetAllBelow<View::PeakHuntRewardRow>(false);
  ASSERT_EQ(rows.size(), 5u);
  // Checks three looks of a row: the mark of the first place, a picture for the fourth row and
  // plain text for the fifth.
  EXPECT_TRUE(rows[0]->One->IsActive() && rows[3]->imgRank->IsActive() && rows[4]->name->Object().IsActive());
  Picture("HuntRewards");
}

}  // namespace
}  // namespace App::Runtime::Modules
