/*
 * Turns the player's purchase days into days within an activity, and from these decides the status
 * of each reward. Status, red dots and the day count build on one another, so they cannot
 * disagree. Claims go to the server, and an accepted reply refreshes the record before events are
 * sent.
 */
#include "features/activities/hub/OpActivityRechargeDaySystem.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "engine/base/Lists.h"
#include "features/activities/hub/OpActivityRechargeDayModel.h"
#include "features/shop/gifts/GiftPackItemViewModel.h"
#include "game/activities.pb.h"
#include "game/core/StaticHelper.h"
#include "game/core/player/IPlayerModel.h"
#include "game/interfaces/activities/hub/OperationActivityEvents.h"
#include "net/feature_api/ActivityApis.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using View::GiftPackStatus;

int32_t OpActivityRechargeDaySystem::GetRechargeDays(int32_t opActivityId) const {
  const auto* mine = GetModel<OpActivityRechargeDayModel>()->Find(opActivityId);
  // The player's count runs on across activities, so the days from before this one are taken off:
  // 12 in all with 9 before gives 3.
  return mine ? GetModel<IPlayerModel>()->AccumulatedDayCount() - mine->ReceiveRechargeDayRewardCount : 0;
}

GiftPackStatus OpActivityRechargeDaySystem::GetRechargeDayStatus(int32_t opActivityId,
                                                                 const Cfg::RechargeDayCfg& row) const {
  const auto* mine = GetModel<OpActivityRechargeDayModel>()->Find(opActivityId);
  // Claimed is tested first, so a claimed reward stays so whatever the day count says.
  if (mine && Engine::Contains(mine->ReceiveRechargeDayRewardIds, row.Id)) return GiftPackStatus::Received;
  // Reaching the number exactly is enough: 3 days meet a row that asks for 3. Without a record the
  // reward counts as not reached.
  bool isReached = mine && GetRechargeDays(opActivityId) >= row.RechargeDay;
  return isReached ? GiftPackStatus::CanReceive : GiftPackStatus::NotReached;
}

void OpActivityRechargeDaySystem::ReceiveRechargeDayReward(int32_t opActivityId, int32_t id) {
  const auto* mine = GetModel<OpActivityRechargeDayModel>()->Find(opActivityId);
  if (mine && Engine::Contains(mine->ReceiveRechargeDayRewardIds, id))
    return Helper::StaticHelper::ShowToast("积天奖励已经领取,不能重复领取");
  GetUtility<ApiEndPoint>()->OperationActivityApi->ReceiveRechargeDayReward(
      opActivityId, id, [this, opActivityId](const Api::Reply& reply) {
        auto received = reply.Accepted<Protobuf::ReceiveRechargeDayRewardResponse>();
        // This lookup inside the callback finds the record anew, as the reply comes after the
        // method has returned.
        auto* mine = GetModel<OpActivityRechargeDayModel>()->Find(opActivityId);
        if (!received || !mine) return;
        // The reply carries the day offset as well as the ids, so both are replaced, just as in a
        // full update.
        mine->Update(received->recharge_day_data());
        SendEvent<GameLogic::OperationActivity::ReceiveRechargeDayRewardEvent>();
        SendEvent<RechargeDayRedDotEvent>();
      });
}

std::map<int32_t, bool> OpActivityRechargeDaySystem::GetRedDots() const {
  // Zero means that no activity is open, and then each row below gets false without its status
  // being worked out.
  int32_t open = GetModel<OpActivityRechargeDayModel>()->OpenId();
  std::map<int32_t, bool> dots;
  for (const auto& row : Rows().RechargeDay.DataList())
    dots[row.Id] = open && GetRechargeDayStatus(open, row) == GiftPackStatus::CanReceive;
  return dots;
}

}  // namespace App::Runtime::Modules
