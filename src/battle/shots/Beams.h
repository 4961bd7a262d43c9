#pragma once
#include "battle/shots/BattleGenerateObject.h"

namespace Game::Runtime::System::Battle {

/// A line from somewhere through those whom it holds. Looks draw it.
class BeamComp : public BattleComponent {
 public:
  /// Its corners; fewer than two while there is nothing to be seen.
  virtual std::vector<Engine::Vector2> Corners() const = 0;
  /// Leaps from one to the next, in place of a steady ray.
  virtual bool IsLightning() const { return false; }
};

}  // namespace Game::Runtime::System::Battle
