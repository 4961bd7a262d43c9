#pragma once
#include "engine/core/ComponentType.h"
#include "engine/core/Loop.h"

namespace App::Runtime::View {

/// Grows and shrinks, to draw the eye. Without `loop` it grows once and stays large.
class BreathingAnimation : public Engine::Component {
 public:
  float duration = 1;  // seconds in each direction
  Engine::Vector3 minScale{0.9f, 0.9f, 0.9f}, maxScale{1.1f, 1.1f, 1.1f};
  bool loop = true;

  void OnStart() override { Object().SetLocalScale(minScale); }
  void OnUpdate() override {
    timer_ += Engine::GetClock().deltaTime;
    float part = duration > 0 ? std::min(timer_ / duration, 1.0f) : 1;
    Engine::Vector3 from = growing_ ? minScale : maxScale, to = growing_ ? maxScale : minScale;
    Object().SetLocalScale(from + (to - from) * part);
    if (part < 1) return;
    timer_ = 0;
    if (growing_ && !loop) SetEnabled(false);
    growing_ = !growing_;
  }

 private:
  float timer_ = 0;
  bool growing_ = true;
};
BOOST_DESCRIBE_STRUCT(BreathingAnimation, (), (duration, minScale, maxScale, loop))

}  // namespace App::Runtime::View
