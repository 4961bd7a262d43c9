#pragma once

namespace App::Runtime::Modules {

class IActivitySystem {
 public:
  virtual ~IActivitySystem() = default;
  /// Watches from then on whether activities begin or end. Once is enough.
  virtual void Register() = 0;
};

}  // namespace App::Runtime::Modules
