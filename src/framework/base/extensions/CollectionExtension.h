#pragma once
#include <algorithm>
#include <optional>
#include <random>
#include <utility>
#include <vector>

#include "engine/base/Errors.h"
#include "engine/base/Lists.h"
#include "engine/base/Random.h"

/// Additions to lists and maps. Random choices come from the generator that the game shares.
namespace Kestrel::Core::Extensions {

template <class List>
bool HasIndex(const List& list, int64_t index) {
  return index >= 0 && index < std::ssize(list);
}

/// False when the list holds the value already.
template <class T>
bool AddUnique(std::vector<T>& list, const std::type_identity_t<T>& value) {
  if (Engine::Contains(list, value)) return false;
  list.push_back(value);
  return true;
}

/// Removes the first such value; false when there is none.
template <class T>
bool TryRemove(std::vector<T>& list, const std::type_identity_t<T>& value) {
  auto found = std::ranges::find(list, value);
  if (found == list.end()) return false;
  list.erase(found);
  return true;
}

/// Each value once, at its first position. The values need only be comparable.
template <class T>
std::vector<T> RemoveDuplicates(const std::vector<T>& list) {
  std::vector<T> distinct;
  for (const T& value : list) AddUnique(distinct, value);
  return distinct;
}

/// Takes the last value off the list; the default value when it is empty.
template <class T>
T Pop(std::vector<T>& list) {
  if (list.empty()) return T{};
  T last = std::move(list.back());
  list.pop_back();
  return last;
}

template <class T>
T GetRandomItem(const std::vector<T>& list) {
  if (list.empty()) throw Engine::ArgumentOutOfRangeError("There is nothing to choose from.");
  return list[Engine::Random::Shared().Range(0, static_cast<int32_t>(list.size()))];
}

template <class T>
T GetAndRemoveRandomItem(std::vector<T>& list) {
  if (list.empty()) throw Engine::ArgumentOutOfRangeError("There is nothing to choose from.");
  auto at = list.begin() + Engine::Random::Shared().Range(0, static_cast<int32_t>(list.size()));
  T item = std::move(*at);
  list.erase(at);
  return item;
}

template <class List>
void Swap(List& list, size_t firstIndex, size_t secondIndex) {
  if (list.size() < 2) throw Engine::ArgumentError("List count should be at least 2 for a swap.");
  std::swap(list.at(firstIndex), list.at(secondIndex));
}

/// Moves the first value to the end, `count` times.
template <class List>
void RotateLeft(List& list, int count = 1) {
  if (list.size() > 1 && count > 0) std::ranges::rotate(list, list.begin() + count % std::ssize(list));
}
template <class List>
void RotateRight(List& list, int count = 1) {
  if (list.size() > 1 && count > 0) std::ranges::rotate(list, list.end() - count % std::ssize(list));
}

template <class List>
void Shuffle(List& list, Engine::Random& random = Engine::Random::Shared()) {
  auto count = static_cast<int32_t>(list.size());
  for (int32_t i = 0; i < count; ++i) std::swap(list[i], list[random.Range(i, count)]);
}
/// The same order for the same seed and length; the shared generator is left alone.
template <class List>
void Shuffle(List& list, int32_t seed) {
  Engine::Random random(static_cast<uint64_t>(seed));
  Shuffle(list, random);
}

/// Hands out the values of a list in random order, with one draw for each that is asked for. Unless it is given a
/// generator, it has one of its own.
template <class T>
class Shuffled {
 public:
  explicit Shuffled(std::vector<T> values, Engine::Random* random = nullptr)
      : values_(std::move(values)), random_(random) {}

  /// None when all have been handed out.
  std::optional<T> Next() {
    if (next_ == values_.size()) return std::nullopt;
    Engine::Random& random = random_ ? *random_ : own_;
    auto drawn = random.Range(static_cast<int32_t>(next_), static_cast<int32_t>(values_.size()));
    std::swap(values_[next_], values_[drawn]);
    return values_[next_++];
  }

 private:
  std::vector<T> values_;
  Engine::Random* random_;
  Engine::Random own_{std::random_device()()};
  size_t next_ = 0;
};

/// All entries of the maps together. One key with two different values is an error.
template <class Map, class... Maps>
Map Merge(Map first, const Maps&... others) {
  auto add = [&](const Map& other) {
    for (const auto& entry : other)
      if (auto [at, added] = first.insert(entry); !added && !(at->second == entry.second))
        throw Engine::ArgumentError("The maps give different values to the same key.");
  };
  (add(others), ...);
  return first;
}

}  // namespace Kestrel::Core::Extensions
