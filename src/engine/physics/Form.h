#pragma once
#include "engine/base/Vector.h"

namespace Engine {

/// A circle, or a box at any angle, somewhere in the world.
struct Form {
  Vector2 center;
  Vector2 half;        // half the size; a circle has its radius in both
  Vector2 axis{1, 0};  // of the width of a box
  bool round = false;

  bool operator==(const Form&) const = default;
  Vector2 Reach() const;  // half the size of its bounds
  Rect Bounds() const;
};

/// Whether two forms touch.
bool Meet(const Form& first, const Form& second);
/// How to part two forms that touch: the second one has to go that far along the normal.
struct Overlap {
  Vector2 normal;
  float depth;
};
Overlap Between(const Form& first, const Form& second);

}  // namespace Engine
