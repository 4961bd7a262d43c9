#pragma once
#include "Call.h"

namespace Backend {

/// Counts something for the tasks that lead new players on. `kind` is the type id of what they ask for.
void CountGuideTasks(Call& call, int32_t kind, int32_t value, bool absolute);

}  // namespace Backend
