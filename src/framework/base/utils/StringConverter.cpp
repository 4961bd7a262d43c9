/*
 * Parses trimmed pieces of text into a flag or a rectangle, and copies plain strings as they are.
 */
#include "framework/base/utils/StringConverter.h"

#include "engine/base/Numbers.h"
#include "engine/base/Utf8.h"
#include "framework/base/extensions/TextExtension.h"

namespace Kestrel::Utils::StringConvert {

using Core::Extensions::Trim;

bool TryConvert(std::string_view self, bool& result) {
  std::string word = Engine::Utf8::ToLower(Trim(self));
  result = word == "true";
  return result || word == "false";
}

// The result is reset first and filled in only after all four numbers have parsed, so a failure
// never leaves half a rectangle.
bool TryConvert(std::string_view self, Engine::Rect& result) {
  result = {};
  float numbers[4];
  for (float& number : numbers) {
    size_t end = self.find(',');
    auto parsed = Engine::ParseNumber<float>(Trim(self.substr(0, end)));
    // Only the fourth number may lack a comma after it: "1,2" fails at the 2.
    if (!parsed || (end == std::string_view::npos && &number != &numbers[3])) return false;
    number = *parsed;
    self.remove_prefix(std::min(end, self.size() - 1) + 1);
  }
  result = {numbers[0], numbers[1], numbers[2], numbers[3]};
  return true;
}

bool TryConvert(std::string_view self, std::string& result) {
  result = self;
  return true;
}

}  // namespace Kestrel::Utils::StringConvert
