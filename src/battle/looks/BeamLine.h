#pragma once
#include "battle/core/BattleRole.h"
#include "engine/draw/SceneDrawables.h"

namespace Game::Runtime::System::Battle {

/// On the template of a beam: draws it through those whom it holds. Rays are straight and flicker; lightning is broken
/// anew in each frame.
class BeamLine : public Engine::Component {
 public:
  std::vector<Engine::Ref<Engine::LineRenderer>> Lines;  // one over the other
  Engine::Ref<Engine::SceneObject> Start;                // where it begins
  std::vector<Engine::Ref<Engine::SceneObject>> Hits;    // where it strikes, one after the other
  /// A piece of lightning is bent by up to half of `Displacement`, its halves by half as much, down to `Detail`.
  float Displacement = 0.6f, Detail = 0.2f;

  void OnEnable() override;
  void OnLateUpdate() override;

 private:
  void Show(const std::vector<Engine::Vector2>& corners, bool isLightning);
  std::vector<float> widths_;
  float time_ = 0;
};
BOOST_DESCRIBE_STRUCT(BeamLine, (), (Lines, Start, Hits, Displacement, Detail))

/// Adds the points from one corner to just before the next.
void CollectLinePos(std::vector<Engine::Vector2>& points, Engine::Vector2 from, Engine::Vector2 to, float displacement,
                    float detail);

/// Stretched for a moment from whom a hunting shot has struck to whom it hunts next.
class ChainLink : public Engine::Component {
 public:
  Engine::Ref<Engine::LineRenderer> Line;

  void OnEnable() override;
  void OnLateUpdate() override;

 private:
  RoleHandle hunted_;
  Engine::Vector2 place_;  // of that one
  bool hasHunted_ = false;
  float left_ = 0;
};
BOOST_DESCRIBE_STRUCT(ChainLink, (), (Line))

/// What is thrown at a place: flies there from its caster in an arc, turning, and then bursts.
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
