/*
 * Joins the table row of a guide task with the state the server last sent for it, behind the
 * interface shared by tasks.
 */
#pragma once
#include "game/core/tasks/ITaskData.h"

namespace Cfg {
struct GuideTaskCfg;
}
namespace App::Protobuf {
class GuideTaskInfoData;
}

namespace App::Runtime::Modules {

/// One step of the chain of goals for new players.
class GuideTaskData : public ITaskData {
 public:
  // The row must not be null, as the getters use it unchecked.
  explicit GuideTaskData(std::shared_ptr<const Cfg::GuideTaskCfg> cfg) : cfg_(std::move(cfg)) {}
  void Update(const Protobuf::GuideTaskInfoData& data);

  int32_t Id() const override;
  std::string Desc() const override;
  Cfg::SpriteAtlasData BgRes() const override { return {}; }
  const Cfg::item::Simple& Reward() const override;
  int32_t Progress() const override { return progress_; }
  int32_t TargetProgress() const override;
  // With a target of 5, progress 4 isn't enough and 5 is, until the reward has been received. A
  // target of 0 is met from the start.
  bool CanReceiveReward() const override { return progress_ >= TargetProgress() && !isReceive_; }
  bool IsReceive() const override { return isReceive_; }
  bool CanJump() const override { return false; }
  const Cfg::Task::TaskConType& Condition() const override;

 private:
  std::shared_ptr<const Cfg::GuideTaskCfg> cfg_;
  int32_t progress_ = 0;
  bool isReceive_ = false;
};

}  // namespace App::Runtime::Modules
