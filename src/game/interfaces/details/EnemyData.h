#pragma once
#include <string>

#include "config/battle/Enemies.h"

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

}  // namespace App::Runtime::Modules
