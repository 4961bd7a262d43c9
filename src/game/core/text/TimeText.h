#pragma once
#include <string>

#include "framework/base/utils/DateTime.h"

namespace App::Runtime {

/// "1天 5分" in the player's language: what is 0 is left out. Empty for less than a second.
std::string FormatTimeDifference(Kestrel::Core::Utils::TimeSpan span);

}  // namespace App::Runtime
