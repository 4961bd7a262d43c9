#pragma once
#include <cstdint>
#include <vector>

#include "game/interfaces/RewardStatus.h"

namespace Cfg {
enum class HeroBondType : int32_t;
}

/// The server's records of heroes. These are snapshots: each reply replaces the model's records, so ask the model again
/// instead of keeping a copy.
namespace App::Runtime::Modules {

/// A hero that the player doesn't own has level 1.
struct HeroDbModel {
  int32_t CfgId = 0;
  int32_t Level = 1;
  bool IsOwned = false;
  bool operator==(const HeroDbModel&) const = default;
};

/// A poker pattern that heroes form.
struct HeroBondDbModel {
  Cfg::HeroBondType BondType{};
  std::vector<RewardStatus> BondRewardStatusList;  // one for each step of the bond's row
  int32_t BondLevel = 0;                           // number of awakenings, 0 to 3
  bool operator==(const HeroBondDbModel&) const = default;
};

/// The awakening skin of a hero.
struct HeroSkinDbModel {
  int32_t HeroId = 0;
  int32_t SkinId = 0;  // 0 for a hero without skins
  int32_t Star = 0;    // 0 until it is unlocked
  bool IsWear = false;
  bool operator==(const HeroSkinDbModel&) const = default;
};

}  // namespace App::Runtime::Modules
