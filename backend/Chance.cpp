/*
 * Draws random numbers under one lock, from the innermost living `ChanceSeed` if there is one,
 * otherwise from a generator seeded by the system. `FixedChance` shares none of this state.
 */
#include "Chance.h"

#include <mutex>
#include <random>
#include <vector>

namespace Backend {

// Shared by all threads, so that a test can seed the server.
static std::mutex Drawing;
static std::vector<std::mt19937_64> Seeded;

ChanceSeed::ChanceSeed(int64_t seed) {
  std::lock_guard guard(Drawing);
  Seeded.emplace_back(static_cast<uint64_t>(seed));
}
ChanceSeed::~ChanceSeed() {
  std::lock_guard guard(Drawing);
  // This drops the newest seed, so seeds must end in the reverse order of their creation.
  Seeded.pop_back();
}

double Chance() {
  std::lock_guard guard(Drawing);
  static std::mt19937_64 random{std::random_device()()};
  return std::generate_canonical<double, 53>(Seeded.empty() ? random : Seeded.back());
}

double FixedChance(std::initializer_list<int64_t> of) {
  uint64_t mixed = 0;
  for (int64_t number : of) {
    mixed += static_cast<uint64_t>(number) + 0x9e3779b97f4a7c15;
    mixed = (mixed ^ (mixed >> 30)) * 0xbf58476d1ce4e5b9;
    mixed = (mixed ^ (mixed >> 27)) * 0x94d049bb133111eb;
    mixed ^= mixed >> 31;
  }
  // The upper 53 bits fit a double exactly, which keeps the result below 1.
  return static_cast<double>(mixed >> 11) / static_cast<double>(uint64_t{1} << 53);
}

}  // namespace Backend
