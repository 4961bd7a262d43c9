#pragma once
#include <memory>

namespace Engine {

/// A `shared_ptr` to an object that belongs to somebody else, such as a system to the architecture. The object has to
/// outlive the pointer.
template <class T>
std::shared_ptr<T> Unowned(T& object) {
  return {std::shared_ptr<void>(), &object};
}

}  // namespace Engine
