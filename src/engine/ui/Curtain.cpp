/*
 * Paints a rectangle in one colour with openings left where holes lie. Each enabled hole stands in
 * a list shared by the file, and `Paint` picks from it those on its own canvas. It cuts the
 * rectangle into a grid along their edges, fills the cells outside them and then fills in their
 * rounded corners. `Cloth` collects the triangles, which go to the draw list in one call.
 */
#include "engine/ui/Graphics.h"

namespace Engine {
namespace {

// Holds plain pointers, so a hole must leave in `OnDisable` before it goes away.
std::vector<Hole*> holes;

/// A hole as one curtain sees it.
struct Opening {
  Rect rect;
  float corner;
};

/// Adds triangles of one colour.
struct Cloth {
  std::vector<Vertex> vertices;
  std::vector<uint32_t> indices;
  Color color;

  // Returns the index for `Triangle` to use; `alpha` multiplies that of the cloth's colour.
  uint32_t Corner(Vector2 position, float alpha = 1) {
    vertices.push_back({position, {}, color.WithAlpha(color.a * alpha)});
    return static_cast<uint32_t>(vertices.size() - 1);
  }
  void Triangle(uint32_t a, uint32_t b, uint32_t c) { indices.insert(indices.end(), {a, b, c}); }
  void Quad(Rect rect) {
    uint32_t a = Corner(rect.Min()), b = Corner({rect.Left(), rect.Top()}), c = Corner(rect.Max()),
             d = Corner({rect.Right(), rect.Bottom()});
    Triangle(a, b, c);
    Triangle(a, c, d);
  }
  /// Fills the corner of a hole up to its rounded edge, which fades out over `soft`.
  void Rounding(Vector2 corner, Vector2 inwards, float radius, float soft) {
    constexpr int Steps = 8;
    // With the corner at (0, 0), inwards (1, 1) and radius 10, the centre is (10, 10) and the arc
    // runs from (0, 10) to (10, 0).
    uint32_t tip = Corner(corner), edge = 0, fade = 0;
    for (int i = 0; i <= Steps; ++i) {
      float angle = static_cast<float>(i) / Steps * Pi / 2;
      Vector2 out = -inwards * Vector2{std::cos(angle), std::sin(angle)}, centre = corner + inwards * radius;
      uint32_t here = Corner(centre + out * radius), faded = Corner(centre + out * (radius - soft), 0);
      // The first point only gives the edge to start from: nine points make eight segments.
      if (i > 0) {
        Triangle(tip, edge, here);
        Triangle(edge, fade, faded);
        Triangle(edge, faded, here);
      }
      edge = here;
      fade = faded;
    }
  }
};

}  // namespace

void Hole::OnEnable() {
  holes.push_back(this);
  Fit();
}
void Hole::OnDisable() { std::erase(holes, this); }

void Hole::Fit() {
  // Corners 0 and 2 are opposite; they are sorted below because the parent's space may turn them
  // round. A target from 100 to 300 with margin 10 gives 90 and size 220, so a pivot of 0.5 lands
  // at 200.
  if (!target || !Object().Rect()) return;
  auto corners = target->WorldCorners();
  Vector2 from = Object().Parent() ? Object().Parent()->ToLocal(corners[0]).XY() : corners[0].XY();
  Vector2 to = Object().Parent() ? Object().Parent()->ToLocal(corners[2]).XY() : corners[2].XY();
  Vector2 min{std::min(from.x, to.x) - margin, std::min(from.y, to.y) - margin};
  Vector2 size = Vector2{std::max(from.x, to.x) + margin, std::max(from.y, to.y) + margin} - min;
  Object().Rect()->SetSize(size);
  Object().SetLocalPosition(min + size * Object().Rect()->Pivot());
}

void Curtain::Paint(DrawList& list) {
  Rect whole = Rectangle().LocalRect();
  const Canvas* canvas = Object().GetInParents<Canvas>();
  std::vector<Opening> openings;
  std::vector<float> xs{whole.Left(), whole.Right()}, ys{whole.Bottom(), whole.Top()};
  for (const Hole* hole : holes) {
    if (!hole->Object().Rect() || hole->Object().IsDoomed() || hole->Object().GetInParents<Canvas>() != canvas)
      continue;
    auto corners = hole->Object().Rect()->WorldCorners();
    Vector2 a = Object().ToLocal(corners[0]).XY(), b = Object().ToLocal(corners[2]).XY();
    // `std::clamp` needs low <= high, which the inner `max` ensures even for a rectangle of
    // negative size.
    auto within = [](float v, float low, float high) { return std::clamp(v, low, std::max(low, high)); };
    Vector2 min{within(std::min(a.x, b.x), whole.Left(), whole.Right()),
                within(std::min(a.y, b.y), whole.Bottom(), whole.Top())};
    Vector2 max{within(std::max(a.x, b.x), whole.Left(), whole.Right()),
                within(std::max(a.y, b.y), whole.Bottom(), whole.Top())};
    // A hole wholly outside has collapsed to nothing by now.
    if (!(max.x > min.x && max.y > min.y)) continue;
    Rect rect = Rect::MinMax(min, max);
    // A hole of 40 by 20 with corner 15 gets 10, so that opposite roundings don't overlap.
    openings.push_back({rect, std::min({hole->corner, rect.width / 2, rect.height / 2})});
    xs.insert(xs.end(), {min.x, max.x});
    ys.insert(ys.end(), {min.y, max.y});
  }
  std::ranges::sort(xs);
  std::ranges::sort(ys);
  auto isOpen = [&](Vector2 point) {
    return std::ranges::any_of(openings, [&](auto& opening) { return opening.rect.Contains(point); });
  };

  Cloth cloth{{}, {}, color};
  for (size_t y = 0; y + 1 < ys.size(); ++y) {
    for (size_t x = 0; x + 1 < xs.size(); ++x) {
      Rect cell = Rect::MinMax({xs[x], ys[y]}, {xs[x + 1], ys[y + 1]});
      // All hole edges are cuts, so a cell's centre speaks for the whole cell. Equal cuts make
      // empty cells, which are skipped.
      if (cell.width > 0 && cell.height > 0 && !isOpen(cell.Center())) cloth.Quad(cell);
    }
  }
  for (const Opening& opening : openings) {
    if (!(opening.corner > 0)) continue;
    for (float x : {0.0f, 1.0f}) {
      for (float y : {0.0f, 1.0f}) {
        Vector2 corner = opening.rect.Min() + opening.rect.Size() * Vector2{x, y}, inwards{1 - 2 * x, 1 - 2 * y};
        // There is no corner where another hole continues this one.
        if (!isOpen(corner - inwards * 0.5f)) cloth.Rounding(corner, inwards, opening.corner, 1.5f);
      }
    }
  }
  list.Triangles(nullptr, {}, cloth.vertices, cloth.indices);
}

}  // namespace Engine
