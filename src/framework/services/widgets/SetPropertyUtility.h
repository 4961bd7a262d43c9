#pragma once
#include "engine/base/Color.h"

/// They store a new value, and return whether it differs from the former one.
namespace Kestrel::Core::UI::SetPropertyUtility {

template <class T>
bool SetStruct(T& current, const std::type_identity_t<T>& value) {
  if (current == value) return false;
  current = value;
  return true;
}
template <class T>
bool SetClass(T& current, const std::type_identity_t<T>& value) {
  return SetStruct(current, value);
}

/// Colours that can't be told apart count as equal.
inline bool SetColor(Engine::Color& current, Engine::Color value) {
  float r = current.r - value.r, g = current.g - value.g, b = current.b - value.b, a = current.a - value.a;
  if (r * r + g * g + b * b + a * a < 9.99999944e-11f) return false;
  current = value;
  return true;
}

}  // namespace Kestrel::Core::UI::SetPropertyUtility
