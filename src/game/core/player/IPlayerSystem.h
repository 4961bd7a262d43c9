#pragma once
#include <cstdint>
#include <functional>

#include "framework/base/utils/DateTime.h"

namespace Kestrel::Protobuf {
class LoginDataReply;
}

namespace App::Runtime::Modules {

/// When the next point of stamina comes: resource bars count down to it.
struct PlayerStrengthSyncEvent {
  int64_t SyncTime = 0;  // Unix seconds
};
/// How much stamina the player can hold may have changed.
struct OnStrengthCeilingChangedEvent {};
/// The server has sent the counters of purchases again.
struct RechargeDayRedDotEvent {};
struct FirstRechargeReddotEvent {};
/// A rewarded advert was watched, or paid for.
struct SuccessWatchAdEvent {};

class IPlayerSystem {
 public:
  virtual ~IPlayerSystem() = default;
  /// Sets who the player is in the world that he has entered.
  virtual void SetPlayerData(const Kestrel::Protobuf::LoginDataReply& data) = 0;
  virtual int64_t GetPlayerId() const = 0;
  /// Unix seconds of the next stamina sync; 0 before the first one.
  virtual int64_t GetStrengthSyncTime() const = 0;
  virtual Kestrel::Core::Utils::DateTime GetCreatePlayerTime() const = 0;
  /// Calendar days since the player was created, the first one included.
  virtual int32_t GetCreatePlayerDays() const = 0;
  /// Pays for an advert with an item; the callback learns whether the server agreed.
  virtual void WatchADCostItem(std::function<void(bool)> callback) = 0;
};

}  // namespace App::Runtime::Modules
