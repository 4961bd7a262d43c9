#pragma once
#include "Call.h"
#include "config/economy/Shops.h"

namespace Backend {

/// The cards, monthly and lifetime, that are active for the player now.
std::vector<const Cfg::Shop::CardCfg*> ActiveCards(const Call& call);

}  // namespace Backend
