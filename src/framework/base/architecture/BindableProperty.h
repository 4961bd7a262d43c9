#pragma once
#include "engine/base/Color.h"
#include "engine/base/Format.h"
#include "engine/base/Vector.h"
#include "framework/base/architecture/EasyEvent.h"

namespace Brook::Runtime {

/// Whether two values count as the same. For vectors, colours and rotations, nearly equal is enough.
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

/// A value that reports its changes; this interface is for those who may only read it.
template <class T>
class IReadonlyBindableProperty {
 public:
  virtual ~IReadonlyBindableProperty() = default;
  virtual const T& Value() const = 0;

  template <class F>
  IUnregister Register(F handler) {
    return changed_.Register(std::move(handler));
  }
  /// Also calls the handler at once with the present value.
  template <class F>
  IUnregister RegisterWithInitValue(F handler) {
    handler(Value());
    return Register(std::move(handler));
  }

 protected:
  EasyEvent<const T&> changed_;
};

/// The same for those who may change it.
template <class T>
class IBindableProperty : public IReadonlyBindableProperty<T> {
 public:
  virtual void SetValue(T newValue) = 0;
  virtual void SetValueWithoutEvent(T newValue) = 0;
};

template <class T>
class BindableProperty : public IBindableProperty<T> {
 public:
  /// Decides which values count as the same, for all properties of this type; gets the new value first, which is never
  /// a null pointer.
  static inline std::function<bool(const T&, const T&)> Comparer = IsSameValue<T>;
  BindableProperty& WithComparer(std::function<bool(const T&, const T&)> comparer) {
    Comparer = std::move(comparer);
    return *this;
  }

  explicit BindableProperty(T defaultValue = {}) : value_(std::move(defaultValue)) {}

  const T& Value() const final { return GetValue(); }
  void SetValue(T newValue) final {
    if (IsSame(newValue)) return;
    Store(newValue);
    this->changed_.Trigger(newValue);
  }
  void SetValueWithoutEvent(T newValue) final { value_ = std::move(newValue); }
  std::string ToString() const { return Engine::Format("{0}", Value()); }

 protected:
  // Properties that keep or show their value in another way override these.
  virtual const T& GetValue() const { return value_; }
  virtual void Store(const T& newValue) { value_ = newValue; }

 private:
  bool IsSame(const T& newValue) const {
    if constexpr (requires { *newValue; })
      if (!newValue) return !value_;
    return Comparer(newValue, value_);
  }
  T value_;
};

}  // namespace Brook::Runtime
