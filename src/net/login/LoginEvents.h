#pragma once
#include "framework/base/architecture/TypeEventSystem.h"
#include "protocol/Enums.h"

/// On the bus that everybody shares.
namespace Kestrel::App::Events {

/// Starts one attempt to log in, by the source that this build has.
struct StartLoginEvent {
  using Bus = Brook::Runtime::GlobalBus;
  Protobuf::AuthSource authSource = Protobuf::AuthSource::Pollex;
};
/// A source was chosen.
struct SelectLoginAuthEvent {
  using Bus = Brook::Runtime::GlobalBus;
  Protobuf::AuthSource authSource = Protobuf::AuthSource::Pollex;
};
struct LoginSuccessEvent {
  using Bus = Brook::Runtime::GlobalBus;
  bool isNewUser = false;
  Protobuf::AuthSource authSource{};  // as the backend tells it
};
struct LoginFailureEvent {
  using Bus = Brook::Runtime::GlobalBus;
};
/// A host has logged in by itself, so the entry screen's buttons go off.
struct LoginInitUInTap {
  using Bus = Brook::Runtime::GlobalBus;
  bool isInitInTap = false;
};

}  // namespace Kestrel::App::Events
