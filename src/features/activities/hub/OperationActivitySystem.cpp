/*
 * Connects the server's activity messages with the model and the event bus. On start it registers
 * the handlers it finds in the architecture, then subscribes, so the first message already meets
 * its handlers. Events go out after the whole message is stored, so listeners read a consistent
 * state.
 */
#include "features/activities/hub/OperationActivitySystem.h"

#include "engine/base/Describe.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/activity_records.pb.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/interfaces/activities/hub/OperationActivityEvents.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Helper::StaticHelper;
using Kestrel::Core::Utils::TimeUtil;

void OperationActivitySystem::OnInit() {
  for (auto* handler : GetArchitecture().GetInstancesByType<IOperationActivityDataHandler>())
    GetModel<IOperationActivityModel>()->AddHandler(handler->ActivityType(), *handler);
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::OperationActivityDataResponse>([this](const auto& data) {
    auto changed = GetModel<IOperationActivityModel>()->InitOperationActivityData(data);
    double now = TimeUtil::CurrentUnixTime();
    // The exchange stores the new time and returns the old one. As lastTold_ starts at 0, in 1970,
    // the first message counts as a new day; so does one at 00:01 after one at 23:59, local time.
    bool isNewDay = !TimeUtil::IsLocalSameDay(std::exchange(lastTold_, now), now);
    namespace Events = GameLogic::OperationActivity;
    // Sent before the results, so daily values are refreshed first.
    if (isNewDay) SendEvent<Events::UpdateNewDayDataEvent>();
    for (const auto* activity : changed)
      SendEvent(Events::OperationActivityResultEvent{activity->Id, activity->OpenState.IsOpen});
    if (!changed.empty()) SendEvent<UnlockChangedEvent>();  // some have entries in the lobby
  }));
}

std::vector<const OperationActivityData*> OperationActivitySystem::GetOpenOperationActivityData(
    int32_t showGroup) const {
  std::vector<const OperationActivityData*> open;
  // Gives at most one activity per type, in the order of the enum.
  for (auto type : Engine::EnumValues<Cfg::OperationActivityType>()) {
    const auto* data = GetModel<IOperationActivityModel>()->GetOpenOperationActivityData(type);
    const auto* row = data ? data->ActivityCfg() : nullptr;
    // Group 0 means any group; with 2, a row of group 1 is left out.
    if (!row || (showGroup && row->ShowGroup != showGroup)) continue;
    if (row->IsIOSCheck && (!StaticHelper::IsCanPay || !StaticHelper::IsAuditPassed)) continue;
    open.push_back(data);
  }
  return open;
}

}  // namespace App::Runtime::Modules
