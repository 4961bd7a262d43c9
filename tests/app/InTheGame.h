#pragma once
#include "../Finger.h"
#include "Backend.h"
#include "Device.h"
#include "framework/services/reddot/RedDotMananger.h"
#include "game/core/attributes/IAttrSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DeveloperApi.h"

/// A feature as part of the whole game. The player may give himself what he needs; a grown one has already made some
/// progress.
struct InTheGame : DeviceTest {
  explicit InTheGame(bool grown = false)
      : server{{.content = "build/content", .grown = grown, .developer = true, .clock = SinceNoon}} {}
  void SetUp() override { device.Until(Device::IsInLobby); }

  static App::Runtime::GameArchitecture& Game() { return App::Runtime::GameArchitecture::Interface(); }
  static auto& Developer() { return *Game().GetUtility<App::Runtime::ApiEndPoint>()->GMApi; }
  static int Dots(std::string_view path) { return Kestrel::RedDot::Runtime::RedDotMananger::Instance().GetValue(path); }
  int64_t Power() {
    device.Wait(25);  // it is recalculated three times a second
    return Game().GetSystem<App::Runtime::Modules::IAttrSystem>()->GetBattlePower();
  }
  void Tap(const Engine::Component& widget) {
    Finger{*device.loop}.Tap(widget.Object());
    device.Wait(25);
  }
  /// Waits for a screen, and returns its widgets.
  template <class View>
  auto& Ui() {
    device.Until([] { return Device::Find<View>() != nullptr; });
    device.Wait(25);
    return Device::Find<View>()->Ui();
  }

  Backend::Server server;
  Device device{{.content = "build/content", .server = server.Address()}};
};
