/*
 * Fills a task's reward, progress bar and text. A task counts as done for the bar's colour when
 * its reward can be claimed or already has been.
 */
#include "ui/main/tasks/TaskInfo.h"

namespace App::Runtime::View {

void TaskInfo::Set(const Modules::ITaskData& task, bool showCanReceiveRewardFx) {
  generalItem->Set({.ItemId = task.Reward().Id,
                    .ItemCount = task.Reward().Num,
                    .CanReceive = showCanReceiveRewardFx && task.CanReceiveReward()});
  bool done = task.CanReceiveReward() || task.IsReceive();
  progressBar->Set(task.Progress(), task.TargetProgress(), Engine::Color::Rgb(done ? 0xFFDD40 : 0x6AC9FF));
  desc->text = task.Desc();
}

}  // namespace App::Runtime::View
