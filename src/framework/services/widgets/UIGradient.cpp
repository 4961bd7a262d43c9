/*
 * Recolours a graphic's vertices from a gradient laid over its local rectangle. Modify maps each
 * vertex to 0 to 1 coordinates, Turn rotates them, and At supplies the colour that is blended in.
 * Colours run evenly between corners, so for ComplexLinear the triangles must be cut at the inner
 * keys before anything is coloured.
 */
#include "framework/services/widgets/UIGradient.h"

#include <numbers>

namespace Kestrel::Core::UI {

using Engine::Color, Engine::Vector2, Engine::Vertex;

namespace {

/// Cuts every triangle along the line where `height` is 0.
void Cut(std::vector<Vertex>& vertices, std::vector<uint32_t>& indices, const std::function<float(Vector2)>& height) {
  // Adds the vertex where an edge crosses the line: heights 0.3 and -0.1 give t = 0.3 / 0.4 =
  // 0.75. The ends must lie on different sides, or the division could be by 0.
  auto between = [&](uint32_t a, uint32_t b) {
    Vertex from = vertices[a], to = vertices[b];
    float start = height(from.position), t = start / (start - height(to.position));
    vertices.push_back({from.position + (to.position - from.position) * t, from.uv + (to.uv - from.uv) * t,
                        Color::Lerp(from.color, to.color, t)});
    return static_cast<uint32_t>(vertices.size() - 1);
  };
  // The count is taken before anything is appended: the pieces added below already lie on one side
  // and need no second look.
  for (size_t i = 0, count = indices.size(); i + 2 < count; i += 3) {
    auto isAbove = [&](size_t corner) { return height(vertices[indices[i + corner % 3]].position) > 0; };
    for (size_t alone = 0; alone < 3; ++alone) {
      // Looks for the corner that has a side to itself. There is none when all three share a side;
      // a height of exactly 0 counts as not above.
      if (isAbove(alone) == isAbove(alone + 1) || isAbove(alone) == isAbove(alone + 2)) continue;
      uint32_t a = indices[i + alone], b = indices[i + (alone + 1) % 3], c = indices[i + (alone + 2) % 3];
      uint32_t ab = between(a, b), ac = between(a, c);
      // The tip replaces the old triangle and the remaining quad becomes two new ones, all in the
      // old winding order. The loop must then stop, since the corners it compares have changed.
      indices[i] = a;
      indices[i + 1] = ab;
      indices[i + 2] = ac;
      indices.insert(indices.end(), {ab, b, c, ab, c, ac});
      break;
    }
  }
}

}  // namespace

// Rotates about the centre, then shrinks. At 45 degrees the corner (1, 1) turns to 0.707 above the
// centre, and dividing by the spread of 1.414 puts it at (0.5, 1), the gradient's end.
Vector2 UIGradient::Turn(Vector2 place) const {
  constexpr float radians = std::numbers::pi_v<float> / 180;
  float quarter = std::fmod(angle, 90.0f), turn = angle * radians;
  // fmod keeps the sign. -30 becomes 60, which has the right spread of 1.37; -30 itself would give
  // 0.37.
  if (quarter < 0) quarter += 90;
  float spread = std::cos(quarter * radians) + std::sin(quarter * radians);  // so that it fits the turned rectangle
  Vector2 q = place - Vector2{0.5f, 0.5f};
  return Vector2{q.x * std::cos(turn) - q.y * std::sin(turn), q.x * std::sin(turn) + q.y * std::cos(turn)} / spread +
         Vector2{0.5f, 0.5f};
}

Color UIGradient::At(Vector2 place) const {
  if (gradientType == UIGradientType::Linear) return Color::Lerp(linearColor2, linearColor1, place.y);
  if (gradientType == UIGradientType::Corner)
    return Color::Lerp(Color::Lerp(cornerColorLowerLeft, cornerColorLowerRight, place.x),
                       Color::Lerp(cornerColorUpperLeft, cornerColorUpperRight, place.x), place.y);
  // Finds the first key at or above the place: with keys at 0.2 and 0.6, a place at 0.3 mixes them
  // by 0.25. Beyond the ends the nearest key's colour holds. The key below is strictly lower than
  // the place, so the divisor is above 0 even if keys share a time.
  const Key* below = nullptr;
  for (const Key& key : linearGradient) {
    if (key.time >= place.y)
      return below ? Color::Lerp(below->color, key.color, (place.y - below->time) / (key.time - below->time))
                   : key.color;
    below = &key;
  }
  return below ? below->color : Color::White;
}

void UIGradient::Modify(std::vector<Vertex>& vertices, std::vector<uint32_t>& indices) {
  Engine::Rect rect = Object().Rect()->LocalRect();
  // Prevents a division by 0 in `place`; in this form the test also rejects NaN.
  if (!(rect.width > 0 && rect.height > 0)) return;
  auto place = [&](Vector2 position) {
    Vector2 inside = position - rect.Min();
    return Turn({inside.x / rect.width, inside.y / rect.height});
  };
  if (gradientType == UIGradientType::ComplexLinear)
    for (const Key& key : linearGradient)
      if (key.time > 0.001f && key.time < 0.999f)
        Cut(vertices, indices, [&](Vector2 position) { return place(position).y - key.time; });
  // Comes after the cuts, so that the added vertices are coloured too and start from the graphic's
  // own interpolated colour.
  for (Vertex& vertex : vertices) {
    Color own = vertex.color, with = At(place(vertex.position));
    vertex.color = Color::Lerp(own, blendMode == UIGradientBlendMode::Multiply ? own * with : with, intensity);
  }
}

}  // namespace Kestrel::Core::UI
