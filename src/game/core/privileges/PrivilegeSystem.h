/*
 * Declares the system behind the privilege queries, which keeps no level or gift state itself,
 * only a pointer to the model that does and the subscription that feeds it.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/privileges/IPrivilegeSystem.h"

namespace App::Runtime::Modules {

class IPrivilegeModel;

/// Follows the experience that the player gathers.
class PrivilegeSystem : public Brook::Runtime::AbstractSystem, public IPrivilegeSystem, public IClearData {
 public:
  using IPrivilegeSystem::GetPrivilegeNum;
  using IPrivilegeSystem::GetUnlockDesc;
  using IPrivilegeSystem::HasPrivilege;
  int32_t GetPrivilegeNum(int32_t kind) const override;
  bool HasPrivilege(int32_t kind) const override;
  std::string GetUnlockDesc(int32_t kind) const override;

  bool GetSpecificPrivilegeGiftState(int32_t privilegeLevel) const override;
  void BuyPrivilegeGift(int32_t privilegeLevel) override;
  std::map<int32_t, std::string> GePrivilegeDetailString(int32_t level) const override;
  std::string GetJokerRefreshDesc() const override;
  void GetPrivilegeDailyFreeReward() override;
  bool IsCanGetGetPrivilegeDailyFreeReward() const override;

  // Ends the experience subscription alone; the handlers from OnInit stay, so the next
  // EnterGameEvent starts following again.
  void ClearData() override { experience_.End(); }

 protected:
  void OnInit() override;
  void OnDeinit() override { ClearData(); }

 private:
  using Details = std::vector<std::shared_ptr<const Cfg::Privilege::PrivilegeDetail>>;
  void FollowExperience();
  /// What the present level and the active cards grant of a kind.
  Details Granted(int32_t kind) const;

  // Null until OnInit fetches it, and used without a check, so OnInit has to come before queries
  // that read the level.
  IPrivilegeModel* model_ = nullptr;
  Engine::Subscription experience_;
};

}  // namespace App::Runtime::Modules
