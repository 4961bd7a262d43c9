/*
 * Keeps what is known of the player's account in plain fields and hands it out through const
 * getters. Times are stored as Unix times, and each getter of a time converts its number through
 * `Local` when asked. The values come in through two protobuf replies, the login data and two
 * small setters for adverts. Until one of these has written a field, its getter works from the
 * zero or false it was initialized with.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/player/IPlayerModel.h"

namespace App::Protobuf {
// Both replies are only taken by reference here, so a declaration is enough; a source that reads
// their fields has to include the generated header.
class PlayerInfoDataResponse;
class UpdatePlayerInfoDataResponse;
}  // namespace App::Protobuf

namespace App::Runtime::Modules {

class PlayerModel : public Brook::Runtime::AbstractModel, public IPlayerModel {
 public:
  int64_t PlayerId() const override { return playerId_; }
  int32_t WorldId() const override { return worldId_; }
  int32_t RealmId() const { return realmId_; }  // the group of worlds that his belongs to
  int32_t CrossId() const { return crossId_; }  // the worlds that play with his
  Modules::ServerEnvironment ServerEnvironment() const override { return serverEnvironment_; }
  // A time that was never set goes through `Local` as 0 like any other: there is no separate mark
  // for "unknown".
  DateTime CreatePlayerTime() const override { return Local(createPlayerTime_); }
  DateTime LastLoginTime() const override { return Local(lastLoginTime_); }
  DateTime DayFirstLoginTime() const override { return Local(dayFirstLoginTime_); }
  int32_t LoginCount() const override { return loginCount_; }
  int32_t AccumulatedAmount() const override { return accumulatedAmount_; }
  int32_t AccumulatedCount() const override { return accumulatedCount_; }
  int32_t AccumulatedDayCount() const override { return accumulatedDayCount_; }
  DateTime FirstRechargeTime() const override { return Local(firstRechargeTime_); }
  DateTime LastRechargeTime() const override { return Local(lastRechargeTime_); }
  int32_t WatchADCount() const override { return watchADCount_; }
  bool ADIsCostItem() const override { return adIsCostItem_; }

  void InitPlayerData(const Protobuf::PlayerInfoDataResponse& reply);
  void UpdatePlayerData(const Protobuf::UpdatePlayerInfoDataResponse& reply);
  void SetPlayerData(const Kestrel::Protobuf::LoginDataReply& data) override;
  // Replaces the count and doesn't add to it. PlayerSystem passes the `watch_ad_count` of the
  // server's answer, so the same answer twice does no harm.
  void SetWatchADCount(int32_t count) override { watchADCount_ = count; }
  void InitWatchADInfo(bool isCostItem) override { adIsCostItem_ = isCostItem; }

 protected:
  void OnInit() override;

 private:
  static DateTime Local(int64_t unixTime);

  int64_t playerId_ = 0;
  int32_t worldId_ = 0, realmId_ = 0, crossId_ = 0;
  Modules::ServerEnvironment serverEnvironment_{};
  int64_t createPlayerTime_ = 0, lastLoginTime_ = 0, dayFirstLoginTime_ = 0, firstRechargeTime_ = 0,
          lastRechargeTime_ = 0;
  int32_t loginCount_ = 0, accumulatedAmount_ = 0, accumulatedCount_ = 0, accumulatedDayCount_ = 0, watchADCount_ = 0;
  bool adIsCostItem_ = false;
};

}  // namespace App::Runtime::Modules
