#pragma once
#include "engine/ui/Graphics.h"

namespace App::Runtime::Helper {

/// A mask whose object, and everything below that in the tree, only takes taps where the image on the object is nearly
/// transparent.
class HoleMask : public Engine::RectMask, public Engine::IPickFilter {
 public:
  float alpahThreshold = 0.3f;

  bool IsHit(Engine::Vector2 screen) override;
};
BOOST_DESCRIBE_STRUCT(HoleMask, (), (alpahThreshold))

}  // namespace App::Runtime::Helper
