/*
 * Builds a radar chart as one mesh: rings first, then spokes, then the filled area. `SetData`
 * either replaces the values or starts a routine that moves them step by step, while `OnFill`
 * turns whatever they are at the moment into triangles. The number of values is the number of
 * corners.
 */
#include "framework/services/widgets/RadarChart.h"

#include <numbers>

namespace Kestrel::Core::UI {

using Engine::Vector2;

void RadarChart::SetData(const std::vector<float>& data, bool useAnim) {
  if (data.size() != values.size()) Engine::Log::Error("数据应尽量和雷达图边数保持一致");
  // The old animation has to end before the resize, since it writes to `values` by index with data
  // of the old length.
  animation_.End();
  // Keeps the present values as the start of the animation; added axes start at 0.
  values.resize(data.size());
  if (useAnim)
    animation_ = StartRoutine([this, data] { return Animate(values, data); });
  else
    values = data;
}

Engine::Task<> RadarChart::Animate(std::vector<float> from, std::vector<float> to) {
  constexpr int steps = 50;
  for (int step = 1; step <= steps; ++step) {
    co_await Engine::Delay(0.01);
    float share = static_cast<float>(step) / steps;
    // Reckoned from the fixed start instead of the last step, so rounding errors don't add up, and
    // the last step has a share of 1.
    for (size_t i = 0; i < values.size(); ++i) values[i] = from[i] + share * (to[i] - from[i]);
  }
}

uint32_t RadarChart::Add(Vector2 position, Engine::Color vertexColor) {
  vertices.push_back({position, {}, vertexColor});
  return static_cast<uint32_t>(vertices.size() - 1);
}

void RadarChart::OnFill() {
  size_t count = values.size();
  std::vector<Vector2> corners;
  for (size_t i = 0; i < count; ++i) {
    // Sine for x and cosine for y go clockwise from the top: of 4 corners, the second is at the
    // right.
    float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / static_cast<float>(count);
    corners.push_back(Vector2{std::sin(angle), std::cos(angle)} * radius);
  }
  auto quad = [&](uint32_t a, uint32_t b, uint32_t c, uint32_t d) {
    // Two triangles that share the edge from b to c.
    indices.insert(indices.end(), {a, b, c, c, b, d});
  };

  for (int ring = 1; ring <= splitCount; ++ring) {
    auto first = static_cast<uint32_t>(vertices.size());
    for (Vector2 corner : corners) {
      Vector2 point = corner * (static_cast<float>(ring) / static_cast<float>(splitCount));
      // The line reaches `lineWidth` to both sides of the corner, measured along the spoke.
      Vector2 out = point.Normalized() * lineWidth;
      Add(point - out, lineColor);
      Add(point + out, lineColor);
    }
    for (uint32_t i = 0; i < count; ++i) {
      // Each corner has two vertices, the inner one first; the modulo joins the last corner to the
      // first.
      uint32_t here = first + 2 * i, next = first + 2 * ((i + 1) % static_cast<uint32_t>(count));
      quad(here, here + 1, next, next + 1);
    }
  }
  // A spoke is as wide as a ring at its corner and narrows to where the neighbouring ones begin.
  auto first = static_cast<uint32_t>(vertices.size()), all = static_cast<uint32_t>(3 * count);
  for (uint32_t i = 0; i < count && splitCount > 0; ++i) {
    Vector2 corner = corners[i], side = Vector2{corner.y, -corner.x}.Normalized() * lineWidth;
    // Lies between this corner and the one before, so neighbouring spokes share it. A spoke adds
    // three vertices, and its second triangle borrows the `inner` of the next: with 6 corners, the
    // last one wraps from 18 to 0.
    uint32_t inner = Add((corner + corners[(i + count - 1) % count]).Normalized() * lineWidth, lineColor);
    uint32_t left = Add(corner - side, lineColor), right = Add(corner + side, lineColor);
    indices.insert(indices.end(), {inner, left, right, inner, right, first + (3 * i + 3) % all});
  }

  uint32_t centre = Add({}, color);
  // Not clamped: with the default range, 0 lies at a quarter of the radius, 1 at the corner, and
  // larger values beyond it.
  for (size_t i = 0; i < count; ++i) Add(corners[i] * ((values[i] - minValue) / (maxValue - minValue)), color);
  for (uint32_t i = 0; i < count; ++i)
    indices.insert(indices.end(), {centre, centre + 1 + i, centre + 1 + (i + 1) % static_cast<uint32_t>(count)});
}

}  // namespace Kestrel::Core::UI
