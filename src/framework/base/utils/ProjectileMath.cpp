/*
 * Solves the flight of a projectile without drag for speed, time or angle. The two `SetTarget`
 * functions reduce two points to a ground distance and a height difference, solve for the missing
 * value and derive the flight time from it.
 */
#include "framework/base/utils/ProjectileMath.h"

namespace Kestrel::Tools::ProjectileMath {

float LaunchSpeed(float distance, float height, float gravity, float angle) {
  // With distance 10, height 0, gravity 10 and 45 degrees the result is 10.
  float c = std::cos(angle), s = std::sin(angle);
  return std::sqrt(gravity / c) * distance / std::sqrt(2 * distance * s + 2 * height * c);
}

float TimeOfFlight(float speed, float angle, float height, float gravity) {
  float up = std::sin(angle) * speed;
  // The later of the two moments at which the projectile is at the target's height, so on the way
  // down.
  return (up + std::sqrt(up * up + 2 * gravity * height)) / gravity;
}

std::optional<Angles> LaunchAngle(float speed, float distance, float rise, float gravity) {
  float square = speed * speed;
  // The discriminant of a quadratic equation in the angle's tangent. At zero both arcs coincide:
  // speed 10, distance 10, rise 0 and gravity 10 give 45 degrees twice.
  float rest = square * square - gravity * (gravity * distance * distance + 2 * rise * square);
  if (rest < 0) return std::nullopt;
  float root = std::sqrt(rest), ground = gravity * distance;
  return Angles{std::atan((square + root) / ground), std::atan((square - root) / ground)};
}

static float Ground(Engine::Vector3 from, Engine::Vector3 to) { return std::hypot(to.x - from.x, to.z - from.z); }

Launch SetTargetWithAngle(Engine::Vector3 start, Engine::Vector3 target, float angle, float gravity) {
  // From here on the angle is in radians, and it is returned that way.
  angle *= Engine::DegToRad;
  float height = start.y - target.y, speed = LaunchSpeed(Ground(start, target), height, gravity, angle);
  return {speed, angle, TimeOfFlight(speed, angle, height, gravity), std::isfinite(speed)};
}

Launch SetTargetWithSpeed(Engine::Vector3 start, Engine::Vector3 target, float speed, bool useLowAngle, float gravity,
                          float defaultAngle) {
  // `LaunchAngle` wants the rise, the opposite sign of the height that `TimeOfFlight` takes below.
  auto angles = LaunchAngle(speed, Ground(start, target), target.y - start.y, gravity);
  float angle = !angles ? defaultAngle : useLowAngle ? angles->low : angles->high;
  return {speed, angle, TimeOfFlight(speed, angle, start.y - target.y, gravity), angles.has_value()};
}

std::vector<Engine::Vector2> ProjectileArcPoints(int iterations, float speed, float distance, float gravity,
                                                 float angle) {
  std::vector<Engine::Vector2> points;
  for (int i = 0; i <= iterations; ++i) {
    // `iterations` must be at least 1. Four over a distance of 10 give x = 0, 2.5, 5, 7.5 and 10.
    float x = distance * static_cast<float>(i) / static_cast<float>(iterations), t = x / (speed * std::cos(angle));
    points.push_back({x, speed * std::sin(angle) * t - 0.5f * gravity * t * t});
  }
  return points;
}

}  // namespace Kestrel::Tools::ProjectileMath
