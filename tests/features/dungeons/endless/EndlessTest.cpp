/*
 * Runs the endless trials against the test's server, with battles whose end the test decides by
 * naming the wave reached. It follows the keys that an entry costs, the questions asked before
 * one, the points and essence a run brings, and the rewards for points and for the week's rank.
 * The fixture starts on a Wednesday, which the test of the weekly reward counts from, and loads
 * the mode's data before a test begins.
 */
#include "../../PlayerTest.h"
#include "features/dungeons/endless/EndlessTrialPointsView.h"
#include "features/dungeons/endless/EndlessTrialsEvents.h"
#include "features/dungeons/endless/EndlessTrialsRewardView.h"
#include "features/dungeons/endless/EndlessTrialsSystem.h"
#include "features/dungeons/endless/EndlessTrialsView.h"
#include "ui/main/popups/ConfirmPopupView.h"

namespace App::Runtime::Modules {
namespace {

struct EndlessTest : PlayerTest {
  static constexpr int32_t Key = 100072, Gem = 100002, Essence = 100042;

  EndlessTest() : PlayerTest({AddEndlessTrials}) {
    now = Noon(2024, 5, 8);  // a Wednesday
    Enter();
    PassChapter(5);
    Trials().GetReady();
    Settle();
  }
  // Drops the result, because several entries here are meant to end in a toast or a question and
  // not in a battle.
  void Wait(Engine::Task<> task) { Answered(std::move(task)); }
  static IEndlessTrialsModel& Model() { return *Game().GetModel<IEndlessTrialsModel>(); }
  static IEndlessTrialsSystem& Trials() { return *Game().GetSystem<IEndlessTrialsSystem>(); }
  // Sets the wave in the model first, since the report itself carries no wave and its other
  // numbers are zero.
  bool Reach(int32_t wave) {
    Model().SetCurrentWave(wave);
    return Answered(battles.back().DropDataProvider->GetReward(battles.back().ExtraData, true, false, 0, 0, 0));
  }
  // Answers the question that is open. ASSERT_TRUE leaves only this helper when it fails, so the
  // test itself goes on after the call.
  void Confirm() {
    Step(0.5);
    auto* question = Find<View::ConfirmPopupView>();
    ASSERT_TRUE(question);
    Tap(*question->Ui().btnConfirm);
    Step(0.5);
    Settle();
    Settle();  // a new week's waves come first
  }
};

TEST_F(EndlessTest, ARunGoesOnWhereTheLastOneEnded) {
  int64_t keys = Count(Key);
  EXPECT_GE(keys, 2);
  Wait(Trials().EnterEndlessTrial(2));
  EXPECT_NE(Toasts(), "") << "the second trial is still locked";
  Wait(Trials().EnterEndlessTrial(1));
  EXPECT_EQ(Count(Key), keys - 1);
  EXPECT_EQ(battles.back().ChapterId, 1);
  EXPECT_EQ(battles.back().EnemyChapterData->EnemyInfo.size(), 1u) << "whom the server has drawn";
  EXPECT_EQ(battles.back().EnemyChapterData->BossList, std::vector<int32_t>{0});
  int64_t essence = Count(Essence);
  // Wave 42 gives 420 points, ten for each wave, and two essences. The later report of wave 100
  // for the same run changes neither.
  EXPECT_TRUE(Reach(42));
  EXPECT_EQ(Count(Essence), essence + 2);
  EXPECT_EQ(Model().GetPoint(), 420);
  EXPECT_TRUE(Trials().IsUnlock(2)) << "by the record";
  EXPECT_TRUE(Reach(100));
  EXPECT_EQ(Count(Essence), essence + 2) << "a run is paid once";
  EXPECT_EQ(Model().GetPoint(), 420);

  keys = Count(Key);
  // A record exists now, so a question comes first, and the key is taken only once it is
  // confirmed. The run then starts at 42 - 8 = 34.
  Wait(Trials().EnterEndlessTrial(1));
  EXPECT_EQ(Count(Key), keys) << "he may still change his mind";
  Confirm();
  EXPECT_EQ(Count(Key), keys - 1);
  EXPECT_EQ(battles.back().ChapterId, 34) << "eight waves before";
  Model().SetCurrentWave(35);
  EXPECT_GT(Model().GetCurrentEnemyChapterData()->BossList.front(), 0);
  // Far past the waves the server has drawn, the model must still name an enemy instead of running
  // off the end.
  Model().SetCurrentWave(5000);
  EXPECT_EQ(Model().GetCurrentEnemyChapterData()->EnemyInfo.size(), 1u) << "beyond what was drawn";

  EXPECT_TRUE(Trials().IsCanPointsReward());
  int64_t gems = Count(Gem);
  Wait(Trials().ReceivedReward());
  EXPECT_EQ(Count(Gem), gems + 60);
  EXPECT_TRUE(Model().IsGetPointsReward(1));
  EXPECT_FALSE(Trials().IsCanPointsReward());
}

TEST_F(EndlessTest, WhoHasNoKeyIsOfferedOne) {
  // Each run ends at wave 1, too early to be asked where to go on, so the entry takes its key
  // without Confirm. The loop relies on that to come to an end.
  while (Count(Key) > 0) {
    Wait(Trials().EnterEndlessTrial(1));
    Reach(1);
  }
  int64_t gems = Count(Gem);
  for (int64_t price : {40, 60, 80}) {
    // Cleared so that the count of one below means the bought key started exactly one battle, and
    // that the purchase itself started none.
    battles.clear();
    Wait(Trials().EnterEndlessTrial(1));
    Confirm();
    // Keeps a running balance: after the three purchases 40 + 60 + 80 = 180 gems are gone.
    EXPECT_EQ(Count(Gem), gems -= price) << "each is dearer than the last";
    EXPECT_EQ(Count(Key), 1);
    Wait(Trials().EnterEndlessTrial(1));
    ASSERT_EQ(battles.size(), 1u);
    Reach(1);
  }
  for (const char* answer : {"资源不足", "购买失败"}) {  // the next one costs 100
    Wait(Trials().EnterEndlessTrial(1));
    Confirm();
    EXPECT_EQ(Toasts(), answer) << Count(Gem);
    Give({{Gem, 40}});
  }
}

TEST_F(EndlessTest, TheWeekIsRewardedOnSunday) {
  Listen<EndlessTrialsRedDotEvent>("dots");
  Trials().GetReady();
  Settle();
  EXPECT_THAT(told, testing::Contains("dots")) << "the reward's dot follows each time he enters";
  Wait(Trials().EnterEndlessTrial(1));
  // A wave this high is meant to secure the first rank for the week.
  Reach(30'000);
  now += 4 * 24 * 3600 + 11 * 3600 + 60;  // Sunday, 23:01
  Settle();
  Wait(Trials().EnterEndlessTrial(1));
  Settle();  // another day's data come first
  EXPECT_EQ(Toasts(), "正在进行奖励结算，请稍后再试");
  // One hour after 23:01 it is 00:01 on Monday, so the settlement is over and the new week has
  // begun.
  now += 3600;
  Settle();
  // Lets a little more than a minute pass in the game, so that the week's reward is asked for
  // without a call from the test.
  Step(61);
  Settle();
  EXPECT_EQ(Model().WeeklyReward().Rank, 1);
  EXPECT_TRUE(Trials().CanGetReward());
  int64_t gems = Count(Gem);
  Wait(Trials().ReceivedWeeklyReward());
  Settle();
  EXPECT_EQ(Count(Gem), gems + 300);
  EXPECT_FALSE(Trials().CanGetReward());
}

TEST_F(EndlessTest, TheHallsTheLadderAndTheRanks) {
  Wait(Trials().EnterEndlessTrial(1));
  Reach(50);
  CloseRewards();
  Show<View::EndlessTrialsView>();
  Step(0.5);
  Picture("Endless");
  auto& ladder = Show<View::EndlessTrialPointsView>().Ui();
  Step(0.5);
  EXPECT_TRUE(ladder.btnClaim->Button().interactable);
  auto steps = ladder.EndlessTrialPointsViewListAdapter->Object().GetAllBelow<View::EndlessTrialPointsItem>(false);
  // Collects the points of each step with a visible marker. Two markers would join into a longer
  // text, so the comparison also proves that there is only one.
  std::string here;
  for (auto* step : steps)
    if (step->HandGo->IsActive()) here += step->txtPoint->text;
  EXPECT_EQ(here, "570") << "500 points stand between 430 and 570";
  EXPECT_EQ(steps.back()->txtPoint1->text, "500");
  Picture("EndlessPoints");
  Show<View::EndlessTrialsRewardView>();
  Step(0.5);
  Picture("EndlessRewards");
}

}  // namespace
}  // namespace App::Runtime::Modules
