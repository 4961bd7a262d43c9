/*
 * Handles the rewards for the total spent: it takes new totals pushed by the server, sends claims
 * and works out the red dots. The state lives in the model's records, which change here only on a
 * server message or an accepted reply, and events follow each change.
 */
#include "features/activities/hub/OpActivityAccruedRechargeSystem.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/activities/hub/OpActivityAccruedRechargeModel.h"
#include "game/activities.pb.h"
#include "net/feature_api/ActivityApis.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

namespace Events = GameLogic::OperationActivity;

std::vector<const Cfg::AccruedRechargeCfg*> AccruedRecharge::AccruedRechargeCfgs() const {
  std::vector<const Cfg::AccruedRechargeCfg*> rows;
  // The pointers refer to the table's own rows, so nothing is copied and the caller must not free
  // them.
  for (const auto& row : Rows().AccruedRecharge.DataList())
    if (row.OpActivityId == Id) rows.push_back(&row);
  return rows;
}

void OpActivityAccruedRechargeSystem::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::AccruedRechargeNumChangeResponse>([this](const auto& data) {
    auto* mine = GetModel<OpActivityAccruedRechargeModel>()->Find(data.op_activity_id());
    // A total for an activity that has no record yet is dropped.
    if (!mine) return;
    mine->RechargeNum = data.recharge_num();
    SendEvent<Events::AccruedRechargeNumChangeEvent>();
    // A higher total can make another reward claimable, so the dots are refreshed along with the
    // number.
    SendEvent<Events::AccruedRechageRewardRedEvent>();
  }));
}

void OpActivityAccruedRechargeSystem::ReceiveAccruedReward(int32_t opActivityId, int32_t id) {
  const auto* row = Rows().AccruedRecharge.GetOrDefault(id);
  const auto* activity = GetModel<OpActivityAccruedRechargeModel>()->Find(opActivityId);
  // A claim that cannot succeed stops here without a request: with 250 points, a reward that needs
  // 300 is not asked for.
  if (!row || !activity || activity->IsReceived(id) || activity->RechargeNum < row->RechargeNum) return;
  GetUtility<ApiEndPoint>()->OperationActivityApi->ReceiveAccruedRechargeReward(
      opActivityId, id, [this, opActivityId](const Api::Reply& reply) {
        auto received = reply.Accepted<Protobuf::ReceiveAccruedRechargeRewardResponse>();
        // The record is looked up again by id when the reply arrives, so no pointer is held across
        // the request.
        auto* mine = GetModel<OpActivityAccruedRechargeModel>()->Find(opActivityId);
        if (!received || !mine) return;
        mine->AlreadyReceiveRewards.assign(received->already_rewards().begin(), received->already_rewards().end());
        SendEvent<Events::SuccessReceiveAccruedRechargeEvent>();
        SendEvent<Events::AccruedRechageRewardRedEvent>();
      });
}

std::map<int32_t, bool> OpActivityAccruedRechargeSystem::GetRedDots() const {
  const auto* open = GetModel<OpActivityAccruedRechargeModel>()->FindOpen();
  std::map<int32_t, bool> dots;
  // Each row of the table gets an entry, even those of other activities, so that their dots are
  // turned off. With 300 points and 100 already claimed, rows of 100, 300 and 500 give false, true
  // and false.
  for (const auto& row : Rows().AccruedRecharge.DataList())
    dots[row.Id] =
        open && row.OpActivityId == open->Id && open->RechargeNum >= row.RechargeNum && !open->IsReceived(row.Id);
  return dots;
}

}  // namespace App::Runtime::Modules
