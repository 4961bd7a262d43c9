/*
 * Runs battles through `AutoPlayer` and checks that they repeat for the same seed, can be left at
 * various stages, and keep their rules for artifacts, the ultimate, skins and time limits. A test
 * takes an event from `MakeTestBattle`, swaps data or providers in it, and sends it with `Enter`,
 * which steps until the battle runs, or with `LeavingTest::Begin`, which doesn't step at all. What
 * must hold after leaving is checked in the destructor of `LeavingTest`.
 */
#include <gtest/gtest.h>

#include "AutoPlayer.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/units/Artifacts.h"
#include "config/units/Commanders.h"
#include "framework/base/architecture/TypeEventSystem.h"

namespace Game::Runtime::System::Battle {

static const Cfg::EnemyChapterCfg& Chapter() {
  return Kestrel::App::Config::ConfigManager::Tables()->EnemyChapter.DataList().front();
}

/// Everybody on the field, frame by frame: his position and remaining HP. With `isSecond`, another battle was left
/// halfway before this one, so that the roles have been used before.
static std::vector<std::string> Play(int seed, bool isSecond = false) {
  AutoPlayer player;
  if (isSecond) {
    player.Enter(MakeTestBattle(Chapter()));
    player.Fight(40);
    AutoPlayer::Game().SendEvent(LeaveBattleEvent{.IsReturnMain = true});
    player.Leave();
  }
  auto event = MakeTestBattle(Chapter());
  // The seed applies only to the recorded battle, not to the one left before it.
  event.Seed = seed;
  player.Enter(event);
  std::vector<std::string> story;
  while (player.battle.IsBattle && player.battle.Clock.BattleTime() < 1200) {
    player.Step();
    // Frames without heroes add no entry, so two battles that load at different speeds still line
    // up.
    if (player.battle.Heroes->GetRoleList().empty()) continue;  // loading takes a while
    // `{}` in fmt writes floating-point numbers with enough digits to tell neighbouring values
    // apart, so even a tiny drift shows.
    auto& frame = story.emplace_back();
    for (const auto& [id, role] : player.battle.Roles)
      if (role)
        frame += fmt::format("{}:{}@{},{} ", id, role->RefRoleData()->CurHP(), role->GetPos().x, role->GetPos().y);
  }
  return story;
}

TEST(BattleSystem, ABattleIsTheSameForTheSameSeedInEveryFrame) {
  // The second run follows an abandoned battle, so state left over in reused roles would show up
  // as well.
  auto first = Play(7), again = Play(7, true);
  // Two empty or very short stories would match without proving anything.
  ASSERT_GT(first.size(), 1000);
  // `mismatch` stops at the end of the shorter story, so both iterators must have reached their
  // ends. With 1500 and 1502 frames that agree, `other` stops at 1500 and the test fails.
  auto [one, other] = std::ranges::mismatch(first, again);
  EXPECT_TRUE(one == first.end() && other == again.end())
      << "Frame " << one - first.begin() << " of " << first.size() << " and " << again.size() << ":\n"
      << (one == first.end() ? "" : *one) << "\n"
      << (other == again.end() ? "" : *other);
  // Fails if the seed has no influence on the battle.
  EXPECT_NE(first, Play(8));
}

TEST(BattleSystem, AWholeChapterIsFoughtAndLeftAndFoughtAgain) {
  AutoPlayer player;
  for (int round = 1; round <= 2; ++round) {
    player.Enter(MakeTestBattle(Chapter()));
    ASSERT_TRUE(player.battle.IsBattle) << round;
    ASSERT_TRUE(player.Fight()) << round;
    // No leave event is needed, because the player has `leavesByItself` set and answers the result
    // screen.
    player.Leave();
    EXPECT_TRUE(player.isOut);
    ASSERT_EQ(player.results.size(), static_cast<size_t>(round));
    EXPECT_GT(player.results.back().Duration, 10);
  }
}

/// However a battle ends, nothing is left of it, and the next one can begin.
struct LeavingTest : testing::Test {
  // Runs after each test body, even one that a failed `ASSERT` has cut short. It uses `EXPECT`
  // only, since gtest's `ASSERT` macros can't be used in a destructor. `player` is still alive
  // here, as members are destroyed after this body.
  ~LeavingTest() override {
    for (int i = 0; i < 300 && !player.isOut; ++i) player.Step();
    EXPECT_TRUE(player.isOut) << "the player is back in the lobby";
    for (int i = 0; i < 10; ++i) player.Step();
    EXPECT_FALSE(player.battle.Parents.Scene);
    EXPECT_FALSE(player.battle.Clock.IsPaused());
    EXPECT_EQ(Engine::GetClock().timeScale, 1);

    // State that the last battle failed to clear would keep this one from starting or from getting
    // its heroes.
    player.Enter(MakeTestBattle(Chapter()));
    EXPECT_TRUE(player.battle.IsBattle);
    for (int i = 0; i < 100; ++i) player.Step();
    EXPECT_FALSE(player.battle.Heroes->GetRoleList().empty());
  }
  // Unlike `Enter`, it returns without a step, so a test can act while the battle loads. Its
  // `LeaveAction` also notes whether the field was covered at that very moment.
  void Begin(EnterBattleEvent event) {
    event.LeaveAction = [this]() -> Engine::Task<> {
      player.isOut = true;
      wasCovered = IsCovered();
      co_return;
    };
    player.isOut = false;
    AutoPlayer::Game().SendEvent(event);
  }
  // False without a scene, so it can be asked before loading and after clearing.
  bool IsCovered() const {
    return player.battle.Parents.Scene && player.battle.Parents.Scene->Find("LoadingMask")->IsActive();
  }
  static void Leave() { AutoPlayer::Game().SendEvent(LeaveBattleEvent{.IsReturnMain = true}); }

