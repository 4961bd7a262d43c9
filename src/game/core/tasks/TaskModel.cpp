/*
 * Builds the task list from server records and config rows, updates it in place and keeps it
 * sorted.
 */
#include "game/core/tasks/TaskModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "game/tasks.pb.h"

namespace App::Runtime::Modules {

void TaskModel::InitTaskData(const Protobuf::GetAllTaskDataResponse& data) {
  // An empty answer counts as a failed load and leaves the earlier list as it was.
  if (data.task_info_data().empty()) return Engine::Log::Error("ErrMsg:TaskData Load Fail");
  tasks_.clear();
  auto tables = Kestrel::App::Config::ConfigManager::Tables();
  for (const auto& record : data.task_info_data()) {
    const auto* cfg = tables->Tasks.GetOrDefault(record.id());
    // Skips ids without a row or stages, and duplicates. The pointer to the row shares ownership
    // of the tables, so the row lives as long as its task.
    if (cfg && !cfg->ConditionAndReward.empty() && !GetTaskById(record.id()))
      tasks_.push_back(std::make_shared<Task>(std::shared_ptr<const Cfg::Task::TasksCfg>(tables, cfg), record));
  }
  SortTask();
}

void TaskModel::UpdateTaskData(const Protobuf::TaskProgressUpdateResponse& data) {
  for (const auto& record : data.tasks())
    if (auto task = GetTaskById(record.id())) task->Update(record);
  SortTask();
}

std::shared_ptr<Task> TaskModel::GetTaskById(int32_t id) const {
  auto task = std::ranges::find(tasks_, id, &Task::Id);
  return task == tasks_.end() ? nullptr : *task;
}

void TaskModel::SortTask() {
  std::ranges::sort(tasks_, {}, [](const auto& task) {
    // False sorts before true, and the id settles ties.
    return std::tuple(task->IsAllSubTaskComplete(), task->Progress() < 1, !task->CanReceiveReward(), task->Id());
  });
}

}  // namespace App::Runtime::Modules
