#pragma once
#include <functional>

#include "engine/core/Task.h"
#include "framework/base/architecture/TypeEventSystem.h"

namespace Kestrel::App::Events {
struct ShowEntryViewEvent {
  using Bus = Brook::Runtime::GlobalBus;
};
struct ShowNoticeEvent {
  using Bus = Brook::Runtime::GlobalBus;
};
}  // namespace Kestrel::App::Events

namespace Kestrel::App::Views {

/// Opens the screens that come before the game. The tasks end when the screen is open.
struct UIManagerExtension {
  /// Shows the terms, which the player accepts or declines.
  static Engine::Task<> ShowAgreement(std::function<void()> confirm, std::function<void()> cancel);
  static Engine::Task<> ShowEntry();
  static void CloseEntry();
  static Engine::Task<> ShowLogin();
  /// Fetches the channel's notice and shows it.
  static void OpenNotice();
};

}  // namespace Kestrel::App::Views
