#pragma once
#include <string>
#include <vector>

#include "config/battle/Enemies.h"
#include "engine/base/Log.h"

namespace App::Runtime::Modules {

/// An enemy to show before a battle. Texts are as the tables have them.
struct EnemyData {
  std::string Name, Desc, Resistance, Weakness;
  std::string SpineRes;

  EnemyData() = default;
  explicit EnemyData(const Cfg::EnemyCfg& row)
      : Name(row.Name),
        Desc(row.Desc),
        Resistance(row.ResistanceDesc),
        Weakness(row.WeaknessDesc),
        SpineRes(row.SpineRes) {}
};

/// The ordinary and elite enemies of a chapter, in the order of its row. `Data` is made from the row of each.
template <class Data = EnemyData>
std::vector<Data> EnemiesOf(const Cfg::EnemyChapterCfg* chapter) {
  std::vector<Data> enemies;
  if (!chapter) return enemies;
  for (const auto* list : {&chapter->EnemyInfo, &chapter->EliteInfo}) {
    for (const auto& enemy : *list) {
      if (enemy.Id_Ref)
        enemies.emplace_back(*enemy.Id_Ref);
      else
        Engine::Log::Error("找不到怪物配置数据，ID={}", enemy.Id);
    }
  }
  return enemies;
}

}  // namespace App::Runtime::Modules
