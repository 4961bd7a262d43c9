#pragma once
#include "Call.h"

namespace Backend {

/// The highest layer of the abyss that the player has passed.
int32_t AbyssLayer(const Call& call);

}  // namespace Backend
