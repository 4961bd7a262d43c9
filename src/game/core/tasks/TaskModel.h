#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/tasks/Task.h"

namespace App::Protobuf {
class GetAllTaskDataResponse;
class TaskProgressUpdateResponse;
}  // namespace App::Protobuf

namespace App::Runtime::Modules {

/// The player's tasks in display order: those that can be claimed, those begun, the rest, and those done.
class TaskModel : public Brook::Runtime::AbstractModel {
 public:
  /// Replaces any earlier list.
  void InitTaskData(const Protobuf::GetAllTaskDataResponse& data);
  void UpdateTaskData(const Protobuf::TaskProgressUpdateResponse& data);
  void Clear() { tasks_.clear(); }

  const std::vector<std::shared_ptr<Task>>& GetTasks() const { return tasks_; }
  std::shared_ptr<Task> GetTaskById(int32_t id) const;
  void SortTask();

 private:
  std::vector<std::shared_ptr<Task>> tasks_;
};

}  // namespace App::Runtime::Modules
