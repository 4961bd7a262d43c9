#pragma once
#include "features/activities/draws/OpActivityLuckyDrawModel.h"
#include "game/core/tasks/ITaskData.h"

namespace App::Runtime::Modules {

/// A task of a lucky draw, as a row of the common task lists. Money spent is shown as the privilege experience it
/// gives: ten points per yuan.
class LuckyDrawTaskData : public ITaskData {
 public:
  LuckyDrawTaskData(const ActivityTaskData& tasks, const Cfg::LuckyDrawTaskCfg& row);

  int32_t Id() const override { return row_.Id; }
  std::string Desc() const override;
  Cfg::SpriteAtlasData BgRes() const override { return {"GeneralAtlas", "Ty_Renwu_Di_1"}; }
  const Cfg::item::Simple& Reward() const override { return row_.ConditionAndReward.Reward; }
  int32_t Progress() const override { return progress_; }
  int32_t TargetProgress() const override { return target_; }
  bool CanReceiveReward() const override { return !isReceive_ && progress_ >= target_; }
  bool IsReceive() const override { return isReceive_; }
  bool CanJump() const override { return row_.CanJump; }
  const Cfg::Task::TaskConType& Condition() const override { return *row_.ConditionAndReward.Condition; }

 private:
  const Cfg::LuckyDrawTaskCfg& row_;
  int32_t progress_ = 0, target_ = 0;
  bool isReceive_ = false;
};

}  // namespace App::Runtime::Modules
