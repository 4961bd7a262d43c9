#pragma once
#include "Call.h"

namespace Backend {

/// The highest normal chapter that an account's player in a world has won; 0 for none.
int32_t HighestPassed(Account& account, int32_t world);

/// For developers: as if the player had won all chapters up to this one.
void PassChapters(Call& call, int32_t chapter);

}  // namespace Backend
