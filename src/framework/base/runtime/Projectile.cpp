/*
 * Launches an object at its target and draws the expected arc. `OnStart` solves for the launch
 * speed once; after that either the physics body or `OnFixedUpdate` carries the flight.
 */
#include "framework/base/runtime/Projectile.h"

#include "framework/base/utils/ProjectileMath.h"

namespace Kestrel::Components {

using namespace Tools;
using Engine::Vector3;

void ProjectileArcRenderer::UpdateArc(float speed, float distance, float gravity, float angle, Vector3 direction,
                                      bool valid) {
  auto& line = Object().GetOrAdd<Engine::LineRenderer>();
  line.worldSpace = false;
  line.colorStart = line.colorEnd = valid ? color : errorColor;
  line.points = ProjectileMath::ProjectileArcPoints(iterations, speed, distance, gravity, angle);
  // A direction of (3, 0, 4) gives 0.6, so an arc 10 long is drawn 6 wide; one of (-5, 0, 0) gives
  // -1 and mirrors it to the left.
  float across = direction.Normalized().x;  // the line lies in the visible plane
  for (auto& point : line.points) point.x *= across;
}

void Projectile::OnStart() {
  if (!target) return SetEnabled(false);
  Vector3 start = Object().Position(), end = target->Position(), way{end.x - start.x, 0, end.z - start.z};
  float gravity = Engine::Physics::Current().gravity.Length();
  auto launch = ProjectileMath::SetTargetWithAngle(start, end, angle, gravity);
  if (!launch.valid) {
    Engine::Log::Warning("{} cannot reach {} at {} degrees", Object().Path(), target->Path(), angle);
    return SetEnabled(false);
  }
  if (arcRenderer) arcRenderer->UpdateArc(launch.speed, way.Length(), gravity, launch.angle, way, true);
  Vector3 velocity = Object().Rotation() * (is2D ? Vector3{1, 0, 0} : Vector3{0, 0, 1}) * launch.speed;
  if (gravityType == GravityType::Simulate)
    velocity_ = velocity;
  else
    Object().GetOrAdd<Engine::Body>().SetVelocity(velocity.XY());
}

void Projectile::OnFixedUpdate() {
  // The velocity also stays zero with `GravityType::Physics`, where the body moves the object.
  if (velocity_ == Vector3()) return;  // physics steps may come before `OnStart`
  float step = Engine::GetClock().fixedDeltaTime;
  time_ += step;
  // Derived from the launch velocity and the whole flight time, not from the last step: (5, 5)
  // under a gravity of 10 is (5, -5) after one second.
  Vector3 velocity = velocity_ - Vector3{0, Engine::Physics::Current().gravity.Length() * time_, 0};
  Object().SetPosition(Object().Position() + velocity * step);
  Object().SetRotation(Engine::Quaternion::Euler(0, 0, std::atan(velocity.y / velocity.x) * Engine::RadToDeg));
}

}  // namespace Kestrel::Components
