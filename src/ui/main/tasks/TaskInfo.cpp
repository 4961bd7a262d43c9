#include "ui/main/tasks/TaskInfo.h"

#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void TaskInfo::Set(const Modules::ITaskData& task, bool showCanReceiveRewardFx) {
  generalItem->Set({.ItemId = task.Reward().Id,
                    .ItemCount = task.Reward().Num,
                    .CanReceive = showCanReceiveRewardFx && task.CanReceiveReward()});
  bool done = task.CanReceiveReward() || task.IsReceive();
  ShowSprite(*progressBar->imgProgress, FindSprite(Cfg::SpriteAtlasData{"Common", done ? "BarGold" : "BarBlue"}));
  progressBar->SetNoExceed(task.Progress(), task.TargetProgress());
  desc->text = task.Desc();
}

}  // namespace App::Runtime::View
