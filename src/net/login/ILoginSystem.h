#pragma once
#include "protocol/Enums.h"

namespace Kestrel::App::Login {

class ILoginSystem {
 public:
  virtual ~ILoginSystem() = default;
  /// The source of the current or last attempt; `Visitor` before the first.
  virtual Protobuf::AuthSource AuthSource() const = 0;
};

}  // namespace Kestrel::App::Login
