/*
 * Shortens a number above 1000 with the largest unit that it exceeds; all others, negative ones
 * included, keep their digits.
 */
#include "battle/core/LongFormat.h"

#include <utility>

#include "engine/base/Format.h"

namespace Game::Runtime::System::Battle {

std::string LongFormat(int64_t number) {
  for (auto [unit, name] : {std::pair{int64_t{1'000'000'000}, "B"}, {int64_t{1'000'000}, "M"}, {int64_t{1'000}, "K"}}) {
    if (number <= unit) continue;
    // 12345 gives 123 tenths and a next digit of 4, so "12.3K".
    int64_t tenths = number / (unit / 10) + (number / (unit / 100) % 10 >= 5);
    return Engine::Format("{0:0.#}{1}", static_cast<double>(tenths) / 10, name);
  }
  return std::to_string(number);
}

}  // namespace Game::Runtime::System::Battle
