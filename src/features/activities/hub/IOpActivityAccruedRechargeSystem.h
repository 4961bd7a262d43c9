#pragma once
#include <cstdint>
#include <map>

namespace App::Runtime::Modules {

/// Rewards for the total spent while the activity is on.
class IOpActivityAccruedRechargeSystem {
 public:
  virtual ~IOpActivityAccruedRechargeSystem() = default;
  virtual void ReceiveAccruedReward(int32_t opActivityId, int32_t id) = 0;
  /// Whether each reward can be claimed; none can while the activity is closed.
  virtual std::map<int32_t, bool> GetRedDots() const = 0;
};

}  // namespace App::Runtime::Modules
