/*
 * Plays whole levels against the clock and checks when enemies come, when a level is won or lost
 * and which events it sends. Each test calls Start, advances the time with Run, removes enemies
 * with Kill and reads the field as names with wave numbers. The default level brings enemies at
 * about 1, 2, 5, 6 and 9 seconds, and the running times are chosen to fall just before or after
 * those moments.
 */
#include "LevelsTest.h"
#include "config/Enumerations.h"

namespace Game::Runtime::System::Battle {
namespace {

TEST_F(LevelsTest, AWaveOfWhichNobodyComesEndsTheLevel) {
  Start({{"enemywave", R"([{"ID": 1, "Wave": 1, "EnemyCount": 1, "NextInterval": 1},
                           {"ID": 2, "Wave": 2, "EnemyCount": 0}])"}});
  test->Run(0.5f);
  // The single enemy of the first wave is dead and the second wave has none, so the level ends
  // with wave 2 and not 1.
  Kill();
  test->Run(2);
  EXPECT_EQ(passed, std::vector{2});
}

TEST_F(LevelsTest, CardsAreComparedWithTheBossWhoIsThereOrComesNext) {
  // These rows replace the default enemies, to give the first boss a weakness to spades.
  Start({{"enemy", R"([{"ID": 1}, {"ID": 2}, {"ID": 8, "AddAttrList": [{"Type": "SpadesIncreaseP", "Value": 2500}]},
                       {"ID": 9}])"}});
  auto next = [&] {
    const auto* boss = process.Level().NextBoss();
    return boss ? boss->ID : 0;
  };
  ASSERT_EQ(next(), 8);
  EXPECT_EQ(IEnemyBattleLevelCtrl::MoreDamageTo(*process.Level().NextBoss(), {.Attr = Cfg::HeroAttrType::Spades}),
            2500);
  while (process.CurWave() < 2) test->Run(0.1f);
  BattleRole* boss = test->Enemies.back();
  ASSERT_EQ(boss->GetKind(), RoleKind::Boss);
  // A boss who has left the field for a while still counts as the next one; his death moves the
  // answer on to 9.
  test->Table.Enemies->SetInBattle(*boss, false);
  EXPECT_EQ(next(), 8) << "he will come back";
  test->Table.Enemies->SetInBattle(*boss, true);
  Kill();
  EXPECT_EQ(next(), 9);
}

TEST_F(LevelsTest, WavesComeOneAfterAnotherWhetherOrNotTheLastIsDead) {
  Start();
  EXPECT_EQ(process.Level().GetBattleTitle(), "第0/3波");
  test->Run(0.9f);
  EXPECT_EQ(Field(), "");
  test->Run(0.2f);
  EXPECT_EQ(Field(), "Grunt1");
  test->Run(1);
  EXPECT_EQ(Field(), "Grunt1 Grunt1");
  // At 4.9 seconds it is still wave 1: its second enemy came at 2, followed by an interval of 1
  // and a pause of 3. At 5.2 the boss is there, although both grunts live.
  test->Run(2.8f);
  EXPECT_EQ(process.CurWave(), 1);
  test->Run(0.3f);
  EXPECT_EQ(Field(), "Grunt1 Grunt1 Ogre2") << "the boss at once";
  EXPECT_EQ(opened.back().first, "CommonSkeletonView");
  test->Run(4.3f);
  EXPECT_EQ(Field(), "Grunt1 Grunt1 Ogre2 Elite2 Dragon3");
  EXPECT_EQ(process.Level().GetProcess(), 3);
  test->Run(20);
  EXPECT_EQ(test->Enemies.size(), 5);
}

TEST_F(LevelsTest, TheLastDeathWinsAsSoonAsAllHaveCome) {
  Start();
  test->Run(1.1f);
  Kill();
  // An empty field does not win while more are to come.
  EXPECT_TRUE(passed.empty());
  // By 6.1 seconds the second grunt, the boss and the elite have come, and the boss's death brings
  // the joker.
  test->Run(5);
  Kill();
  EXPECT_EQ(test->Happened["joker"], 1);
  test->Run(3.5f);
  ASSERT_EQ(Field(), "Dragon3");
  Kill();  // while the spawner still waits for others
  EXPECT_TRUE(passed.empty());
  // The win waits for the spawner to finish its last interval, and it must be sent once.
  test->Run(1.1f);
  EXPECT_EQ(passed, std::vector<int>{3});
  EXPECT_EQ(test->Happened["joker"], 1) << "the last boss brings none";
  test->Run(5);
  EXPECT_EQ(passed.size(), 1);

  process.SetEnemyChapterData(test->Table.Entry.EnemyChapterData);  // towers go on
  process.StartNewChapter();
  test->Run(20);
  Kill();
  EXPECT_EQ(passed.size(), 2);
}

TEST_F(LevelsTest, WhoCannotComeIsNotWaitedFor) {
  Start({{"enemywave", R"([{"ID": 1, "Wave": 1, "EnemyCount": 2, "Interval": 1, "EliteRate": 100}])"}});
  // A copy with no enemies and no elites is put in before any time has passed, so both spawns of
  // the wave find nobody. They must still count as done.
  auto nobody = std::make_shared<EnemyChapterData>(*test->Table.Entry.EnemyChapterData);
  nobody->EnemyInfo.clear();
  nobody->EliteInfo.clear();
  process.SetEnemyChapterData(nobody);
  test->Run(2.5f);
  EXPECT_TRUE(process.IsKillCurWaveEnemy());
  EXPECT_EQ(passed, std::vector<int>{1});
}

TEST_F(LevelsTest, TheFallOfTheWallLoses) {
  Start();
  test->Run(6);
  Brook::Runtime::TypeEventSystem::Global().Send(WallDieEvent{});
  EXPECT_EQ(failed, std::vector<int>{2});
  // The fixture's destructor calls OnEnd again, so it has to bear a second call. The event sent
  // after it must find no listener.
  process.OnEnd(test->Table);
  Brook::Runtime::TypeEventSystem::Global().Send(WallDieEvent{});
  test->Run(20);
  EXPECT_EQ(failed.size(), 1);
  EXPECT_EQ(process.CurWave(), 2) << "nobody comes after the end";
}

TEST_F(LevelsTest, KillsBringRecruits) {
  for (bool isGuide : {false, true}) {
    // The former battle is ended and dropped before Start builds another.
    if (isGuide) {
      process.OnEnd(test->Table);
      test.reset();
    }
    Start({{"battleupgradelvl", R"([{"Level": 0}, {"Level": 1, "MonsterCount": 2}, {"Level": 2, "MonsterCount": 3}])"},
           {"enemywave", R"([{"ID": 1, "Wave": 1, "EnemyCount": 20, "Interval": 0.1}])"}},
          LevelType::Normal, isGuide);
    // A reference, so it follows the counter through the kills. It belongs to this round's battle.
    auto& recruits = test->Happened["recruit"];
    EXPECT_EQ(recruits, isGuide ? 0 : 1);
    test->Run(3);
    std::string after;
    for (int i = 0; i < 12; ++i) {
      Kill(1);
      after += std::to_string(recruits);
    }
    // An ordinary level asks for one recruit at the start. The second kill brings another, and the
    // fifth, three kills later, the last one. A guided level goes the same way without the first.
    EXPECT_EQ(after, isGuide ? "011122222222" : "122233333333");
  }
}

TEST_F(LevelsTest, AnEliteLevelWaitsForItsIntroduction) {
  Start({}, LevelType::Elite);
  test->Run(5);
  EXPECT_EQ(Field(), "");
  ASSERT_EQ(opened.size(), 1);
  // Closing the introduction starts the level: the recruit comes at once and the first enemy a
  // second later.
  dynamic_cast<App::Runtime::View::ParamOf<EliteIntroViewParam>&>(*opened[0].second).onClose();
  EXPECT_EQ(test->Happened["recruit"], 1);
  test->Run(1.1f);
  EXPECT_EQ(Field(), "Grunt1");
  EXPECT_EQ(test->Happened["dialog"], 0);
}

TEST_F(LevelsTest, TheCommanderSpeaksInEarlyChapters) {
  for (int chapter : {2, 3}) {
    if (test) {
      process.OnEnd(test->Table);
      test.reset();
    }
    Start({}, LevelType::Normal, false, chapter);
    test->Run(1.9f);
    EXPECT_EQ(test->Happened["dialog"], 0);
    test->Run(0.2f);
    // The row asks for chapter 2 and for 2 seconds. The bool compares as 1 or 0, so chapter 3 must
    // stay silent.
    EXPECT_EQ(test->Happened["dialog"], chapter == 2);
  }
}

TEST_F(LevelsTest, EnemiesGrowWithTheirWaveAndChapter) {
  Start();
  auto strength = [&](int id, bool isBoss) {
    auto attrs = App::Runtime::AllAttrsCtrl::WithAllAttrs();
    const auto& row = test->Table.Tables->Enemy.Get(id);
    isBoss ? process.Level().SetBossAllAttrs(row, attrs) : process.Level().SetEnemyAllAttrs(row, attrs);
    return fmt::format("{} {}", attrs.GetAttrValue(AttrType::HP), attrs.GetAttrValue(AttrType::Attack));
  };
  // The chapter adds a fifth: 1000 x 1.2 = 1200. A boss, whether by row or by call, also gets the
  // wave's half: 1200 x 1.5 = 1800. Attack doubles from 10 to 20 for both, and the row of 8 has
  // none to double.
  EXPECT_EQ(strength(1, false), "1200 20");
  EXPECT_EQ(strength(8, false), "1800 0");
  EXPECT_EQ(strength(1, true), "1800 20");
}

TEST_F(LevelsTest, AQuarterOfDeathsIsHeard) {
  // A fixed seed makes the count repeatable.
  Engine::Random::Shared() = Engine::Random(1);
  // There is one enemy more than the loop kills, so the level does not end during the count.
  Start({{"enemywave", R"([{"ID": 1, "Wave": 1, "EnemyCount": 401, "Interval": 0.01}])"}});
  for (int i = 0; i < 400; ++i) {
    test->Run(0.03f);
    Kill(1);
  }
  // The name comes from the audio row in Start. A quarter of 400 is 100, and the seed gives a
  // count near that.
  EXPECT_NEAR(test->Happened["sound Falls"], 96, 30);
}

}  // namespace
}  // namespace Game::Runtime::System::Battle
