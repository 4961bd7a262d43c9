#pragma once
#include <string_view>

namespace App::Runtime {

/// What rows of the guide name in `Condition`: when a group starts. They are asked in every frame, so each is a few
/// lookups.
struct GuideCondition {
  std::string_view Name;
  bool (*Holds)();

  /// Null for a name that is not in the list.
  static const GuideCondition* Find(std::string_view name);
  /// Whether this is the foremost screen. The guide's own does not count.
  static bool FocusView(std::string_view viewName);
  /// The reward of the task that leads new players on.
  static bool HasTaskToClaim();
};

/// What steps name in `NextAddCondition`: when the guide goes on after the player has tapped.
struct GuideStepNextAddCondition {
  std::string_view Name;
  bool (*Holds)();

  static const GuideStepNextAddCondition* Find(std::string_view name);
};

}  // namespace App::Runtime
