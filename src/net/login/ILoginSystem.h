#pragma once
#include "protocol/Enums.h"

namespace Kestrel::App::Login {

class ILoginSystem {
 public:
  virtual ~ILoginSystem() = default;
  /// Of the running or last attempt; `Visitor` before the first.
  virtual Protobuf::AuthSource AuthSource() const = 0;
};

}  // namespace Kestrel::App::Login
