#include "ui/main/tasks/TaskInfo.h"

namespace App::Runtime::View {

void TaskInfo::Set(const Modules::ITaskData& task, bool showCanReceiveRewardFx) {
  generalItem->Set({.ItemId = task.Reward().Id,
                    .ItemCount = task.Reward().Num,
                    .CanReceive = showCanReceiveRewardFx && task.CanReceiveReward()});
  bool done = task.CanReceiveReward() || task.IsReceive();
  progressBar->Set(task.Progress(), task.TargetProgress(), *Engine::Color::Parse(done ? "#FFDD40" : "#6ac9ff"));
  desc->text = task.Desc();
}

}  // namespace App::Runtime::View
