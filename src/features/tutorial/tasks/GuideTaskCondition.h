#pragma once
#include <string_view>

#include "engine/core/Task.h"

namespace App::Runtime::GameLogic::GuideTask {

/// What the ways to guide tasks name: when they can be shown, and what follows a step.
struct GuideTaskCondition {
  /// False for a name that there is not.
  static bool Holds(std::string_view name);
};
struct GuideTaskNextAction {
  /// Once the shop's lottery is open, its boxes are scrolled to their beginning.
  static Engine::Task<> ScrollToPetBox();
};

}  // namespace App::Runtime::GameLogic::GuideTask
