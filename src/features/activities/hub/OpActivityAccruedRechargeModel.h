/*
 * Holds the total and the claimed rewards of each accrued recharge activity. The base class finds
 * the record for a server message and hands both to Update, which overwrites the fields and then
 * tells listeners.
 */
#pragma once
#include "engine/base/Lists.h"
#include "features/activities/hub/ActivityModel.h"
#include "game/interfaces/activities/hub/OperationActivityEvents.h"

namespace App::Runtime::Modules {

struct AccruedRecharge : OperationActivityData {
  int32_t RechargeNum = 0;  // ten points per yuan, or per unit of another currency
  std::vector<int32_t> AlreadyReceiveRewards;
  bool IsReceived(int32_t id) const { return Engine::Contains(AlreadyReceiveRewards, id); }
  /// In the order of the table.
  std::vector<const Cfg::AccruedRechargeCfg*> AccruedRechargeCfgs() const;
};

class OpActivityAccruedRechargeModel
    : public ActivityModel<AccruedRecharge, Cfg::OperationActivityType::AccruedRecharge> {
 protected:
  void Update(AccruedRecharge& mine, const Protobuf::OperationActivityData& told) override {
    mine.RechargeNum = told.accrued_recharge().recharge_num();
    const auto& received = told.accrued_recharge().already_receive_recharge_rewards();
    // The message carries the whole list, so it replaces the old one instead of adding to it.
    mine.AlreadyReceiveRewards.assign(received.begin(), received.end());
    // Both events come after the last field is written, so a listener that reads the record sees
    // the new total together with the new claims.
    SendEvent<GameLogic::OperationActivity::AccruedRechargeNumChangeEvent>();
    SendEvent<GameLogic::OperationActivity::AccruedRechageRewardRedEvent>();
  }
};

}  // namespace App::Runtime::Modules
