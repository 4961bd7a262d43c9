#include "features/dungeons/towers/TowerLayers.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/battle/Enemies.h"
#include "engine/base/Log.h"

namespace App::Runtime::Modules {

std::vector<const Cfg::TowerDungeonLayerCfg*> TowerLayers(Cfg::TowerDungeonType tower) {
  std::vector<const Cfg::TowerDungeonLayerCfg*> layers;
  for (const auto& row : Rows().TowerDungeonLayer.DataList())
    if (row.TowerType == tower) layers.push_back(&row);
  return layers;
}

std::vector<const Cfg::DungeonWordEntryCfg*> TowerWords(const std::vector<int32_t>& ids) {
  std::vector<const Cfg::DungeonWordEntryCfg*> words;
  for (int32_t id : ids)
    if (const auto* row = Rows().DungeonWordEntry.GetOrDefault(id)) words.push_back(row);
  return words;
}

std::vector<EnemyData> EnemiesOf(const Cfg::TowerDungeonLayerCfg* layer) {
  std::vector<EnemyData> enemies;
  if (!layer || !layer->EnemyChapterId_Ref) return enemies;
  for (const auto* list : {&layer->EnemyChapterId_Ref->EnemyInfo, &layer->EnemyChapterId_Ref->EliteInfo}) {
    for (const auto& entry : *list) {
      if (entry.Id_Ref)
        enemies.emplace_back(*entry.Id_Ref);
      else
        Engine::Log::Error("找不到怪物配置数据，ID={}", entry.Id);
    }
  }
  return enemies;
}

}  // namespace App::Runtime::Modules
