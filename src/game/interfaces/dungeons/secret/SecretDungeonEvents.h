#pragma once
#include <cstdint>

namespace App::Runtime::Modules {

/// The map has to be updated: the player or his destination has moved, or a box was opened.
struct SecretDungeonPlayerPosChangeEvents {};
/// A run was entered and its map opened.
struct SecretDungeonEnterDungeonEvent {};
struct SecretDungeonPlayerBuyMysteriousShopItemEvents {};
struct SecretDungeonPlayerBuyDungeonShopItemEvents {};
struct SecretDungeonEnterNextLevelEvents {};
struct SecretDungeonRedDotEvent {};
/// The boss of the last floor was beaten.
struct SecretDungeonPassedEvent {
  int32_t DungeonId = 0;
  bool operator==(const SecretDungeonPassedEvent&) const = default;
};

}  // namespace App::Runtime::Modules
