#pragma once
#include "engine/base/Vector.h"

namespace Engine {

/// A circle, or a box at any angle, somewhere in the world.
struct Form {
  Vector2 center;
  Vector2 half;        // half the size; a circle has its radius in both
  Vector2 axis{1, 0};  // direction of a box's width
  bool round = false;

  bool operator==(const Form&) const = default;
  Vector2 Reach() const;  // half the size of its bounds
  Rect Bounds() const;
};

/// Whether two forms touch.
bool Meet(const Form& first, const Form& second);
/// How to separate two forms that touch: move the second one by `depth` along `normal`.
struct Overlap {
  Vector2 normal;
  float depth;
};
Overlap Between(const Form& first, const Form& second);

}  // namespace Engine
