#pragma once
#include "features/activities/draws/OpActivityLuckyDrawModel.h"

namespace App::Runtime::Modules {

struct OpActivityLuckyCatData : OperationActivityData {
  int32_t AccumulateLotteryNum = 0;            // the number of the last draw
  Modules::ActivityTaskData ActivityTaskData;  // what unlocks draws, by their rows

  /// How far a draw's condition is, and what it asks for; the same for one that is unlocked from the start.
  std::pair<int32_t, int32_t> ProgressOf(const Cfg::LuckyCatTimesCfg& draw) const;
  bool IsLocked(const Cfg::LuckyCatTimesCfg& draw) const;
  /// Those to come, up to the first one that is locked.
  std::vector<const Cfg::LuckyCatTimesCfg*> GetLuckyCatEnoughTimesCfgs() const;
  /// The next one, locked or not; null after the last.
  const Cfg::LuckyCatTimesCfg* NextDraw() const;
};

class OpActivityLuckyCatModel : public ActivityModel<OpActivityLuckyCatData, Cfg::OperationActivityType::LuckyCat> {
 protected:
  void Update(OpActivityLuckyCatData& mine, const Protobuf::OperationActivityData& told) override;
};

/// What the wheel stops at: by the weights of its prizes, `chance` being from 0 to below 1. Null without prizes.
const Cfg::LuckyCatMultipleCfg* GetRandomPrize(double chance);

}  // namespace App::Runtime::Modules
