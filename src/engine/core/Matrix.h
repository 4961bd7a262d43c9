#pragma once
#include "engine/base/Vector.h"

namespace Engine {

/// Where a scene object's own axes and origin lie in the world. Flat drawing and picking use the x and y parts only.
struct Matrix {
  Vector3 x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1}, origin;

  static Matrix Make(Vector3 position, Quaternion rotation, Vector3 scale);
  Vector3 Point(Vector3 p) const { return origin + Direction(p); }
  Vector2 Point(Vector2 p) const { return {origin.x + x.x * p.x + y.x * p.y, origin.y + x.y * p.x + y.y * p.y}; }
  Vector3 Direction(Vector3 v) const { return x * v.x + y * v.y + z * v.z; }
  Matrix operator*(const Matrix& inner) const {
    return {Direction(inner.x), Direction(inner.y), Direction(inner.z), Point(inner.origin)};
  }
  /// From the world back to local space. An axis of length 0 gives 0, so flat objects work too.
  Vector3 InversePoint(Vector3 p) const { return InverseDirection(p - origin); }
  Vector3 InverseDirection(Vector3 v) const;
};

}  // namespace Engine
