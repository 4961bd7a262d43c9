#pragma once
#include "Call.h"

namespace Backend {

/// The enemies that defend an account's player: rows of the enemy table.
std::vector<int32_t> LineUpOf(const Call& call, const Account& account);

}  // namespace Backend
