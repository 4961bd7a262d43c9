/*
 * Checks the order of a change of account: first the global event, then ClearData on each holder,
 * with the scheduled tasks dropped along the way.
 */
#include "game/core/account/SwitchAccountManager.h"

#include <gmock/gmock.h>

#include "GameTest.h"
#include "game/core/IClearData.h"
#include "game/core/schedule/TaskScheduler.h"

namespace App::Runtime {
namespace {

std::vector<std::string> told;

// The number makes each holder a type of its own, so that two can be registered. The first one
// throws after noting its call, to show that the second is still cleared.
template <int number>
struct Holder : Brook::Runtime::AbstractSystem, IClearData {
  void ClearData() override {
    told.push_back("clear " + std::to_string(number));
    if (number == 1) throw Engine::Error("stuck");
  }
};

struct Daily : Modules::IDailyScheduledTask {
  void Execute() override { told.push_back("daily"); }
};

TEST_F(GameTest, AChangeOfAccountForgetsThePlayerEachTime) {
  Engine::Log::Capture log;
  told.clear();
  GameArchitecture::Members = [](GameArchitecture& game) {
    game.RegisterSystem<Holder<1>>(std::make_shared<Holder<1>>());
    game.RegisterSystem<Holder<2>>(std::make_shared<Holder<2>>());
  };
  Brook::Runtime::TypeEventSystem::Global().Register<Kestrel::App::Events::SwitchAccountEvent>(
      [] { told.push_back("event"); });
  Daily daily;
  for (int i = 0; i < 2; ++i) {
    // Adding a task that is still scheduled throws, so the second round also shows that the first
    // switch emptied the scheduler. "daily" is never told, because the switch comes before the
    // next step.
    Modules::TaskScheduler::Instance().Add(daily);
    SwitchAccountManager::SwitchAccout();
    loop->Step();
    EXPECT_THAT(std::exchange(told, {}), testing::ElementsAre("event", "clear 1", "clear 2"));
  }
}

}  // namespace
}  // namespace App::Runtime
