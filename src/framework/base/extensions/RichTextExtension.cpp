#include "framework/base/extensions/RichTextExtension.h"

#include <fmt/format.h>

#include "engine/base/Errors.h"

namespace Kestrel::Core::Extensions::RichTextExtension {

std::string Bold(std::string_view input) { return fmt::format("<b>{}</b>", input); }
std::string Italics(std::string_view input) { return fmt::format("<i>{}</i>", input); }
std::string Size(std::string_view input, int size) { return fmt::format("<size={}>{}</size>", size, input); }

std::string Color(std::string_view input, Engine::Color color) {
  return fmt::format("<color=#{}>{}</color>", color.Hex(), input);
}

std::string Color(std::string_view input, RichTextColor color) {
  return fmt::format("<color={}>{}</color>", Engine::EnumName(color), input);
}

std::string Color(std::string_view input, std::string_view hexColor) {
  std::string_view digits = hexColor.substr(hexColor.starts_with('#') ? 1 : 0);
  bool known = (digits.size() == 3 || digits.size() == 6 || digits.size() == 8) &&
               digits.find_first_not_of("0123456789abcdefABCDEF") == std::string_view::npos;
  if (!known)
    throw Engine::ArgumentError(fmt::format(
        "Passed hex color string isn't a valid notation. Passed value: {} (Parameter 'hexColor')", hexColor));
  return fmt::format("<color=#{}>{}</color>", digits, input);
}

}  // namespace Kestrel::Core::Extensions::RichTextExtension
