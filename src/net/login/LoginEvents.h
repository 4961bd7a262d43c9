#pragma once
#include "framework/base/architecture/TypeEventSystem.h"
#include "protocol/Enums.h"

/// Sent on the global bus.
namespace Kestrel::App::Events {

/// Starts an attempt to log in, through the source that this build has.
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
  Protobuf::AuthSource authSource{};  // as the backend reports it
};
struct LoginFailureEvent {
  using Bus = Brook::Runtime::GlobalBus;
};
/// A host has logged in by itself, so the entry screen disables its buttons.
struct LoginInitUInTap {
  using Bus = Brook::Runtime::GlobalBus;
  bool isInitInTap = false;
};

}  // namespace Kestrel::App::Events
