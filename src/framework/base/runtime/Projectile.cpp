#include "framework/base/runtime/Projectile.h"

#include "framework/base/utils/ProjectileMath.h"

namespace Kestrel::Components {

using namespace Tools;
using Engine::Vector3;

void ProjectileArcRenderer::UpdateArc(float speed, float distance, float gravity, float angle, float towards,
                                      bool valid) {
  auto& line = Object().GetOrAdd<Engine::LineRenderer>();
  line.worldSpace = false;
  line.colorStart = line.colorEnd = valid ? color : errorColor;
  line.points = ProjectileMath::ProjectileArcPoints(iterations, speed, distance, gravity, angle);
  if (towards < 0)
    for (auto& point : line.points) point.x = -point.x;
}

void Projectile::OnStart() {
  if (!target) return SetEnabled(false);
  Engine::Vector2 start = Object().Position().XY(), end = target->Position().XY();
  auto launch = ProjectileMath::SetTargetWithAngle(start, end, angle * Engine::DegToRad, gravity);
  if (!launch.valid) {
    Engine::Log::Warning("{} cannot reach {} at {} degrees", Object().Path(), target->Path(), angle);
    return SetEnabled(false);
  }
  float way = end.x - start.x;
  if (arcRenderer) arcRenderer->UpdateArc(launch.speed, std::abs(way), gravity, launch.angle, way, true);
  velocity_ = Object().Rotation() * Vector3{launch.speed, 0, 0};
}

void Projectile::OnFixedUpdate() {
  if (velocity_ == Vector3()) return;  // physics steps come before the start
  float step = Engine::GetClock().fixedDeltaTime;
  time_ += step;
  Vector3 velocity = velocity_ - Vector3{0, gravity * time_, 0};
  Object().SetPosition(Object().Position() + velocity * step);
  Object().SetRotation(Engine::Quaternion::Euler(0, 0, std::atan(velocity.y / velocity.x) * Engine::RadToDeg));
}

}  // namespace Kestrel::Components
