#pragma once
#include "Call.h"

namespace Backend {

/// Gives the caller's player a package as if he had paid for it.
void GivePackage(Call& call, const std::string& id);

}  // namespace Backend
