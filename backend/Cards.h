#pragma once
#include "Call.h"
#include "config/economy/Shops.h"

namespace Backend {

/// The month card and the lifetime card, as far as the player has them now.
std::vector<const Cfg::Shop::CardCfg*> ActiveCards(const Call& call);

}  // namespace Backend
