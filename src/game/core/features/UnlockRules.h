#pragma once
#include "framework/base/architecture/Architecture.h"

namespace Cfg {
struct UnlockCondition;
}

namespace App::Runtime::Modules {

/// How one kind of unlock condition is answered.
struct UnlockRule {
  using Condition = Cfg::UnlockCondition;
  /// Gives the models and systems of the game.
  using Game = Brook::Runtime::AbstractSystem;

  /// None while there is nothing to read, such as a feature that isn't there or a guild that the player has not joined:
  /// then the condition doesn't hold and its value is 0.
  std::function<std::optional<int32_t>(const Game&, const Condition&)> current;
  std::function<int32_t(const Condition&)> target;
  /// Unless it is set, the condition holds once the current value has reached the target.
  std::function<bool(const Game&, const Condition&, int32_t current)> holds;
  /// Unless it is set, the condition's own text, filled with the target.
  std::function<std::string(const Game&, const Condition&)> describe;
};

/// The rule of the condition's kind, or none.
const UnlockRule* FindUnlockRule(const Cfg::UnlockCondition& condition);

}  // namespace App::Runtime::Modules
