#pragma once
#include "framework/base/architecture/TypeEventSystem.h"

/// The steps of the start, on the bus that everybody shares.
namespace Kestrel::App::Events {

struct CheckResUpdateEvent {
  using Bus = Brook::Runtime::GlobalBus;
};  // whether there is newer content is known
struct ResUpdateStartEvent {
  using Bus = Brook::Runtime::GlobalBus;
};  // and it is about to be downloaded
struct ResUpdateDoneEvent {
  using Bus = Brook::Runtime::GlobalBus;
};
struct GameStartEvent {
  using Bus = Brook::Runtime::GlobalBus;
};  // analytics run; the channel's SDK comes next

}  // namespace Kestrel::App::Events
