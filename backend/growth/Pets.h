#pragma once
#include "Call.h"

namespace Backend {

/// The pet that accompanies an account's player into battles; 0: none.
int32_t PetOf(const Call& call, const Account& account);

}  // namespace Backend
