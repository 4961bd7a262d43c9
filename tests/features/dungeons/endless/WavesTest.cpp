/*
 * Fights endless waves with small tables of its own and checks how one wave leads to the next. The
 * trials' model is given the wave to start from, the level is built from it, and the test kills
 * what appears and compares wave, title, recruits and points with sums worked out from the tables.
 * One test plays from the first wave, the other starts later and must receive what the skipped
 * waves would have brought.
 */
#include "../../../battle/levels/LevelsTest.h"
#include "features/dungeons/endless/EndlessTrialsModel.h"
#include "net/feature_api/ApiEndPoint.h"

namespace Game::Runtime::System::Battle {
namespace {

using App::Runtime::Modules::EndlessTrialsModel;
using App::Runtime::Modules::IEndlessTrialsModel;

/// Three waves with rows of their own, the third with a boss; the last row applies to all later waves.
struct WavesTest : LevelsTest {
  void Run(int32_t wave) {
    // Set before Start, which builds the game with it. The wave is captured by value, because the
    // function may run after this line is left.
    members = [wave](App::Runtime::GameArchitecture& game) {
      game.RegisterUtility<App::Runtime::ApiEndPoint>(std::make_shared<App::Runtime::ApiEndPoint>());
      auto trials = std::make_shared<EndlessTrialsModel>();
      trials->SetCurrentWave(wave);
      game.RegisterModel<IEndlessTrialsModel>(std::move(trials));
    };
    Start({{"endlesstrialupgradelvl",
            R"([{"Level": 0}, {"Level": 1, "MonsterCount": 4}, {"Level": 2, "MonsterCount": 5}])"},
           {"endlesstrials", R"([{"Id": 1, "Difficulty": 3, "DifficultyCoefficient": 5}])"},
           {"endlesstrialssetting",
            R"({"MarkedWave": 3, "IntensityCoefficient": 0.5, "APool": [{"Id": 1, "Weight": 1}]})"},
           {"endlesstrialsdifficulty", R"([{"Id": 1001, "LevelId": 1, "Wave": 1, "WaveId": 11001},
                                           {"Id": 1002, "LevelId": 1, "Wave": 2, "WaveId": 11002},
                                           {"Id": 1003, "LevelId": 1, "Wave": 3, "WaveId": 11003, "AddHPPer": 2}])"},
           {"enemywave", R"([{"ID": 11001, "Type": 9, "Wave": 1, "EnemyCount": 3, "Interval": 0.1},
                             {"ID": 11002, "Type": 9, "Wave": 1, "EnemyCount": 3, "Interval": 0.1},
                             {"ID": 11003, "Type": 9, "Wave": 1, "EnemyCount": 3, "Interval": 0.1, "IsBossLvl": true}])"}},
          LevelType::EndlessTrials);
  }
  IEndlessTrialsModel& Trials() { return *App::Runtime::GameArchitecture::Interface().GetModel<IEndlessTrialsModel>(); }
};

TEST_F(WavesTest, OneFollowsTheOther) {
  Run(1);
  auto& recruits = test->Happened["recruit"];
  EXPECT_EQ(recruits, 1);
  for (int wave = 2; wave <= 5; ++wave) {
    // Three enemies at intervals of 0.1 seconds are all out within this second, so Kill finds the
    // whole wave.
    test->Run(1);
    Kill();
    EXPECT_EQ(Trials().CurrentWave(), wave);
    EXPECT_EQ(process.Level().GetBattleTitle(), fmt::format("第{}波", wave));
    test->Run(1.5f);
    EXPECT_EQ(Field(), "") << "a breath in between";
    test->Run(1.7f);
  }
  // Four waves of three enemies are 12 kills. The levels come at 4 and at 4 + 5 = 9, and the three
  // kills left over bring nothing.
  EXPECT_EQ(recruits, 1 + 1 + 1) << "four kills, then five more; the last level gives no more than one";
  // The third wave's row adds 2, and each wave past the marked third multiplies it by 1 + 0.5. At
  // wave 5 that makes 2 * 1.5 * 1.5 = 4.5.
  EXPECT_FLOAT_EQ(test->Table.Entry.EnemyChapterData->AddHPPer, 2 * 1.5f * 1.5f);
  EXPECT_TRUE(passed.empty()) << "there is no end";
  process.Level().OpenResultView(false);
  const auto& result = dynamic_cast<App::Runtime::View::ParamOf<NewBattleResultViewParam>&>(*opened.back().second);
  // Leaving counts as a success although false was passed, as the trial cannot be won.
  EXPECT_TRUE(result.isSuc);
  // Difficulty 3 times coefficient 5 times wave 5 gives 75 points.
  EXPECT_EQ(result.point, 3 * 5 * 5);
}

TEST_F(WavesTest, WhoSkipsWavesCatchesUp) {
  Run(4);
  // Three skipped waves of three enemies match nine kills, just the 4 + 5 that both levels ask
  // for, on top of the recruit at the start.
  EXPECT_EQ(test->Happened["recruit"], 3) << "there are no more levels";
  EXPECT_EQ(test->Happened["joker"], 2) << "the last row stands once more for the fourth wave";
  EXPECT_EQ(process.Level().GetEndlessTrialSelectionCount(), 3);
}

}  // namespace
}  // namespace Game::Runtime::System::Battle
