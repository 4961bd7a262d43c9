#pragma once
#include "engine/ui/Graphics.h"

namespace App::Runtime::Helper {

/// Lets taps reach what lies below it in the tree only where the image on the same object is as good as transparent.
class HoleMask : public Engine::Component, public Engine::IPickFilter {
 public:
  float alpahThreshold = 0.3f;

  bool IsHit(Engine::Vector2 screen) override;
};
BOOST_DESCRIBE_STRUCT(HoleMask, (), (alpahThreshold))

}  // namespace App::Runtime::Helper
