#include "engine/physics/Shape.h"

#include <algorithm>
#include <array>

namespace Engine {
namespace {

Vector2 Across(Vector2 axis) { return {-axis.y, axis.x}; }

/// Half the length of a shape's projection onto a line.
float Reach(const Shape& shape, Vector2 line) {
  if (shape.round) return shape.half.x;
  return shape.half.x * std::abs(Vector2::Dot(shape.axis, line)) +
         shape.half.y * std::abs(Vector2::Dot(Across(shape.axis), line));
}

Overlap Along(Vector2 way, float distance, float reach) {
  return {distance > 0 ? way / distance : Vector2{0, 1}, reach - distance};
}

/// A circle's centre in the coordinates of a box, and how far it lies outside the box.
struct Beside {
  Vector2 at, out;
  Beside(const Shape& box, const Shape& circle) {
    Vector2 way = circle.center - box.center;
    at = {Vector2::Dot(way, box.axis), Vector2::Dot(way, Across(box.axis))};
    out = at - Vector2{std::clamp(at.x, -box.half.x, box.half.x), std::clamp(at.y, -box.half.y, box.half.y)};
  }
};

Overlap BoxAndCircle(const Shape& box, const Shape& circle) {
  auto [at, out] = Beside(box, circle);
  Vector2 up = Across(box.axis);
  if (out != Vector2{}) return Along(box.axis * out.x + up * out.y, out.Length(), circle.half.x);
  // The centre lies inside: the circle leaves by the nearest side.
  float right = box.half.x - std::abs(at.x), top = box.half.y - std::abs(at.y);
  if (right < top) return {at.x < 0 ? -box.axis : box.axis, right + circle.half.x};
  return {at.y < 0 ? -up : up, top + circle.half.x};
}

/// Two boxes along the axes of both: how far apart their centres are, and how deep they overlap. All axes are computed
/// without branching: most boxes that are near do touch, and which axis separates the others is unpredictable.
struct Boxes {
  std::array<Vector2, 4> lines;
  std::array<float, 4> distances, depths;
  Boxes(const Shape& first, const Shape& second)
      : lines{first.axis, Across(first.axis), second.axis, Across(second.axis)} {
    // How far each reaches along the other's axes.
    float with = std::abs(Vector2::Dot(first.axis, second.axis)),
          across = std::abs(Vector2::Cross(first.axis, second.axis));
    auto turned = [=](Vector2 half) {
      return Vector2{half.x * with + half.y * across, half.x * across + half.y * with};
    };
    Vector2 one = first.half + turned(second.half), two = second.half + turned(first.half);
    Vector2 way = second.center - first.center;
    for (size_t i = 0; i < 4; ++i) distances[i] = Vector2::Dot(way, lines[i]);
    depths = {one.x - std::abs(distances[0]), one.y - std::abs(distances[1]), two.x - std::abs(distances[2]),
              two.y - std::abs(distances[3])};
  }
  float Depth() const { return std::min(std::min(depths[0], depths[1]), std::min(depths[2], depths[3])); }
};

}  // namespace

Vector2 Shape::Reach() const { return {Engine::Reach(*this, {1, 0}), Engine::Reach(*this, {0, 1})}; }

Rect Shape::Bounds() const {
  Vector2 reach = Reach();
  return Rect::MinMax(center - reach, center + reach);
}

bool Intersect(const Shape& first, const Shape& second) {
  if (!first.round && !second.round) return Boxes(first, second).Depth() >= 0;
  if (first.round && second.round)
    return Vector2::Distance(first.center, second.center) <= first.half.x + second.half.x;
  const Shape &box = first.round ? second : first, &circle = first.round ? first : second;
  return Beside(box, circle).out.Length() <= circle.half.x;
}

Overlap GetOverlap(const Shape& first, const Shape& second) {
  if (first.round && second.round) {
    Vector2 way = second.center - first.center;
    return Along(way, way.Length(), first.half.x + second.half.x);
  }
  if (first.round) {
    Overlap turned = BoxAndCircle(second, first);
    return {-turned.normal, turned.depth};
  }
  if (second.round) return BoxAndCircle(first, second);
  Boxes boxes(first, second);
  auto least = static_cast<size_t>(std::ranges::min_element(boxes.depths) - boxes.depths.begin());
  return {boxes.distances[least] < 0 ? -boxes.lines[least] : boxes.lines[least], boxes.depths[least]};
}

}  // namespace Engine
