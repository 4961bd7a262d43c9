/*
 * Spreads a seed over four words of state, from which Next draws 32 bits at a time. Ranges and
 * fractions are built on Next, so equal seeds and equal calls give equal results. NewGuid stands
 * apart and asks std::random_device.
 */
#include "engine/base/Random.h"

#include <fmt/format.h>

#include <chrono>
#include <random>

namespace Engine {

Random::Random(uint64_t seed) {
  for (uint32_t& word : state_) {  // splitmix64 spreads any seed over the state
    seed += 0x9E3779B97F4A7C15ull;
    uint64_t z = seed;
    z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9ull;
    z = (z ^ z >> 27) * 0x94D049BB133111EBull;
    word = static_cast<uint32_t>((z ^ z >> 31) >> 32);
  }
}

uint32_t Random::Next() {
  auto turn = [](uint32_t x, int k) { return x << k | x >> (32 - k); };
  uint32_t result = turn(state_[1] * 5, 7) * 9, t = state_[1] << 9;
  state_[2] ^= state_[0];
  state_[3] ^= state_[1];
  state_[1] ^= state_[2];
  state_[0] ^= state_[3];
  state_[2] ^= t;
  state_[3] = turn(state_[3], 11);
  return result;
}

int32_t Random::Range(int32_t min, int32_t max) { return max <= min ? min : RangeInclusive(min, max - 1); }

int32_t Random::RangeInclusive(int32_t min, int32_t max) {
  // An empty range draws nothing, so the state does not move on.
  if (max <= min) return min;
  // Counted in 64 bits, since the full int32_t range has 2^32 values.
  uint64_t count = static_cast<uint64_t>(static_cast<int64_t>(max) - min) + 1;
  // Scales the draw to the count: for 1 to 6, a draw of 0x80000000 gives 6 / 2 = 3, hence 4.
  return static_cast<int32_t>(min + static_cast<int64_t>(Next() * count >> 32));
}

float Random::Range(float min, float max) { return min + (max - min) * Value(); }

// Dividing by the largest draw makes 1 possible, unlike in NextDouble, which divides by 2^32.
float Random::Value() { return static_cast<float>(static_cast<double>(Next()) / UINT32_MAX); }

double Random::NextDouble() { return Next() / 4294967296.0; }

Random& Random::Shared() {
  static Random random(static_cast<uint64_t>(std::chrono::system_clock::now().time_since_epoch().count()));
  return random;
}

std::string NewGuid() {
  static std::random_device source;
  uint32_t a = source(), b = source(), c = source(), d = source();
  b = (b & 0xFFFF0FFF) | 0x4000;      // version 4
  c = (c & 0x3FFFFFFF) | 0x80000000;  // the usual variant
  return fmt::format("{:08x}-{:04x}-{:04x}-{:04x}-{:04x}{:08x}", a, b >> 16, b & 0xFFFF, c >> 16, c & 0xFFFF, d);
}

}  // namespace Engine
