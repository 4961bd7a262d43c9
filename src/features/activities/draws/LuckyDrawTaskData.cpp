/*
 * Joins a task's table row with the progress the server has counted for it.
 */
#include "features/activities/draws/LuckyDrawTaskData.h"

#include "game/core/text/Text.h"

namespace App::Runtime::Modules {

LuckyDrawTaskData::LuckyDrawTaskData(const ActivityTaskData& tasks, const Cfg::LuckyDrawTaskCfg& row) : row_(row) {
  // Progress and target are scaled alike, so completion stays the same: 6 of 30 becomes 60 of 300.
  int32_t factor = row.ConditionAndReward.Desc == "累计充值获得{0}特权经验" ? 10 : 1;
  std::tie(progress_, isReceive_) = tasks.GetTaskState(row.Id);
  progress_ *= factor;
  target_ = TargetOf(row.ConditionAndReward) * factor;
}

std::string LuckyDrawTaskData::Desc() const { return Text(row_.ConditionAndReward.Desc, target_); }

}  // namespace App::Runtime::Modules
