#pragma once
#include "engine/core/ComponentType.h"

namespace Game::Runtime::System::Battle {

/// On a shot's template: how far it reaches, in world units. A circle's radius is the width.
class BattleSize : public Engine::Component {
 public:
  Engine::Vector2 Offset, Size;
};
BOOST_DESCRIBE_STRUCT(BattleSize, (), (Offset, Size))

/// Several boxes, one after another: [x, y, width, height, …].
class BattleMultiPhysicsSize : public Engine::Component {
 public:
  std::vector<float> PhysicsSizeList;
};
BOOST_DESCRIBE_STRUCT(BattleMultiPhysicsSize, (), (PhysicsSizeList))

}  // namespace Game::Runtime::System::Battle
