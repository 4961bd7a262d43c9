#pragma once
#include "config/UnlockConditions.h"
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

/// How far the player has got towards one kind of unlock condition; `Rules` says what it asks for. Each feature adds
/// the rules about itself with `GameParts::Unlock`. A condition without a rule always holds.
struct UnlockRule {
  using Condition = Cfg::UnlockCondition;
  /// Gives access to the game's models and systems.
  using Game = Brook::Runtime::AbstractSystem;

  /// nullopt while there is nothing to read, for example because a feature is missing or the player isn't in a guild:
  /// then the condition doesn't hold and its value is 0.
  std::function<std::optional<int32_t>(const Game&, const Condition&)> current;
  /// Replaces the comparison with the target where that isn't enough.
  std::function<bool(const Game&, const Condition&, int32_t current)> holds;
  /// By default, the condition's own text, filled in with the target.
  std::function<std::string(const Game&, const Condition&)> describe;
};

/// What a model or system answers, or nullopt if the game has none.
template <class Source, class Ask>
auto Of(Ask ask) {
  return [ask](const UnlockRule::Game& game, const auto& condition) -> std::optional<int32_t> {
    Source* source = game.GetModel<Source>();
    if (!source) return {};
    if constexpr (std::is_invocable_v<Ask, Source&>)
      return std::invoke(ask, *source);
    else
      return std::invoke(ask, *source, condition);
  };
}

/// The rule of the condition's kind, or null.
const UnlockRule* FindUnlockRule(const Cfg::UnlockCondition& condition);

}  // namespace App::Runtime::Modules
