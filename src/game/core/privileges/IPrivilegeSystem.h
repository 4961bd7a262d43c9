#pragma once
#include <map>
#include <string>

#include "config/Privileges.h"

namespace App::Runtime::Modules {

/// Which privileges the player has, from the level and from month cards, and how to get the others. A kind is named by
/// its type: `GetPrivilegeNum<Cfg::Privilege::StrengthLimit>()`.
class IPrivilegeSystem {
 public:
  virtual ~IPrivilegeSystem() = default;

  template <class Kind>
  int32_t GetPrivilegeNum() const {
    return GetPrivilegeNum(Cfg::TypeId<Kind>);
  }
  template <class Kind>
  bool HasPrivilege() const {
    return HasPrivilege(Cfg::TypeId<Kind>);
  }
  template <class Kind>
  std::string GetUnlockDesc() const {
    return GetUnlockDesc(Cfg::TypeId<Kind>);
  }
  // The same for a kind's type id.
  virtual int32_t GetPrivilegeNum(int32_t kind) const = 0;
  virtual bool HasPrivilege(int32_t kind) const = 0;
  virtual std::string GetUnlockDesc(int32_t kind) const = 0;

  virtual bool GetSpecificPrivilegeGiftState(int32_t privilegeLevel) const = 0;
  /// A toast tells the player why it isn't possible; the same goes for the reward below.
  virtual void BuyPrivilegeGift(int32_t privilegeLevel) = 0;
  /// What a level brings, by the type id of the kind.
  virtual std::map<int32_t, std::string> GePrivilegeDetailString(int32_t level) const = 0;
  /// Says which level brings the next refresh of jokers, or nothing.
  virtual std::string GetJokerRefreshDesc() const = 0;
  virtual void GetPrivilegeDailyFreeReward() = 0;
  virtual bool IsCanGetGetPrivilegeDailyFreeReward() const = 0;
};

}  // namespace App::Runtime::Modules
