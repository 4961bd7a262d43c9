#pragma once
#include "Call.h"
#include "config/economy/GiftPacks.h"

namespace Backend {

/// What the player has reached in a fund and not taken; it counts as taken from now on.
Items CollectFund(Call& call, Cfg::GrowthFundType type);
/// It begins anew: nothing of it was bought or taken. The player learns of it.
void ForgetFund(Call& call, Cfg::GrowthFundType type);

}  // namespace Backend
