#pragma once
#include <functional>
#include <string>

#include "engine/storage/Storage.h"

namespace Kestrel::App {

/// Asks a host how long a minor may play. None is here: everybody plays at once, without an end.
struct AntiAddictionService {
  static void Startup(const std::string&, bool, const std::function<void()>& startGame) {
    if (startGame) startGame();
  }
  /// Forgets all that the device has stored.
  static void ExitGamePopup(const std::string&) { Engine::Preferences::Current().DeleteAll(); }
  static int32_t RemainingTime() { return 0; }
};

}  // namespace Kestrel::App
