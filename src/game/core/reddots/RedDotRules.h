#pragma once
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

/// What sets some leaves of the red-dot tree, and the event on which they are set anew.
struct RedDotRule {
  /// Gives the models and systems of the game.
  using Game = Brook::Runtime::AbstractSystem;
  using Show = std::function<void(std::string_view path, bool isShow)>;

  /// Registers for the event; none for features that are still to be built.
  std::function<Brook::Runtime::IUnregister(const Game&, std::function<void()> refresh)> listen;
  std::function<void(const Game&, const Show&)> refresh;
};

const std::vector<RedDotRule>& RedDotRules();

}  // namespace App::Runtime::Modules
