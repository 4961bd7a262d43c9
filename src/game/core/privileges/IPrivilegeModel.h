#pragma once
#include <cstdint>
#include <memory>
#include <vector>

namespace Cfg {
struct PrivilegeCfg;
}

namespace App::Runtime::Modules {

struct PrivilegeLevelUpEvent {
  int32_t LastLevel = 0, CurLevel = 0;
};
struct PrivilegeBuyGiftEvent {};
struct PrivilegeFreeGiftEvent {};

/// The privilege level that the player's experience has reached.
class IPrivilegeModel {
 public:
  virtual ~IPrivilegeModel() = default;
  virtual const Cfg::PrivilegeCfg* GetCfg(int32_t level) const = 0;
  virtual int32_t PrivilegeLevel() const = 0;
  virtual int64_t PrivilegeValue() const = 0;  // the experience
  /// Null before the tables are loaded.
  virtual const Cfg::PrivilegeCfg* CurPrivilegeCfg() const = 0;
  /// The next level, or the last one once it is reached.
  virtual const Cfg::PrivilegeCfg* TarPrivilegeCfg() const = 0;
  virtual int32_t MaxPrivilegeLevel() const = 0;
  virtual int64_t PrivilegeGiftState() const = 0;                // bit n: the gift of level n was bought
  virtual int64_t LastPrivilegeDailyFreeRewardTime() const = 0;  // Unix seconds, 0 for never
  /// After each start and each new level, until he has looked at what his level brings.
  virtual bool IsHasRedDot() const = 0;
  virtual void SetHasRedDot(bool has) = 0;

  virtual void UpdatePrivilegeGiftState(int64_t state) = 0;
  virtual void UpdateLastPrivilegeDailyFreeRewardTime(int64_t time) = 0;
  virtual void UpdatePrivilegeLevel(int64_t privilegeValue) = 0;
};

}  // namespace App::Runtime::Modules
