#include "engine/base/Color.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <utility>

namespace Engine {
namespace {

constexpr std::pair<std::string_view, uint32_t> Names[] = {
    {"aqua", 0x00FFFF},      {"black", 0x000000},   {"blue", 0x0000FF},    {"brown", 0xA52A2A},  {"cyan", 0x00FFFF},
    {"darkblue", 0x0000A0},  {"fuchsia", 0xFF00FF}, {"gray", 0x808080},    {"green", 0x008000},  {"grey", 0x808080},
    {"lightblue", 0xADD8E6}, {"lime", 0x00FF00},    {"magenta", 0xFF00FF}, {"maroon", 0x800000}, {"navy", 0x000080},
    {"olive", 0x808000},     {"orange", 0xFFA500},  {"purple", 0x800080},  {"red", 0xFF0000},    {"silver", 0xC0C0C0},
    {"teal", 0x008080},      {"white", 0xFFFFFF},   {"yellow", 0xFFFF00},
};

int HexDigit(char c) {
  if (c >= '0' && c <= '9') return c - '0';
  c |= 0x20;
  return c >= 'a' && c <= 'f' ? c - 'a' + 10 : -1;
}

}  // namespace

std::optional<Color> Color::Parse(std::string_view text) {
  if (text.empty()) return std::nullopt;
  if (text[0] != '#') {
    std::string lower(text);
    std::ranges::transform(lower, lower.begin(), [](char c) { return c >= 'A' && c <= 'Z' ? c | 0x20 : c; });
    if (lower == "clear" || lower == "transparent") return Clear;
    for (auto [name, rgb] : Names)
      if (name == lower) return Color{float(rgb >> 16) / 255, float(rgb >> 8 & 255) / 255, float(rgb & 255) / 255, 1};
    return std::nullopt;
  }
  text.remove_prefix(1);
  size_t digits = text.size();
  if (digits != 3 && digits != 4 && digits != 6 && digits != 8) return std::nullopt;
  size_t width = digits > 4 ? 2 : 1;
  float parts[4] = {0, 0, 0, 1};
  for (size_t i = 0; i * width < digits; ++i) {
    int high = HexDigit(text[i * width]), low = HexDigit(text[i * width + width - 1]);
    if (high < 0 || low < 0) return std::nullopt;
    parts[i] = float(high * 16 + low) / 255;
  }
  return Color{parts[0], parts[1], parts[2], parts[3]};
}

std::string Color::Hex(bool withAlpha) const {
  auto byte = [](float f) { return static_cast<int>(std::lrint(std::clamp(f, 0.0f, 1.0f) * 255)); };
  std::string text = fmt::format("{:02X}{:02X}{:02X}", byte(r), byte(g), byte(b));
  return withAlpha ? text + fmt::format("{:02X}", byte(a)) : text;
}

}  // namespace Engine
