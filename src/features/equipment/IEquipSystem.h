#pragma once

namespace App::Runtime::Modules {

class IEquipSystem {
 public:
  virtual ~IEquipSystem() = default;
  /// There is no room for another piece.
  virtual bool EquipContentIsMax() const = 0;
};

}  // namespace App::Runtime::Modules
