#pragma once
#include <cstdint>
#include <string>

namespace Engine {

/// A small generator whose results are the same everywhere and whose state can be copied (xoshiro128**).
class Random {
 public:
  explicit Random(uint64_t seed);

  uint32_t Next();
  /// From `min` up to, not including, `max`; `min` when the range is empty.
  int32_t Range(int32_t min, int32_t max);
  /// From `min` to `max`, both possible.
  int32_t RangeInclusive(int32_t min, int32_t max);
  float Range(float min, float max);
  /// From 0 to 1, both ends possible.
  float Value();
  /// From 0 up to, not including, 1.
  double NextDouble();

  /// The generator that the game shares; seeded by the clock unless a test sets it.
  static Random& Shared();

 private:
  uint32_t state_[4];
};

/// A fresh random identifier in the form 8-4-4-4-12, from the system's secure source.
std::string NewGuid();

}  // namespace Engine
