/*
 * Turns the awakening of bonds into checks, requests and events. It declares no fields, because
 * the levels are kept in `IHeroModel` and the conditions come from `IBondAwakenModel`.
 */
#pragma once
#include "features/heroes/bonds/IBondAwakenSystem.h"
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

class BondAwakenSystem : public Brook::Runtime::AbstractSystem, public IBondAwakenSystem {
 public:
  UnlockDesc GetUnlockDesc(Cfg::HeroBondType type, int32_t level, int32_t index) const override;
  bool IsUnlock(const HeroBondDbModel& bond) const override;
  void UpgradHeroBondLevel(Cfg::HeroBondType type) override;
  void SetBondAwakenUpgradeViewEvent(const View::CommanderUpgradeAwakenBondViewParam& param) override;

 protected:
  void OnInit() override;
};

}  // namespace App::Runtime::Modules
