/*
 * Holds the privilege level with its experience, and the state of the gifts.
 * `UpdatePrivilegeLevel` takes the tables and sets the level, its config and the next one
 * together; the other setters just store what they are given. Before it has found any levels, the
 * level is 0 and both configs are null.
 */
#pragma once
#include <memory>

#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/privileges/IPrivilegeModel.h"

namespace Cfg {
// An incomplete type is enough for the `shared_ptr` below, so only sources that read the tables
// include their header.
class Tables;
}

namespace App::Runtime::Modules {

class PrivilegeModel : public Brook::Runtime::AbstractModel, public IPrivilegeModel, public IClearData {
 public:
  const Cfg::PrivilegeCfg* GetCfg(int32_t level) const override;
  int32_t PrivilegeLevel() const override { return level_; }
  int64_t PrivilegeValue() const override { return value_; }
  const Cfg::PrivilegeCfg* CurPrivilegeCfg() const override { return current_; }
  const Cfg::PrivilegeCfg* TarPrivilegeCfg() const override { return target_; }
  int32_t MaxPrivilegeLevel() const override;
  int64_t PrivilegeGiftState() const override { return giftState_; }
  int64_t LastPrivilegeDailyFreeRewardTime() const override { return lastFreeReward_; }
  bool IsHasRedDot() const override { return hasRedDot_; }
  void SetHasRedDot(bool has) override { hasRedDot_ = has; }

  void UpdatePrivilegeGiftState(int64_t state) override { giftState_ = state; }
  void UpdateLastPrivilegeDailyFreeRewardTime(int64_t time) override { lastFreeReward_ = time; }
  void UpdatePrivilegeLevel(int64_t privilegeValue) override;

  void ClearData() override { hasRedDot_ = false; }

 private:
  std::shared_ptr<const Cfg::Tables> tables_;
  const Cfg::PrivilegeCfg *current_ = nullptr, *target_ = nullptr;
  int64_t value_ = 0, giftState_ = 0, lastFreeReward_ = 0;
  int32_t level_ = 0;
  // `isInitialized_` turns true with the first update that found levels; from then on a higher
  // level counts as a level up.
  bool hasRedDot_ = false, isInitialized_ = false;
};

}  // namespace App::Runtime::Modules
