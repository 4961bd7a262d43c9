#pragma once
#include <cstdint>

namespace App::Runtime::Modules {

/// Rewards for what was recharged while the activity is on.
class IOpActivityAccruedRechargeSystem {
 public:
  virtual ~IOpActivityAccruedRechargeSystem() = default;
  virtual void ReceiveAccruedReward(int32_t opActivityId, int32_t id) = 0;
};

}  // namespace App::Runtime::Modules
