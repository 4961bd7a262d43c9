/*
 * Runs the daily coin and the shop that takes it. Both requests first check the record in the
 * model, then send, and on an accepted reply copy the server's figures into the record before
 * sending events. The lookups from an activity to its table rows are here too, and HasReward
 * builds on them.
 */
#include "features/activities/hub/OpActivityCuriosaSystem.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/activities/hub/OpActivityCuriosaModel.h"
#include "game/activities.pb.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "net/feature_api/ActivityApis.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

namespace Events = GameLogic::OperationActivity;
using Helper::StaticHelper;

const Cfg::CuriosaCfg* ActivityCuriosaData::CuriosaCfg() const {
  // Takes two steps: the activity's own row gives a sub id, and that id is the key in the Curiosa
  // table. A miss at either step gives null.
  const auto* row = ActivityCfg();
  return row ? Rows().Curiosa.GetOrDefault(row->AcitivtySubId) : nullptr;
}

std::vector<const Cfg::CuriosaExchangeCfg*> ActivityCuriosaData::CuriosaExchangeCfgs() const {
  std::vector<const Cfg::CuriosaExchangeCfg*> rows;
  for (const auto& row : Rows().CuriosaExchange.DataList())
    if (row.OpActivityId == Id) rows.push_back(&row);
  return rows;
}

bool OpActivityCuriosaSystem::HasReward() const {
  const auto* open = GetModel<OpActivityCuriosaModel>()->FindOpen();
  const auto* row = open ? open->CuriosaCfg() : nullptr;
  // The number of daily rewards caps the claims. With seven rewards and six claimed, today's is
  // still due if unclaimed; after the seventh the answer stays false.
  return row && !open->IsReceiveCuriosaReward && open->CuriosaReceiveCount < std::ssize(row->DailyRewards);
}

void OpActivityCuriosaSystem::ExchangeCuriosa(int32_t opActivityId, int32_t exchangeId) {
  const auto* activity = GetModel<OpActivityCuriosaModel>()->Find(opActivityId);
  const auto* row = Rows().CuriosaExchange.GetOrDefault(exchangeId);
  // The offer must belong to the activity named, or the count would be checked against the wrong
  // record.
  if (!activity || !row || row->OpActivityId != opActivityId) return;
  // The limit is tested before the cost, so a player who has used up an offer is told that, even
  // when the materials are short as well. A limit of 3 refuses the fourth exchange.
  if (activity->ExchangeCount(exchangeId) >= row->ExchangeCount) return StaticHelper::ShowToast("兑换次数已达上限");
  if (!GetSystem<IItemSystem>()->IsEnough(row->ExchangeCost.Id, row->ExchangeCost.Num))
    return StaticHelper::ShowToast("材料不足，无法兑换");
  GetUtility<ApiEndPoint>()->OperationActivityApi->ExchangeCuriosa(
      opActivityId, exchangeId, [this, opActivityId](const Api::Reply& reply) {
        auto exchanged = reply.Accepted<Protobuf::ExchangeCuriosaResponse>();
        auto* mine = GetModel<OpActivityCuriosaModel>()->Find(opActivityId);
        if (!exchanged || !mine) return;
        const auto& info = exchanged->curiosa_exchange_info_data();
        // Stores the server's count and does not add one locally; the first exchange of an offer
        // creates its entry.
        mine->Exchanged[info.cid()] = info.exchange_count();
        SendEvent<Events::ExchangeCuriosaEvent>();
      });
}

void OpActivityCuriosaSystem::ReceiveCuriosaReward(int32_t opActivityId) {
  const auto* activity = GetModel<OpActivityCuriosaModel>()->Find(opActivityId);
  if (!activity) return;
  if (activity->IsReceiveCuriosaReward) return StaticHelper::ShowToast("奖励已领取！");
  GetUtility<ApiEndPoint>()->OperationActivityApi->ReceiveCuriosaReward(
      opActivityId, [this, opActivityId](const Api::Reply& reply) {
        auto received = reply.Accepted<Protobuf::ReceiveCuriosaRewardResponse>();
        auto* mine = GetModel<OpActivityCuriosaModel>()->Find(opActivityId);
        if (!received || !mine) return;
        mine->CuriosaReceiveCount = received->curiosa_receive_count();
        mine->IsReceiveCuriosaReward = received->is_receive_reward();
        SendEvent<Events::ReceiveCuriosaRewardEvent>();
        // HasReward reads both fields set above, so the dot's event must come after them.
        SendEvent<Events::CuriosaRewardRedDotEvent>();
      });
}

}  // namespace App::Runtime::Modules
