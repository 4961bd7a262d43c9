#pragma once
#include <cstdint>

namespace App::Runtime::Modules {

/// A coin a day, and a shop that takes them.
class IOpActivityCuriosaSystem {
 public:
  virtual ~IOpActivityCuriosaSystem() = default;
  virtual void ExchangeCuriosa(int32_t opActivityId, int32_t exchangeId) = 0;
  virtual void ReceiveCuriosaReward(int32_t opActivityId) = 0;
  /// Today's is still to be had.
  virtual bool HasReward() const = 0;
};

}  // namespace App::Runtime::Modules
