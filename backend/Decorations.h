#pragma once
#include "Call.h"

namespace Backend {

/// Adds copies of something that a hero can wear, and tells it. The first is worn, the others pay for its stars. False
/// when the player has it already.
bool GainDecoration(Call& call, int32_t item, int64_t copies);

}  // namespace Backend
