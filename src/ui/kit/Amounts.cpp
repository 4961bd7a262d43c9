#include "ui/kit/Amounts.h"

#include <fmt/format.h>

namespace App::Runtime::View {

std::string ToHumanReadable(int64_t amount) {
  uint64_t size = amount < 0 ? 0 - static_cast<uint64_t>(amount) : static_cast<uint64_t>(amount);
  std::string sign = amount < 0 ? "-" : "";
  if (size < 1000) return sign + std::to_string(size);
  uint64_t unit = 1000;
  size_t name = 0;
  for (; name < 4 && size / unit >= 1000; ++name) unit *= 1000;
  std::string decimal = size % unit == 0 ? "" : fmt::format(".{}", size % unit / (unit / 10));
  return fmt::format("{}{}{}{}", sign, size / unit, decimal, "KMBTQ"[name]);
}

}  // namespace App::Runtime::View
