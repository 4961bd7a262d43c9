#pragma once
#include "../Finger.h"
#include "Backend.h"
#include "Device.h"
#include "app/entry/EntryView.h"
#include "battle/core/Battle.h"
#include "battle/screens/bonds/BattleFetterView.h"
#include "battle/screens/jokers/BattleJokerView.h"
#include "battle/screens/jokers/BattleNewJokerView.h"
#include "battle/screens/recruit/BattleRecruitView.h"
#include "battle/screens/result/NewBattleResultView.h"
#include "ui/main/lobby/MainView.h"
#include "ui/main/rewards/GeneralRewardView.h"

namespace View = App::Runtime::View;
using Game::Runtime::System::Battle::Battle;

/// A player who taps through the game.
///
///   PICTURES=folder test_app --gtest_filter='ModesTest.*' saves what he sees every few seconds.
struct FightTest : DeviceTest {
  /// A grown player has already made some progress.
  explicit FightTest(bool grown = false)
      : server{{.content = "build/content", .grown = grown, .developer = true, .clock = [this] {
                  return SinceNoon() + ahead;
                }}} {}
  void Start() {
    device.reset();
    device.emplace(Kestrel::App::GameOptions{.content = "build/content", .server = server.Address()});
  }
  /// The same, up to the lobby. A player who has been there before enters it from the first screen.
  void EnterLobby() {
    Start();
    device->Until([&] {
      if (auto* entry = Device::Find<Kestrel::App::Views::EntryView>()) Tap(entry->Ui().btnStart->Object());
      return Device::IsInLobby();
    });
  }
  template <class Where>
  void Tap(const Where& where) {
    Finger{*device->loop}.Tap(where);
    device->Wait(10);
  }
  /// The first card that completes a bond, or else the first.
  static auto Best(const auto& offers) {
    auto best = std::ranges::find_if(offers, [](const auto& offer) { return offer->ribbon->IsActive(); });
    return best == offers.end() ? offers.front() : *best;
  }
  /// Taps whatever a battle asks, until the screen that it was started from is back.
  template <class Home = View::MainView>
  void Play() {
    PlayUntil([] { return !Battle::Current().Entry.HeroDataProvider && Device::Find<Home>(); });
  }
  void PlayUntil(const std::function<bool()>& isDone) {
    std::string screens;
    for (int frame = 0; !isDone(); ++frame) {
      ASSERT_LT(frame, 50'000) << Device::Screens();
      if (std::string now = Device::Screens(); now != screens || frame % 600 == 0) {
        device->Wait(30);
        screens = Device::Screens();
        device->Look(screens.substr(0, screens.find(' ')));
      }
      // A hero may have to be chosen before a new enemy can be viewed.
      if (Device::Find<View::GeneralRewardView>() || Device::Screens().starts_with("NewEnemyView"))
        Tap(Engine::Vector2{0.5f, 0.99f});
      else if (auto* result = Device::Find<View::NewBattleResultView>())
        Tap(result->Ui().genBtnCommonOne->Object());
      else if (auto* recruit = Device::Find<View::BattleRecruitView>(); recruit && recruit->Ui().offers->IsActive())
        Tap(Best(recruit->Ui().battleHeroItemList)->btnGet->Object());
      else if (auto* joker = Device::Find<View::BattleJokerView>())
        Tap(Device::Choice(joker->Ui()));
      else if (auto* unlocked = Device::Find<View::BattleNewJokerView>())
        Tap(unlocked->Ui().btnClose->Object());
      else if (auto* bond = Device::Find<View::BattleFetterView>(); bond && bond->Ui().btnClose->Object().IsActive())
        Tap(bond->Ui().btnClose->Object());
      else
        device->loop->Step();
    }
  }

  std::atomic<int64_t> ahead = 0;  // seconds by which the clocks of server and player are ahead of the real one
  Backend::Server server;
  std::optional<Device> device;
};
