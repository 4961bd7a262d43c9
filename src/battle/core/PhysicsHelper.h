#pragma once
#include <algorithm>
#include <cmath>

#include "battle/core/C2DMatrix.h"
#include "engine/base/Random.h"

/// Geometry of the battlefield. Angles are in degrees, counter-clockwise from the right.
namespace Game::Runtime::System::Battle::PhysicsHelper {

using Engine::Vector2;

inline Vector2 GetVelocityByAngle(float speed, float angle) { return Vector2{speed, 0}.Rotated(angle); }

/// From 0 to below 360; 0 when there is no direction.
inline float GetAngleFromVector(Vector2 direction) {
  direction = direction.Normalized();
  float angle = std::atan2(direction.y, direction.x) * Engine::RadToDeg;
  return angle < 0 ? angle + 360 : angle;
}
inline float CalcAngleByTwoPos(Vector2 from, Vector2 to) { return GetAngleFromVector(to - from); }

/// A vector of length 1.
inline Vector2 GetRandomDir(Engine::Random& random) { return GetVelocityByAngle(1, random.Range(0.0f, 360.0f)); }
/// Wraps a value into 0 to `length`.
inline float LoopValue(float value, float length) {
  return std::clamp(value - std::floor(value / length) * length, 0.0f, length);
}
/// -1, 0 or 1; values close to 0 count as 0.
inline int Sign(float value) { return value > 0.075f ? 1 : value < -0.075f ? -1 : 0; }
/// The factor that brings a velocity below its maximum. It is squared, so that the result is below it, not at it.
inline float VelocityScale(float maxSpeed, Vector2 velocity) {
  float square = velocity.LengthSquared();
  return square > maxSpeed * maxSpeed ? maxSpeed * maxSpeed / square : 1;
}

/// Converts a point relative to somebody at `position` who looks towards `heading`.
inline Vector2 PointToWorldSpace(Vector2 point, Vector2 heading, Vector2 side, Vector2 position) {
  C2DMatrix matrix;
  matrix.Identity();
  matrix.Rotate(heading, side);
  matrix.Translate(position.x, position.y);
  return matrix.TransformVector(point);
}

/// Turns by a fraction of the angle to `to`, the shorter way round.
inline float LerpAngle(float from, float to, float fraction) {
  float turn = std::fmod(to - from, 360.0f);
  if (turn < 0) turn += 360;
  if (turn > 180) turn -= 360;
  return from + turn * std::clamp(fraction, 0.0f, 1.0f);
}

/// The control point of a curved flight: near its start, and off the straight line by up to `curveRatio` × `range` of
/// its length.
inline Vector2 BezierGetMiddle(Vector2 start, Vector2 end, float range, float curveRatio, Engine::Random& random) {
  Vector2 way = end - start;
  float length = way.Length();
  Vector2 side = length > 1e-5f ? Vector2{-way.y, way.x} / length : Vector2{};
  return start + way * 0.1f + side * (length * curveRatio * random.Range(-range, range));
}
inline Vector2 Bezier(float t, Vector2 start, Vector2 middle, Vector2 end) {
  t = std::clamp(t, 0.0f, 1.0f);
  return Vector2::Lerp(Vector2::Lerp(start, middle, t), Vector2::Lerp(middle, end, t), t);
}

}  // namespace Game::Runtime::System::Battle::PhysicsHelper
