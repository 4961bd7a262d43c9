#pragma once
#include <cstddef>

namespace Brook::Runtime::Detail {

size_t NextTypeId();

/// A small number for each type, so that what is asked all the time is found by index.
template <class T>
size_t TypeId() {
  static const size_t id = NextTypeId();
  return id;
}

}  // namespace Brook::Runtime::Detail
