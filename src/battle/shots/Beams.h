#pragma once
#include "battle/shots/BattleGenerateObject.h"

namespace Game::Runtime::System::Battle {

/// A line from its start through everybody whom it holds. `looks/BeamLine.h` draws it.
class BeamComp : public BattleComponent {
 public:
  /// Its start and its targets. With fewer than two points, nothing is drawn.
  virtual std::vector<Engine::Vector2> Corners() const = 0;
  /// A steady ray has 0. Lightning is bent by up to this share of its template's `Displacement`.
  virtual float Spread() const { return 0; }
  /// Once this is true, lightning keeps its shape.
  virtual bool IsStill() const { return false; }
};

}  // namespace Game::Runtime::System::Battle
