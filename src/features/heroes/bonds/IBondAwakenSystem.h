#pragma once
#include <string>

#include "game/interfaces/heroes/HeroDbModel.h"

namespace App::Runtime::View {
struct CommanderUpgradeAwakenBondViewParam;
}

namespace App::Runtime::Modules {

/// Awakens bonds: each up to three times, paid for with manuals.
class IBondAwakenSystem {
 public:
  virtual ~IBondAwakenSystem() = default;
  struct UnlockDesc {
    std::string Text;
    bool IsMet = true;
  };
  /// The text of a condition, and whether it is met; see `IBondAwakenModel::GetUnlockConditions`.
  virtual UnlockDesc GetUnlockDesc(Cfg::HeroBondType type, int32_t level, int32_t index) const = 0;
  /// Whether the conditions of the next awakening are met.
  virtual bool IsUnlock(const HeroBondDbModel& bond) const = 0;
  /// Sends the request. The caller has to check whether the player can pay.
  virtual void UpgradHeroBondLevel(Cfg::HeroBondType type) = 0;
  /// Shows what an awakening has changed.
  virtual void SetBondAwakenUpgradeViewEvent(const View::CommanderUpgradeAwakenBondViewParam& param) = 0;
};

}  // namespace App::Runtime::Modules
