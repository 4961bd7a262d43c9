/*
 * Spreads a move evenly over frames in a coroutine that the component holds, and leaves the
 * object's depth alone.
 */
#include "ui/kit/Simple2DMoveComponent.h"

#include "engine/core/Loop.h"

namespace App::Runtime::View {

void Simple2DMoveComponent::StartMove(Engine::Vector3 destination, int32_t frames, std::function<void()> callback) {
  StopMove();
  Engine::Vector3 way = destination - Object().LocalPosition();
  way.z = 0;
  move_ = StartRoutine([this, way, frames, callback = std::move(callback)]() -> Engine::Task<> {
    for (int32_t i = 0; i < frames; ++i) {
      // Steps are added to the current position: 30 units in 10 frames are 3 a frame.
      Object().SetLocalPosition(Object().LocalPosition() + way / static_cast<float>(frames));
      co_await Engine::NextFrame();
    }
    if (callback) callback();
  });
}

}  // namespace App::Runtime::View
