#pragma once
#include <charconv>
#include <cmath>
#include <cstdint>
#include <limits>
#include <optional>
#include <string_view>

namespace Engine {

/// Truncates towards zero. Out of range gives the nearest limit, NaN gives 0; for both a plain cast would be undefined.
template <class Int, class Float>
constexpr Int Saturate(Float value) {
  if (value != value) return 0;
  // The largest integer may round up to one past itself as a float, so compare with that bound exclusively.
  constexpr Float above = static_cast<Float>(std::numeric_limits<Int>::max() / 2 + 1) * 2;
  if (value >= above) return std::numeric_limits<Int>::max();
  if (value <= static_cast<Float>(std::numeric_limits<Int>::min())) return std::numeric_limits<Int>::min();
  return static_cast<Int>(value);
}

// For numbers from outside: the result stops at the limits instead of overflowing.
constexpr int64_t SaturatedAdd(int64_t a, int64_t b) {
  int64_t sum = 0;
  return __builtin_add_overflow(a, b, &sum) ? (a < 0 ? INT64_MIN : INT64_MAX) : sum;
}
constexpr int64_t SaturatedMultiply(int64_t a, int64_t b) {
  int64_t product = 0;
  return __builtin_mul_overflow(a, b, &product) ? ((a < 0) != (b < 0) ? INT64_MIN : INT64_MAX) : product;
}

/// The whole text as a number, or none. No locale, no surrounding space; a leading "+" is accepted.
template <class Number>
std::optional<Number> ParseNumber(std::string_view text) {
  if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
  Number value{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (error != std::errc() || end != text.data() + text.size() || text.empty()) return std::nullopt;
  return value;
}

constexpr float Clamp01(float value) { return value < 0 ? 0 : value > 1 ? 1 : value; }

}  // namespace Engine
