#pragma once
#include "framework/services/ui/UIView.h"
#include "game/core/GameArchitecture.h"

namespace App::Runtime {

/// Calls `handle` on these events while the screen is open, until its widgets are destroyed. Call this once, when the
/// screen is created:
///
///   WhileOpen<ReadMailEvent, ReceiveMailEvent>(*this, [this] { Draw(); });
template <class... Events, class F>
void WhileOpen(const Kestrel::Core::UI::UIView& view, F handle) {
  (GameArchitecture::Interface()
       .RegisterEvent<Events>([&view, handle](const Events& event) {
         if (!view.IsOpen()) return;
         if constexpr (std::invocable<const F&, const Events&>)
           handle(event);
         else
           handle();
       })
       .UnregisterWhenGameObjectDestroyed(*view.ViewObject()),
   ...);
}

}  // namespace App::Runtime
