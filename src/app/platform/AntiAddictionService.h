#pragma once
#include <functional>
#include <string>

#include "engine/storage/Storage.h"

namespace Kestrel::App {

/// Asks the host how long a minor may play. There is no such host here: everybody can play without a limit.
struct AntiAddictionService {
  static void Startup(const std::string&, bool, const std::function<void()>& startGame) {
    if (startGame) startGame();
  }
  /// Deletes all preferences stored on the device.
  static void ExitGamePopup(const std::string&) { Engine::Preferences::Current().DeleteAll(); }
  static int32_t RemainingTime() { return 0; }
};

}  // namespace Kestrel::App
