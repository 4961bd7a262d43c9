#pragma once
#include "game/interfaces/heroes/HeroViewParams.h"

/// Events on the architecture's bus.
namespace App::Runtime::Modules {

/// A bond was awakened.
struct BondAwakenViewEvent {
  int32_t CurrentIndex = 0;  // the awakening that screens show next, 0 to 2
};
/// The screen that shows what an awakening has changed has to refresh.
struct BondAwakenUpgradeViewEvent {
  View::CommanderUpgradeAwakenBondViewParam Param;
};

}  // namespace App::Runtime::Modules
