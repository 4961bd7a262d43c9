#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// Red, green, blue and alpha from 0 to 1, not premultiplied.
struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  constexpr bool operator==(const Color&) const = default;
  constexpr Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
  constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
  static constexpr Color LerpUnclamped(Color x, Color y, float t) {
    return {x.r + (y.r - x.r) * t, x.g + (y.g - x.g) * t, x.b + (y.b - x.b) * t, x.a + (y.a - x.a) * t};
  }
  static constexpr Color Lerp(Color x, Color y, float t) { return LerpUnclamped(x, y, t < 0 ? 0 : t > 1 ? 1 : t); }

  /// From 0xRRGGBB, opaque.
  static constexpr Color Rgb(uint32_t rgb) {
    auto channel = [rgb](int shift) { return static_cast<float>(rgb >> shift & 255) / 255; };
    return {channel(16), channel(8), channel(0), 1};
  }
  /// "#rgb", "#rgba", "#rrggbb", "#rrggbbaa" or an HTML colour name in any case; none for anything else.
  static std::optional<Color> Parse(std::string_view text);
  /// "rrggbb" or "rrggbbaa" in capitals, without "#".
  std::string Hex(bool withAlpha = false) const;

  static const Color White, Black, Clear, Red, Green, Blue, Magenta, Gray;
};

inline constexpr Color Color::White{1, 1, 1, 1};
inline constexpr Color Color::Black{0, 0, 0, 1};
inline constexpr Color Color::Clear{0, 0, 0, 0};
inline constexpr Color Color::Red{1, 0, 0, 1};
inline constexpr Color Color::Green{0, 1, 0, 1};
inline constexpr Color Color::Blue{0, 0, 1, 1};
inline constexpr Color Color::Magenta{1, 0, 1, 1};
inline constexpr Color Color::Gray{0.5f, 0.5f, 0.5f, 1};

}  // namespace Engine
