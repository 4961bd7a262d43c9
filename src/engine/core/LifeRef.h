#pragma once
#include "engine/core/Ref.h"

namespace Engine {

/// A reference to an object in its present life: null once the object has been destroyed or its life has ended, even if
/// a pool has since put the same object to a new use. See `SceneObject::EndLife`.
template <class T>
class LifeRef {
 public:
  LifeRef() = default;
  LifeRef(std::nullptr_t) {}                                                      // NOLINT
  LifeRef(T* object) : ref_(object), life_(object ? object->LifeNumber() : 0) {}  // NOLINT
  LifeRef(T& object) : LifeRef(&object) {}                                        // NOLINT
  template <class U>
    requires std::is_convertible_v<U*, T*>
  LifeRef(const Ref<U>& object) : ref_(object), life_(object ? object->LifeNumber() : 0) {}  // NOLINT
  template <class U>
    requires std::is_convertible_v<U*, T*>
  LifeRef(const LifeRef<U>& other) : ref_(other.ref_), life_(other.life_) {}  // NOLINT

  /// The object, or null when there is none or that life is over.
  T* Get() const {
    T* object = ref_.Get();
    return object && object->LifeNumber() == life_ ? object : nullptr;
  }
  /// Whether an object was ever put in.
  bool IsSet() const { return ref_.IsSet(); }
  explicit operator bool() const { return Get() != nullptr; }

  T* operator->() const { return &**this; }
  T& operator*() const {
    if (T* object = Get()) return *object;
    throw InvalidOperationError(IsSet() ? "The object's life is over." : "The reference is not set.");
  }
  template <class U>
  friend bool operator==(const LifeRef& a, const LifeRef<U>& b) {
    return a.Get() == b.Get();
  }
  friend bool operator==(const LifeRef& a, const T* b) { return a.Get() == b; }
  friend bool operator==(const LifeRef& a, std::nullptr_t) { return !a.Get(); }

 private:
  template <class U>
  friend class LifeRef;

  Ref<T> ref_;
  uint32_t life_ = 0;
};

}  // namespace Engine
