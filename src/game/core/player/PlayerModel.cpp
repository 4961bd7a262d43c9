/*
 * Fills the player's account data from three sources: the login reply sets who and where he is,
 * one message sets all the counters and times, and another refreshes part of them and sends
 * events.
 */
#include "game/core/player/PlayerModel.h"

#include "game/core/player/IPlayerSystem.h"
#include "game/players.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "platform/accounts.pb.h"

namespace App::Runtime::Modules {

void PlayerModel::OnInit() {
  // The handlers capture `this`, so the subscriptions in `handlers_` must not outlive the model.
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::PlayerInfoDataResponse>(
      [this](const auto& reply) { InitPlayerData(reply); }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::UpdatePlayerInfoDataResponse>(
      [this](const auto& reply) { UpdatePlayerData(reply); }));
}

Kestrel::Core::Utils::DateTime PlayerModel::Local(int64_t unixTime) {
  return DateTime::FromUnixTime(static_cast<double>(unixTime)).ToLocalTime();
}

void PlayerModel::InitPlayerData(const Protobuf::PlayerInfoDataResponse& reply) {
  // Times are stored as they arrive, in Unix seconds; `Local` converts such a value. No event is
  // sent from here.
  createPlayerTime_ = reply.create_player_time();
  dayFirstLoginTime_ = reply.day_first_login_time();
  watchADCount_ = reply.watch_ad_count();
  loginCount_ = reply.login_count();
  accumulatedDayCount_ = reply.accumulated_day_count();
  accumulatedAmount_ = reply.accumulated_amount();
  accumulatedCount_ = reply.accumulated_count();
  lastLoginTime_ = reply.last_login_time();
  firstRechargeTime_ = reply.first_recharge_time();
  lastRechargeTime_ = reply.last_recharge_time();
}

void PlayerModel::UpdatePlayerData(const Protobuf::UpdatePlayerInfoDataResponse& reply) {
  // The creation time, last login and advert count aren't touched and keep their values.
  dayFirstLoginTime_ = reply.day_first_login_time();
  loginCount_ = reply.login_count();
  accumulatedDayCount_ = reply.accumulated_day_count();
  SendEvent<RechargeDayRedDotEvent>();
  // With 30 stored, a reply of 0 keeps 30 and sends no event; 50 replaces it and does.
  if (reply.accumulated_amount() > 0) {
    accumulatedAmount_ = reply.accumulated_amount();
    SendEvent<FirstRechargeReddotEvent>();
  }
  accumulatedCount_ = reply.accumulated_count();
  firstRechargeTime_ = reply.first_recharge_time();
  lastRechargeTime_ = reply.last_recharge_time();
}

void PlayerModel::SetPlayerData(const Kestrel::Protobuf::LoginDataReply& data) {
  playerId_ = data.player_id();
  worldId_ = data.world_id();
  realmId_ = data.realm_id();
  crossId_ = data.cross_id();
  // The number is cast unchecked: one without a name in the enum equals neither `None` nor
  // `Production`.
  serverEnvironment_ = static_cast<Modules::ServerEnvironment>(data.server_env());
}

}  // namespace App::Runtime::Modules
