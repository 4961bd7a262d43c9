#pragma once
#include <string>
#include <string_view>

#include "engine/base/Color.h"
#include "engine/base/Describe.h"

namespace Kestrel::Core::Extensions {

/// The colours that markup knows by name, as 0xRRGGBBAA.
enum class RichTextColor : uint32_t {
  Aqua = 0x00FFFFFF,
  Black = 0x000000FF,
  Blue = 0x0000FFFF,
  Brown = 0xA52A2AFF,
  Cyan = 0x00FFFFFF,
  DarkBlue = 0x0000A0FF,
  Fuchsia = 0xFF00FFFF,
  Green = 0x008000FF,
  Grey = 0x808080FF,
  LightBlue = 0xADD8E6FF,
  Lime = 0x00FF00FF,
  Magenta = 0xFF00FFFF,
  Maroon = 0x800000FF,
  Navy = 0x000080FF,
  Olive = 0x808000FF,
  Orange = 0xFFA500FF,
  Purple = 0x800080FF,
  Red = 0xFF0000FF,
  Silver = 0xC0C0C0FF,
  Teal = 0x008080FF,
  White = 0xFFFFFFFF,
  Yellow = 0xFFFF00FF
};
BOOST_DESCRIBE_ENUM(RichTextColor, Aqua, Black, Blue, Brown, Cyan, DarkBlue, Fuchsia, Green, Grey, LightBlue, Lime,
                    Magenta, Maroon, Navy, Olive, Orange, Purple, Red, Silver, Teal, White, Yellow)

/// Wraps a text in the markup of the text widgets.
namespace RichTextExtension {

std::string Bold(std::string_view input);
std::string Italics(std::string_view input);
std::string Size(std::string_view input, int size);
std::string Color(std::string_view input, Engine::Color color);
std::string Color(std::string_view input, RichTextColor color);
/// 3, 6 or 8 hexadecimal digits, with or without "#"; throws `ArgumentError` for anything else.
std::string Color(std::string_view input, std::string_view hexColor);

}  // namespace RichTextExtension
}  // namespace Kestrel::Core::Extensions
