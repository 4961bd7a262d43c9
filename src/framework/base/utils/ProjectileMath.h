#pragma once
#include <optional>
#include <vector>

#include "engine/base/Vector.h"

/// Ballistic flight. Angles are radians above the horizon unless noted otherwise, distances are taken along the ground.
namespace Kestrel::Tools::ProjectileMath {

/// NaN when no speed reaches the target at this angle. `height` is how far the start lies above the target.
float LaunchSpeed(float distance, float height, float gravity, float angle);
float TimeOfFlight(float speed, float angle, float height, float gravity);

struct Angles {
  float high, low;
};
/// The two ways to hit a target that lies `rise` above the start; none when it is out of reach.
std::optional<Angles> LaunchAngle(float speed, float distance, float rise, float gravity);

struct Launch {
  float speed, angle, timeOfFlight;
  bool valid;  // whether it hits
};
/// From one point to another at a fixed angle, here in degrees, or with a fixed speed: then by the low or the high arc,
/// or at `defaultAngle` when the target is out of reach.
Launch SetTargetWithAngle(Engine::Vector3 start, Engine::Vector3 target, float angle, float gravity);
Launch SetTargetWithSpeed(Engine::Vector3 start, Engine::Vector3 target, float speed, bool useLowAngle, float gravity,
                          float defaultAngle);

/// `iterations` + 1 points from the start to the distance, x along the ground.
std::vector<Engine::Vector2> ProjectileArcPoints(int iterations, float speed, float distance, float gravity,
                                                 float angle);

}  // namespace Kestrel::Tools::ProjectileMath
