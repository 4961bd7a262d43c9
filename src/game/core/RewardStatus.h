#pragma once
#include <cstdint>

namespace App::Runtime::Modules {

/// Where the player stands with a reward that a goal brings: only one that was reached can be claimed.
enum class RewardStatus : int32_t { None = 0, NotReached = 1, Reached = 2, Received = 3 };

}  // namespace App::Runtime::Modules
