/*
 * Turns three vertices into a triangle ready to paint: fixed-point corners from top to bottom,
 * clipped rows and columns, a hash, and slopes for the texture coordinates. Corners and area come
 * first, because the slopes are solved from them. When the result is false, the hash and all that
 * follows it are left unset.
 */
#include "engine/draw/Triangle.h"

#include <cstring>

namespace Engine {

bool Triangle::Set(std::array<const DrawnVertex*, 3> vertices, const Paint& with) {
  for (size_t i = 0; i < 3; ++i) {
    auto place = [](float at) {
      return static_cast<int64_t>(std::floor(std::clamp(at, -1e6f, 1e6f) * Corner::One + 0.5f));
    };
    corners[i] = {place(vertices[i]->position.x), place(vertices[i]->position.y), vertices[i]};
  }
  std::ranges::sort(corners, [](const Corner& a, const Corner& b) { return a.y < b.y; });
  paint = &with;
  first = std::max<int64_t>(FirstPixel(corners[0].y), with.top);
  // Not clipped, so it may lie outside `first` and `end`.
  middle = FirstPixel(corners[1].y);
  end = std::min<int64_t>(FirstPixel(corners[2].y), with.bottom);
  area = Vector2::Cross(Way(1), Way(2));
  auto [least, most] = std::minmax({corners[0].x, corners[1].x, corners[2].x});
  left = static_cast<int>(std::max<int64_t>(FirstPixel(least), with.left));
  right = static_cast<int>(std::min<int64_t>(FirstPixel(most), with.right));
  if (first >= end || left >= right || area == 0) return false;
  constexpr size_t Bytes = sizeof(DrawnVertex);
  uint64_t words[8] = {};
  static_assert(3 * Bytes <= sizeof words);
  // Hashed in the caller's order, not the sorted one.
  for (size_t i = 0; i < 3; ++i) std::memcpy(reinterpret_cast<char*>(words) + i * Bytes, vertices[i], Bytes);
  key = with.key;
  for (uint64_t word : words) key = HashCombine(key, word);
  const DrawnVertex &a = *corners[0].vertex, &b = *corners[1].vertex, &c = *corners[2].vertex;
  auto [width, height] = with.size;
  part = with.IsFull(a) ? &with.picture->full : &with.picture->small;
  u = SlopeOf(a.uv.x * width, b.uv.x * width, c.uv.x * width);
  v = SlopeOf(a.uv.y * height, b.uv.y * height, c.uv.y * height);
  oneColor = a.color == b.color && a.color == c.color;
  white = oneColor && a.color == std::array<uint8_t, 4>{255, 255, 255, 255};
  return true;
}

// Solves two edges from the top corner for the change per pixel. With corners (0, 0), (4, 0), (0,
// 2) and values 0, 8, 2, the area is 8, `dx` is (8 * 2 - 2 * 0) / 8 = 2 and `dy` is (2 * 4 - 8 *
// 0) / 8 = 1.
Slope Triangle::SlopeOf(float a, float b, float c) const {
  Vector2 origin = At(0), ab = Way(1), ac = Way(2);
  b -= a;
  c -= a;
  Slope made{0, (b * ac.y - c * ab.y) / area, (c * ab.x - b * ac.x) / area};
  made.start = a - made.dx * origin.x - made.dy * origin.y;
  return made;
}

}  // namespace Engine
