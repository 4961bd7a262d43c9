/*
 * Checks that the battle model's settings survive in storage, that `OneOf` picks only texts from a
 * list of keys and texts, and that the battle clock and its timers follow the battle's life. The
 * clock tests share `Battle::Current()` and open its clock before they use it.
 */
#include "battle/world/BattleModel.h"

#include <gtest/gtest.h>

#include "battle/core/Battle.h"
#include "game/core/GameArchitecture.h"
#include "net/login/StorageUtility.h"

namespace Game::Runtime::System::Battle {

TEST(BattleModel, KeepsItsSettingsOverARestart) {
  using App::Runtime::GameArchitecture;
  Engine::Loop loop;
  Kestrel::Core::Storage::PlayerPrefs::DeleteAll();
  GameArchitecture::Members = [](GameArchitecture& game) {
    game.RegisterUtility<Kestrel::App::IStorageUtility>(std::make_shared<Kestrel::App::KeyValueStorageUtility>());
    game.RegisterModel<BattleModel>(std::make_shared<BattleModel>());
  };
  auto& game = GameArchitecture::Interface();
  // A new model replaces the registered one and has nothing in memory, so its values must come
  // from storage.
  auto restarted = [&] {
    auto model = std::make_shared<BattleModel>();
    game.RegisterModel<BattleModel>(model);
    return model;
  };
  auto model = game.GetModel<BattleModel>();
  EXPECT_EQ(model->SpeedScale(), 1);
  EXPECT_TRUE(model->HasShowDialog().empty());
  model->SetSpeedScale(2);
  model->SetHasShowDialog({3, 5});
  EXPECT_EQ(restarted()->SpeedScale(), 2);
  EXPECT_EQ(restarted()->HasShowDialog(), (std::vector<int32_t>{3, 5}));
  // A list that breaks off can't be parsed and has to count as empty.
  game.GetUtility<Kestrel::App::IStorageUtility>()->SetString("DialogKey", "[3, ");
  EXPECT_TRUE(restarted()->HasShowDialog().empty());
  GameArchitecture::Members = nullptr;
}

TEST(BattleModel, TheCommanderSaysALineAndNeverItsKey) {
  Engine::Loop loop;
  std::set<std::string> lines;
  // With fifty random draws, it is practically certain that both lines turn up.
  for (int i = 0; i < 50; ++i) lines.insert(OneOf("1|Hold!|2|Fire!"));
  EXPECT_EQ(lines, (std::set<std::string>{"Hold!", "Fire!"}));
  EXPECT_EQ(OneOf("1"), "");
  EXPECT_EQ(OneOf(""), "");
}

TEST(BattleClock, ForgetsHeroesWhoseSceneWentWhileTheBattleLoaded) {
  Engine::Loop loop;
  // The hero is destroyed before the only step, so a single call to `UpdateSelf` means that the
  // clock kept a dead entry.
  struct Hero final : IBattleUpdate {
    void UpdateSelf(float) override { ADD_FAILURE(); }
  };
  auto& clock = Battle::Current().Clock;
  clock.Open();
  auto hero = std::make_unique<Hero>();
  clock.Join(*hero);
  hero = nullptr;
  loop.Step();
}

TEST(BattleTimer, WaitsDuringPausesAndEndsWithTheBattle) {
  Engine::Loop loop;
  auto& battle = Battle::Current();
  battle.Clock.Open();
  std::string ended;
  BattleTimer(1, [&] { ended += "game "; });
  // Even a timer in real time has to stand still while the battle is paused.
  BattleTimer(1, [&] { ended += "real "; }, {.mode = Engine::TimeMode::Real});
  // Forty steps must last longer than the timers' one second, or the paused run would prove
  // nothing.
  auto run = [&] {
    for (int i = 0; i < 40; ++i) loop.Step();
  };
  battle.Clock.Pause("test");
  run();
  EXPECT_EQ(ended, "");
  battle.Clock.Resume("test");
  run();
  EXPECT_EQ(ended, "game real ");
  auto late = BattleTimer(1, [&] { ended += "late "; });
  battle.Clear();
  run();
  EXPECT_TRUE(late.IsCancelled());
  EXPECT_EQ(ended, "game real ");
}

}  // namespace Game::Runtime::System::Battle
