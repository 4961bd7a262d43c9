#pragma once
#include "features/activities/hub/IOpActivityRechargeDaySystem.h"
#include "features/shop/gifts/GiftPackItemViewModel.h"
#include "framework/base/architecture/Architecture.h"

namespace Cfg {
struct RechargeDayCfg;
}

namespace App::Runtime::Modules {

class OpActivityRechargeDaySystem : public Brook::Runtime::AbstractSystem, public IOpActivityRechargeDaySystem {
 public:
  void ReceiveRechargeDayReward(int32_t opActivityId, int32_t id) override;
  std::map<int32_t, bool> GetRedDots() const override;

  /// Days with a purchase since the activity began; 0 for one that was never told.
  int32_t GetRechargeDays(int32_t opActivityId) const;
  View::GiftPackStatus GetRechargeDayStatus(int32_t opActivityId, const Cfg::RechargeDayCfg& row) const;

 protected:
  void OnInit() override;
};

}  // namespace App::Runtime::Modules
