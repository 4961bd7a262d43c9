#pragma once
#include "framework/base/architecture/TypeEventSystem.h"

/// The stages of the start-up, on the global bus.
namespace Kestrel::App::Events {

/// The check for newer content is done.
struct CheckResUpdateEvent {
  using Bus = Brook::Runtime::GlobalBus;
};
/// There is newer content, and its download is about to start.
struct ResUpdateStartEvent {
  using Bus = Brook::Runtime::GlobalBus;
};
struct ResUpdateDoneEvent {
  using Bus = Brook::Runtime::GlobalBus;
};
/// Analytics is running; the channel's SDK comes next.
struct GameStartEvent {
  using Bus = Brook::Runtime::GlobalBus;
};

}  // namespace Kestrel::App::Events
