/*
 * Picks an entry at random with a chance in proportion to its weight.
 */
#pragma once
#include <cstdint>
#include <vector>

#include "engine/base/Random.h"

namespace App::Runtime {

template <class T>
struct RandomWeightData {
  T Key{};
  int32_t Weight = 0;
};

// The result points into the given list, so it is valid only as long as the list is unchanged.
struct RandomWeightUtil {
  /// A random entry, by weight; null if all weights are 0.
  template <class T>
  static const RandomWeightData<T>* GetRandomResultByWeightList(const std::vector<RandomWeightData<T>>& list,
                                                                Engine::Random& random = Engine::Random::Shared()) {
    // 64 bits, so that the sum of many 32-bit weights doesn't overflow.
    int64_t total = 0;
    for (const auto& entry : list) total += entry.Weight;
    if (total <= 0) return nullptr;
    auto rest = static_cast<int64_t>(random.NextDouble() * static_cast<double>(total));
    // With weights 2, 0 and 3, a `rest` of 0 or 1 picks the first entry and 2 to 4 the third; a
    // weight of 0 can't bring `rest` below 0.
    for (const auto& entry : list)
      if ((rest -= entry.Weight) < 0) return &entry;
    return nullptr;
  }
};

}  // namespace App::Runtime
