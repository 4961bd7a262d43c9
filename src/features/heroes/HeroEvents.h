#pragma once
#include <string>
#include <vector>

#include "features/heroes/HeroDbModel.h"

/// What happens to heroes, on the architecture's bus. Events carry the records as they are after the change.
namespace App::Runtime::Modules {

struct HeroUpgradeLevelEvent {
  HeroDbModel Hero;
};
/// Several heroes came or changed.
struct HeroUpdateEvent {
  std::vector<HeroDbModel> Heroes;
};
/// Something to tell the player, in his language.
struct HeroSystemTipsEvent {
  std::string Message;
};
/// The reward of a bond was claimed.
struct HeroBondUpdateEvent {};
/// A hero's skin was unlocked, raised, put on or taken off.
struct HeroSkinEvent {};

// The red dots of these have to be looked at again.
struct HeroSkinUpgradeRedDotEvent {};
struct HeroUpgradeRedDotEvent {};
struct HeroBondAwakenRedDotEvent {};

}  // namespace App::Runtime::Modules
