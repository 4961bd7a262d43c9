#pragma once
#include "Call.h"

namespace Backend {

/// Whether the player has a skin for the wall, even if it is still an item in his bag.
bool OwnsWallSkin(const Call& call);

}  // namespace Backend
