/*
 * Splits values at each "|", puts the same text before and after each part, and formats the text
 * with the parts as its arguments.
 */
#include "game/core/text/Text.h"

#include <vector>

#include "engine/base/Format.h"

namespace App::Runtime {

std::string FillIn(std::string_view text, std::string_view values, std::string_view before, std::string_view after) {
  std::vector<std::string> parts;
  // Because of `<=`, "a||b" gives three parts and an empty string gives one.
  for (size_t start = 0; start <= values.size();) {
    size_t end = std::min(values.find('|', start), values.size());
    parts.push_back(std::string(before).append(values.substr(start, end - start)).append(after));
    start = end + 1;
  }
  return Engine::FormatWith(text, std::vector<Engine::FormatArg>(parts.begin(), parts.end()));
}

}  // namespace App::Runtime
