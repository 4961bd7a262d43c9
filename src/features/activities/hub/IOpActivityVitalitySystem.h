#pragma once
#include <cstdint>
#include <map>

namespace App::Runtime::Modules {

/// Free meals at certain hours of the day.
class IOpActivityVitalitySystem {
 public:
  virtual ~IOpActivityVitalitySystem() = default;
  virtual void ReceiveVitality(int32_t vitalityId) = 0;
  /// Whether each meal can be claimed now for the first time today; none can while the activity is closed.
  virtual std::map<int32_t, bool> GetRedDots() const = 0;
};

}  // namespace App::Runtime::Modules
