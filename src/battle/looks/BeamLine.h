#pragma once
#include "battle/core/BattleRole.h"
#include "engine/draw/SceneDrawables.h"

namespace Game::Runtime::System::Battle {

/// On the template of a beam: draws it through everybody whom it holds. Rays are straight and flicker; lightning has a
/// new jagged shape in each frame.
class BeamLine : public Engine::Component {
 public:
  std::vector<Engine::Ref<Engine::LineRenderer>> Lines;  // drawn on top of each other
  Engine::Ref<Engine::SceneObject> Start;                // at the start of the beam
  std::vector<Engine::Ref<Engine::SceneObject>> Hits;    // at its targets, in order
  /// Bends each piece of lightning by a share of `Displacement`, its halves by half as much, down to `Detail`.
  float Displacement = 0.6f, Detail = 0.2f;

  void OnEnable() override;
  void OnLateUpdate() override;

 private:
  void Show(const std::vector<Engine::Vector2>& corners, float spread);
  std::vector<float> widths_;
  float time_ = 0;
};
BOOST_DESCRIBE_STRUCT(BeamLine, (), (Lines, Start, Hits, Displacement, Detail))

/// Adds the points from one corner up to, but not including, the next. They are off the straight line by up to `spread`
/// × `displacement`.
void CollectLinePos(std::vector<Engine::Vector2>& points, Engine::Vector2 from, Engine::Vector2 to, float displacement,
                    float detail, float spread);

/// A chain that appears for a moment between the role that a homing shot has hit and its next target.
class ChainLink : public Engine::Component {
 public:
  Engine::Ref<Engine::LineRenderer> Line;

  void OnEnable() override;
  void OnLateUpdate() override;

 private:
  RoleHandle hunted_;
  Engine::Vector2 place_;  // the last position of `hunted_`
  bool hasHunted_ = false;
  float left_ = 0;
};
BOOST_DESCRIBE_STRUCT(ChainLink, (), (Line))

/// A thrown object: it flies in an arc from its caster to its place, spinning, and then explodes.
class Thrown : public Engine::Component {
 public:
  float Seconds = 0.25f;
  Engine::Ref<Engine::SceneObject> Flying, Burst;

  void OnEnable() override;
  void OnLateUpdate() override;

 private:
  float time_ = 0;
  Engine::Vector2 from_;
};
BOOST_DESCRIBE_STRUCT(Thrown, (), (Seconds, Flying, Burst))

}  // namespace Game::Runtime::System::Battle
