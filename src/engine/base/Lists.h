#pragma once
#include <utility>
#include <vector>

namespace Engine {

/// What a list has there, or the default where it has nothing.
template <class T, class Index>
T At(const std::vector<T>& list, Index index) {
  return std::cmp_greater_equal(index, 0) && std::cmp_less(index, list.size()) ? list[static_cast<size_t>(index)] : T();
}

}  // namespace Engine
