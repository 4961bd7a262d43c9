#pragma once
#include <optional>
#include <string>

#include "config/modes/SecretDungeon.h"

namespace App::Runtime::Modules {

/// A marker on the map.
struct SecretModuleData {
  const Cfg::SecretModuleCfg* Cfg = nullptr;
  std::optional<Cfg::SpriteAtlasData> IconAtlasData;
  bool IsShowSelect = false;  // whether the player can go there
  int32_t Index = 0;          // Pos - 1
  int32_t Pos = 0;
  float Scale = 1;  // size of the figure
  std::string SkeletonData;
  Cfg::SecretPosType Type{};
};

/// A buff with the level that the player has; 0 if he doesn't have it.
struct SecretBuffData {
  const Cfg::SecretBuffCfg* Cfg = nullptr;
  int32_t Lvl = 0;
  int32_t Id = 0;

  std::string LvlDesc() const;    // "Lv.2"
  std::string LevelDesc() const;  // the effect at that level
  std::string BaseDesc() const;   // the effect of one level
};

}  // namespace App::Runtime::Modules
