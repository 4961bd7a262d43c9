/*
 * Holds what the server has told about lucky draws and answers questions by joining it with the
 * table rows, matched by activity id. Update replaces counts, claimed rewards and tasks, then
 * sends its events; the list of winners comes separately through UpdateOperationActivityNotice,
 * which sends the draw event. The system changes the same records after a draw or a claim.
 */
#include "features/activities/draws/OpActivityLuckyDrawModel.h"

#include "config/ConfigManager.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "engine/base/Lists.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/interfaces/activities/hub/OperationActivityEvents.h"

namespace App::Runtime::Modules {

using Kestrel::Core::Utils::TimeUtil;

// A missing condition and one of another kind both fail the cast and give 0. Progress always
// reaches such a target, so callers that need a real goal must test for 0.
int32_t TargetOf(const Cfg::Task::ConditionAndRewardByDesc& task) {
  const auto* counted = dynamic_cast<const Cfg::Task::TaskConTypeNum*>(task.Condition.get());
  return counted ? counted->Num : 0;
}

// A task the server has not mentioned counts as not begun and not claimed.
std::pair<int32_t, bool> ActivityTaskData::GetTaskState(int32_t taskId) const {
  auto task = TaskInfoDatas.find(taskId);
  return task == TaskInfoDatas.end() ? std::pair(0, false)
                                     : std::pair(task->second.process(), task->second.is_reward());
}

const Cfg::LuckyDrawCfg* OpActivityLuckyDrawData::LuckyDrawCfg() const {
  for (const auto& row : Rows().TbLuckyDraw.DataList())
    if (row.ActivityId == Id) return &row;
  return nullptr;
}

std::vector<const Cfg::LuckyDrawTaskCfg*> OpActivityLuckyDrawData::LuckyDrawTaskCfgs() const {
  std::vector<const Cfg::LuckyDrawTaskCfg*> tasks;
  for (const auto& row : Rows().TbLuckyDrawTask.DataList())
    if (row.ActivityId == Id) tasks.push_back(&row);
  return tasks;
}

int64_t OpActivityLuckyDrawData::SecondsToFreeDraw() const {
  auto now = TimeUtil::CurrentUnixSeconds();
  // The wait runs a full day from the last free draw, not until midnight. Taken at 1000, with now
  // at 87000, it leaves 1000 + 86400 - 87000 = 400 seconds; later the difference turns negative
  // and is cut to 0.
  return std::max<int64_t>(LastFreeSingleDrawTime + SECONDS_OF_DAY - now, 0);
}

std::pair<bool, int32_t> OpActivityLuckyDrawData::GetPoolIsCanDraw(const Cfg::LuckyDrawPoolCfg& pool) const {
  auto drawn = LimitPoolDraw.find(pool.Id);
  // A prize without a limit reports 0 even if the server has sent a count for it. With a limit of
  // 3 and 3 won, the result is false and 3.
  if (pool.CountLimit == 0 || drawn == LimitPoolDraw.end()) return {true, 0};
  return {drawn->second.count() < pool.CountLimit, drawn->second.count()};
}

int32_t OpActivityLuckyDrawData::GetLimitPoolDrawCount(int32_t poolId) const {
  return Engine::At(LimitPoolDraw, poolId).draw_count();
}

int32_t OpActivityLuckyDrawData::GetAccruedLuckyDrawRewardIsReceived(int32_t index) const {
  const auto* row = LuckyDrawCfg();
  if (!row || index < 0 || index >= std::ssize(row->AccumulatedDrawRewards)) return -1;
  // Checked before the claimed bit, so a reward out of reach gives -1 whatever the bits say.
  if (DrawCount < row->AccumulatedDrawRewards[index].DrawCount) return -1;
  // For a state of 5, binary 101, indexes 0 and 2 give 1 and index 1 gives 0. The remainder keeps
  // the shift within the width of the integer.
  return static_cast<uint32_t>(AccruedLuckyDrawRewardReceivedState) >> (index % 32) & 1;
}

OpActivityLuckyDrawData* OpActivityLuckyDrawModel::GetOpeningOpActivityLuckyDrawData(Cfg::FeatureType feature) const {
  for (auto* draw : Records()) {
    // A closed draw, or one without a table row, leaves row null and is passed over.
    const auto* row = draw->OpenState.IsOpen ? draw->LuckyDrawCfg() : nullptr;
    if (row && row->Type == feature) return draw;
  }
  return nullptr;
}

Cfg::FeatureType OpActivityLuckyDrawModel::GetFeatureType() const {
  const auto* open = FindOpen();
  const auto* row = open ? open->LuckyDrawCfg() : nullptr;
  return row ? row->Type : Cfg::FeatureType::LuckyDraw;
}

void OpActivityLuckyDrawModel::Update(OpActivityLuckyDrawData& mine, const Protobuf::OperationActivityData& told) {
  namespace Events = GameLogic::OperationActivity;
  mine.UpdateDraws(told.lucky_draw());
  mine.AccruedLuckyDrawRewardReceivedState = told.lucky_draw().accrued_lucky_draw_reward_received_state();
  mine.ActivityTaskData.TaskInfoDatas.clear();  // the draw may have restarted, or belong to another player
  mine.ActivityTaskData.UpdateTaskInfoDatas(told.lucky_draw().lucky_draw_task_info_datas());
  // Both events wait until every field is set, so a listener never reads new counts beside old
  // tasks.
  SendEvent<Events::UpdateLuckyDrawTaskDataEvent>();
  SendEvent<Events::SignLuckyAccruedLuckyDrawEvent>();
}

void OpActivityLuckyDrawModel::UpdateOperationActivityNotice(const Protobuf::OperationActivityData& data,
                                                             const Notices& notices) {
  auto* mine = Find(data.open_state().id());
  if (!mine) return;
  // The notices replace the whole list, including winners that the system appended after the
  // player's own draws.
  mine->LuckyDrawRewards.clear();
  for (const auto& notice : notices)
    mine->LuckyDrawRewards.push_back({notice.name(), notice.item_id(), notice.item_num()});
  SendEvent<GameLogic::OperationActivity::SignLuckyDrawCardEvent>();  // after the winners, whom the screen shows
}

}  // namespace App::Runtime::Modules
