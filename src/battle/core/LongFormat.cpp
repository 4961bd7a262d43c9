#include "battle/core/LongFormat.h"

#include <fmt/format.h>

#include <utility>

namespace Game::Runtime::System::Battle {

std::string LongFormat(int64_t number) {
  for (auto [unit, name] : {std::pair{int64_t{1'000'000'000}, 'B'}, {int64_t{1'000'000}, 'M'}, {int64_t{1'000}, 'K'}}) {
    if (number <= unit) continue;
    int64_t tenths = number / (unit / 10) + (number / (unit / 100) % 10 >= 5);
    return tenths % 10 == 0 ? fmt::format("{}{}", tenths / 10, name)
                            : fmt::format("{}.{}{}", tenths / 10, tenths % 10, name);
  }
  return fmt::format("{}", number);
}

}  // namespace Game::Runtime::System::Battle
