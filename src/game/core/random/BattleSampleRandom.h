#pragma once
#include "framework/base/utils/RandomUtil.h"

namespace App::Runtime {

namespace RandomUtil = Kestrel::Core::Utils::RandomUtil;

/// One candidate of a weighted choice: `BattleWeightObject<int>(heroId, weight)`.
template <class T>
using BattleWeightObject = RandomUtil::WeightedObject<T>;

/// The random choices of one battle or run: the same seed gives the same answers to the same questions. Choices outside
/// of them use `RandomUtil` itself.
class BattleSampleRandom {
 public:
  explicit BattleSampleRandom(int32_t seed) : random_(static_cast<uint32_t>(seed)) {}
  void SetRandomSeed(int32_t seed) { random_ = Engine::Random(static_cast<uint32_t>(seed)); }
  Engine::Random& Random() { return random_; }

  /// From `min` up to, not including, `max`.
  int32_t Next(int32_t min, int32_t max) { return random_.Range(min, max); }

  /// The default value when the list is empty.
  template <class T>
  T Sample(const std::vector<T>& list) {
    return RandomUtil::Sample(list, random_);
  }
  /// `size` different entries of the list.
  template <class T>
  std::vector<T> SampleSize(std::vector<T> list, int size) {
    return RandomUtil::SampleSize(list, size, random_);
  }
  // These leave the list in the order of the draw.
  template <class T>
  T SampleWeight(std::vector<BattleWeightObject<T>>& list) {
    return RandomUtil::SampleWeight(list, random_);
  }
  template <class T>
  std::vector<T> SampleWeightSize(std::vector<BattleWeightObject<T>>& list, int size) {
    return RandomUtil::SampleWeightSize(list, size, random_);
  }

 private:
  Engine::Random random_;
};

}  // namespace App::Runtime
