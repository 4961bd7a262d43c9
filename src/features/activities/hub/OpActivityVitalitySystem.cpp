/*
 * Claims meal rewards from the server and works out which meals show a red dot. A claim goes out
 * with the id of the open activity, and its reply updates the model's record before an event tells
 * the screens to read it again.
 */
#include "features/activities/hub/OpActivityVitalitySystem.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/activities/hub/OpActivityVitalityModel.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/activities.pb.h"
#include "net/feature_api/ActivityApis.h"
#include "net/feature_api/ApiEndPoint.h"
#include "rules/Calendar.h"

namespace App::Runtime::Modules {

using Kestrel::Core::Utils::TimeUtil;

void OpActivityVitalitySystem::ReceiveVitality(int32_t vitalityId) {
  int32_t activity = GetModel<OpActivityVitalityModel>()->OpenId();
  GetUtility<ApiEndPoint>()->OperationActivityApi->ReceiveVitality(
      activity, vitalityId, [this, activity](const Api::Reply& reply) {
        // The record is looked up by the id that was sent, since another activity may be open by
        // the time the reply comes. A refused claim changes nothing and sends no event.
        auto received = reply.Accepted<Protobuf::ReceiveActivityVitalityResponse>();
        auto* mine = GetModel<OpActivityVitalityModel>()->Find(activity);
        if (!received || !mine) return;
        mine->Update(*received);
        SendEvent<GameLogic::OperationActivity::RefreshVitalityStateEvent>();
      });
}

std::map<int32_t, bool> OpActivityVitalitySystem::GetRedDots() const {
  const auto* mine = GetModel<OpActivityVitalityModel>()->FindOpen();
  auto now = TimeUtil::CurrentUnixSeconds();
  std::map<int32_t, bool> dots;
  // Rows without a dot get an explicit false, also when no activity is open.
  for (const auto& row : Rows().Vitality.DataList())
    dots[row.ID] = mine && !mine->IsReceived(row.ID) && Rules::MealHours(row, now).Contains(now);
  return dots;
}

}  // namespace App::Runtime::Modules
