#pragma once
#include "Call.h"

namespace Backend {

/// The furthest wave that the player has ever reached in a trial.
int32_t BestWave(const Call& call, int32_t trial);

}  // namespace Backend
