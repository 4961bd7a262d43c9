#pragma once
#include "Call.h"

namespace Backend {

/// What the waves of a battle drop beside its rewards while curiosities are exchanged. Goes by `Chance()`.
Items DropCuriosities(const Call& call, int32_t chapter, int32_t waves);

}  // namespace Backend
