#pragma once
#include "engine/base/Vector.h"

namespace Engine {

/// A circle, or a box at any angle, somewhere in the world.
struct Shape {
  Vector2 center;
  Vector2 half;        // half the size; a circle has its radius in both
  Vector2 axis{1, 0};  // direction of a box's width
  bool round = false;

  bool operator==(const Shape&) const = default;
  Vector2 Reach() const;  // half the size of its bounds
  Rect Bounds() const;
};

/// Whether two shapes touch.
bool Intersect(const Shape& first, const Shape& second);
/// How to separate two shapes that touch: move the second one by `depth` along `normal`.
struct Overlap {
  Vector2 normal;
  float depth;
};
Overlap GetOverlap(const Shape& first, const Shape& second);

}  // namespace Engine
