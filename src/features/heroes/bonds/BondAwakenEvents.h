#pragma once
#include "features/heroes/HeroViewParams.h"

/// On the architecture's bus.
namespace App::Runtime::Modules {

/// A bond was awakened.
struct BondAwakenViewEvent {
  int32_t CurrentIndex = 0;  // the awakening that screens show next, 0 to 2
};
/// The screen that tells what an awakening has brought fills itself anew.
struct BondAwakenUpgradeViewEvent {
  View::CommanderUpgradeAwakenBondViewParam Param;
};

}  // namespace App::Runtime::Modules
