#pragma once
#include "framework/base/architecture/TypeEventSystem.h"

namespace Kestrel::App::Events {
/// The player changes to another account. Sent before anything is closed or forgotten.
struct SwitchAccountEvent {
  using Bus = Brook::Runtime::GlobalBus;
};
}  // namespace Kestrel::App::Events

namespace App::Runtime {

struct SwitchAccountManager {
  /// Lets every model and system that is an `IClearData` forget the player, and ends what is scheduled.
  static void ClearData();
  /// Leaves the game for the loading screen, where the next account logs in.
  static void SwitchAccout();
};

}  // namespace App::Runtime
