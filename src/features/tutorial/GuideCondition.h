#pragma once
#include <string_view>

namespace App::Runtime {

/// The conditions that rows of the guide name in `Condition`, which start a group. They are checked in every frame, so
/// each is only a few lookups.
struct GuideCondition {
  std::string_view Name;
  bool (*Holds)();

  /// Null for an unknown name.
  static const GuideCondition* Find(std::string_view name);
  /// Whether this is the screen on top. The guide's own screen doesn't count.
  static bool FocusView(std::string_view viewName);
};

/// The conditions that steps name in `NextAddCondition`: after the player's tap, the guide waits until they hold.
struct GuideStepNextAddCondition {
  std::string_view Name;
  bool (*Holds)();

  static const GuideStepNextAddCondition* Find(std::string_view name);
};

}  // namespace App::Runtime
