#pragma once
#include "engine/base/Errors.h"

namespace Kestrel::Core::Extensions {

template <class Float>
constexpr Float Complement(Float value) {
  if (!(value >= 0 && value <= 1))
    throw Engine::ArgumentOutOfRangeError("Expects value between in range 0 to 1. (Parameter 'value')");
  return 1 - value;
}

/// 1 for 0, too.
constexpr float Sign(float value) { return value >= 0 ? 1 : -1; }

/// Both ends are included.
constexpr bool InRange(int value, int min, int max) { return min <= value && value <= max; }

/// Maps one range to 0 … 1, or to another range. Values outside stay outside.
constexpr float Normalize(float value, float min, float max) { return (value - min) / (max - min); }
constexpr float Map(float value, float min, float max, float targetMin, float targetMax) {
  return (value - min) * ((targetMax - targetMin) / (max - min)) + targetMin;
}

}  // namespace Kestrel::Core::Extensions
