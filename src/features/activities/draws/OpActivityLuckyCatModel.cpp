/*
 * Keeps how far the player has got with the cat's wheel and works out which draws come next. The
 * server tells the last draw's number and the task progress; the table rows supply conditions and
 * prizes.
 */
#include "features/activities/draws/OpActivityLuckyCatModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "game/interfaces/activities/hub/OperationActivityEvents.h"

namespace App::Runtime::Modules {

std::pair<int32_t, int32_t> OpActivityLuckyCatData::ProgressOf(const Cfg::LuckyCatTimesCfg& draw) const {
  // No condition gives 0 of 0, and since 0 < 0 is false, IsLocked lets the draw through.
  if (!draw.Condition) return {};
  return {ActivityTaskData.GetTaskState(draw.Id).first, TargetOf(*draw.Condition)};
}

bool OpActivityLuckyCatData::IsLocked(const Cfg::LuckyCatTimesCfg& draw) const {
  auto [progress, target] = ProgressOf(draw);
  return progress < target;
}

std::vector<const Cfg::LuckyCatTimesCfg*> OpActivityLuckyCatData::GetLuckyCatEnoughTimesCfgs() const {
  std::vector<const Cfg::LuckyCatTimesCfg*> draws;
  for (const auto& row : Rows().LuckyCatTimes.DataList()) {
    if (row.Id <= AccumulateLotteryNum) continue;
    // Stops at the first locked row, so the rows must be in draw order. After draw 2, with 5
    // locked, this yields 3 and 4.
    if (IsLocked(row)) break;
    draws.push_back(&row);
  }
  return draws;
}

const Cfg::LuckyCatTimesCfg* OpActivityLuckyCatData::NextDraw() const {
  for (const auto& row : Rows().LuckyCatTimes.DataList())
    if (row.Id > AccumulateLotteryNum) return &row;
  return nullptr;
}

void OpActivityLuckyCatModel::Update(OpActivityLuckyCatData& mine, const Protobuf::OperationActivityData& told) {
  mine.AccumulateLotteryNum = told.lucky_cat().lucky_cat_draw_id();
  mine.ActivityTaskData.TaskInfoDatas.clear();
  mine.ActivityTaskData.UpdateTaskInfoDatas(told.lucky_cat().lucky_draw_task_info_datas());
  SendEvent<GameLogic::OperationActivity::UpdateLuckyCatTaskDataEvent>();
  SendEvent<GameLogic::OperationActivity::LuckyCatCanGetRewardEvent>();
}

// Walks the running sum of weights: for weights 1 and 3, a chance of 0.5 gives target 2, which
// passes 1 but not 4, so the second prize wins.
const Cfg::LuckyCatMultipleCfg* GetRandomPrize(double chance) {
  const auto& prizes = Rows().LuckyCatMultiple.DataList();
  float total = 0;
  for (const auto& prize : prizes) total += prize.Probability;
  double target = chance * static_cast<double>(total), sum = 0;
  for (const auto& prize : prizes)
    if (target < (sum += static_cast<double>(prize.Probability))) return &prize;
  // Reached when rounding, or a chance of 1, leaves the target at or above the sum.
  return prizes.empty() ? nullptr : &prizes.back();
}

}  // namespace App::Runtime::Modules
