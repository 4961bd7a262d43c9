#pragma once
#include "engine/draw/TextureCopy.h"

namespace Engine {

/// Combines two hashes; their order matters.
inline uint64_t HashCombine(uint64_t key, uint64_t more) {
  key = (key ^ more) * 0x9E3779B97F4A7C15;
  return key ^ (key >> 32);
}

/// A value that changes evenly over the plane.
struct Slope {
  float start = 0, dx = 0, dy = 0;
  float At(float x, float y) const { return start + dx * x + dy * y; }
};

/// Positions in 1/256 of a pixel: exact, so that triangles with a common edge neither overlap nor leave a gap.
struct Corner {
  static constexpr int64_t One = 256, Half = One / 2;

  int64_t x, y;
  const DrawnVertex* vertex;
};
inline int64_t FloorDivide(int64_t num, int64_t den) { return num / den - (num % den < 0); }
/// The first pixel whose middle lies at or after a place.
inline int64_t FirstPixel(int64_t place) { return -FloorDivide(Corner::Half - place, Corner::One); }

/// What the triangles of a batch have in common.
struct Paint {
  const TextureCopy* picture;
  Vector2 size;  // of the texture's whole layout
  bool shape;    // white where the picture is opaque
  int left, right, top, bottom;
  uint64_t key;  // a hash of all that, and of the picture's present version

  bool IsFull(const DrawnVertex& vertex) const {
    return vertex.uv.x * size.x < static_cast<float>(picture->small.left);
  }
};

/// A triangle as it lies on the target.
struct Triangle {
  std::array<Corner, 3> corners;  // from top to bottom
  int64_t first, middle, end;     // rows
  int left, right;                // columns
  uint64_t key;                   // equal for triangles that paint the same
  const Paint* paint;
  const TextureCopy::Part* part;  // the part of the picture that it samples
  Slope u, v;
  float area;
  bool oneColor, white;

  /// False when it is not visible.
  bool Set(std::array<const DrawnVertex*, 3> vertices, const Paint& with);
  Slope SlopeOf(float a, float b, float c) const;

 private:
  Vector2 At(size_t i) const {
    return Vector2{static_cast<float>(corners[i].x), static_cast<float>(corners[i].y)} / Corner::One;
  }
  Vector2 Way(size_t i) const { return At(i) - At(0); }
};

}  // namespace Engine
