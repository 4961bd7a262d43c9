#pragma once
#include <cstdint>

#include "framework/base/utils/DateTime.h"

namespace Kestrel::Protobuf {
class LoginDataReply;
}

namespace App::Runtime::Modules {

enum class ServerEnvironment : int32_t { None, Production };

/// What is known of the player's account. Times are local.
class IPlayerModel {
 public:
  using DateTime = Kestrel::Core::Utils::DateTime;

  virtual ~IPlayerModel() = default;
  virtual int64_t PlayerId() const = 0;
  virtual int32_t WorldId() const = 0;
  virtual Modules::ServerEnvironment ServerEnvironment() const = 0;

  virtual DateTime CreatePlayerTime() const = 0;
  virtual DateTime LastLoginTime() const = 0;  // the login before this one
  virtual DateTime DayFirstLoginTime() const = 0;
  virtual int32_t LoginCount() const = 0;  // days with a login

  // Real money.
  virtual int32_t AccumulatedAmount() const = 0;
  virtual int32_t AccumulatedCount() const = 0;
  virtual int32_t AccumulatedDayCount() const = 0;
  virtual DateTime FirstRechargeTime() const = 0;
  virtual DateTime LastRechargeTime() const = 0;

  virtual int32_t WatchADCount() const = 0;
  /// Whether adverts are paid with an item instead of being watched.
  virtual bool ADIsCostItem() const = 0;

  virtual void SetPlayerData(const Kestrel::Protobuf::LoginDataReply& data) = 0;
  virtual void SetWatchADCount(int32_t count) = 0;
  virtual void InitWatchADInfo(bool isCostItem) = 0;
};

}  // namespace App::Runtime::Modules
