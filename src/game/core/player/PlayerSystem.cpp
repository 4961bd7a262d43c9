/*
 * Links the player's model with the server: it subscribes to replies, renews the daily data and
 * runs the chain of stamina syncs. Player info starts a sync; the reply to that reaches `SyncAt`,
 * which schedules the next `SyncPlayerEnergy` for the time the server named, or for a minute later
 * if that time is of no use. `syncTime_` holds the last time that was accepted, `nextSync_` the
 * one task that is pending.
 */
#include "game/core/player/PlayerSystem.h"

#include "engine/base/Numbers.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/privileges/IPrivilegeModel.h"
#include "game/core/schedule/TaskScheduler.h"
#include "game/players.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/ShopApis.h"
#include "net/platform/ADApi.h"
#include "platform/adverts.pb.h"

namespace App::Runtime::Modules {

using Kestrel::App::Api::Reply;
using Kestrel::Core::Utils::DateTime;
using Kestrel::Core::Utils::TimeUtil;

namespace {

constexpr int64_t Pause = 60;  // before the server is asked again after a refusal

// Carries its own due time and action, so the scheduler can run a plain lambda once.
struct RefreshStrengthTask : IOnceScheduledTask {
  RefreshStrengthTask(std::function<void()> execute, int64_t time) : execute(std::move(execute)), time(time) {}
  int64_t TriggerTime() const override { return time; }
  void Execute() override { execute(); }
  std::function<void()> execute;
  int64_t time;
};

}  // namespace

void PlayerSystem::OnInit() {
  model_ = GetModel<IPlayerModel>();
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::PlayerInfoDataResponse>(
      [this](const Protobuf::PlayerInfoDataResponse& reply) {
        auto privileges = GetModel<IPrivilegeModel>();
        privileges->UpdatePrivilegeGiftState(reply.privilege_gift_state());
        privileges->UpdateLastPrivilegeDailyFreeRewardTime(reply.last_privilege_daily_free_reward_time());
        SyncPlayerEnergy();
      }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::SyncPlayerEnergyResponse>(
      [this](const Protobuf::SyncPlayerEnergyResponse& reply) { SyncAt(reply.sync_time()); }));
  handlers_.Add(RegisterEvent<SuccessWatchAdEvent>([this] {
    GetUtility<ApiEndPoint>()->PlayerApi->RecordPlayerWatchADCount([this](const Reply& reply) {
      // Without a successful answer the model keeps its former count.
      if (auto record = reply.IfSucceeded<Protobuf::RecordWatchADResponse>())
        model_->SetWatchADCount(record->watch_ad_count());
    });
  }));
}

int32_t PlayerSystem::GetCreatePlayerDays() const {
  return TimeUtil::GetCrossDaysSpan(model_->CreatePlayerTime().ToUnixTime(), TimeUtil::CurrentUnixTime());
}

void PlayerSystem::SyncPlayerEnergy() {
  GetUtility<ApiEndPoint>()->PlayerApi->SyncPlayerEnergy([this](const Reply& reply) {
    // The answer itself arrives through the subscription. Without one, ask again: else stamina would stand still.
    if (!reply.Get<Protobuf::SyncPlayerEnergyResponse>()) SyncAt(0);
  });
}

void PlayerSystem::SyncAt(int64_t time) {
  auto now = TimeUtil::CurrentUnixSeconds();
  // A new time must be later than the last one if that has passed, or else later than now. With
  // now = 1000 and `syncTime_` = 900, a time of 950 is accepted although it has passed, because it
  // moves on from 900. With `syncTime_` = 1300, it would have to be above 1000. The 0 from
  // `SyncPlayerEnergy` fails either way.
  if (time > (syncTime_ && syncTime_ < now ? syncTime_ : now)) {
    // Stored before the event is sent, so a listener that calls `GetStrengthSyncTime` reads the
    // new time.
    syncTime_ = time;
    SendEvent(PlayerStrengthSyncEvent{time});
  } else {
    // Only the retry is planned: `syncTime_` stays and no event is sent. With now = 1000 the next
    // request is due at 1060.
    time = Engine::SaturatedAdd(now, Pause);
  }
  // Replies that were not asked for by the last task don't start a second chain.
  auto& scheduler = TaskScheduler::Instance();
  if (nextSync_) scheduler.Remove(*nextSync_);
  nextSync_ = std::make_shared<RefreshStrengthTask>([this] { SyncPlayerEnergy(); }, time);
  scheduler.Add(nextSync_);
}

void PlayerSystem::Execute() {
  DateTime first = model_->DayFirstLoginTime(), now = TimeUtil::UtcNow().ToLocalTime();
  // The year is compared as well, since day 5 of this year and day 5 of the next have the same
  // `DayOfYear`. The flag keeps a second request from starting while one is on its way.
  if (isUpdatePlayerData_ || (first.Year() == now.Year() && first.DayOfYear() == now.DayOfYear())) return;
  isUpdatePlayerData_ = true;
  // Any reply lowers the flag, a refusal too. The model isn't touched here, so as long as its
  // `DayFirstLoginTime` lies on another day, the next `Execute` asks again.
  GetUtility<ApiEndPoint>()->PlayerApi->UpdatePlayerData([this](const Reply&) { isUpdatePlayerData_ = false; });
}

Engine::Task<> PlayerSystem::InitWatchADInfo() {
  auto reply = co_await Kestrel::App::Api::ADApi::GetADInfo(Kestrel::Protobuf::ADChannel::Default);
  if (auto info = reply.IfSucceeded<Kestrel::Protobuf::GetADInfoReply>()) model_->InitWatchADInfo(info->is_cost_item());
}

void PlayerSystem::WatchADCostItem(std::function<void(bool)> callback) {
  GetUtility<ApiEndPoint>()->PlayerApi->WatchADCostItem([callback = std::move(callback)](const Reply& reply) {
    // The callback may be empty. It gets false for each reply that didn't succeed.
    if (callback) callback(reply.Succeeded());
  });
}

}  // namespace App::Runtime::Modules
