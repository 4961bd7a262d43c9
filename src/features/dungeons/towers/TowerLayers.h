#pragma once
#include <vector>

#include "config/modes/Dungeons.h"
#include "game/core/details/EnemyData.h"

/// What the abyss and the towers of the suits read in the tables alike.
namespace App::Runtime::Modules {

/// Layers of one tower, from the first up.
std::vector<const Cfg::TowerDungeonLayerCfg*> TowerLayers(Cfg::TowerDungeonType tower);
/// Words without a row are left out.
std::vector<const Cfg::DungeonWordEntryCfg*> TowerWords(const std::vector<int32_t>& ids);
/// Ordinary enemies and elites, in the order of the row.
std::vector<EnemyData> EnemiesOf(const Cfg::TowerDungeonLayerCfg* layer);

}  // namespace App::Runtime::Modules
