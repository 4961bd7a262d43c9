/*
 * Shortens amounts by integer division, so that they are never rounded up.
 */
#include "ui/kit/Amounts.h"

#include "engine/base/Format.h"

namespace App::Runtime::View {

std::string ToHumanReadable(int64_t amount) {
  // Negated as unsigned, since the lowest `int64_t` has no positive counterpart.
  uint64_t size = amount < 0 ? 0 - static_cast<uint64_t>(amount) : static_cast<uint64_t>(amount);
  std::string sign = amount < 0 ? "-" : "";
  if (size < 1000) return sign + std::to_string(size);
  uint64_t unit = 1000;
  size_t name = 0;
  for (; name < 4 && size / unit >= 1000; ++name) unit *= 1000;
  // 25650 / 100 is 256, shown as 25.6; 25000 has no remainder and becomes "25K".
  double shown = static_cast<double>(size / (unit / 10)) / 10;
  return Engine::Format(size % unit ? "{0}{1:0.0}{2}" : "{0}{1}{2}", sign, shown,
                        std::string_view("KMBTQ").substr(name, 1));
}

}  // namespace App::Runtime::View
