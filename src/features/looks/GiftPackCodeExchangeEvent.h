#pragma once
#include <memory>

#include "framework/base/architecture/TypeEventSystem.h"

namespace Kestrel::Protobuf {
class UseGiftPackCodeReply;
}

namespace App::Runtime::Modules {

/// A gift code was good, on the global bus. What it gave is shown already, as every reward.
struct GiftPackCodeExchangeEvent {
  using Bus = Brook::Runtime::GlobalBus;
  std::shared_ptr<const Kestrel::Protobuf::UseGiftPackCodeReply> data;
};

}  // namespace App::Runtime::Modules
