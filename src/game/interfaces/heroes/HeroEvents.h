#pragma once
#include <string>
#include <vector>

#include "game/interfaces/heroes/HeroDbModel.h"

/// Events about heroes, on the architecture's bus. They carry the records as they are after the change.
namespace App::Runtime::Modules {

struct HeroUpgradeLevelEvent {
  HeroDbModel Hero;
};
/// Several heroes were won or changed.
struct HeroUpdateEvent {
  std::vector<HeroDbModel> Heroes;
};
/// A message for the player, already translated.
struct HeroSystemTipsEvent {
  std::string Message;
};
/// The reward of a bond was claimed.
struct HeroBondUpdateEvent {};
/// A hero's skin was unlocked, upgraded, put on or taken off.
struct HeroSkinEvent {};

// The red dots of skins, levels and awakenings have to be updated.
struct HeroSkinUpgradeRedDotEvent {};
struct HeroUpgradeRedDotEvent {};
struct HeroBondAwakenRedDotEvent {};

}  // namespace App::Runtime::Modules
