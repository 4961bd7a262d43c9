#pragma once
#include "engine/base/Event.h"
#include "framework/base/architecture/TypeEventSystem.h"

namespace Kestrel::App::Events {

// What happens to the window, on the bus that everybody shares.
struct ApplicationFocusEvent {
  using Bus = Brook::Runtime::GlobalBus;
};
struct ApplicationBlurEvent {
  using Bus = Brook::Runtime::GlobalBus;
};
struct EnterBackgroundEvent {
  using Bus = Brook::Runtime::GlobalBus;
};
struct EnterForegroundEvent {
  using Bus = Brook::Runtime::GlobalBus;
};
struct ApplicationQuitEvent {
  using Bus = Brook::Runtime::GlobalBus;
};

/// Sends them, for as long as it lives.
class Monitor {
 public:
  Monitor();

 private:
  Engine::ScopedSubscription focus_, pause_, quit_;
};

}  // namespace Kestrel::App::Events
