/*
 * Turns text into a colour and a colour back into hex digits. Parse looks names up in a table in
 * lower case, and brings each form that starts with "#" to eight digits before it reads them as
 * one number. What Hex returns needs a "#" in front before Parse takes it.
 */
#include "engine/base/Color.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <utility>

#include "engine/base/Utf8.h"

namespace Engine {
namespace {

constexpr std::pair<std::string_view, uint32_t> Names[] = {
    {"aqua", 0x00FFFF},      {"black", 0x000000},   {"blue", 0x0000FF},    {"brown", 0xA52A2A},  {"cyan", 0x00FFFF},
    {"darkblue", 0x0000A0},  {"fuchsia", 0xFF00FF}, {"gray", 0x808080},    {"green", 0x008000},  {"grey", 0x808080},
    {"lightblue", 0xADD8E6}, {"lime", 0x00FF00},    {"magenta", 0xFF00FF}, {"maroon", 0x800000}, {"navy", 0x000080},
    {"olive", 0x808000},     {"orange", 0xFFA500},  {"purple", 0x800080},  {"red", 0xFF0000},    {"silver", 0xC0C0C0},
    {"teal", 0x008080},      {"white", 0xFFFFFF},   {"yellow", 0xFFFF00},
};

}  // namespace

std::optional<Color> Color::Parse(std::string_view text) {
  if (text.empty()) return std::nullopt;
  if (text[0] != '#') {
    std::string lower = Utf8::ToLower(text);
    if (lower == "clear" || lower == "transparent") return Clear;
    for (auto [name, rgb] : Names)
      if (name == lower) return Rgb(rgb);
    return std::nullopt;
  }
  std::string digits;  // those of "rrggbbaa"
  // Short forms double each digit: "#fa0" gives "ffaa00", and the next line adds "FF" for opaque.
  for (char digit : text.substr(1)) digits.append(text.size() > 5 ? 1 : 2, digit);
  if (digits.size() == 6) digits += "FF";
  uint32_t rgba = 0;
  // from_chars stops at the first character that is no hex digit, so its end pointer tells whether
  // all eight were read.
  if (digits.size() != 8 || std::from_chars(&digits[0], &digits[8], rgba, 16).ptr != &digits[8]) return std::nullopt;
  return Rgb(rgba >> 8).WithAlpha(static_cast<float>(rgba & 255) / 255);
}

std::string Color::Hex(bool withAlpha) const {
  // 0.5 gives 127.5, which rounds to 128, written "80".
  auto byte = [](float f) { return static_cast<int>(std::lrint(std::clamp(f, 0.0f, 1.0f) * 255)); };
  std::string text = fmt::format("{:02X}{:02X}{:02X}", byte(r), byte(g), byte(b));
  return withAlpha ? text + fmt::format("{:02X}", byte(a)) : text;
}

}  // namespace Engine
