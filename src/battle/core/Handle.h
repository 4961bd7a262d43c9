#pragma once
#include <cstdint>

#include "engine/core/Ref.h"

namespace Game::Runtime::System::Battle {

class BattleSceneObject;
class BattleRole;

/// Refers to one life of a pooled role or shot, and returns null once that life is over, even if the object is in use
/// again. Whatever is kept beyond a call has to be kept as a handle.
template <class T>
class Handle {
 public:
  Handle() = default;
  Handle(T* object) : object_(object), life_(object ? object->Life() : 0) {}  // NOLINT
  Handle(T& object) : Handle(&object) {}                                      // NOLINT
  template <class U>
    requires std::is_convertible_v<U*, T*>
  Handle(const Handle<U>& other) : Handle(static_cast<T*>(other.Get())) {}  // NOLINT

  T* Get() const {
    T* object = object_.Get();
    return object && object->Life() == life_ ? object : nullptr;
  }
  explicit operator bool() const { return Get() != nullptr; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (T* object = Get()) return *object;
    throw Engine::InvalidOperationError("That life is over.");
  }
  friend bool operator==(const Handle& a, const Handle& b) { return a.Get() == b.Get(); }
  friend bool operator==(const Handle& a, const T* b) { return a.Get() == b; }

 private:
  Engine::Ref<T> object_;
  uint32_t life_ = 0;
};

using RoleHandle = Handle<BattleRole>;

}  // namespace Game::Runtime::System::Battle
