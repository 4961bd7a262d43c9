/*
 * Divides a byte count by 1024 while it exceeds 512 and a larger unit remains, so 600 gives 0.6KB;
 * negative counts stay in Bytes.
 */
#include "framework/base/utils/ByteUtil.h"

#include "engine/base/Format.h"

namespace Kestrel::Utils::ByteUtil {

std::string ToHumanReadable(int64_t bytes) {
  static constexpr const char* Units[] = {"Bytes", "KB", "MB", "GB", "TB", "PB"};
  auto count = static_cast<double>(bytes);
  size_t unit = 0;
  for (; count > 512 && unit + 1 < std::size(Units); ++unit) count /= 1024;
  return Engine::Format("{0:N1}{1}", count, Units[unit]);
}

}  // namespace Kestrel::Utils::ByteUtil
