/*
 * Picks the rows of one tower out of the layer table and keeps the table's order, so the lowest
 * layer comes first only if the table lists it first.
 */
#include "features/dungeons/towers/TowerLayers.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"

namespace App::Runtime::Modules {

std::vector<const Cfg::TowerDungeonLayerCfg*> TowerLayers(Cfg::TowerDungeonType tower) {
  std::vector<const Cfg::TowerDungeonLayerCfg*> layers;
  // The row must stay a reference: its address is kept, and a copy would be gone after each step.
  for (const auto& row : Rows().TowerDungeonLayer.DataList())
    if (row.TowerType == tower) layers.push_back(&row);
  return layers;
}

}  // namespace App::Runtime::Modules
