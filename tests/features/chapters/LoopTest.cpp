/*
 * Plays a new player's first chapters in one long test: a defeat, a victory, boxes, a sweep, a
 * night away and idle income. Each stage builds on the progress of the one before, so their order
 * cannot be changed. The expected gold is computed from the table rows, which lets the balance
 * change without touching the test.
 */
#include "../PlayerTest.h"
#include "game/interfaces/chapters/IChapterSystem.h"

namespace App::Runtime::Modules {
namespace {

constexpr int32_t Gold = 100001, Stamina = 100005;

/// A new player in the chapters. Battles are over as soon as they begin.
struct LoopTest : PlayerTest {
  LoopTest() : PlayerTest({}) { Enter(); }
  bool Fight(int32_t chapter, bool wins, int wave, float wallLeft) {
    // Emptied first, so the wait below ends with the new battle and not with one left from an
    // earlier fight.
    battles.clear();
    chapters.EnterDungeon(chapter);
    WaitFor([&] { return !battles.empty(); });
    now += 60;  // a battle takes its time
    return Answered(battles[0].DropDataProvider->GetReward(battles[0].ExtraData, wins, false, wave, wallLeft, 0));
  }
  /// The gold in rewards that come this many times.
  static double GoldOf(const std::vector<Cfg::ItemWeight>& rewards, double times) {
    double gold = 0;
    // Weights count as shares, so this is an expected amount: weight 0.5, four times, 10 gold each
    // gives 20. Rewards other than gold are skipped.
    for (const auto& reward : rewards)
      if (reward.Item.Id == Gold) gold += reward.Weight * times * static_cast<double>(reward.Item.Num);
    return gold;
  }

  IChapterModel& model = *Game().GetModel<IChapterModel>();
  IChapterSystem& chapters = *Game().GetSystem<IChapterSystem>();
};

TEST_F(LoopTest, FightOpenCollectAndFightOn) {
  const auto& first = *model.GetCfg(1);
  const auto& perWave = model.GetRewardCfg(1)->BattleWaveRewards;
  int64_t gold = Count(Gold), stamina = Count(Stamina);
  EXPECT_TRUE(Fight(1, false, 3, 0));
  EXPECT_EQ(Count(Gold), gold + GoldOf(perWave, 3)) << "defeat pays too";
  EXPECT_EQ(Count(Stamina), stamina - first.EnterCost.Num);
  EXPECT_EQ(model.CurrentChapterCfg()->Id, 1);

  EXPECT_TRUE(Fight(1, true, first.WaveUplimit, 0.8f));
  EXPECT_EQ(model.CurrentChapterCfg()->Id, 2);
  EXPECT_TRUE(chapters.IsPassed(1));
  EXPECT_EQ(chapters.GetClosestUnreceivedBoxRewardChapterId(SwitchDirection::Backward), 1);
  // The three claims are sent one after another, and the wait is for the last box. Once all are
  // received, the search finds no chapter and returns 0.
  for (int32_t box : {0, 1, 2}) chapters.GetChapterBoxReward(1, box);
  WaitFor([&] { return model.GetChapterProgressBoxStatus(1, 2) == RewardStatus::Received; });
  EXPECT_EQ(chapters.GetClosestUnreceivedBoxRewardChapterId(SwitchDirection::Backward), 0);

  gold = Count(Gold);
  chapters.DungeonSweep(Cfg::ChapterType::Normal);
  WaitFor([&] { return model.NormalChapterData().SweepCount == 1; });
  // A sweep pays for all waves of the chapter, like a full victory.
  EXPECT_EQ(Count(Gold), gold + GoldOf(perWave, first.WaveUplimit));

  // 26 hours always cross a day change, which resets the sweep count, and also exceed the limit on
  // idle time.
  now += 26 * 3600;  // the game stays open overnight
  Fight(2, true, model.GetCfg(2)->WaveUplimit, 0.5f);
  EXPECT_EQ(model.NormalChapterData().SweepCount, 0);
  // Read after the fight, so its gold does not mix with the idle income: 480 minutes at the rate
  // of chapter 2.
  gold = Count(Gold);
  bool hasCollected = false;
  chapters.GetIdleRewards([&](const auto&) { hasCollected = true; });
  WaitFor([&] { return hasCollected; });
  EXPECT_EQ(Count(Gold), gold + GoldOf(model.GetRewardCfg(2)->IdleRewards, 8 * 60)) << "eight hours at most";
  EXPECT_LT(model.IdleTotalSeconds(), 60);
  EXPECT_TRUE(Fight(3, false, 1, 0));
}

}  // namespace
}  // namespace App::Runtime::Modules
