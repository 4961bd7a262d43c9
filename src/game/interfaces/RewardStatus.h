#pragma once
#include <cstdint>

namespace App::Runtime::Modules {

/// The status of a reward for a goal. It can only be claimed while it is `Reached`.
enum class RewardStatus : int32_t { None = 0, NotReached = 1, Reached = 2, Received = 3 };

}  // namespace App::Runtime::Modules
