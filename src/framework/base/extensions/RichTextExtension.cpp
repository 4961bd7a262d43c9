/*
 * Puts a text between an opening and a closing markup tag, with the size or colour written into
 * the opening one. The text goes in as it is, so markup from one call can be wrapped by another.
 */
#include "framework/base/extensions/RichTextExtension.h"

#include <fmt/format.h>

#include "engine/base/Errors.h"
#include "framework/base/extensions/StringExtension.h"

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
  if (hexColor.empty()) throw Engine::ArgumentOutOfRangeError("hexColor");
  // The sign is put in front before the test, so "fff" and "#fff" both end up as color=#fff. The
  // error message quotes the value as the caller passed it.
  std::string color = (hexColor.starts_with('#') ? "" : "#") + std::string(hexColor);
  if (!Brook::IsHexadecimal(color))
    throw Engine::ArgumentError(fmt::format(
        "Passed hex color string isn't a valid notation. Passed value: {} (Parameter 'hexColor')", hexColor));
  return fmt::format("<color={}>{}</color>", color, input);
}

}  // namespace Kestrel::Core::Extensions::RichTextExtension
