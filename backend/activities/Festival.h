#pragma once
#include "Call.h"
#include "config/economy/GiftPacks.h"

namespace Backend {

/// Whether a fund belongs to a festival that isn't open now.
bool IsFestivalOver(const Call& call, Cfg::GrowthFundType fund);

}  // namespace Backend
