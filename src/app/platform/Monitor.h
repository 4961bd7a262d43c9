#pragma once
#include "engine/base/Event.h"
#include "framework/base/architecture/TypeEventSystem.h"

namespace Kestrel::App::Events {

// Events about the window, on the global bus.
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

/// Sends these events while it exists.
class Monitor {
 public:
  Monitor();

 private:
  Engine::ScopedSubscription focus_, pause_, quit_;
};

}  // namespace Kestrel::App::Events
