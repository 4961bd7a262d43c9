/*
 * Value types for vectors, rotations and rectangles, with short arithmetic inline and the longer
 * quaternion functions in Vector.cpp. Operators return new values, and only the compound
 * assignments change their object. The BOOST_DESCRIBE_STRUCT line after each struct lists its
 * fields for code that walks over them; a new field has to be added there too, or Json.h refuses
 * to compile a conversion of that struct.
 */
#pragma once
#include <boost/describe.hpp>
#include <cmath>

namespace Engine {

constexpr float Pi = 3.14159265358979f;
constexpr float DegToRad = Pi / 180.0f;
constexpr float RadToDeg = 180.0f / Pi;

/// A point or direction in the plane; y points up everywhere, on canvases too.
struct Vector2 {
  float x = 0, y = 0;

  constexpr Vector2 operator+(Vector2 o) const { return {x + o.x, y + o.y}; }
  constexpr Vector2 operator-(Vector2 o) const { return {x - o.x, y - o.y}; }
  constexpr Vector2 operator-() const { return {-x, -y}; }
  constexpr Vector2 operator*(float f) const { return {x * f, y * f}; }
  // Multiplies x by x and y by y: (2, 3) * (4, 5) is (8, 15), while Dot gives 23.
  constexpr Vector2 operator*(Vector2 o) const { return {x * o.x, y * o.y}; }
  constexpr Vector2 operator/(float f) const { return {x / f, y / f}; }
  constexpr Vector2& operator+=(Vector2 o) { return *this = *this + o; }
  constexpr Vector2& operator-=(Vector2 o) { return *this = *this - o; }
  constexpr Vector2& operator*=(float f) { return *this = *this * f; }
  // Exact comparison, without tolerance: results that differ by rounding are unequal.
  constexpr bool operator==(const Vector2&) const = default;

  // Enough for comparing lengths, and saves the square root.
  constexpr float LengthSquared() const { return x * x + y * y; }
  float Length() const { return std::sqrt(LengthSquared()); }
  /// Length 1, or zero for a vector too short to have a direction.
  Vector2 Normalized() const {
    // The limit also keeps the division away from zero.
    float length = Length();
    return length > 1e-5f ? *this / length : Vector2{};
  }
  static constexpr float Dot(Vector2 a, Vector2 b) { return a.x * b.x + a.y * b.y; }
  // Positive when b lies counter-clockwise from a: (1, 0) and (0, 1) give 1, swapped they give -1.
  // Zero means parallel.
  static constexpr float Cross(Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; }
  static float Distance(Vector2 a, Vector2 b) { return (a - b).Length(); }
  // A t outside 0 to 1 goes past the ends: from 0 to 10, 1.5 gives 15, where Lerp stops at 10.
  static constexpr Vector2 LerpUnclamped(Vector2 a, Vector2 b, float t) { return a + (b - a) * t; }
  static constexpr Vector2 Lerp(Vector2 a, Vector2 b, float t) {
    return LerpUnclamped(a, b, t < 0 ? 0 : t > 1 ? 1 : t);
  }
  /// Turned counter-clockwise.
  Vector2 Rotated(float degrees) const {
    // At 90 degrees c is about 0 and s is 1, so (1, 0) becomes (0, 1) up to rounding.
    float c = std::cos(degrees * DegToRad), s = std::sin(degrees * DegToRad);
    return {x * c - y * s, x * s + y * c};
  }
};
BOOST_DESCRIBE_STRUCT(Vector2, (), (x, y))

struct Vector3 {
  float x = 0, y = 0, z = 0;

  constexpr Vector3() = default;
  // With z left out, {x, y} makes a point at depth 0.
  constexpr Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
  // Implicit, so a Vector2 can be passed where a Vector3 is expected; z stays 0. The way back is
  // XY, which drops z and has to be called by name.
  constexpr Vector3(Vector2 v) : x(v.x), y(v.y) {}  // NOLINT: a plane point is a point of the world
  constexpr Vector2 XY() const { return {x, y}; }

  constexpr Vector3 operator+(Vector3 o) const { return {x + o.x, y + o.y, z + o.z}; }
  constexpr Vector3 operator-(Vector3 o) const { return {x - o.x, y - o.y, z - o.z}; }
  constexpr Vector3 operator-() const { return {-x, -y, -z}; }
  constexpr Vector3 operator*(float f) const { return {x * f, y * f, z * f}; }
  constexpr Vector3 operator/(float f) const { return {x / f, y / f, z / f}; }
  constexpr Vector3& operator+=(Vector3 o) { return *this = *this + o; }
  constexpr Vector3& operator-=(Vector3 o) { return *this = *this - o; }
  constexpr Vector3& operator*=(float f) { return *this = *this * f; }
  constexpr bool operator==(const Vector3&) const = default;

