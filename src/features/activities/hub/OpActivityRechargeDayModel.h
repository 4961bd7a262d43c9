/*
 * Keeps what is needed to count purchase days within an activity, and the ids of claimed rewards.
 * A server message reaches the model's Update, which passes the nested part to the record and then
 * signals the red dots.
 */
#pragma once
#include "features/activities/hub/ActivityModel.h"
#include "game/core/player/IPlayerSystem.h"

namespace App::Runtime::Modules {

struct ActivityRechargeDayData : OperationActivityData {
  int32_t ReceiveRechargeDayRewardCount = 0;         // the player's days with a purchase before the activity began
  std::vector<int32_t> ReceiveRechargeDayRewardIds;  // claimed

  // Also used for the reply to a claim. It sends no event, so the caller must do so afterwards.
  void Update(const Protobuf::OperationActivityRechargeDayData& told) {
    ReceiveRechargeDayRewardCount = told.receive_recharge_day_reward_count();
    const auto& ids = told.receive_recharge_day_reward_ids();
    ReceiveRechargeDayRewardIds.assign(ids.begin(), ids.end());
  }
};

class OpActivityRechargeDayModel
    : public ActivityModel<ActivityRechargeDayData, Cfg::OperationActivityType::RechargeDay> {
 protected:
  void Update(ActivityRechargeDayData& mine, const Protobuf::OperationActivityData& told) override {
    mine.Update(told.recharge_day());
    SendEvent<RechargeDayRedDotEvent>();
  }
};

}  // namespace App::Runtime::Modules
