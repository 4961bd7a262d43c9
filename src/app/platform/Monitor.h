#pragma once
#include "engine/base/Event.h"

namespace Kestrel::App::Events {

// What happens to the window, on the bus that everybody shares.
struct ApplicationFocusEvent {};
struct ApplicationBlurEvent {};
struct EnterBackgroundEvent {};
struct EnterForegroundEvent {};
struct ApplicationQuitEvent {};

/// Sends them, for as long as it lives.
class Monitor {
 public:
  Monitor();

 private:
  Engine::ScopedSubscription focus_, pause_, quit_;
};

}  // namespace Kestrel::App::Events
