#pragma once
#include "config/UnlockConditions.h"
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

/// How far the player is with what one kind of unlock condition asks for; what that is stands in `Rules`. Each feature
/// adds those about itself with `GameParts::Unlock`. A kind without a rule is no obstacle.
struct UnlockRule {
  using Condition = Cfg::UnlockCondition;
  /// Gives the models and systems of the game.
  using Game = Brook::Runtime::AbstractSystem;

  /// None while there is nothing to read, such as a feature that isn't there or a guild that the player has not joined:
  /// then the condition doesn't hold and its value is 0.
  std::function<std::optional<int32_t>(const Game&, const Condition&)> current;
  /// Where that value alone doesn't tell.
  std::function<bool(const Game&, const Condition&, int32_t current)> holds;
  /// Unless it is set, the condition's own text, filled with the target.
  std::function<std::string(const Game&, const Condition&)> describe;
};

/// What a model or system answers, and nothing while the game has no such.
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

/// The condition's own text, with places for its values.
std::string DescriptionOf(const Cfg::UnlockCondition& condition);

/// The rule of the condition's kind, or none.
const UnlockRule* FindUnlockRule(const Cfg::UnlockCondition& condition);

}  // namespace App::Runtime::Modules
