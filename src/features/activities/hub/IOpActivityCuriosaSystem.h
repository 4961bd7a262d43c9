#pragma once
#include <cstdint>

namespace App::Runtime::Modules {

/// A coin for each day, and a shop that accepts them.
class IOpActivityCuriosaSystem {
 public:
  virtual ~IOpActivityCuriosaSystem() = default;
  virtual void ExchangeCuriosa(int32_t opActivityId, int32_t exchangeId) = 0;
  virtual void ReceiveCuriosaReward(int32_t opActivityId) = 0;
  /// Whether today's coin has yet to be claimed.
  virtual bool HasReward() const = 0;
};

}  // namespace App::Runtime::Modules
