#pragma once
#include "Call.h"

namespace Backend {

/// The highest normal chapter that an account's player in a world has won; 0: none.
int32_t HighestPassed(const Account& account, int32_t world);

/// For developers: marks all chapters up to this one as won.
void PassChapters(Call& call, int32_t chapter);

}  // namespace Backend