  AutoPlayer player;
  bool wasCovered = false;
};

TEST_F(LeavingTest, WhileItLoads) {
  Begin(MakeTestBattle(Chapter()));
  // Arrives before a single step, with the entry barely begun. The fixture's destructor does the
  // checking.
  Leave();
}

TEST_F(LeavingTest, JustBeforeItStands) {
  Begin(MakeTestBattle(Chapter()));
  for (int i = 0; i < 3; ++i) player.Step();
  // Should loading ever take fewer than three steps, the test stops here instead of quietly
  // testing another case.
  ASSERT_FALSE(player.battle.IsBattle);
  Leave();
  // `wasCovered` is written by `LeaveAction`, so it means nothing until `isOut` is true.
  for (int i = 0; i < 100 && !player.isOut; ++i) player.Step();
  EXPECT_TRUE(wasCovered) << "nobody sees the field being cleared away";
}

TEST_F(LeavingTest, InItsMidst) {
  player.Enter(MakeTestBattle(Chapter()));
  for (int i = 0; i < 200; ++i) player.Step();
  // An entry during a running battle has to be ignored: the battle goes on and no loading mask
  // appears.
  Begin(MakeTestBattle(Chapter()));  // not now
  player.Step();
  EXPECT_TRUE(player.battle.IsBattle);
  EXPECT_FALSE(IsCovered());
  Leave();
  EXPECT_TRUE(player.results.empty());
}

TEST_F(LeavingTest, ByGivingUp) {
  player.Enter(MakeTestBattle(Chapter()));
  for (int i = 0; i < 200; ++i) player.Step();
  // The defeat comes during a pause. The fixture then expects an unpaused clock and a time scale
  // of 1.
  player.battle.Clock.Pause(TimeScalePause::s_pasue);
  // Below zero on purpose: the result has to report 0 for the wall, not a negative share.
  player.battle.Wall->RefRoleData()->SetHP(-50);  // by a hard last hit
  Brook::Runtime::TypeEventSystem::Global().Send(WallDieEvent{});
  // Checked without a step in between, so the battle must end while the event is being handled.
  // The result may take up to thirty steps.
  EXPECT_FALSE(player.battle.IsBattle);
  EXPECT_FALSE(player.System().IsPassSuccess());
  for (int i = 0; i < 30; ++i) player.Step();
  ASSERT_EQ(player.results.size(), 1);
  EXPECT_EQ(player.results[0].LevelResult, LevelResult::Fail);
  EXPECT_EQ(player.results[0].WallHPPer, 0);
}

TEST_F(LeavingTest, BecauseSomethingIsMissing) {
  struct Nobody : TestBattleCommanderDataProvider {
    CommanderSetData GetCommanderSetData() override { return {}; }
  };
  auto event = MakeTestBattle(Chapter());
  event.CommanderDataProvider = std::make_shared<Nobody>();
  // Has to exist before the battle begins, or it would miss the message.
  Engine::Log::Capture log;
  Begin(event);
  for (int i = 0; i < 100; ++i) player.Step();
  EXPECT_TRUE(log.Has("There is no commander"));
}

TEST(BattleSystem, EachArtifactIsUsedOnceABattle) {
  struct Two : TestBattleArtifactDataProvider {
    // Adds one skill to those of the base provider. Six answers in three rounds make two skills
    // per round.
    std::vector<ArtifactSkillData> GetArtifactSkillData() override {
      auto skills = TestBattleArtifactDataProvider::GetArtifactSkillData();
      skills.push_back({.SkillId = App::Runtime::Rows().TbArtifactSkill.DataList().back().SkillId, .MaxUseTimes = 1});
      return skills;
    }
  };
  AutoPlayer player;
  auto event = MakeTestBattle(Chapter());
  event.ArtifactSkillDataProvider = std::make_shared<Two>();
  player.Enter(event);
  std::string uses;
  for (int time = 1; time <= 3; ++time) {
    // The rounds end at 20, 40 and 60 seconds on the battle clock. Both skills are granted in the
    // first and refused in the other two, so waiting doesn't bring a use back.
    player.Fight(20.0f * static_cast<float>(time));
    for (const auto& skill : Two().GetArtifactSkillData())  // the second while the first is announced
      uses += player.System().DeployArtifactSkill(skill.SkillId, {}) ? "yes " : "no ";
  }
  EXPECT_EQ(uses, "yes yes no no no no ");
}

TEST(BattleSystem, TheUltimateIsUsedUpEvenIfNobodyIsThere) {
  AutoPlayer player;
  player.Enter(MakeTestBattle(Chapter()));
  // The case needs an empty field, which holds only right after entering.
  ASSERT_TRUE(player.battle.Enemies->GetRoleList().empty());
  EXPECT_TRUE(player.System().DeployCommanderUltimateSkill());
  player.Step();
  EXPECT_EQ(player.System().CommanderUltimateSkillCount(), 0);
  EXPECT_FALSE(player.System().DeployCommanderUltimateSkill());
}

TEST(BattleSystem, ACommanderIsListedInHisSkin) {
  struct Dressed : TestBattleCommanderDataProvider {
    CommanderSetData GetCommanderSetData() override {
      auto look = TestBattleCommanderDataProvider::GetCommanderSetData();
      // Points at a row of the loaded tables, not at a local, so it stays valid after the return.
      look.SkinCfg = &App::Runtime::Rows().TbCommanderSkin.DataList().front();
      return look;
    }
  };
  AutoPlayer player;
  auto event = MakeTestBattle(Chapter());
  event.CommanderDataProvider = std::make_shared<Dressed>();
  player.Enter(event);
  auto list = player.System().GetHeroHurtInfo();
  auto commander = std::ranges::find(list, RoleKind::Commander, &CommonHurtInfo::Kind);
  ASSERT_NE(commander, list.end());
  EXPECT_EQ(commander->Icon.SpriteName, App::Runtime::Rows().TbCommanderSkin.DataList().front().Icon.SpriteName);
  EXPECT_EQ(commander->Quality, Cfg::QualityType::UR);
}

TEST(BattleSystem, WhoComesWhileTheLastBattleIsClearedAwayWaits) {
  AutoPlayer player;
  player.Enter(MakeTestBattle(Chapter()));
  AutoPlayer::Game().SendEvent(LeaveBattleEvent{.IsReturnMain = true});
  // Read before the next entry. If `Enter` found the old battle still running it would return at
  // once, and only a changed serial shows that this is a new one.
  int serial = player.battle.Serial;
  player.Enter(MakeTestBattle(Chapter()));
  EXPECT_TRUE(player.battle.IsBattle);
  EXPECT_NE(player.battle.Serial, serial);
}

TEST(BattleSystem, ALevelWithoutEnemiesCanBeEntered) {
  AutoPlayer player;
  auto event = MakeTestBattle(Chapter());
  event.EnemyChapterData = nullptr;
  // Without enemies only the time limit can end the battle. `Fight(5)` leaves three seconds to
  // spare.
  event.TimeLimit = 2;
  player.Enter(event);
  EXPECT_TRUE(player.battle.IsBattle);
  EXPECT_TRUE(player.Fight(5)) << "its time is up";
}

}  // namespace Game::Runtime::System::Battle
