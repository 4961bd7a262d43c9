/*
 * Turns a sprite into textured quads or triangles on a `DrawList`. `DrawSprite` splits the target
 * rectangle into patches: one for a plain sprite, a grid for tiles, nine for borders. Each patch
 * pairs a rectangle in local units with a region in texture pixels and goes through
 * `Filler::Patch`. There it is added whole, cut to a straight bar, or handed to `Wedge` for a
 * radial fill. The cuts are measured on the whole rectangle, not on the patch, so the pieces of a
 * nine-sliced bar end at one common edge.
 */
#include "engine/draw/DrawList.h"

namespace Engine {
namespace {

struct Point {
  Vector2 position, uv;
};
using Polygon = std::vector<Point>;

/// Cuts along a line through `origin`, and keeps the side that `normal` points to.
void Cut(Polygon& polygon, Vector2 origin, Vector2 normal) {
  Polygon kept;
  for (size_t i = 0; i < polygon.size(); ++i) {
    const Point &a = polygon[i], &b = polygon[(i + 1) % polygon.size()];
    float da = Vector2::Dot(a.position - origin, normal), db = Vector2::Dot(b.position - origin, normal);
    if (da >= 0) kept.push_back(a);
    if ((da >= 0) != (db >= 0)) {
      // The signs differ here, so `da - db` is never zero. With distances 3 and -1, `t` is 0.75,
      // and uv is interpolated by the same share so that the picture stays in place.
      float t = da / (da - db);
      kept.push_back({Vector2::LerpUnclamped(a.position, b.position, t), Vector2::LerpUnclamped(a.uv, b.uv, t)});
    }
  }
  polygon = std::move(kept);
}

/// Cuts patches of a sprite to the part of `whole` that is filled.
class Filler {
 public:
  Filler(DrawList& list, const Matrix& local, const Sprite& sprite, Rect whole, Color color, const SpriteFill& fill)
      : list_(list), local_(local), sprite_(sprite), whole_(whole), color_(color), fill_(fill) {
    // A full bar counts as uncut, so it takes the plain path and keeps its smoothed sides.
    cut_ = fill.mode == SpriteMode::Filled && fill.amount < 1;
  }

  void Patch(Rect rect, Rect uv, int freeSides = NoSide) const {
    // Written as a negation so that NaN sizes are dropped too; it also keeps the divisions by the
    // patch size below from dividing by zero.
    if (!(rect.width > 0 && rect.height > 0)) return;
    if (!cut_) return list_.Quad(sprite_.texture, local_, rect, uv, color_, freeSides & sprite_.filledSides);
    if (fill_.method == FillMethod::Radial360) return Wedge(rect, uv);
    bool across = fill_.method == FillMethod::Horizontal;
    float size = (across ? whole_.width : whole_.height) * fill_.amount;
    Rect shown = whole_;
    (across ? shown.width : shown.height) = size;
    // With a width of 200 and an amount of 0.25, 50 units are shown; reversed, they start 150
    // further right.
    if (fill_.reverse) (across ? shown.x : shown.y) += (across ? whole_.width : whole_.height) - size;
    Vector2 min{std::max(rect.x, shown.x), std::max(rect.y, shown.y)};
    Vector2 max{std::min(rect.Right(), shown.Right()), std::min(rect.Top(), shown.Top())};
    if (!(max.x > min.x && max.y > min.y)) return;
    // Texture pixels per unit, so that a cut patch loses part of its picture instead of squeezing
    // it. If 100 units show 50 texels, a remaining 40 units show 20.
    Vector2 texels{uv.width / rect.width, uv.height / rect.height};
    list_.Quad(sprite_.texture, local_, Rect::MinMax(min, max),
               Rect::MinMax(uv.Min() + (min - rect.Min()) * texels, uv.Min() + (max - rect.Min()) * texels), color_,
               NoSide);
  }

