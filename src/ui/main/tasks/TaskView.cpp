/*
 * Lists the tasks of the chosen tab and lets the player claim rewards or go to where a task is
 * done. Choosing a tab rebuilds the rows through RefreshTask, and each row gets its task and a
 * claim callback. Claims go out as commands, and the events about claimed rewards and progress
 * rebuild the same tab.
 */
#include "ui/main/tasks/TaskView.h"

#include "config/ClientConstants.h"
#include "config/economy/Tasks.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/tasks/Task.h"
#include "game/core/tasks/TaskCommands.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using Cfg::TaskType;
using Modules::ITaskSystem;
using namespace GameLogic::Task;

void TaskItem::SetData(const TaskItemData& data) {
  const Modules::ITaskData& task = *data.Task;
  taskInfo->Set(task);
  bool claimable = task.CanReceiveReward(), received = task.IsReceive();
  ShowSprite(*bg, FindSprite(task.BgRes()));
  // An unfinished task that leads nowhere has no button.
  receiveBtn->Object().SetActive(claimable || received || task.CanJump());
  receiveBtn->SetInteractable(!received);
  // Received is tested before claimable, so a task that reports both reads as claimed and gets no
  // action.
  if (received) {
    receiveBtn->Init("已领取", {});
  } else if (claimable) {
    // The copy of `data` shares ownership of the task, so the click does not depend on the
    // caller's row data still existing.
    receiveBtn->Init("领取", [data] { data.OnReceiveReward(*data.Task); });
  } else {
    receiveBtn->Init("前往", [this, data] { GoThere(data); });
  }
  receiveBtn->SetBackground(claimable || received ? Cfg::GeneralColorType::Yellow : Cfg::GeneralColorType::Green);
}

void TaskItem::GoThere(const TaskItemData& data) const {
  const auto& goal = data.Task->Condition();
  // Sharing the game is done by a command of its own, while other goals lead to a view.
  if (goal.GetTypeId() == Cfg::TypeId<Cfg::Task::ShareGame>)
    SendCommand(ShareGameCommand());
  else
    SendCommand(JumpToTargetViewCommand(goal, {data.ParentViewType}));
}

void TaskView::OnCreate() {
  Ui().Back->Set([this] { Close(); });
  WhileOpen<Modules::SuccessReceiveTaskRewardEvent, Modules::TaskProgressChangeEvent>(*this, [this] {
    // Keeps the scroll position, so claiming a reward far down does not throw the player back to
    // the top.
    RefreshTask(currSelectType_, true);
    RefreshOneKeyReceiveStatus();
  });
}

void TaskView::OnShow() {
  Ui().ResBar->Set();
  auto choose = [this](TaskType type) { return [this, type] { RefreshTask(type); }; };
  Ui().TaskToggleGroup->Init({{.Name = "日常任务",
                               .RedDotKey = std::string(Modules::RedDotPaths::TASK_DAILY),
                               .OnToggleIsOn = choose(TaskType::Daily)},
                              {.Name = "主线任务",
                               .RedDotKey = std::string(Modules::RedDotPaths::TASK_MAIN),
                               .OnToggleIsOn = choose(TaskType::MainLine)}});
  Ui().OneKeyReceiveBtn->Init("一键领取", [this] { SendCommand(OneKeyReceiveTaskRewardCommand()); });
  // Has to follow Init, which supplies the callbacks. OnShow does not fill the list itself but
  // leaves that to the chosen toggle.
  Ui().TaskToggleGroup->SetToggle(0);
  RefreshOneKeyReceiveStatus();
}

void TaskView::RefreshTask(TaskType type, bool keepPosition) {
  // Remembered for the events, which rebuild this tab.
  currSelectType_ = type;
  std::vector<TaskItemData> rows;
  for (auto& task : GetSystem<ITaskSystem>()->GetAllTaskByType(type))
    rows.push_back({.Task = task,
                    .OnReceiveReward =
                        [this](const Modules::ITaskData& claimed) {
                          // Tested at the moment of the click, since the task may have changed
                          // after the row was built.
                          if (claimed.CanReceiveReward()) SendCommand(ReceiveTaskRewardCommand(claimed.Id()));
                        },
                    .ParentViewType = typeid(TaskView)});
  ListAdapter<TaskItem, TaskItemData>::On(*Ui().TaskListAdapter).SetItems(std::move(rows), keepPosition);
}

void TaskView::RefreshOneKeyReceiveStatus() {
  Ui().OneKeyReceiveBtn->SetInteractable(GetSystem<ITaskSystem>()->HaveCanReceiveRewardTask(false, TaskType::Daily));
}

}  // namespace App::Runtime::View
