#pragma once
#include "features/defenses/towers/screens/GeneralStoneItem.h"
#include "features/defenses/towers/screens/GeneralTowerItem.h"

/// Parameters of the towers' screens that other features open by name.
namespace App::Runtime::View {

/// Opens `EquipTowerTipView`, the tips of a tower.
struct EquipTowerTipViewParam {
  GeneralTowerItemData TowerData;
};

/// Opens `TowerUpgradeView`, or `TowerUpgradeStarSuccessView` after a new star.
struct TowerUpgradeParam {
  GeneralTowerItemData TowerData;
};

/// Opens the tips of a skill stone, or the screens that break one stone or many.
struct EquipStoneTipViewParam {
  StoneItemData stone;
  bool IsStudying = false;  // opened from the institute, not from the bag
};

}  // namespace App::Runtime::View
