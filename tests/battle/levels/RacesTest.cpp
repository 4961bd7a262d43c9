/*
 * Plays the modes in which damage to a boss opens treasures, and checks how each counts it. Race
 * starts a mode on one shared set of tables and listens for the treasure news; Hit sends damage
 * and returns the latest news as text, which the tests compare with the tables. The modes differ
 * in whose damage adds to the total, while only the boss's damage moves the treasures on. The last
 * test follows the boss's announcement, which waits for the first picks and pauses the clock.
 */
#include "LevelsTest.h"

namespace Game::Runtime::System::Battle {
namespace {

/// There are treasures for more than 100, 300 and 600 damage.
const Rows Races = [] {
  // DamageReq is the share of one treasure and not a running total: 100, then 200 more, then 300
  // more, which makes 100, 300 and 600.
  const char* treasures = R"([{"Id": 1, "DamageReq": 100, "RecruitRewardTimes": 1},
      {"Id": 2, "DamageReq": 200, "RecruitRewardTimes": 3, "JokerRewardTimes": 2}, {"Id": 3, "DamageReq": 300}])";
  return Rows{{"dragondungeontreasure", treasures},
              {"peakhuntdungeontreasure", treasures},
              {"guild_tbguildbosstreasure", treasures},
              {"guild_tbguilconstant", R"({"SecretEnterChallengeRecruit": 6})"},
              {"dragondungeonsetting", R"({"EnterChallengeRecruit": 6})"},
              {"peakhuntdungeonsetting", R"({"EnterChallengeRecruit": 5})"},
              {"enemywave", R"([{"ID": 1, "Wave": 1, "EnemyCount": 1, "Interval": 1, "Type": 4, "AddHPPer": 0.5},
                                {"ID": 2, "Wave": 1, "EnemyCount": 1, "Interval": 1, "Type": 8, "AddHPPer": 0.5}])"}};
}();

struct RacesTest : LevelsTest {
  void Race(LevelType type) {
    // The listener is added after Start, so told holds only what the hits of the test bring about.
    Start(Races, type);
    App::Runtime::GameArchitecture::Interface().RegisterEvent<BossTresureInfoChangeEvent>([this](const auto& e) {
      told = fmt::format("{} {} {:.2f} of {}", e.TresureCount, e.Damage, e.SliderPer, e.TotalDamage);
    });
  }
  // Damage travels as a loss, hence the minus sign. When a hit is not counted no news comes, and
  // the text of the hit before is returned unchanged.
  template <class Event>
  std::string Hit(int64_t damage) {
    App::Runtime::GameArchitecture::Interface().SendEvent(Event{-damage});
    return told;
  }
  std::string told;
};

TEST_F(RacesTest, DamageToTheDragonOpensTreasures) {
  Race(LevelType::ConquerDragon);
  EXPECT_EQ(Field(), "Ogre1") << "there from the start";
  EXPECT_EQ(process.Level().GetBattleTitle(), "Ogre");
  EXPECT_EQ(process.Level().GetLastSelectHeroTimes(), 6);
  // A reference, so the later checks see the count as it grows.
  auto& recruits = test->Happened["recruit"];
  EXPECT_EQ(Hit<BossDamageEvent>(100), "0 100/100 1.00 of 100");
  EXPECT_EQ(recruits, 1);
  // 101 is more than 100, so the first treasure opens and 1 of the next 200 is done. The share is
  // 0.005, a little less as a float, and prints as 0.00.
  EXPECT_EQ(Hit<BossDamageEvent>(1), "1 1/200 0.00 of 101") << "it has to be exceeded";
  EXPECT_EQ(recruits, 2);
  EXPECT_EQ(Hit<EnemyDamageEvent>(1000), "1 1/200 0.00 of 101") << "only the dragon counts";
  // 101 + 1899 = 2000, and all three treasures take 600, so 1400 is left over and shown as 1.4K.
  // The bar stays full because there is no next treasure to fill.
  EXPECT_EQ(Hit<BossDamageEvent>(1899), "3 1.4K 1.00 of 2000") << "all are open";
  // This hit opened treasures 2 and 3 together. Only the third one's reward counts, and it has no
  // recruits, so the 3 of the second are not given.
  EXPECT_EQ(recruits, 2) << "the last of several gives its own";
  EXPECT_EQ(process.Level().GetProcess(), 3);
  EXPECT_EQ(process.Level().GetData(), 2000);
  process.Level().OpenResultView(false);
  const auto& result = dynamic_cast<App::Runtime::View::ParamOf<NewBattleResultViewParam>&>(*opened.back().second);
  EXPECT_TRUE(!result.isSuc && result.isDragon);
  EXPECT_EQ(result.bossDamageStr + " " + result.bossTreasureStr, "2K 3");
  Kill();
  EXPECT_EQ(test->Happened["joker"], 0);
}

