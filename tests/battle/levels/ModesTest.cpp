/*
 * Starts whole battles from small config tables and checks what the level of each mode does with
 * them: how many hero picks it grants, when the next wave or layer comes, when the battle counts
 * as passed or failed. A test hands its rows to Start, moves time with Run and empties the field
 * with Kill, then reads the level through process and the recorded passed, failed and opened
 * lists. Anything put into members must be there before Start. Where choices are offered, the
 * battle goes on once they have been made.
 */
#include "../PlainSecretRun.h"
#include "LevelsTest.h"
#include "battle/cards/BattleHerosPrepareSystem.h"

namespace Game::Runtime::System::Battle {
namespace {

struct ModesTest : LevelsTest {
  template <class Record>
  const Record& Opened() const {
    // The cast is to a reference, so a last screen with another parameter type throws and fails
    // the test instead of giving null. At least one screen must have been opened before, as back()
    // needs an element.
    return dynamic_cast<const App::Runtime::View::ParamOf<Record>&>(*opened.back().second);
  }
  int Picks() const { return process.Level().GetLastSelectHeroTimes(); }
  int Recruits() { return test->Happened["recruit"]; }
};

TEST_F(ModesTest, InATrialTheNextWaveWaitsForTheLastOneAndARecruit) {
  // Two waves belong to this battle, as the title 1/2 below shows; the third row is not counted.
  // Wave 1 brings two enemies 0.1 apart.
  Start({{"enemywave", R"([{"ID": 1, "Wave": 1, "Type": 2, "EnemyCount": 2, "Interval": 0.1, "NextInterval": 1},
                           {"ID": 2, "Wave": 2, "Type": 2, "EnemyCount": 1, "Interval": 0.1}, {"ID": 3, "Wave": 1}])"},
         {"artifactdungeonsetting", R"({"EnterChallengeRecruit": 5, "WaveClearRecruit": 2})"},
         {"battleskill", R"([{"ID": 1}, {"ID": 7, "Name": "黑桃试炼"}])"},
         {"dungeonwordentry", R"([{"Id": 1, "SkillId": 7}])"}},
        LevelType::ArtifactDungeon);
  EXPECT_EQ(Picks(), 5);
  // Far longer than NextInterval, so time alone does not bring wave 2 while somebody of wave 1
  // still stands.
  test->Run(10);
  EXPECT_EQ(Field(), "Grunt1 Grunt1") << "however long it takes";
  EXPECT_EQ(process.Level().GetBattleTitle(), "第1/2波");
  // Skill 1 has no row in dungeonwordentry and skill 7 has one, so of the two just the latter is
  // listed.
  test->Table.Entry.LevelSkillList = {1, 7};
  ASSERT_EQ(process.Level().GetCardJobAttrLevelDataList().size(), 1);
  EXPECT_EQ(process.Level().GetCardJobAttrLevelDataList()[0].Name, "黑桃试炼");

  test->Table.Enemies->Call(1, {});
  Kill(1);
  // The pause stays on while the recruit is awaited, which shows that the wait after a cleared
  // wave goes on although the battle's clock stands. The recruit comes between 1.9 and 2.1 after
  // the last kill.
  test->Table.Clock.Pause(TimeScalePause::s_battle);  // another choice is open
  Kill();
  test->Run(1.9f);
  EXPECT_EQ(Recruits(), 1);
  test->Run(0.2f);
  EXPECT_EQ(Recruits(), 2);
  EXPECT_EQ(Picks(), 2);
  // Wave 2 enters the field only now: the recruit alone was not enough while the clock was still
  // held.
  test->Table.Clock.Resume(TimeScalePause::s_battle);
  test->Run(0.5f);
  EXPECT_EQ(Field(), "Grunt2");
  Kill();
  test->Run(3);
  EXPECT_EQ(Recruits(), 2) << "the last wave brings none";
  // The level reports the battle as passed once, with 2, the number of its last wave.
  EXPECT_EQ(passed, std::vector<int>{2});
}

TEST_F(ModesTest, AnArenaIsWonWithItsLastWave) {
  Start({{"enemywave", R"([{"ID": 1, "Wave": 1, "Type": 5, "EnemyCount": 1, "Interval": 0.1, "IsBossLvl": true},
                           {"ID": 2, "Wave": 1}])"},
         {"pvparenasetting", R"({"EnterChallengeRecruit": 4})"}},
        LevelType::PvpArena);
  EXPECT_EQ(Picks(), 4);
  test->Run(0.5f);
  EXPECT_EQ(process.Level().GetProcess(), 0);
  // Two stand on the field, so one kill leaves the wave unfinished. GetProcess counts finished
  // waves and not the fallen, hence 0 until the second one is down too.
  Kill(1);
  EXPECT_EQ(process.Level().GetProcess(), 0) << "one is left";
  Kill();
  EXPECT_EQ(process.Level().GetProcess(), 1);
  process.Level().OpenResultView(true);
  EXPECT_TRUE(Opened<NewBattleResultViewParam>().isPvpArena);
}

