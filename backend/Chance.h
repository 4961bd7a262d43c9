#pragma once
#include <cstddef>
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <iterator>

namespace Backend {

/// A random number from 0 to below 1.
double Chance();
/// Makes `Chance` repeatable during its lifetime, so that rewards can be previewed and then given as shown. The
/// innermost seed counts.
class ChanceSeed {
 public:
  explicit ChanceSeed(int64_t seed);
  ~ChanceSeed();
  ChanceSeed(const ChanceSeed&) = delete;
  ChanceSeed& operator=(const ChanceSeed&) = delete;
};

/// Like `Chance`, but it only depends on these numbers: for results that all players share, or that somebody was shown
/// before.
double FixedChance(std::initializer_list<int64_t> of);

/// A random index for a list of this size.
inline size_t RandomIndex(size_t count, double chance = Chance()) {
  return static_cast<size_t>(chance * static_cast<double>(count));
}

/// A random element of a list, which must not be empty. `weight` makes some more likely.
template <class List, class Weight>
auto& PickByWeight(const List& list, const Weight& weight, double chance = Chance()) {
  double sum = 0;
  for (const auto& one : list) sum += static_cast<double>(std::invoke(weight, one));
  double place = chance * sum;
  auto drawn = std::begin(list);
  while (std::next(drawn) != std::end(list) && (place -= static_cast<double>(std::invoke(weight, *drawn))) >= 0)
    ++drawn;
  return *drawn;
}

}  // namespace Backend
