#pragma once
#include <vector>

#include "config/modes/Dungeons.h"
#include "game/interfaces/details/EnemyData.h"

/// Table lookups shared by the abyss and the towers of the suits.
namespace App::Runtime::Modules {

/// The layers of one tower, starting with the lowest.
std::vector<const Cfg::TowerDungeonLayerCfg*> TowerLayers(Cfg::TowerDungeonType tower);
/// The words with these ids; unknown ids are left out.
std::vector<const Cfg::DungeonWordEntryCfg*> TowerWords(const std::vector<int32_t>& ids);
/// The ordinary and elite enemies of a layer, in the order of its row.
std::vector<EnemyData> EnemiesOf(const Cfg::TowerDungeonLayerCfg* layer);

}  // namespace App::Runtime::Modules
