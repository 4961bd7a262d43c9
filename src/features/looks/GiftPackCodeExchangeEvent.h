#pragma once
#include <memory>

#include "framework/base/architecture/TypeEventSystem.h"

namespace Kestrel::Protobuf {
class UseGiftPackCodeReply;
}

namespace App::Runtime::Modules {

/// A gift code was accepted. Sent on the global bus; the reward has already been shown, like any other.
struct GiftPackCodeExchangeEvent {
  using Bus = Brook::Runtime::GlobalBus;
  std::shared_ptr<const Kestrel::Protobuf::UseGiftPackCodeReply> data;
};

}  // namespace App::Runtime::Modules
