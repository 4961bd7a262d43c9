#pragma once
#include <cstdint>

namespace App::Runtime::Modules {

// Tickets or layers may have changed, in the abyss and in the suits' towers: their red dots have to be updated.
struct TowerRedDotEvent {};
struct FlushTowerRedDotEvent {};

/// The player has reached a new record in the abyss.
struct AbyssDungeonPassedEvent {
  int32_t HighestPassedLayer = 0;
  bool operator==(const AbyssDungeonPassedEvent&) const = default;
};

}  // namespace App::Runtime::Modules
