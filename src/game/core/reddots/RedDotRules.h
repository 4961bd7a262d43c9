#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/features/IFeatureSystem.h"

namespace App::Runtime::Modules {

/// Sets some leaves of the red-dot tree, and names the event on which they are updated. Each feature adds its rules
/// with `GameParts::RedDot`; the paths of the leaves are in RedDotPaths.h.
struct RedDotRule {
  /// Gives access to the game's models and systems.
  using Game = Brook::Runtime::AbstractSystem;
  using Show = std::function<void(std::string_view path, bool isShow)>;

  std::function<Brook::Runtime::IUnregister(const Game&, std::function<void()> refresh)> listen;
  std::function<void(const Game&, const Show&)> refresh;
};

struct Leaf {
  std::string_view path;
  std::function<bool(const RedDotRule::Game&)> isShown;
};

/// Updates these leaves on each event: `On<MailEvent>({{MAIL, If<IMailSystem>(&IMailSystem::IsHasRedDot)}})`.
template <class Event>
RedDotRule On(std::vector<Leaf> leaves) {
  return {.listen = [](const RedDotRule::Game& game,
                       auto refresh) { return game.RegisterEvent<Event>(std::move(refresh)); },
          .refresh =
              [leaves = std::move(leaves)](const RedDotRule::Game& game, const RedDotRule::Show& show) {
                for (const Leaf& leaf : leaves) show(leaf.path, leaf.isShown(game));
              }};
}

/// The same for the leaves that a path has by id or name.
template <class Event>
RedDotRule OnEach(decltype(RedDotRule::refresh) refresh) {
  RedDotRule rule = On<Event>({});
  rule.refresh = std::move(refresh);
  return rule;
}

/// What a model or system answers; false if the game has none.
template <class Source, class Ask>
auto If(Ask ask) {
  return [ask](const RedDotRule::Game& game) {
    Source* source = game.GetModel<Source>();
    return source && std::invoke(ask, *source);
  };
}

/// What a system answers; false until that feature is open.
template <class System, class Ask>
auto IfOpen(Cfg::FeatureType feature, Ask ask) {
  return [feature, isShown = If<System>(ask)](const RedDotRule::Game& game) {
    return game.GetSystem<IFeatureSystem>()->IsUnlocked(feature) && isShown(game);
  };
}

}  // namespace App::Runtime::Modules
