#pragma once
#include <cstdint>
#include <string>

namespace Kestrel::Utils::ByteUtil {

/// "512.0Bytes", "1.5KB", "3.2MB": more than half of a unit is written in that unit.
std::string ToHumanReadable(int64_t bytes);

}  // namespace Kestrel::Utils::ByteUtil
