/*
 * Puts the daily recharge rewards behind an interface: one call claims a reward, and the three
 * const queries give red dots, recharge days and the status of a row without changing this object.
 */
#pragma once
#include "features/activities/hub/IOpActivityRechargeDaySystem.h"
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

class OpActivityRechargeDaySystem : public Brook::Runtime::AbstractSystem, public IOpActivityRechargeDaySystem {
 public:
  void ReceiveRechargeDayReward(int32_t opActivityId, int32_t id) override;
  std::map<int32_t, bool> GetRedDots() const override;
  int32_t GetRechargeDays(int32_t opActivityId) const override;
  View::GiftPackStatus GetRechargeDayStatus(int32_t opActivityId, const Cfg::RechargeDayCfg& row) const override;
};

}  // namespace App::Runtime::Modules
