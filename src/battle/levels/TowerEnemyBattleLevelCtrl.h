#pragma once
#include "battle/levels/ModeLevels.h"

namespace Game::Runtime::System::Battle {

/// The abyss tower.
class TowerEnemyBattleLevelCtrl final : public LayersLevelCtrl {
 public:
  using LayersLevelCtrl::LayersLevelCtrl;

 protected:
  RulesOf Rules() const override;
};

/// The tower of a suit: the same rules, with settings of its own.
class FlushTowerEnemyBattleLevelCtrl final : public LayersLevelCtrl {
 public:
  using LayersLevelCtrl::LayersLevelCtrl;

 protected:
  RulesOf Rules() const override;
};

}  // namespace Game::Runtime::System::Battle
