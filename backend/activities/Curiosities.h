#pragma once
#include "Call.h"

namespace Backend {

/// Additional drops for the waves of a battle, while an exchange of curiosities is open. Random, by `Chance()`.
Items DropCuriosities(const Call& call, int32_t chapter, int32_t waves);

}  // namespace Backend
