#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/features/IFeatureSystem.h"

namespace App::Runtime::Modules {

/// What sets some leaves of the red-dot tree, and the event on which they are set anew. Each feature adds its own with
/// `GameParts::RedDot`; the paths of the leaves stand in RedDotPaths.h.
struct RedDotRule {
  /// Gives the models and systems of the game.
  using Game = Brook::Runtime::AbstractSystem;
  using Show = std::function<void(std::string_view path, bool isShow)>;

  std::function<Brook::Runtime::IUnregister(const Game&, std::function<void()> refresh)> listen;
  std::function<void(const Game&, const Show&)> refresh;
};

struct Leaf {
  std::string_view path;
  std::function<bool(const RedDotRule::Game&)> isShown;
};

/// Sets these leaves anew on each event: `On<MailEvent>({{MAIL, If<IMailSystem>(&IMailSystem::IsHasRedDot)}})`.
template <class Event>
RedDotRule On(std::vector<Leaf> leaves) {
  return {.listen = [](const RedDotRule::Game& game,
                       auto refresh) { return game.RegisterEvent<Event>(std::move(refresh)); },
          .refresh =
              [leaves = std::move(leaves)](const RedDotRule::Game& game, const RedDotRule::Show& show) {
                for (const Leaf& leaf : leaves) show(leaf.path, leaf.isShown(game));
              }};
}

/// The same for leaves that stand below a path by id or name.
template <class Event>
RedDotRule OnEach(decltype(RedDotRule::refresh) refresh) {
  RedDotRule rule = On<Event>({});
  rule.refresh = std::move(refresh);
  return rule;
}

/// What a model or system answers; no while the game has no such.
template <class Source, class Ask>
auto If(Ask ask) {
  return [ask](const RedDotRule::Game& game) {
    Source* source = game.GetModel<Source>();
    return source && std::invoke(ask, *source);
  };
}

/// What a system answers, once that feature has opened.
template <class System, class Ask>
auto IfOpen(Cfg::FeatureType feature, Ask ask) {
  return [feature, isShown = If<System>(ask)](const RedDotRule::Game& game) {
    return game.GetSystem<IFeatureSystem>()->IsUnlocked(feature) && isShown(game);
  };
}

}  // namespace App::Runtime::Modules
