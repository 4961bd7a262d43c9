/*
 * Combines a fixed config row with the player's progress and number of claimed rewards. That
 * number selects the current stage, on which goal, text and reward depend.
 */
#include "game/core/tasks/Task.h"

#include "game/core/text/LocalModel.h"
#include "game/core/text/Text.h"
#include "game/records.pb.h"

namespace App::Runtime::Modules {

Task::Task(std::shared_ptr<const Cfg::Task::TasksCfg> cfg, const Protobuf::TaskInfoData& data) : cfg_(std::move(cfg)) {
  Update(data);
}

void Task::Update(const Protobuf::TaskInfoData& data) {
  progress_ = data.progress();
  receiveRewardNum_ = data.receive_reward_num();
}

// With three stages, 0 claimed gives index 0, and 3 claimed is clamped to 2, the last stage.
int32_t Task::TaskIndex() const { return std::clamp(receiveRewardNum_, 0, static_cast<int32_t>(Stages().size()) - 1); }

int32_t Task::TargetProgress() const {
  auto* condition = dynamic_cast<const Cfg::Task::TaskConTypeNum*>(&Condition());
  // Conditions without a number have the target 0, which a progress of 0 already meets.
  return condition ? condition->Num : 0;
}

std::string Task::Desc() const {
  std::string target = std::to_string(TargetProgress());
  bool isMoney = Condition().GetTypeId() == Cfg::TypeId<Cfg::Task::CumulativeRecharge>;
  return Text(cfg_->Desc, isMoney ? LocalModel::LocalMoney(target) : target);
}

Cfg::SpriteAtlasData Task::BgRes() const {
  return {"GeneralAtlas", cfg_->Type == Cfg::TaskType::Daily ? "Ty_Renwu_Di_1" : "Ty_Renwu_Di_2"};
}

}  // namespace App::Runtime::Modules
