#pragma once
#include "ui/kit/GeneralTowerItem.h"

/// Parameters of the towers' screens that others open by name.
namespace App::Runtime::View {

/// Opens `EquipTowerTipView`, the tips of a tower.
struct EquipTowerTipViewParam {
  GeneralTowerItemData TowerData;
};

/// Opens `TowerUpgradeView`, and what it shows after a new star.
struct TowerUpgradeParam {
  GeneralTowerItemData TowerData;
};

}  // namespace App::Runtime::View