TEST_F(RacesTest, HuntersAlsoCountTheSmallOnes) {
  Race(LevelType::PeakHunt);
  EXPECT_EQ(Hit<EnemyDamageEvent>(500), "0 0/100 0.00 of 500");
  EXPECT_EQ(Hit<EliteEnemyDamageEvent>(500), "0 0/100 0.00 of 1000");
  // Enemies and elites have brought the total to 1000 without touching the treasures. The boss's
  // 302 pass 100 and 300, and 2 of the next 300 make 0.0067, shown as 0.01.
  EXPECT_EQ(Hit<BossDamageEvent>(302), "2 2/300 0.01 of 1302");
  EXPECT_EQ(process.Level().GetLastSelectHeroTimes(), 3) << "the second one's";
  EXPECT_EQ(test->Happened["joker"], 1);
  EXPECT_EQ(process.Level().GetData(), 1302);
  auto attrs = App::Runtime::AllAttrsCtrl::WithAllAttrs();
  process.Level().SetBossAllAttrs(test->Table.Tables->Enemy.Get(8), attrs);
  // The wave rows carry AddHPPer 0.5, which must not reach the boss of this mode; the guild's boss
  // below does get more.
  EXPECT_EQ(attrs.GetAttrValue(AttrType::HP), 1500) << "whatever the chapter adds";
}

TEST_F(RacesTest, AGuildsBossGrowsWithItsChapter) {
  Race(LevelType::GuildBoss);
  EXPECT_EQ(Hit<EnemyDamageEvent>(500), "0 0/100 0.00 of 500");
  EXPECT_EQ(Hit<BossDamageEvent>(101), "1 1/200 0.00 of 601");
  EXPECT_EQ(process.Level().GetData(), 601);
  auto attrs = App::Runtime::AllAttrsCtrl::WithAllAttrs();
  process.Level().SetBossAllAttrs(test->Table.Tables->Enemy.Get(8), attrs);
  EXPECT_GT(attrs.GetAttrValue(AttrType::HP), 1500);
}

TEST_F(RacesTest, TheBossIsAnnouncedAfterTheFirstPicks) {
  // The first turn stays in the battle, the second leaves it before the picks are finished.
  for (bool isLeft : {false, true}) {
    std::function<void(int)> finish;
    LevelsTest::members = [&](App::Runtime::GameArchitecture& game) {
      game.RegisterEvent<RecruitHeroesEvent>([&](const auto& e) {
        // Only the first recruit's action is kept, as later ones must not replace the one that
        // leads to the announcement.
        if (!finish) finish = e.FinishAction;
      });
    };
    if (test) {
      process.OnEnd(test->Table);
      test.reset();
    }
    Race(LevelType::ConquerDragon);
    ASSERT_TRUE(finish);
    if (isLeft) test->Table.IsBattle = false;
    size_t screens = opened.size();
    // Changed after the boss was created, so finding it on him proves that the attributes are
    // applied when the first picks finish. After leaving, he keeps 0.
    test->Table.HeroSide.EmenyAttrCtrl.SetValue(AttrType::AttackP, -1000);  // the player's equipment
    finish(1);
    EXPECT_EQ(test->Enemies.front()->RefRoleData()->Attrs.GetAttrValue(AttrType::AttackP), isLeft ? 0 : -1000);
    EXPECT_EQ(test->Table.Clock.IsPaused(), !isLeft);
    // The bool counts as 1 or 0: one more screen if the player is still there, none if he has
    // left.
    ASSERT_EQ(opened.size(), screens + !isLeft);
    if (isLeft) break;
    auto end =
        dynamic_cast<App::Runtime::View::ParamOf<CommonSkeletonViewParam>&>(*opened.back().second).onCompleteAction;
    // The end of the animation may come when another battle is running. With a changed Serial the
    // callback has to leave the pause alone; with the right one it lifts it.
    ++test->Table.Serial;
    end();
    EXPECT_TRUE(test->Table.Clock.IsPaused()) << "another battle's pause";
    --test->Table.Serial;
    end();
    EXPECT_FALSE(test->Table.Clock.IsPaused());
  }
  // The last turn ended with the battle left, so this is put back before the fixture is torn down.
  test->Table.IsBattle = true;
}

}  // namespace
}  // namespace Game::Runtime::System::Battle
