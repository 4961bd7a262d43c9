#pragma once
#include "Call.h"
#include "config/UnlockConditions.h"

namespace Backend {

/// Whether the player meets a condition; one that this server cannot check holds for nobody.
bool Holds(const Call& call, const Cfg::UnlockCondition& condition);

}  // namespace Backend
