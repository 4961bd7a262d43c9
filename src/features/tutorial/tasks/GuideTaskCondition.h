#pragma once
#include <string_view>

#include "engine/core/Task.h"

namespace App::Runtime::GameLogic::GuideTask {

/// The conditions and follow-up actions that steps of guide tasks name.
struct GuideTaskCondition {
  /// False for an unknown name.
  static bool Holds(std::string_view name);
};
struct GuideTaskNextAction {
  /// Waits until the shop's page of boxes is open, then scrolls it to the bottom.
  static Engine::Task<> ScrollToPetBox();
};

}  // namespace App::Runtime::GameLogic::GuideTask
