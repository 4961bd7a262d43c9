#pragma once
#include "Call.h"

namespace Backend {

/// A look for the wall, also one that is still an item.
bool OwnsWallSkin(const Call& call);

}  // namespace Backend
