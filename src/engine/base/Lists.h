#pragma once
#include <algorithm>
#include <cstddef>
#include <functional>
#include <utility>
#include <vector>

namespace Engine {

/// The element at an index, or a default value when the index is out of range.
template <class T, class Index>
T At(const std::vector<T>& list, Index index) {
  return std::cmp_greater_equal(index, 0) && std::cmp_less(index, list.size()) ? list[static_cast<size_t>(index)] : T();
}
/// The value under a key, or a default value when there is none.
template <class Map, class Key>
typename Map::mapped_type At(const Map& map, const Key& key) {
  auto entry = map.find(key);
  return entry == map.end() ? typename Map::mapped_type() : entry->second;
}

/// Whether a list has the value, or an entry whose `projection` is that.
template <class List, class Value, class Projection = std::identity>
bool Contains(const List& list, const Value& value, Projection projection = {}) {
  return std::ranges::find(list, value, std::move(projection)) != std::ranges::end(list);
}

template <class T, class List>
void Append(std::vector<T>& list, const List& more) {
  list.insert(list.end(), std::begin(more), std::end(more));
}

}  // namespace Engine
