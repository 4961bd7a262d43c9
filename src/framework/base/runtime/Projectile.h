#pragma once
#include "engine/draw/SceneDrawables.h"

namespace Kestrel::Components {

/// Shows the way a projectile will take, as a line on the same object.
class ProjectileArcRenderer : public Engine::Component {
 public:
  int iterations = 20;
  Engine::Color color, errorColor = Engine::Color::Red;

  /// `angle` in radians; `towards` the left for a negative number. An arc that misses has the error colour.
  void UpdateArc(float speed, float distance, float gravity, float angle, float towards, bool valid);
};
BOOST_DESCRIBE_STRUCT(ProjectileArcRenderer, (), (iterations, color, errorColor))

/// Flies an arc to its target. It sets off along its own right axis, which has to point `angle` degrees above the
/// ground already, and turns with its flight.
class Projectile : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> target;
  float angle = 45;
  float gravity = 9.81f;
  Engine::Ref<ProjectileArcRenderer> arcRenderer;

  void OnStart() override;
  void OnFixedUpdate() override;

 private:
  Engine::Vector3 velocity_;
  float time_ = 0;
};
BOOST_DESCRIBE_STRUCT(Projectile, (), (target, angle, gravity, arcRenderer))

}  // namespace Kestrel::Components
