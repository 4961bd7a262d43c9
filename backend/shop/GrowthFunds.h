#pragma once
#include "Call.h"
#include "config/economy/GiftPacks.h"

namespace Backend {

/// Returns all rewards of a fund that the player has earned but not claimed, and marks them as claimed.
Items CollectFund(Call& call, Cfg::GrowthFundType type);
/// Resets a fund, including its purchases, and informs the client.
void ForgetFund(Call& call, Cfg::GrowthFundType type);

}  // namespace Backend