  constexpr float LengthSquared() const { return x * x + y * y + z * z; }
  float Length() const { return std::sqrt(LengthSquared()); }
  // Gives exactly zero for a vector too short to have a direction. LookRotation compares with
  // Vector3{} and depends on that.
  Vector3 Normalized() const {
    float length = Length();
    return length > 1e-5f ? *this / length : Vector3{};
  }
  static constexpr float Dot(Vector3 a, Vector3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
  // The order matters: x cross y is z, y cross x is -z. Parallel vectors give zero.
  static constexpr Vector3 Cross(Vector3 a, Vector3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
  }
  // The product by components, which Vector2 has as an operator.
  static constexpr Vector3 Scale(Vector3 a, Vector3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
  static float Distance(Vector3 a, Vector3 b) { return (a - b).Length(); }
  static constexpr Vector3 LerpUnclamped(Vector3 a, Vector3 b, float t) { return a + (b - a) * t; }
  static constexpr Vector3 Lerp(Vector3 a, Vector3 b, float t) {
    return LerpUnclamped(a, b, t < 0 ? 0 : t > 1 ? 1 : t);
  }
};
BOOST_DESCRIBE_STRUCT(Vector3, (), (x, y, z))

/// A rotation. Euler angles are degrees: x pitch, y yaw, z roll, applied in the order z, x, y.
struct Quaternion {
  // The default is the rotation that changes nothing. In braces w comes last.
  float x = 0, y = 0, z = 0, w = 1;

  static Quaternion Euler(Vector3 degrees);
  static Quaternion Euler(float x, float y, float z) { return Euler({x, y, z}); }
  static Quaternion AngleAxis(float degrees, Vector3 axis);
  /// Turns forward (z) towards `forward` with `up` above.
  static Quaternion LookRotation(Vector3 forward, Vector3 up = {0, 1, 0});
  /// Each angle in [0, 360).
  Vector3 EulerAngles() const;
  // Flipping the axis undoes the turn only for a quaternion of length 1; the length is not divided
  // out.
  Quaternion Inverse() const { return {-x, -y, -z, w}; }
  // (a * b) * v equals a * (b * v), so b turns first and swapping the factors changes the result.
  Quaternion operator*(const Quaternion& o) const;
  Vector3 operator*(Vector3 v) const;
  // Compares components, so q and its negative are unequal although they turn alike.
  bool operator==(const Quaternion&) const = default;
};
BOOST_DESCRIBE_STRUCT(Quaternion, (), (x, y, z, w))

/// An axis-parallel rectangle by its lower left corner and size.
struct Rect {
  float x = 0, y = 0, width = 0, height = 0;

  constexpr float Left() const { return x; }
  constexpr float Right() const { return x + width; }
  constexpr float Bottom() const { return y; }
  constexpr float Top() const { return y + height; }
  constexpr Vector2 Min() const { return {x, y}; }
  constexpr Vector2 Max() const { return {x + width, y + height}; }
  constexpr Vector2 Center() const { return {x + width / 2, y + height / 2}; }
  constexpr Vector2 Size() const { return {width, height}; }
  // The left and bottom edges belong to the rectangle, the right and top ones do not, so a point
  // on the border of two neighbours is in only one: x 0 with width 10 holds 0 but not 10.
  constexpr bool Contains(Vector2 p) const { return p.x >= x && p.x < x + width && p.y >= y && p.y < y + height; }
  // Rectangles that merely touch at an edge do not overlap.
  constexpr bool Overlaps(const Rect& o) const { return o.Right() > x && o.x < Right() && o.Top() > y && o.y < Top(); }
  constexpr bool operator==(const Rect&) const = default;
  // Corners (1, 2) and (4, 6) give width 3 and height 4. `min` has to be the lower left one, as a
  // negative size would make Contains false everywhere.
  static constexpr Rect MinMax(Vector2 min, Vector2 max) { return {min.x, min.y, max.x - min.x, max.y - min.y}; }
};
BOOST_DESCRIBE_STRUCT(Rect, (), (x, y, width, height))

}  // namespace Engine
