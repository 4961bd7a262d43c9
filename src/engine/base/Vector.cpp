/*
 * Makes quaternions from an axis, Euler angles or a direction, combines them, applies them to
 * vectors and turns them back into angles. In a product the right factor acts first, so Euler
 * turns about z, then x, then y, and EulerAngles assumes the same order.
 */
#include "engine/base/Vector.h"

#include <algorithm>

namespace Engine {

// Uses half the angle, as a quaternion acts twice on a vector: 180 degrees about z gives (0, 0, 1,
// 0). The axis may have any length but zero.
Quaternion Quaternion::AngleAxis(float degrees, Vector3 axis) {
  Vector3 unit = axis.Normalized();
  float half = degrees * DegToRad / 2, s = std::sin(half);
  return {unit.x * s, unit.y * s, unit.z * s, std::cos(half)};
}

Quaternion Quaternion::Euler(Vector3 degrees) {
  if (degrees.x == 0 && degrees.y == 0) return AngleAxis(degrees.z, {0, 0, 1});  // the usual case
  return AngleAxis(degrees.y, {0, 1, 0}) * AngleAxis(degrees.x, {1, 0, 0}) * AngleAxis(degrees.z, {0, 0, 1});
}

Quaternion Quaternion::operator*(const Quaternion& o) const {
  return {w * o.x + x * o.w + y * o.z - z * o.y, w * o.y + y * o.w + z * o.x - x * o.z,
          w * o.z + z * o.w + x * o.y - y * o.x, w * o.w - x * o.x - y * o.y - z * o.z};
}

// Needs a quaternion of length 1. A quarter turn about z takes (1, 0, 0) to (0, 1, 0).
Vector3 Quaternion::operator*(Vector3 v) const {
  Vector3 q{x, y, z};
  Vector3 t = Vector3::Cross(q, v) * 2;
  return v + t * w + Vector3::Cross(q, t);
}

Quaternion Quaternion::LookRotation(Vector3 forward, Vector3 up) {
  Vector3 f = forward.Normalized();
  if (f == Vector3{}) return {};
  Vector3 r = Vector3::Cross(up, f).Normalized();
  // When `up` is parallel to the direction their cross product is zero, so another axis steps in:
  // y, or z if the direction is itself nearly vertical.
  if (r == Vector3{}) r = Vector3::Cross(std::abs(f.y) > 0.9f ? Vector3{0, 0, 1} : Vector3{0, 1, 0}, f).Normalized();
  Vector3 u = Vector3::Cross(f, r);
  // Columns r, u, f as a rotation matrix.
  float trace = r.x + u.y + f.z;
  // Each case divides by s, four times one component; choosing a large component keeps s away from
  // zero.
  if (trace > 0) {
    float s = std::sqrt(trace + 1) * 2;
    return {(u.z - f.y) / s, (f.x - r.z) / s, (r.y - u.x) / s, s / 4};
  }
  if (r.x > u.y && r.x > f.z) {
    float s = std::sqrt(1 + r.x - u.y - f.z) * 2;
    return {s / 4, (u.x + r.y) / s, (f.x + r.z) / s, (u.z - f.y) / s};
  }
  if (u.y > f.z) {
    float s = std::sqrt(1 + u.y - r.x - f.z) * 2;
    return {(u.x + r.y) / s, s / 4, (f.y + u.z) / s, (f.x - r.z) / s};
  }
  float s = std::sqrt(1 + f.z - r.x - u.y) * 2;
  return {(f.x + r.z) / s, (f.y + u.z) / s, s / 4, (r.y - u.x) / s};
}

Vector3 Quaternion::EulerAngles() const {
  auto positive = [](float radians) {
    float degrees = radians * RadToDeg;
    // Otherwise a rounding error such as -0.00001 would show as almost 360.
    if (std::abs(degrees) < 1e-4f) return 0.0f;
    return degrees < 0 ? degrees + 360 : degrees;
  };
  // Rounding can push the sine slightly past 1, where std::asin gives NaN.
  float sinPitch = std::clamp(2 * (w * x - y * z), -1.0f, 1.0f);
  if (std::abs(sinPitch) > 0.99999f)  // looking straight up or down: all of the turn counts as yaw
    return {positive(std::copysign(Pi / 2, sinPitch)), positive(2 * std::atan2(y, w)), 0};
  return {positive(std::asin(sinPitch)), positive(std::atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y))),
          positive(std::atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z)))};
}

}  // namespace Engine
