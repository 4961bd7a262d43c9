/*
 * Tests circles and turned boxes against each other and against a moving point. `Meet` picks the
 * test for the two kinds and gives a normal from the first form to the second; `Enter` gives the
 * fraction of the path at which a point gets in, and the normal there. The math needs each `axis`
 * to have length 1. Forms that just touch count as meeting, with depth 0.
 */
#include "engine/physics/Form.h"

#include <algorithm>

namespace Engine {
namespace {

Vector2 Across(Vector2 axis) { return {-axis.y, axis.x}; }

/// Half the width of a form's shadow on a line.
float Reach(const Form& form, Vector2 line) {
  if (form.round) return form.half.x;
  return form.half.x * std::abs(Vector2::Dot(form.axis, line)) +
         form.half.y * std::abs(Vector2::Dot(Across(form.axis), line));
}

// `distance` must be the length of `way`. Equal centres give no direction, so a fixed one is used.
std::optional<Overlap> Along(Vector2 way, float distance, float reach) {
  if (distance > reach) return std::nullopt;
  return Overlap{distance > 0 ? way / distance : Vector2{0, 1}, reach - distance};
}

std::optional<Overlap> BoxAndCircle(const Form& box, const Form& circle) {
  Vector2 way = circle.center - box.center, up = Across(box.axis);
  Vector2 at{Vector2::Dot(way, box.axis), Vector2::Dot(way, up)};
  Vector2 nearest{std::clamp(at.x, -box.half.x, box.half.x), std::clamp(at.y, -box.half.y, box.half.y)};
  if (at != nearest) {
    Vector2 out = at - nearest;
    // Turned back from the box's axes into the world. With half size (2, 1), a circle of radius 6
    // at (5, 5) has `out` (3, 4), so distance 5 and depth 1.
    return Along(box.axis * out.x + up * out.y, out.Length(), circle.half.x);
  }
  // The middle lies inside: out by the nearest side.
  float right = box.half.x - std::abs(at.x), top = box.half.y - std::abs(at.y);
  if (right < top) return Overlap{at.x < 0 ? -box.axis : box.axis, right + circle.half.x};
  return Overlap{at.y < 0 ? -up : up, top + circle.half.x};
}

// The boxes are apart if a gap shows along one of their four axes; otherwise the axis with the
// least depth is the shortest way out.
std::optional<Overlap> Boxes(const Form& first, const Form& second) {
  Vector2 way = second.center - first.center;
  // How far each reaches along the other's axes.
  float with = std::abs(Vector2::Dot(first.axis, second.axis)),
        across = std::abs(Vector2::Cross(first.axis, second.axis));
  auto turned = [=](Vector2 half) { return Vector2{half.x * with + half.y * across, half.x * across + half.y * with}; };
  Vector2 one = first.half + turned(second.half), two = second.half + turned(first.half);
  std::optional<Overlap> least;
  for (auto [line, reach] : {std::pair(first.axis, one.x), std::pair(Across(first.axis), one.y),
                             std::pair(second.axis, two.x), std::pair(Across(second.axis), two.y)}) {
    float distance = Vector2::Dot(way, line), depth = reach - std::abs(distance);
    if (depth < 0) return std::nullopt;
    if (!least || depth < least->depth) least = {distance < 0 ? -line : line, depth};
  }
  return least;
}

std::optional<Entry> EnterCircle(Vector2 center, float radius, Vector2 from, Vector2 way) {
  Vector2 start = from - center;
  float outside = start.LengthSquared() - radius * radius, along = Vector2::Dot(start, way);
  float length = way.LengthSquared(), root = along * along - length * outside;
  // A start inside gives nothing. A path of no length has `along` 0 and ends here too, before the
  // division by `length`.
  if (outside < 0 || along >= 0 || root < 0) return std::nullopt;
  // Radius 1, start (-3, 0) and way (4, 0) give `along` -12, `root` 16 and (12 - 4) / 16 = 0.5.
  float part = (-along - std::sqrt(root)) / length;
  if (part > 1) return std::nullopt;
  return Entry{part, (start + way * part).Normalized()};
}

std::optional<Entry> EnterBox(const Form& box, Vector2 from, Vector2 way) {
  Entry entry{-1, {}};
  float leaves = 1;
  // The point is inside once it is between both pairs of sides, so the later entry counts, and it
  // must not come after the first exit or the end of the path.
  for (auto [axis, half] : {std::pair(box.axis, box.half.x), std::pair(Across(box.axis), box.half.y)}) {
    float start = Vector2::Dot(from - box.center, axis), speed = Vector2::Dot(way, axis);
    if (speed == 0) {
      if (std::abs(start) > half) return std::nullopt;
      continue;
    }
    float side = speed > 0 ? -half : half, enters = (side - start) / speed;
    if (enters > entry.part) entry = {enters, speed > 0 ? -axis : axis};
    leaves = std::min(leaves, (-side - start) / speed);
  }
  if (entry.part < 0 || entry.part > leaves) return std::nullopt;
  return entry;
}

}  // namespace

Vector2 Form::Reach() const { return {Engine::Reach(*this, {1, 0}), Engine::Reach(*this, {0, 1})}; }

Rect Form::Bounds() const {
  Vector2 reach = Reach();
  return Rect::MinMax(center - reach, center + reach);
}

std::optional<Overlap> Meet(const Form& first, const Form& second) {
  if (first.round && second.round) {
    Vector2 way = second.center - first.center;
    return Along(way, way.Length(), first.half.x + second.half.x);
  }
  if (!first.round) return second.round ? BoxAndCircle(first, second) : Boxes(first, second);
  // With the forms swapped, the normal points from second to first, so it is turned round.
  auto turned = BoxAndCircle(second, first);
  if (turned) turned->normal = -turned->normal;
  return turned;
}

std::optional<Entry> Enter(const Form& form, Vector2 from, Vector2 way) {
  return form.round ? EnterCircle(form.center, form.half.x, from, way) : EnterBox(form, from, way);
}

}  // namespace Engine
