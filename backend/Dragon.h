#pragma once
#include "Call.h"

namespace Backend {

/// Battles with the dragon that the player has ever entered.
int32_t DragonChallenges(const Call& call);

}  // namespace Backend
