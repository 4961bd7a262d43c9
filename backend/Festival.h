#pragma once
#include "Call.h"
#include "config/economy/GiftPacks.h"

namespace Backend {

/// On how many days of a festival the player has come.
int32_t FestivalDays(const Call& call, int32_t festival);
/// Whether a fund belongs to a festival that is not on.
bool IsFestivalOver(const Call& call, Cfg::GrowthFundType fund);

}  // namespace Backend
