#pragma once
#include <cstdint>
#include <string>

namespace Game::Runtime::System::Battle {

/// "1000", "12.3K", "2M": one decimal, rounded.
std::string LongFormat(int64_t number);

}  // namespace Game::Runtime::System::Battle
