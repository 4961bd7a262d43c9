#pragma once
#include "engine/base/Color.h"
#include "engine/base/Vector.h"
#include "framework/base/architecture/EasyEvent.h"

namespace Brook::Runtime {

/// Whether two values count as the same. Vectors, colours and rotations do when they are as good as equal.
template <class T>
bool IsSameValue(const T& a, const T& b) {
  using namespace Engine;
  constexpr float tiny = 9.99999944e-11f;
  if constexpr (std::is_same_v<T, Vector2> || std::is_same_v<T, Vector3>) {
    return (a - b).LengthSquared() < tiny;
  } else if constexpr (std::is_same_v<T, Color>) {
    float red = a.r - b.r, green = a.g - b.g, blue = a.b - b.b, alpha = a.a - b.a;
    return red * red + green * green + blue * blue + alpha * alpha < tiny;
  } else if constexpr (std::is_same_v<T, Quaternion>) {
    return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w > 0.999998987f;
  } else {
    return a == b;
  }
}

/// A value that tells when it changes.
template <class T>
class BindableProperty {
 public:
  /// Decides for all properties of this type what is no change; gets the new value first.
  static inline std::function<bool(const T&, const T&)> Comparer = IsSameValue<T>;

  explicit BindableProperty(T defaultValue = {}) : value_(std::move(defaultValue)) {}

  const T& Value() const { return value_; }
  void SetValue(T newValue) {
    if (Comparer(newValue, value_)) return;
    value_ = std::move(newValue);
    changed_.Trigger(value_);
  }
  void SetValueWithoutEvent(T newValue) { value_ = std::move(newValue); }

  template <class F>
  IUnregister Register(F handler) {
    return changed_.Register(std::move(handler));
  }
  /// Also calls the handler at once with the present value.
  template <class F>
  IUnregister RegisterWithInitValue(F handler) {
    handler(value_);
    return Register(std::move(handler));
  }

 private:
  T value_;
  EasyEvent<const T&> changed_;
};

}  // namespace Brook::Runtime