/// Two layers may be passed in one battle; the boss of the third cannot be beaten.
const Rows Tower = {
    {"enemywave", R"([{"ID": 1, "Wave": 1, "Type": 3, "EnemyCount": 1, "Interval": 0.1}])"},
    {"enemychapter",
     R"([{"ID": 1, "EnemyInfo": [{"Id": 1, "Weight": 1}]}, {"ID": 2, "EnemyInfo": [{"Id": 2, "Weight": 1}]}])"},
    {"towerdungeonlayer", R"([{"Id": 1, "Layer": 1, "EnemyChapterId": 1}, {"Id": 2, "Layer": 2, "EnemyChapterId": 2},
                              {"Id": 3, "Layer": 3, "EnemyChapterId": 1}, {"Id": 4, "Layer": 4, "EnemyChapterId": 1},
                              {"Id": 5, "Layer": 1, "EnemyChapterId": 1, "TowerType": "SpadeTowerDungeon"}])"},
    {"towerdungeonsetting",
     R"({"EnterChallengeRecruit": 6, "NextLayerRecruit": 1, "TotalWinTimes": 2, "InvincibleBossId": 9})"}};

TEST_F(ModesTest, ATowerGoesOnToTheBossWhomNobodyBeats) {
  // The battle begins on layer 2 of the table, whose chapter is 2; ChapterId in the entry is set
  // to match it.
  Start(Tower, LevelType::TowerDungeon, false, 2);
  test->Table.Entry.ChapterId = 2;
  EXPECT_EQ(Picks(), 6);
  EXPECT_EQ(process.Level().GetBattleTitle(), "第2层");
  test->Run(0.5f);
  Kill();
  // The next layer is not there after 2.8 but is after 3.3, so these two steps enclose the pause
  // between layers.
  test->Run(2.8f);
  EXPECT_EQ(Field(), "");
  test->Run(0.5f);
  EXPECT_EQ(Field(), "Grunt1");
  EXPECT_EQ(Picks(), 1);
  EXPECT_EQ(process.Level().GetBattleTitle(), "第3层");
  // Layers 2 and 3 are now passed, which reaches TotalWinTimes 2. From here InvincibleBossId 9 is
  // loaded, and he joins the enemies of layer 4 instead of replacing them.
  Kill();
  EXPECT_EQ(test->Happened["enemy 9 is loaded"], 1);
  test->Run(3.3f);
  EXPECT_EQ(Field(), "Dragon1 Grunt1");
  // The wall is the only way out of this fight. The battle fails, yet it still yields 3 from
  // GetProcess and 4 as the highest layer, the one where the boss was met.
  Brook::Runtime::TypeEventSystem::Global().Send(WallDieEvent{});
  EXPECT_EQ(failed.size(), 1);
  EXPECT_EQ(process.Level().GetProcess(), 3) << "to have met him is enough";
  process.Level().OpenResultView(false);
  EXPECT_EQ(Opened<NewBattleResultViewParam>().highestLayer, 4);
}

TEST_F(ModesTest, ATowerEndsAtItsTopAndWithItsBattle) {
  // Layer 4 is followed by the row with Id 5, which has Layer 1 and a TowerType of its own. One
  // win therefore ends the battle, though TotalWinTimes would allow two.
  Start(Tower, LevelType::TowerDungeon, false, 4);
  test->Table.Entry.ChapterId = 4;
  test->Run(0.5f);
  Kill();
  EXPECT_EQ(passed.size(), 1) << "the next row is another tower's";

  // The same process object serves the second battle, so the first one is ended on its own table
  // before that table goes away.
  process.OnEnd(test->Table);
  test.reset();
  Start(Tower, LevelType::TowerDungeon);
  test->Table.Entry.ChapterId = 1;
  test->Run(0.5f);
  Kill();
  // The step to the next layer is still pending here. With another Serial it must do nothing when
  // it falls due: Run(4) is longer than the 3.3 it takes, and still there is neither a second
  // recruit nor a new enemy.
  ++test->Table.Serial;  // another battle
  test->Run(4);
  EXPECT_EQ(Recruits(), 1);
  EXPECT_EQ(Field(), "");
}

using namespace App::Runtime::Modules;
// One row of the table at the end: where the run stands and how many battles it has left, then the
// expected picks, recruits, jokers and field. In each row recruits is 1 exactly where picks is
// above 0, since one recruit event covers several picks.
struct SecretBattle {
  std::shared_ptr<ISecretModuleData> position;
  int battles, picks, recruits, jokers;
  const char* field;
};
struct SecretLevelTest : ModesTest, testing::WithParamInterface<SecretBattle> {};

