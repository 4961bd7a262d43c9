#include "game/core/schedule/ClockSystem.h"

#include "config/ConfigManager.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/GameEvents.h"
#include "game/players.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/ShopApis.h"
#include "rules/Calendar.h"

namespace App::Runtime::Modules {

using Kestrel::Core::Utils::TimeUtil;

void ClockSystem::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::PlayerInfoDataResponse>([this](const auto&) { Begin(); }));
  timer_ = Engine::StartTimer(1,
                              [this] {
                                if (next_ && !isAsking_ && TimeUtil::CurrentUnixSeconds() > next_) Ask();
                              },
                              {.mode = Engine::TimeMode::Real, .loop = true});
}

void ClockSystem::Begin() { next_ = Rules::NextMoment(Rows(), TimeUtil::CurrentUnixSeconds()); }

/// The reply to any request includes what time has changed, so this one asks for nothing else.
void ClockSystem::Ask() {
  constexpr int64_t pause = 60;  // after a refusal
  isAsking_ = true;
  GetUtility<ApiEndPoint>()->PlayerApi->UpdatePlayerData([this](const Kestrel::App::Api::Reply& reply) {
    isAsking_ = false;
    if (!next_) return;  // the player has left
    auto now = TimeUtil::CurrentUnixSeconds();
    next_ = reply.Succeeded() ? Rules::NextMoment(Rows(), now) : now + pause;
    if (!reply.Succeeded()) return;
    SendEvent<UnlockChangedEvent>();  // some conditions count days
    SendEvent<ClockStruckEvent>();
  });
}

}  // namespace App::Runtime::Modules
