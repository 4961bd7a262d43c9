#pragma once
#include <cstdint>

namespace App::Runtime::Modules {

/// The map has to be drawn anew: the player or his goal has moved, a floor or a box was opened, or the run is over.
struct SecretDungeonPlayerPosChangeEvents {};
/// A run was entered, and its map is open.
struct SecretDungeonEnterDungeonEvent {};
struct SecretDungeonPlayerBuyMysteriousShopItemEvents {};
/// What the shop has left has changed: by a purchase, or with a new day.
struct SecretDungeonPlayerBuyDungeonShopItemEvents {};
/// The boss of the last floor was beaten.
struct SecretDungeonPassedEvent {
  int32_t DungeonId = 0;
  bool operator==(const SecretDungeonPassedEvent&) const = default;
};

}  // namespace App::Runtime::Modules
