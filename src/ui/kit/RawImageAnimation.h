#pragma once
#include "engine/ui/Graphics.h"

namespace App::Runtime::View {

/// Moves the texture of the raw image beside it, which wraps around: a background that drifts.
class RawImageAnimation : public Engine::Component {
 public:
  Engine::Vector2 offsetPerFrame;  // in fractions of the texture

  void OnUpdate() override {
    auto* image = Object().Get<Engine::RawImage>();
    if (!image) return;
    image->uv.x += offsetPerFrame.x;
    image->uv.y += offsetPerFrame.y;
  }
};
BOOST_DESCRIBE_STRUCT(RawImageAnimation, (), (offsetPerFrame))

}  // namespace App::Runtime::View
