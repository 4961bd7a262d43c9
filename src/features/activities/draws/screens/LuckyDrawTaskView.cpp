#include "features/activities/draws/screens/LuckyDrawTaskView.h"

#include "features/activities/draws/IOpActivityLuckyDrawSystem.h"
#include "features/activities/draws/LuckyDrawTaskData.h"
#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/activities/hub/OperationActivityEvents.h"
#include "ui/kit/ListAdapter.h"
#include "ui/main/tasks/TaskView.h"

namespace App::Runtime::View {

using namespace Modules;

void LuckyDrawTaskView::OnCreate() {
  Ui().generalBack->Set([this] { Close(); });
  Ui().generalResBar->Set();
  WhileOpen<GameLogic::OperationActivity::UpdateLuckyDrawTaskDataEvent>(*this, [this] { RefreshTask(true); });
}

void LuckyDrawTaskView::RefreshTask(bool keepPosition) {
  std::vector<TaskItemData> rows;
  if (const auto* activity = GetModel<OpActivityLuckyDrawModel>()->FindOpen())
    for (const auto* row : activity->LuckyDrawTaskCfgs())
      rows.push_back({.Task = std::make_shared<LuckyDrawTaskData>(activity->ActivityTaskData, *row),
                      .OnReceiveReward =
                          [this](const ITaskData& task) {
                            GetSystem<IOpActivityLuckyDrawSystem>()->ReceivedActivityTaskReward(task.Id());
                          },
                      .ParentViewType = typeid(LuckyDrawTaskView)});
  // Claimable tasks first, then those with progress, then the others; claimed ones come last.
  std::ranges::sort(rows, {}, [](const TaskItemData& row) {
    const ITaskData& task = *row.Task;
    return std::tuple(task.IsReceive(), !task.CanReceiveReward(), task.Progress() < 1, task.Id());
  });
  ListAdapter<TaskItem, TaskItemData>::On(*Ui().commonListAdapter).SetItems(std::move(rows), keepPosition);
}

}  // namespace App::Runtime::View
