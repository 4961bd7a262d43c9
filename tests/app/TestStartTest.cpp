/*
 * Starts battles from the test view and leaves them again. Without a server, the device opens on
 * that view, and each mode in its list is played once in a single session, with the view coming
 * back after every battle. With a server, the view is opened over the lobby, and leaving the
 * battle leads to the lobby instead. Both tests wait for the battle flag before they send the
 * leave event.
 */
#include "../Finger.h"
#include "Backend.h"
#include "Device.h"
#include "battle/core/Battle.h"
#include "battle/screens/popups/BattleTestView.h"
#include "game/core/popups/ViewUtility.h"
#include "ui/main/lobby/MainView.h"

using namespace App::Runtime;
using Game::Runtime::System::Battle::Battle;

/// Test battles alone: no server answers.
TEST_F(DeviceTest, EachModeCanBeTriedWithoutAServer) {
  Device device({.content = "build/content", .battles = true});
  // The real count is known once the view is open, so 1 just lets the first pass in. With 9
  // options the passes then run from mode 0 to 8.
  for (int mode = 0, count = 1; mode < count; ++mode) {
    device.Until([] { return Device::Find<View::BattleTestView>(); });
    device.Wait(30);
    auto& modes = *Device::Find<View::BattleTestView>()->Ui().modes;
    count = static_cast<int>(modes.options.size());
    ASSERT_GE(count, 9);
    modes.SetValue(mode);
    Finger{*device.loop}.Tap(Device::Find<View::BattleTestView>()->Ui().genBtn->Object());
    device.Until([] { return Battle::Current().IsBattle; });
    EXPECT_EQ(Device::Screens().find("BattleLoadView"), std::string::npos);
    GameArchitecture::Interface().SendEvent(Game::Runtime::System::Battle::LeaveBattleEvent{.IsReturnMain = true});
  }
  device.Until([] { return Device::Find<View::BattleTestView>(); });
}

TEST_F(DeviceTest, ATestBattleLeadsBackToTheLobby) {
  Backend::Server server{{.content = "build/content", .developer = true, .clock = SinceNoon}};
  Device device({.content = "build/content", .server = server.Address(), .developer = true});
  device.Until(Device::IsInLobby);
  View::ViewUtility::OpenView("BattleTestView").Forget();
  device.Until([] { return Device::Find<View::BattleTestView>(); });
  device.Wait(30);
  Finger{*device.loop}.Tap(Device::Find<View::BattleTestView>()->Ui().genBtn->Object());
  device.Until([] { return Battle::Current().IsBattle; });
  // The lobby has to be gone here, or finding it after the battle would prove no return.
  EXPECT_FALSE(Device::Find<View::MainView>());
  GameArchitecture::Interface().SendEvent(Game::Runtime::System::Battle::LeaveBattleEvent{.IsReturnMain = true});
  device.Until([] { return Device::Find<View::MainView>(); });
}
