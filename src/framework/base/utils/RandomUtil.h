#pragma once
#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/base/Errors.h"
#include "engine/base/Random.h"

/// Random choices from a list, each value as likely as its weight says. They draw from the generator that the game
/// shares unless they are given one of their own.
namespace Kestrel::Core::Utils::RandomUtil {

using Engine::Random;

/// One candidate of a weighted choice. Every draw gives it a new key; the largest keys win.
template <class T>
class WeightedObject {
 public:
  WeightedObject() = default;
  WeightedObject(T data, float weight) : Data(std::move(data)), Weight(weight) {}

  T Data{};
  float Weight = 0;

  void CalcW(Random& random = Random::Shared()) { w_ = std::pow(random.Value(), 1 / Weight); }
  float GetW() const { return w_; }

 private:
  float w_ = 0;
};

/// The default value when the list is empty.
template <class T>
T Sample(const std::vector<T>& list, Random& random = Random::Shared()) {
  return list.empty() ? T{} : list[random.Range(0, static_cast<int32_t>(list.size()))];
}

inline void CheckSize(int size, size_t available) {
  if (size < 0 || static_cast<size_t>(size) > available)
    throw Engine::ArgumentOutOfRangeError("The list does not hold as many values as asked for. (Parameter 'size')");
}

/// Picks `size` different entries, and moves them to the front of the list.
template <class T>
std::vector<T> SampleSize(std::vector<T>& list, int size, Random& random = Random::Shared()) {
  if (list.empty()) return {};
  auto count = static_cast<int32_t>(list.size());
  for (int i = 0; i < std::min(size, count); ++i) std::swap(list[i], list[random.Range(i, count)]);
  CheckSize(size, list.size());
  return {list.begin(), list.begin() + size};
}

/// The data of `size` different candidates, those drawn first in front. The list is left in the order of the draw.
template <class T>
std::vector<T> SampleWeightSize(std::vector<WeightedObject<T>>& list, int size, Random& random = Random::Shared()) {
  for (auto& candidate : list) candidate.CalcW(random);
  std::ranges::sort(list, std::greater<>(), &WeightedObject<T>::GetW);
  CheckSize(size, list.size());
  std::vector<T> drawn;
  for (int i = 0; i < size; ++i) drawn.push_back(list[i].Data);
  return drawn;
}

template <class T>
T SampleWeight(std::vector<WeightedObject<T>>& list, Random& random = Random::Shared()) {
  if (list.empty()) throw Engine::InvalidOperationError("There is nothing to choose from.");
  return SampleWeightSize(list, 1, random).front();
}

/// The numbers from 0 to `length` - 1, half of them swapped with any other. Not every order is equally likely.
inline std::vector<int> ShuffledArray(int length) {
  if (length < 0) throw Engine::ArgumentOutOfRangeError("A list cannot have a negative length.");
  std::vector<int> numbers(length);
  for (int i = 0; i < length; ++i) numbers[i] = i;
  for (int i = 0; i < length / 2; ++i) std::swap(numbers[i], numbers[Random::Shared().Range(0, length)]);
  return numbers;
}

}  // namespace Kestrel::Core::Utils::RandomUtil