TEST_P(SecretLevelTest, WhatWasWonBeforeGivesPicks) {
  // The lambda needs no capture because GetParam is static. The run is filled in before it is
  // registered, so the level finds its position and counts as soon as it starts.
  members = [](App::Runtime::GameArchitecture& game) {
    auto run = std::make_shared<PlainSecretRun>();
    run->Position = GetParam().position;
    run->Left().set_battle_times(GetParam().battles);
    run->Left().set_select_hero_times(4);
    run->Left().set_select_joker_times(1);
    game.RegisterModel<ISecretDungeonModel>(std::move(run));
    game.RegisterSystem<BattleHerosPrepareSystem>(std::make_shared<BattleHerosPrepareSystem>());
  };
  // Types 6 and 7 keep the ordinary waves and the boss apart: at the boss's position only row 3 is
  // played. NextInterval 99 would hold wave 2 back far beyond Run(2) if the waves waited for each
  // other.
  Start({{"enemywave", R"([{"ID": 1, "Wave": 1, "Type": 6, "EnemyCount": 2, "Interval": 0.1, "NextInterval": 99},
                           {"ID": 2, "Wave": 2, "Type": 6, "EnemyCount": 1, "Interval": 0.1},
                           {"ID": 3, "Wave": 1, "Type": 7, "Interval": 0.1, "IsBossLvl": true}])"},
         {"secretdungeonsetting", R"({"FirstEnterChallengeRecruit": 3})"}},
        LevelType::SecretDungeon);
  EXPECT_EQ(Picks(), GetParam().picks);
  EXPECT_EQ(Recruits(), GetParam().recruits);
  EXPECT_EQ(test->Happened["joker"], GetParam().jokers);
  test->Run(2);
  EXPECT_EQ(Field(), GetParam().field) << "the waves don't wait for each other";
}

TEST_F(ModesTest, TheBossOfARunLeavesHisJokerEvenIfHeFallsLast) {
  members = [](App::Runtime::GameArchitecture& game) {
    auto run = std::make_shared<PlainSecretRun>();
    run->Position = std::make_shared<SecretModuleBoss>();
    game.RegisterModel<ISecretDungeonModel>(std::move(run));
    game.RegisterSystem<BattleHerosPrepareSystem>(std::make_shared<BattleHerosPrepareSystem>());
  };
  Start({{"enemywave", R"([{"ID": 1, "Wave": 1, "Type": 7, "Interval": 0.1, "IsBossLvl": true},
                           {"ID": 2, "Wave": 2, "Type": 7, "EnemyCount": 1, "Interval": 0.1}])"}},
        LevelType::SecretDungeon);
  // Keeps the choice open: the battle gets its answer when the test calls choose, not when the
  // event is sent.
  std::function<void(int)> choose;
  App::Runtime::GameArchitecture::Interface().RegisterEvent<GetJokerEvent>(
      [&](const GetJokerEvent& event) { choose = event.FinishAction; });
  test->Run(2);
  EXPECT_EQ(Field(), "Ogre1 Grunt2");
  // Puts the boss at the end of the list, so that he is the last to fall and no enemy is left to
  // keep the battle going while his joker is chosen.
  std::ranges::reverse(test->Enemies);
  Kill();
  ASSERT_TRUE(choose);
  EXPECT_TRUE(passed.empty()) << "he hasn't chosen yet";
  // A second joker is now owed while the first choice is still open. Two answers are needed, and
  // only the second one lets the battle pass.
  process.Level().OnBossDie(0, 2);  // the thief has fallen with him
  choose(1);
  EXPECT_TRUE(passed.empty()) << "his joker waits too";
  choose(1);
  EXPECT_EQ(passed, std::vector<int>{2});
}

constexpr const char* AllWaves = "Grunt1 Grunt1 Grunt2";
// With 2 battles an enemy's position gives a pick and an elite's a joker; with 4 the elite's gives
// both. Outside of a run the 3 picks are FirstEnterChallengeRecruit, whatever the number of
// battles.
INSTANTIATE_TEST_SUITE_P(
    Positions, SecretLevelTest,
    testing::Values(SecretBattle{std::make_shared<SecretModuleEnemy>(), 2, 1, 1, 0, AllWaves},
                    SecretBattle{std::make_shared<SecretModuleElite>(), 2, 0, 0, 1, AllWaves},
                    SecretBattle{std::make_shared<SecretModuleElite>(), 4, 2, 1, 1, AllWaves},
                    SecretBattle{std::make_shared<SecretModuleBoss>(), 2, 0, 0, 0, "Ogre1"},
                    SecretBattle{std::make_shared<SecretModuleEnemy>(), 1, 0, 0, 0, AllWaves},  // fought before
                    SecretBattle{std::make_shared<SecretModuleElite>(), 1, 0, 0, 0, AllWaves},  // fought before
                    SecretBattle{nullptr, 9, 3, 1, 0, AllWaves}));                              // outside of a run

}  // namespace
}  // namespace Game::Runtime::System::Battle
