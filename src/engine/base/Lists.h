#pragma once
#include <cstddef>
#include <utility>
#include <vector>

namespace Engine {

/// What a list has there, or the default where it has nothing.
template <class T, class Index>
T At(const std::vector<T>& list, Index index) {
  return std::cmp_greater_equal(index, 0) && std::cmp_less(index, list.size()) ? list[static_cast<size_t>(index)] : T();
}
/// The same for what a map has under a key.
template <class Map, class Key>
typename Map::mapped_type At(const Map& map, const Key& key) {
  auto entry = map.find(key);
  return entry == map.end() ? typename Map::mapped_type() : entry->second;
}

}  // namespace Engine
