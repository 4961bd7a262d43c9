#pragma once
#include "Call.h"

namespace Backend {

/// The pet that goes into an account's battles; 0 for none.
int32_t PetOf(const Call& call, Account& account);

}  // namespace Backend
