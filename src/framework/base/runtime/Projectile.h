#pragma once
#include "engine/draw/SceneDrawables.h"
#include "engine/physics/Physics.h"

namespace Kestrel::Components {

/// Shows the way a projectile will take, as a line on the same object.
class ProjectileArcRenderer : public Engine::Component {
 public:
  int iterations = 20;
  Engine::Color color, errorColor = Engine::Color::Red;

  /// `angle` in radians, `direction` along the ground. An arc that misses has the error colour.
  void UpdateArc(float speed, float distance, float gravity, float angle, Engine::Vector3 direction, bool valid);
};
BOOST_DESCRIBE_STRUCT(ProjectileArcRenderer, (), (iterations, color, errorColor))

/// Flies an arc to its target, under the gravity of `Engine::Physics`. It starts along the object's right axis, or with
/// `is2D` off along its forward axis, which has to point `angle` degrees above the ground already.
class Projectile : public Engine::Component {
 public:
  /// Whether physics moves its body after a single push, or it moves itself and turns with its flight.
  enum class GravityType { Physics = 0, Simulate = 1 };
  BOOST_DESCRIBE_NESTED_ENUM(GravityType, Physics, Simulate)

  GravityType gravityType = GravityType::Simulate;
  bool is2D = true;
  Engine::Ref<Engine::SceneObject> target;
  float angle = 45;
  Engine::Ref<ProjectileArcRenderer> arcRenderer;

  void OnStart() override;
  void OnFixedUpdate() override;

 private:
  Engine::Vector3 velocity_;
  float time_ = 0;
};
BOOST_DESCRIBE_STRUCT(Projectile, (), (gravityType, is2D, target, angle, arcRenderer))

}  // namespace Kestrel::Components
