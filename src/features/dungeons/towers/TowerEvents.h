#pragma once
#include <cstdint>

namespace App::Runtime::Modules {

// Tickets or layers may have changed: red dots look again. Of the abyss, and of the suits' towers.
struct TowerRedDotEvent {};
struct FlushTowerRedDotEvent {};

/// The player has got further down into the abyss than ever before.
struct AbyssDungeonPassedEvent {
  int32_t HighestPassedLayer = 0;
};

}  // namespace App::Runtime::Modules
