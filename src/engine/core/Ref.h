#pragma once
#include <cstdint>
#include <type_traits>
#include <utility>

#include "engine/base/Errors.h"

namespace Engine {

namespace Detail {
class TaskRun;

/// Outlives a tracked object, so that references can tell that it is gone.
struct Life {
  bool alive = true;
  int refs = 1;
  uint32_t number = 0;       // of the present life, for `LifeRef`
  TaskRun* tasks = nullptr;  // the coroutines that end with the object
  void Release() {
    if (--refs == 0) delete this;
  }
};
}  // namespace Detail

/// Something that the scene tree owns and others refer to by `Ref`.
class Tracked {
 public:
  Tracked() : life_(new Detail::Life) {}
  Tracked(const Tracked&) = delete;
  Tracked& operator=(const Tracked&) = delete;
  virtual ~Tracked();

  Detail::Life* GetLife() const { return life_; }
  /// Raised whenever a life ends; see `SceneObject::EndLife`.
  uint32_t LifeNumber() const { return life_->number; }

 private:
  Detail::Life* life_;
};

/// A reference that becomes null once its object is destroyed. Using `->` or `*` on a null one throws, which ends the
/// running callback and nothing more.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}                                                                     // NOLINT
  Ref(T* object) : object_(object), life_(object ? object->GetLife() : nullptr) { Keep(); }  // NOLINT
  Ref(T& object) : Ref(&object) {}                                                           // NOLINT
  Ref(const Ref& other) : object_(other.object_), life_(other.life_) { Keep(); }
  Ref(Ref&& other) noexcept
      : object_(std::exchange(other.object_, nullptr)), life_(std::exchange(other.life_, nullptr)) {}
  template <class U>
    requires std::is_convertible_v<U*, T*>
  Ref(const Ref<U>& other) : object_(other.Get()), life_(other.life_) {  // NOLINT
    Keep();
  }
  ~Ref() {
    if (life_) life_->Release();
  }
  Ref& operator=(Ref other) noexcept {
    std::swap(object_, other.object_);
    std::swap(life_, other.life_);
    return *this;
  }

  /// The object, or null when there is none or it is gone.
  T* Get() const { return life_ && life_->alive ? object_ : nullptr; }
  /// Whether it was ever given an object, alive or not.
  bool IsSet() const { return life_ != nullptr; }
  explicit operator bool() const { return Get() != nullptr; }

  T* operator->() const { return &**this; }
  T& operator*() const {
    if (T* object = Get()) return *object;
    throw InvalidOperationError(life_ ? "The object is gone." : "The reference is not set.");
  }
  template <class U>
  friend bool operator==(const Ref& a, const Ref<U>& b) {
    return a.Get() == b.Get();
  }
  friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }
  friend bool operator==(const Ref& a, std::nullptr_t) { return !a.Get(); }

 private:
  template <class U>
  friend class Ref;
  void Keep() {
    if (life_) ++life_->refs;
  }

  T* object_ = nullptr;
  Detail::Life* life_ = nullptr;
};

}  // namespace Engine
