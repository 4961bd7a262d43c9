/*
 * Turns text or packed 32-bit numbers into colours and back, one byte per channel from red at the
 * top.
 */
#include "framework/base/extensions/ColorExtension.h"

#include "engine/base/Numbers.h"

namespace Kestrel::Core::Extensions {

using Engine::Color;

Color ToColor(std::string_view html, Color defaultColor) {
  std::string text(html);
  if (!text.starts_with('#')) text.insert(0, 1, '#');
  return Color::Parse(text).value_or(defaultColor);
}

Color ToColor(uint32_t hex) {
  auto channel = [&](int shift) { return static_cast<float>(hex >> shift & 0xFF) / 255; };
  return {channel(24), channel(16), channel(8), channel(0)};
}

uint32_t ToHex(Color color) {
  // Clamping first keeps each product within a byte; the cast then drops the fraction, so 0.5
  // becomes 127.
  auto channel = [](float value) { return static_cast<uint32_t>(Engine::Clamp01(value) * 255); };
  return channel(color.r) << 24 | channel(color.g) << 16 | channel(color.b) << 8 | channel(color.a);
}

}  // namespace Kestrel::Core::Extensions
