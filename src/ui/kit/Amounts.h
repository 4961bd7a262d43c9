#pragma once
#include <cstdint>
#include <string>

namespace App::Runtime::View {

/// 25600 is "25.6K", cut off after one decimal; then come M, B, T and Q.
std::string ToHumanReadable(int64_t amount);

}  // namespace App::Runtime::View
