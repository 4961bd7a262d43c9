#pragma once

namespace Kestrel::Core::Interface {

/// A record of settings that may have to be applied.
class ISetting {
 public:
  virtual ~ISetting() = default;
  virtual void Apply() {}
};

}  // namespace Kestrel::Core::Interface
