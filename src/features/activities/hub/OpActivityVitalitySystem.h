#pragma once
#include "features/activities/hub/IOpActivityVitalitySystem.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/schedule/IScheduledTask.h"

namespace App::Runtime::Modules {

/// Looks again at each quarter of an hour, since meals have their hours.
class OpActivityVitalitySystem : public Brook::Runtime::AbstractSystem,
                                 public IOpActivityVitalitySystem,
                                 public IRepeatScheduledTask {
 public:
  void ReceiveVitality(int32_t vitalityId) override;
  std::map<int32_t, bool> GetRedDots() const override;

  std::vector<std::string> CronExpressions() const override { return {"0 */15 * * * *"}; }
  void Execute() override;

 protected:
  void OnInit() override;
};

}  // namespace App::Runtime::Modules
