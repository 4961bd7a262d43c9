/*
 * Declares the system that claims accrued recharge rewards and reports their red dots; it has no
 * fields of its own and reads the model's records.
 */
#pragma once
#include "features/activities/hub/IOpActivityAccruedRechargeSystem.h"
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

class OpActivityAccruedRechargeSystem : public Brook::Runtime::AbstractSystem, public IOpActivityAccruedRechargeSystem {
 public:
  void ReceiveAccruedReward(int32_t opActivityId, int32_t id) override;
  std::map<int32_t, bool> GetRedDots() const override;

 protected:
  void OnInit() override;
};

}  // namespace App::Runtime::Modules
