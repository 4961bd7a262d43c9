#pragma once
#include "engine/base/Vector.h"

namespace Kestrel::Core::Extensions {

/// A copy with one part replaced, such as `object.SetLocalPosition(WithY(object.LocalPosition(), 3))`.
template <class Vector>
constexpr Vector WithX(Vector vector, float x) {
  vector.x = x;
  return vector;
}
template <class Vector>
constexpr Vector WithY(Vector vector, float y) {
  vector.y = y;
  return vector;
}
constexpr Engine::Vector3 WithZ(Engine::Vector3 vector, float z) { return {vector.x, vector.y, z}; }

/// Counter-clockwise from the right, from 0 up to 360 degrees; 0 for a vector too short to have a direction.
inline float GetAngle(Engine::Vector3 direction) {
  if (direction.Length() <= 1e-5f) return 0;
  float degrees = std::atan2(direction.y, direction.x) * Engine::RadToDeg;
  return degrees < 0 ? degrees + 360 : degrees;
}

/// Flags that can be added up.
enum Vector3Axis : int { AxisX = 1, AxisY = 2, AxisZ = 4 };
/// Sets the components along these axes to 0.
constexpr Engine::Vector3 Flatten(Engine::Vector3 vector, int axes) {
  return {axes & AxisX ? 0 : vector.x, axes & AxisY ? 0 : vector.y, axes & AxisZ ? 0 : vector.z};
}

constexpr bool IsWithin01(Engine::Vector2 point) {
  return point.x >= 0 && point.x <= 1 && point.y >= 0 && point.y <= 1;
}

}  // namespace Kestrel::Core::Extensions
