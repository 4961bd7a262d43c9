#pragma once
#include <cstddef>

namespace Brook::Runtime::Detail {

size_t NextTypeId();

/// A small number for each type, so that frequent lookups can use an index.
template <class T>
size_t TypeId() {
  static const size_t id = NextTypeId();
  return id;
}

}  // namespace Brook::Runtime::Detail
