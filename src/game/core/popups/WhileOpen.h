#pragma once
#include "engine/core/Timer.h"
#include "framework/services/ui/UIView.h"
#include "game/core/GameArchitecture.h"

namespace App::Runtime {

/// Calls `handle` on these events from `OnShow` until the screen is closed. Call this once, when the screen is created:
///
///   WhileOpen<ReadMailEvent, ReceiveMailEvent>(*this, [this] { Draw(); });
template <class... Events, class F>
void WhileOpen(const Kestrel::Core::UI::UIView& view, F handle) {
  (GameArchitecture::Interface()
       .RegisterEvent<Events>([&view, handle](const Events& event) {
         if (!view.IsShown()) return;
         if constexpr (std::invocable<const F&, const Events&>)
           handle(event);
         else
           handle();
       })
       .UnregisterWhenGameObjectDestroyed(*view.ViewObject()),
   ...);
}

/// The same once a second: `EachSecond(*this, [this] { ShowTime(); })`.
inline void EachSecond(const Kestrel::Core::UI::UIView& view, std::function<void()> handle) {
  auto tick = [&view, handle = std::move(handle)] {
    if (view.IsShown()) handle();
  };
  Engine::StartTimer(1, tick, {.mode = Engine::TimeMode::Real, .loop = true, .owner = view.ViewObject()});
}

/// What a screen does with an answer, unless it was closed or opened again before that arrived:
///
///   GetSystem<IPvpArenaSystem>()->GetReady(IfStillOpen(*this, [this] { Refresh(); }));
template <class F>
auto IfStillOpen(Kestrel::Core::UI::UIView& view, F handle) {
  return [screen = Engine::Ref(&view), opening = view.Opening(), handle = std::move(handle)](const auto&... answer) {
    if (screen && screen->IsOpen() && screen->Opening() == opening) handle(answer...);
  };
}

}  // namespace App::Runtime
