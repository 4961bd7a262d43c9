/*
 * Reads one, two or four numbers as four sides, and gives nothing for another count or an
 * unreadable number.
 */
#include "engine/core/Sides.h"

#include <vector>

#include "engine/base/Numbers.h"

namespace Engine {

std::optional<std::array<float, 4>> ParseSides(std::string_view text) {
  std::vector<float> sides;
  for (size_t start; (start = text.find_first_not_of(" ,")) != std::string_view::npos;) {
    // After the last number no separator is found, and `npos` is cut to the length.
    size_t end = std::min(text.find_first_of(" ,", start), text.size());
    auto side = ParseNumber<float>(text.substr(start, end - start));
    if (!side) return std::nullopt;
    sides.push_back(*side);
    text.remove_prefix(end);
  }
  if (sides.size() == 1) return {{sides[0], sides[0], sides[0], sides[0]}};
  // "8 4" gives left 8, top 4, right 8, bottom 4.
  if (sides.size() == 2) return {{sides[0], sides[1], sides[0], sides[1]}};
  if (sides.size() == 4) return {{sides[0], sides[1], sides[2], sides[3]}};
  return std::nullopt;
}

}  // namespace Engine
