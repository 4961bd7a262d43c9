#pragma once
#include "features/defenses/towers/screens/GeneralStoneItem.h"
#include "features/defenses/towers/screens/GeneralTowerItem.h"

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

/// The tips of a skill stone, and the screens that break one or many.
struct EquipStoneTipViewParam {
  StoneItemData stone;
  bool IsStudying = false;  // opened from the institute, not from the bag
};

}  // namespace App::Runtime::View
