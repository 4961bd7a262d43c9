#pragma once
#include "Call.h"
#include "config/units/Commanders.h"

namespace Backend {

bool HasCommander(const Call& call, int32_t id);

/// The commander who leads an account's battles, and the skin that he wears; 0: none.
std::pair<int32_t, int32_t> CommanderOf(const Call& call, const Account& account);

}  // namespace Backend
