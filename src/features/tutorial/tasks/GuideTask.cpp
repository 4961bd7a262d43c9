/*
 * Answers questions about a guide task from two sources: the fixed part comes from its table row,
 * the progress and the received flag from the latest server message passed to `Update`.
 */
#include "features/tutorial/tasks/GuideTask.h"

#include "config/economy/Guides.h"
#include "game/core/text/Text.h"
#include "game/records.pb.h"

namespace App::Runtime::Modules {

void GuideTaskData::Update(const Protobuf::GuideTaskInfoData& data) {
  progress_ = data.progress();
  isReceive_ = data.is_receive();
}

int32_t GuideTaskData::Id() const { return cfg_->Id; }

std::string GuideTaskData::Desc() const { return Text(cfg_->Desc, TargetProgress()); }

const Cfg::item::Simple& GuideTaskData::Reward() const { return cfg_->Rewards; }
const Cfg::Task::TaskConType& GuideTaskData::Condition() const { return *cfg_->Condition; }

int32_t GuideTaskData::TargetProgress() const {
  // The cast of a pointer gives null for a condition of another type, which then has a target of
  // 0.
  auto* condition = dynamic_cast<const Cfg::Task::TaskConTypeNum*>(&*cfg_->Condition);
  return condition ? condition->Num : 0;
}

}  // namespace App::Runtime::Modules