 private:
  // Clips the patch to the angle between the start and end rays, both through the centre of the
  // whole rectangle. An amount of 0.75 gives 270 degrees, drawn as 0 to 180 and then 180 to 270.
  void Wedge(Rect rect, Rect uv) const {
    float degrees = fill_.amount * 360, turn = fill_.reverse ? -1.0f : 1.0f;
    auto ray = [&](float angle) { return Vector2{0, 1}.Rotated(angle * turn); };
    auto texture = [&](float x, float y) {
      return Vector2{x / static_cast<float>(sprite_.texture->Width()),
                     1 - y / static_cast<float>(sprite_.texture->Height())};
    };
    // At most half a turn at a time, so that each piece lies between two straight cuts.
    for (float from = 0; from < degrees; from += 180) {
      Polygon polygon{{rect.Min(), texture(uv.Left(), uv.Bottom())},
                      {{rect.Left(), rect.Top()}, texture(uv.Left(), uv.Top())},
                      {rect.Max(), texture(uv.Right(), uv.Top())},
                      {{rect.Right(), rect.Bottom()}, texture(uv.Right(), uv.Bottom())}};
      // Each normal lies a quarter turn inside its edge: `from + 90` keeps what follows the start,
      // and the end minus 90 keeps what precedes the end. For a full half turn both are the same
      // line.
      Cut(polygon, whole_.Center(), ray(from + 90));
      Cut(polygon, whole_.Center(), ray(std::min(from + 180, degrees) - 90));
      std::vector<Vertex> vertices;
      std::vector<uint32_t> indices;
      for (const Point& point : polygon) vertices.push_back({point.position, point.uv, color_});
      // A fan from the first point works because cutting a rectangle by lines leaves it convex.
      // With fewer than three points no triangle results.
      for (uint32_t i = 2; i < polygon.size(); ++i) indices.insert(indices.end(), {0, i - 1, i});
      list_.Triangles(sprite_.texture, local_, vertices, indices);
    }
  }

  DrawList& list_;
  const Matrix& local_;
  const Sprite& sprite_;
  Rect whole_;
  Color color_;
  const SpriteFill& fill_;
  bool cut_;
};

}  // namespace

void DrawSprite(DrawList& list, const Matrix& local, const Sprite& sprite, Rect rect, Color color,
                const SpriteFill& fill) {
  if (!sprite.texture || (fill.mode == SpriteMode::Filled && !(fill.amount > 0))) return;
  Filler filler(list, local, sprite, rect, color, fill);
  const Rect& from = sprite.rect;

  if (fill.mode == SpriteMode::Tiled) {
    Vector2 tile = from.Size() * fill.borderScale;
    // A tile without size would never advance the loops, and the second test limits the work to
    // about 10,000 tiles.
    if (!(tile.x > 0 && tile.y > 0) || rect.width / tile.x * (rect.height / tile.y) > 1e4f) return;
    for (float y = 0; y < rect.height; y += tile.y) {
      for (float x = 0; x < rect.width; x += tile.x) {
        // The last column and row are cropped: a width of 25 with tiles of 10 gives 10, 10 and 5.
        // Dividing by `borderScale` turns units back into texture pixels.
        Vector2 size{std::min(tile.x, rect.width - x), std::min(tile.y, rect.height - y)};
        filler.Patch({rect.x + x, rect.y + y, size.x, size.y},
                     {from.x, from.y, size.x / fill.borderScale, size.y / fill.borderScale});
      }
    }
    return;
  }
  if (fill.mode == SpriteMode::Simple || !sprite.HasBorder()) return filler.Patch(rect, from, AllSides);

  // Borders keep their width, unless the rectangle is too small for them: then they shrink in proportion.
  auto cuts = [&](float start, float size, float low, float high) {
    float scale = fill.borderScale;
    if ((low + high) * scale > size) scale = size / (low + high);
    return std::array{start, start + low * scale, start + size - high * scale, start + size};
  };
  auto x = cuts(rect.x, rect.width, sprite.borderLeft, sprite.borderRight);
  auto y = cuts(rect.y, rect.height, sprite.borderBottom, sprite.borderTop);
  const float u[] = {from.x, from.x + sprite.borderLeft, from.Right() - sprite.borderRight, from.Right()};
  const float v[] = {from.y, from.y + sprite.borderBottom, from.Top() - sprite.borderTop, from.Top()};
  // A middle with too little room is cropped, not squeezed: otherwise it would be drawn from a smaller, blurred copy
  // that stands out between the sharp borders.
  auto spare = [&](const float* texels, float room) {
    return std::max(0.0f, texels[2] - texels[1] - room / fill.borderScale) / 2;
  };
  const float spareX[] = {0, spare(u, x[2] - x[1]), 0}, spareY[] = {0, spare(v, y[2] - y[1]), 0};
  // Sides are found by comparing positions, not indices: without a left border, `x[1]` equals
  // `x[0]`, so the middle column is the one with the free left side.
  for (int row = 0; row < 3; ++row)
    for (int column = 0; column < 3; ++column)
      filler.Patch({x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]},
                   {u[column] + spareX[column], v[row] + spareY[row], u[column + 1] - u[column] - 2 * spareX[column],
                    v[row + 1] - v[row] - 2 * spareY[row]},
                   (x[column] == x[0]) * LeftSide | (x[column + 1] == x[3]) * RightSide |
                       (y[row] == y[0]) * BottomSide | (y[row + 1] == y[3]) * TopSide);
}

}  // namespace Engine
