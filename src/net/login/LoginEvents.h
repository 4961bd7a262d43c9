#pragma once
#include "protocol/Enums.h"

/// On the bus that everybody shares.
namespace Kestrel::App::Events {

/// Starts one attempt to log in, by the source that this build has.
struct StartLoginEvent {
  Protobuf::AuthSource authSource = Protobuf::AuthSource::Pollex;
};
/// A source was chosen.
struct SelectLoginAuthEvent {
  Protobuf::AuthSource authSource = Protobuf::AuthSource::Pollex;
};
struct LoginSuccessEvent {
  bool isNewUser = false;
  Protobuf::AuthSource authSource{};  // as the backend tells it
};
struct LoginFailureEvent {};
/// A host has logged in by itself, so the entry screen's buttons go off.
struct LoginInitUInTap {
  bool isInitInTap = false;
};

}  // namespace Kestrel::App::Events
