#pragma once
#include "framework/base/architecture/TypeEventSystem.h"

/// The steps of the start, on the bus that everybody shares.
namespace Kestrel::App::Events {

/// Whether there is newer content is known.
struct CheckResUpdateEvent {
  using Bus = Brook::Runtime::GlobalBus;
};
/// There is, and it is about to be downloaded.
struct ResUpdateStartEvent {
  using Bus = Brook::Runtime::GlobalBus;
};
struct ResUpdateDoneEvent {
  using Bus = Brook::Runtime::GlobalBus;
};
/// Analytics run; the channel's SDK comes next.
struct GameStartEvent {
  using Bus = Brook::Runtime::GlobalBus;
};

}  // namespace Kestrel::App::Events
