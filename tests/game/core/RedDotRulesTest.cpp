/*
 * Checks how the rules added by AddCore turn game state into red dot counts. Two fake systems
 * answer from static flags, and an event makes the rules that belong to it read those flags again.
 * The counts are then read from the shared RedDotMananger by path. Events have no effect until
 * RefreshRedDot has been called once.
 */
#include <gtest/gtest.h>

#include "GameTest.h"
#include "framework/services/reddot/RedDotMananger.h"
#include "game/core/AllFeatures.h"
#include "game/core/features/IFeatureModel.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/reddots/RedDotSystem.h"
#include "game/core/tasks/ITaskSystem.h"

namespace App::Runtime::Modules {
namespace {

using namespace RedDotPaths;
using Kestrel::RedDot::Runtime::RedDotMananger;

struct FakeFeatures : Brook::Runtime::AbstractSystem, IFeatureSystem {
  bool IsUnlocked(Cfg::FeatureType) const override { return true; }
  std::string GetUnlockDesc(Cfg::FeatureType) const override { return {}; }
  void ReceiveUnlockReward(Cfg::FeatureType) override {}
  void AppearUnlockPopup(Cfg::FeatureType) override {}
  bool HasUnreceivedReward() const override { return reward; }
  // Static, because the object is created inside the registration callback and the tests set the
  // flag through the type.
  static inline bool reward = true;
};

struct FakeTasks : Brook::Runtime::AbstractSystem, ITaskSystem {
  std::vector<std::shared_ptr<Task>> GetAllTaskByType(Cfg::TaskType) const override { return {}; }
  // The type is used as an index into two entries, so it must be 0 or 1. The error is thrown
  // first, which makes the rule fail for both lists.
  bool HaveCanReceiveRewardTask(bool, Cfg::TaskType type) const override {
    if (broken) throw Engine::Error("broken task");
    return rewards[static_cast<size_t>(type)];
  }
  void ReceiveReward(int32_t) override {}
  void OneKeyReceiveReward() override {}
  void ShareGame(int64_t) override {}
  void JumpToView(const Cfg::Task::TaskConType&, const std::vector<std::type_index>&) override {}
  static inline bool broken = false;
  static inline std::array<bool, 2> rewards{true, true};
};

struct RedDotRulesTest : GameTest {
  RedDotRulesTest() {
    // Static flags outlive a test, so each one starts by setting them back.
    FakeFeatures::reward = true;
    FakeTasks::broken = false;
    FakeTasks::rewards = {true, true};
    GameParts::Add({AddCore});  // for its rules
    GameArchitecture::Members = [](GameArchitecture& game) {
      game.RegisterSystem<IFeatureSystem>(std::make_shared<FakeFeatures>());
      game.RegisterSystem<ITaskSystem>(std::make_shared<FakeTasks>());
      game.RegisterSystem<IRedDotSystem>(std::make_shared<RedDotSystem>());
    };
    // Called for its effect alone: the game is there before the test body starts.
    Game();
  }
  // Lets a few frames pass before reading, as a count need not be up to date in the frame of the
  // event.
  int Dots(std::string_view path) {
    for (int i = 0; i < 5; ++i) loop->Step();
    return RedDotMananger::Instance().GetValue(path);
  }
  Engine::Log::Capture log;
};

TEST_F(RedDotRulesTest, FollowsEventsOnceTheLobbyHasShown) {
  // A reward is waiting, but the count stays 0, since the lobby hasn't been shown yet.
  Game().SendEvent<FeatureDataUpdateEvent>();
  EXPECT_EQ(Dots(FEATURE_UNLOCK_RECEIVE), 0);

  Game().GetSystem<IRedDotSystem>()->RefreshRedDot();
  EXPECT_EQ(Dots(MAIN), 1);
  EXPECT_EQ(Dots(TASK), 2) << "the sum of both lists";
  EXPECT_EQ(Dots(GUILD), 0) << "not built yet";

  // Both sources change, but just the task event is sent. TASK drops to 1 + 0 = 1, while MAIN
  // keeps its old count until the feature event comes.
  FakeFeatures::reward = false;
  FakeTasks::rewards = {true, false};
  Game().SendEvent<MainLineTaskRewardReceiveStatusChangeEvent>();
  EXPECT_EQ(Dots(TASK), 1);
  EXPECT_EQ(Dots(MAIN), 1) << "its own event has not come";
  Game().SendEvent<FeatureDataUpdateEvent>();
  EXPECT_EQ(Dots(MAIN), 0);
}

// The task rules throw during the refresh. The feature rule must still give its count, and the
// error has to end up in the log.
TEST_F(RedDotRulesTest, ABrokenRuleLeavesTheOthersAlone) {
  FakeTasks::broken = true;
  Game().GetSystem<IRedDotSystem>()->RefreshRedDot();
  EXPECT_EQ(Dots(MAIN), 1);
  EXPECT_TRUE(log.Has("broken task"));
}

}  // namespace
}  // namespace App::Runtime::Modules
