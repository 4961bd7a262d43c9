#pragma once
#include "features/activities/draws/OpActivityLuckyDrawModel.h"

namespace App::Runtime::Modules {

struct OpActivityLuckyCatData : OperationActivityData {
  int32_t AccumulateLotteryNum = 0;            // the number of the last draw
  Modules::ActivityTaskData ActivityTaskData;  // progress towards unlocking draws, by row

  /// The progress of a draw's condition and its target; equal for a draw that is unlocked from the start.
  std::pair<int32_t, int32_t> ProgressOf(const Cfg::LuckyCatTimesCfg& draw) const;
  bool IsLocked(const Cfg::LuckyCatTimesCfg& draw) const;
  /// The draws still to come, up to the first locked one.
  std::vector<const Cfg::LuckyCatTimesCfg*> GetLuckyCatEnoughTimesCfgs() const;
  /// The next draw, locked or not; null after the last.
  const Cfg::LuckyCatTimesCfg* NextDraw() const;
};

class OpActivityLuckyCatModel : public ActivityModel<OpActivityLuckyCatData, Cfg::OperationActivityType::LuckyCat> {
 protected:
  void Update(OpActivityLuckyCatData& mine, const Protobuf::OperationActivityData& told) override;
};

/// The prize that the wheel stops at, by the weights of the prizes, for a `chance` in [0, 1). Null without prizes.
const Cfg::LuckyCatMultipleCfg* GetRandomPrize(double chance);

}  // namespace App::Runtime::Modules
