#pragma once
#include <cstdint>

namespace App::Runtime::Modules {

/// The map has to be updated: the player or his destination has moved, a floor or a box was opened, or the run is over.
struct SecretDungeonPlayerPosChangeEvents {};
/// A run was entered and its map opened.
struct SecretDungeonEnterDungeonEvent {};
struct SecretDungeonPlayerBuyMysteriousShopItemEvents {};
/// The shop's remaining stock has changed, through a purchase or a new day.
struct SecretDungeonPlayerBuyDungeonShopItemEvents {};
/// The boss of the last floor was beaten.
struct SecretDungeonPassedEvent {
  int32_t DungeonId = 0;
  bool operator==(const SecretDungeonPassedEvent&) const = default;
};

}  // namespace App::Runtime::Modules
