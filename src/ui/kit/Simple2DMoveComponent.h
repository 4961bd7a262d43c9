#pragma once
#include "engine/core/ComponentType.h"
#include "engine/core/SceneObject.h"

namespace App::Runtime::View {

/// Moves its object, such as a piece on a board, in a straight line for a number of frames. If it is hidden or stopped,
/// it never calls back.
class Simple2DMoveComponent : public Engine::Component {
 public:
  /// Calls back one frame after the arrival, or at once if `frames` is 0. A new move replaces a running one.
  void StartMove(Engine::Vector3 destination, int32_t frames, std::function<void()> callback = {});
  void StopMove() { move_.End(); }

 private:
  Engine::Task<> move_;
};
BOOST_DESCRIBE_STRUCT(Simple2DMoveComponent, (), ())

}  // namespace App::Runtime::View
