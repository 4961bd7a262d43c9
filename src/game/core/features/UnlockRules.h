#pragma once
#include "config/UnlockConditions.h"
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

/// How one kind of unlock condition is answered. Each feature adds those about itself with `GameParts::Unlock`. A kind
/// without a rule is no obstacle.
struct UnlockRule {
  using Condition = Cfg::UnlockCondition;
  /// Gives the models and systems of the game.
  using Game = Brook::Runtime::AbstractSystem;
  using Entry = std::pair<int32_t, UnlockRule>;  // with the kind's type id

  /// None while there is nothing to read, such as a feature that isn't there or a guild that the player has not joined:
  /// then the condition doesn't hold and its value is 0.
  std::function<std::optional<int32_t>(const Game&, const Condition&)> current;
  std::function<int32_t(const Condition&)> target;
  /// Unless it is set, the condition holds once the current value has reached the target.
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

/// Holds once the value has reached the one that the condition names.
template <class T, class Current>
UnlockRule::Entry AtLeast(int32_t T::* target, Current current, decltype(UnlockRule::describe) describe = {}) {
  return {Cfg::TypeId<T>,
          {.current = [current](const UnlockRule::Game& game,
                                const Cfg::UnlockCondition& c) { return current(game, static_cast<const T&>(c)); },
           .target = [target](const Cfg::UnlockCondition& c) { return static_cast<const T&>(c).*target; },
           .describe = std::move(describe)}};
}

/// Holds while the answer is yes. The target is only shown.
template <class T, class Current>
UnlockRule::Entry While(Current current, int32_t target, decltype(UnlockRule::describe) describe = {}) {
  return {Cfg::TypeId<T>,
          {.current = [current](const UnlockRule::Game& game,
                                const Cfg::UnlockCondition& c) { return current(game, static_cast<const T&>(c)); },
           .target = [target](const Cfg::UnlockCondition&) { return target; },
           .holds = [](const UnlockRule::Game&, const Cfg::UnlockCondition&, int32_t yes) { return yes != 0; },
           .describe = std::move(describe)}};
}
template <class T, class Current>
UnlockRule::Entry While(int32_t T::* target, Current current, decltype(UnlockRule::describe) describe = {}) {
  auto rule = While<T>(current, 0, std::move(describe));
  rule.second.target = [target](const Cfg::UnlockCondition& c) { return static_cast<const T&>(c).*target; };
  return rule;
}

/// The condition's own text, with places for its values.
std::string_view DescriptionOf(const Cfg::UnlockCondition& condition);

/// The rule of the condition's kind, or none.
const UnlockRule* FindUnlockRule(const Cfg::UnlockCondition& condition);

}  // namespace App::Runtime::Modules
