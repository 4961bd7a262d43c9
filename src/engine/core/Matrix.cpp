/*
 * Builds an object's axes from position, rotation and scale, and turns world directions back into
 * local ones.
 */
#include "engine/core/Matrix.h"

namespace Engine {

Matrix Matrix::Make(Vector3 position, Quaternion rotation, Vector3 scale) {
  if (rotation == Quaternion{}) return {{scale.x, 0, 0}, {0, scale.y, 0}, {0, 0, scale.z}, position};
  return {rotation * Vector3{scale.x, 0, 0}, rotation * Vector3{0, scale.y, 0}, rotation * Vector3{0, 0, scale.z},
          position};
}

Vector3 Matrix::InverseDirection(Vector3 v) const {
  if (x == Vector3{1, 0, 0} && y == Vector3{0, 1, 0} && z == Vector3{0, 0, 1}) return v;  // the usual case
  Vector3 yz = Vector3::Cross(y, z);
  float volume = Vector3::Dot(x, yz);
  if (std::abs(volume) > 1e-12f)
    return Vector3{Vector3::Dot(v, yz), Vector3::Dot(v, Vector3::Cross(z, x)), Vector3::Dot(v, Vector3::Cross(x, y))} /
           volume;
  // One axis has length 0: the plane can still be inverted.
  float area = x.x * y.y - x.y * y.x;
  // With x = {2, 0, 0} and y = {0, 4, 0} the area is 8, so {6, 4, 0} becomes {3, 1, 0}. Without
  // any area the result is zero.
  if (std::abs(area) < 1e-12f) return {};
  return {(v.x * y.y - v.y * y.x) / area, (v.y * x.x - v.x * x.y) / area, 0};
}

}  // namespace Engine
