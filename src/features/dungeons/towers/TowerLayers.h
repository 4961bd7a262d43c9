#pragma once
#include <vector>

#include "config/modes/Dungeons.h"

namespace App::Runtime::Modules {

/// The layers of one tower, starting with the lowest.
std::vector<const Cfg::TowerDungeonLayerCfg*> TowerLayers(Cfg::TowerDungeonType tower);

}  // namespace App::Runtime::Modules
