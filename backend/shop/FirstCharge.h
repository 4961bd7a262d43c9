#pragma once
#include "Call.h"

namespace Backend {

/// Delivers the packs of first purchases that are due. This comes right after the login, during which the player
/// wouldn't see the rewards.
void GiveFirstChargeDays(Call& call);

}  // namespace Backend
