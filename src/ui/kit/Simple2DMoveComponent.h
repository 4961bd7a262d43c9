#pragma once
#include "engine/core/ComponentType.h"
#include "engine/core/SceneObject.h"

namespace App::Runtime::View {

/// Moves its object in a straight line, so many frames long: a piece on a board. Hidden or stopped it never calls back.
class Simple2DMoveComponent : public Engine::Component {
 public:
  /// The callback comes a frame after the arrival, without any frames at once. A new move takes the place of a running
  /// one.
  void StartMove(Engine::Vector3 destination, int32_t frames, std::function<void()> callback = {});
  void StopMove() { move_.End(); }

 private:
  Engine::Task<> move_;
};
BOOST_DESCRIBE_STRUCT(Simple2DMoveComponent, (), ())

}  // namespace App::Runtime::View
