#include "features/activities/hub/OpActivityVitalitySystem.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/activities/hub/OpActivityVitalityModel.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/activities.pb.h"
#include "net/feature_api/ActivityApis.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Kestrel::Core::Utils::TimeUtil;

bool IsVitalityOpen(const Cfg::VitalityCfg& row, Kestrel::Core::Utils::TimeSpan timeOfDay) {
  auto seconds = [](const std::vector<int32_t>& time) {
    return time.size() == 3 ? (time[0] * 60 + time[1]) * 60 + time[2] : 0;
  };
  auto now = static_cast<int32_t>(timeOfDay.TotalSeconds());
  return seconds(row.StartTime) <= now && now <= seconds(row.EndTime);
}

void OpActivityVitalitySystem::OnInit() {
  GetModel<IOperationActivityModel>()->AddHandler(Cfg::OperationActivityType::VitalityType,
                                                  *GetModel<OpActivityVitalityModel>());
}

void OpActivityVitalitySystem::ReceiveVitality(int32_t vitalityId) {
  int32_t activity = GetModel<OpActivityVitalityModel>()->OpenId();
  GetUtility<ApiEndPoint>()->OperationActivityApi->ReceiveVitality(
      activity, vitalityId, [this, activity](const Api::Reply& reply) {
        auto received = reply.Accepted<Protobuf::ReceiveActivityVitalityResponse>();
        auto* mine = GetModel<OpActivityVitalityModel>()->Find(activity);
        if (!received || !mine) return;
        mine->Update(*received);
        SendEvent<GameLogic::OperationActivity::RefreshVitalityStateEvent>();
      });
}

void OpActivityVitalitySystem::Execute() { SendEvent<GameLogic::OperationActivity::RefreshVitalityStateEvent>(); }

std::map<int32_t, bool> OpActivityVitalitySystem::GetRedDots() const {
  const auto* mine = GetModel<OpActivityVitalityModel>()->FindOpen();
  std::map<int32_t, bool> dots;
  for (const auto& row : Rows().Vitality.DataList())
    dots[row.ID] = mine && !mine->IsReceived(row.ID) && IsVitalityOpen(row, TimeUtil::UtcNow().TimeOfDay());
  return dots;
}

}  // namespace App::Runtime::Modules
