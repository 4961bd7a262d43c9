#pragma once
#include "Call.h"

namespace Backend {

/// How often the player has won in a suit's trial.
int32_t TrialChallenges(const Call& call, int32_t trial);

}  // namespace Backend
