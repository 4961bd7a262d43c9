#pragma once
#include "game/core/IClearData.h"
#include "game/core/tasks/ITaskSystem.h"
#include "game/core/tasks/TaskModel.h"
#include "net/transport/Reply.h"

namespace App::Runtime::Modules {

class TaskSystem : public Brook::Runtime::AbstractSystem, public ITaskSystem, public IClearData {
 public:
  std::vector<std::shared_ptr<Task>> GetAllTaskByType(Cfg::TaskType type) const override;
  bool HaveCanReceiveRewardTask(bool isJudgeType, Cfg::TaskType type) const override;
  void ReceiveReward(int32_t id) override;
  void OneKeyReceiveReward() override;
  void JumpToView(const Cfg::Task::TaskConType& type, const std::vector<std::type_index>& closeViews) override;

  void ShareGame(int64_t playerId) override;

  void ClearData() override { GetModel<TaskModel>()->Clear(); }

 protected:
  void OnInit() override;

 private:
  bool IsOpen(const Task& task) const;
  /// Sorts the tasks and sends the events, unless the server has refused.
  void OnClaimed(const Kestrel::App::Api::Reply& reply);
  void TellRewardStatus() const;
  void OnForeground();

  std::optional<double> shareBeginTime_;  // real time; none while nothing is being shared
};

}  // namespace App::Runtime::Modules
