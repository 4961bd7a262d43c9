#pragma once
#include "engine/core/ComponentType.h"

namespace Game::Runtime::System::Battle {

/// On a shot's template: the size of its range, in world units. For circles, the width is the radius, but for those of
/// `OverDealCollisionComp` the diameter.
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
