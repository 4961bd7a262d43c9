#pragma once
#include "battle/shots/BattleGenerateObject.h"

namespace Game::Runtime::System::Battle {

/// A line from its start through everybody whom it holds. `looks/BeamLine.h` draws it.
class BeamComp : public BattleComponent {
 public:
  /// Its start and its targets. With fewer than two points, nothing is drawn.
  virtual std::vector<Engine::Vector2> Corners() const = 0;
  /// Drawn as lightning that jumps from one to the next, instead of a steady ray.
  virtual bool IsLightning() const { return false; }
  /// Once this is true, lightning keeps its shape.
  virtual bool IsStill() const { return false; }
};

}  // namespace Game::Runtime::System::Battle
