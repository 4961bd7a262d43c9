/*
 * Joins a row of the task table with the server's progress, so that a celebration task can be used
 * wherever an ITaskData is expected. Texts, reward and target come from the row, progress and the
 * claimed flag from the server data.
 */
#pragma once
#include "config/economy/Activities.h"
#include "features/activities/days/ISevenDayCelebrationSystem.h"
#include "game/core/tasks/ITaskData.h"
#include "game/core/text/Text.h"

namespace App::Runtime::Modules {

/// A task of a celebration, with the progress that the server has sent so far. Its row has to outlive it.
class SevenDayCelebrationTask : public ITaskData {
 public:
  SevenDayCelebrationTask(const Cfg::SevenDayCelebrationTaskDataCfg& cfg, const SevenDayCelebrationTaskData& base)
      : cfg_(cfg), base_(base) {}

  int32_t Id() const override { return cfg_.Id; }
  std::string Desc() const override { return Text(cfg_.ConditionAndReward.Desc, TargetProgress()); }
  // Falls back to an empty sprite entry if the row's celebration wasn't found.
  Cfg::SpriteAtlasData BgRes() const override {
    return cfg_.CelebrationId_Ref ? cfg_.CelebrationId_Ref->TaskItemBg : Cfg::SpriteAtlasData();
  }
  const Cfg::item::Simple& Reward() const override { return cfg_.ConditionAndReward.Reward; }
  int32_t Progress() const override { return base_.Progress; }
  // Only conditions of the counting type have a number to reach. Others give 0, so a progress of 0
  // already meets them.
  int32_t TargetProgress() const override {
    const auto* counted = dynamic_cast<const Cfg::Task::TaskConTypeNum*>(&Condition());
    return counted ? counted->Num : 0;
  }
  // With a target of 5, a progress of 4 gives false and 5 gives true, until the reward is claimed.
  bool CanReceiveReward() const override { return !base_.IsReceive && base_.Progress >= TargetProgress(); }
  bool IsReceive() const override { return base_.IsReceive; }
  bool CanJump() const override { return cfg_.CanJump; }
  const Cfg::Task::TaskConType& Condition() const override { return *cfg_.ConditionAndReward.Condition; }

 private:
  const Cfg::SevenDayCelebrationTaskDataCfg& cfg_;
  // A copy, unlike the row: the task keeps the progress it was made with, and a new one has to be
  // made to show later changes.
  const SevenDayCelebrationTaskData base_;
};

}  // namespace App::Runtime::Modules
