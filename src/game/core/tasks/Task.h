#pragma once
#include "game/core/tasks/ITaskData.h"

namespace App::Protobuf {
class TaskInfoData;
}

namespace App::Runtime::Modules {

/// A daily or main-line task. It has one or more stages, each with its own goal and reward. The getters describe the
/// first stage whose reward is still to be claimed, or the last one.
class Task : public ITaskData {
 public:
  /// The row needs at least one stage.
  Task(std::shared_ptr<const Cfg::Task::TasksCfg> cfg, const Protobuf::TaskInfoData& data);
  void Update(const Protobuf::TaskInfoData& data);
  void SetReceiveRewardNum(int32_t num) { receiveRewardNum_ = num; }

  Cfg::TaskType TaskType() const { return cfg_->Type; }
  const auto& UnlockCondition() const { return cfg_->UnlockCondition; }
  int32_t ReceiveRewardNum() const { return receiveRewardNum_; }
  bool IsAllSubTaskComplete() const { return receiveRewardNum_ >= static_cast<int32_t>(Stages().size()); }
  int32_t TaskIndex() const;

  int32_t Id() const override { return cfg_->Id; }
  std::string Desc() const override;
  Cfg::SpriteAtlasData BgRes() const override;
  const Cfg::item::Simple& Reward() const override { return Stages()[TaskIndex()].Reward; }
  int32_t Progress() const override { return progress_; }
  int32_t TargetProgress() const override;
  bool CanReceiveReward() const override { return progress_ >= TargetProgress() && !IsAllSubTaskComplete(); }
  bool IsReceive() const override { return IsAllSubTaskComplete(); }
  bool CanJump() const override { return cfg_->CanJump; }
  const Cfg::Task::TaskConType& Condition() const override { return *Stages()[TaskIndex()].Condition; }

 private:
  const std::vector<Cfg::Task::ConditionAndReward>& Stages() const { return cfg_->ConditionAndReward; }

  const std::shared_ptr<const Cfg::Task::TasksCfg> cfg_;
  int32_t progress_ = 0, receiveRewardNum_ = 0;
};

}  // namespace App::Runtime::Modules
