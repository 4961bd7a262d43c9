#pragma once
#include "Call.h"

namespace Backend {

/// On how many days of a festival the player has come.
int32_t FestivalDays(const Call& call, int32_t festival);

}  // namespace Backend
