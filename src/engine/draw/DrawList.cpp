/*
 * Turns quads and triangles into vertices in target pixels with premultiplied colours, gathered in
 * batches. `SetSpace` sets the transform, tint, clip and effects that later calls read. A quad
 * passes through `AnyQuad`, which transforms, mirrors and repeats it, then `PixelQuad`, which
 * picks the texture level and softens edges, and ends in `Add`. `Triangles` goes to `Add`
 * directly. There, invisible shapes are dropped and the rest joins the last batch or opens a new
 * one, so that the order of the calls stays the drawing order.
 */
#include "engine/draw/DrawList.h"

#include "engine/base/Numbers.h"

namespace Engine {
namespace {

bool Inside(const Rect& inner, const Rect& outer) {
  return inner.x >= outer.x && inner.y >= outer.y && inner.Right() <= outer.Right() && inner.Top() <= outer.Top();
}

std::array<uint8_t, 4> Premultiplied(Color color, Blend blend) {
  auto byte = [](float part) { return static_cast<uint8_t>(Clamp01(part) * 255 + 0.5f); };
  float a = Clamp01(color.a);
  // With premultiplied blending an alpha of 0 covers nothing of what is below, so the colour is
  // simply added. Red at half alpha becomes 128, 0, 0, 128, or 128, 0, 0, 0 for `Blend::Add`.
  return {byte(color.r * a), byte(color.g * a), byte(color.b * a), blend == Blend::Add ? uint8_t{0} : byte(a)};
}

/// The copy whose pixels are closest in size to the target's, preferring slightly too sharp to blurred.
int LevelFor(const Texture* texture, float texelsPerPixel) {
  int level = 0;
  // Each level halves the texels per pixel until they are at most 1.6: 3 gives level 1 with 1.5
  // left, and 1.5 stays at level 0.
  for (; texture && level + 1 < texture->layout.levels && texelsPerPixel > 1.6f; texelsPerPixel /= 2) ++level;
  return level;
}

}  // namespace

// Resets all drawing state but keeps what was added so far.
void DrawList::SetSpace(const Matrix& toPixels, Rect visible) {
  transform = toPixels;
  tint = {};
  grey = false;
  blend = Blend::Normal;
  flash = Color::Clear;
  clip = visible;
}

void DrawList::Clear() {
  SetSpace({}, {0, 0, 1e6f, 1e6f});
  vertices_.clear();
  indices_.clear();
  batches_.clear();
}

DrawBatch& DrawList::BatchFor(const std::shared_ptr<Texture>& texture, Look look, const Rect& bounds) {
  // Only the last batch may grow; adding to an earlier one would draw the shape below things that
  // came before it.
  if (!batches_.empty()) {
    DrawBatch& last = batches_.back();
    // Clips may differ if neither would cut the shape, since the batch keeps its own.
    bool sameClip = last.clip == clip || (Inside(bounds, clip) && Inside(bounds, last.clip));
    // Triangles without a texture can use the white spot of any.
    if (sameClip && (!texture || (last.texture == texture && last.look == look))) return last;
  }
  // Begins at the present ends of both arrays, with counts of 0 that `Add` raises.
  return batches_.emplace_back(DrawBatch{texture, look, clip, static_cast<uint32_t>(vertices_.size()), 0,
                                         static_cast<uint32_t>(indices_.size()), 0});
}

// Expects positions in target pixels and uv as shares of the whole texture. The indices count from
// the first of `vertices`.
void DrawList::Add(const std::shared_ptr<Texture>& texture, std::span<const Vertex> vertices,
                   std::span<const uint32_t> indices, int level) {
  if (vertices.empty() || indices.empty()) return;
  Vector2 min = vertices[0].position, max = min;
  bool visible = false;
  float sum = 0;  // not finite as soon as one position isn't
  for (const Vertex& vertex : vertices) {
    sum += vertex.position.x + vertex.position.y;
    min = {std::min(min.x, vertex.position.x), std::min(min.y, vertex.position.y)};
    max = {std::max(max.x, vertex.position.x), std::max(max.y, vertex.position.y)};
    visible |= vertex.color.a > 0;
  }
  Rect bounds = Rect::MinMax(min, max);
  // `!(tint.a > 0)` is also true for a tint that is not a number.
  if (!visible || !(tint.a > 0) || !std::isfinite(sum) || !bounds.Overlaps(clip)) return;

  auto append = [&](Look look, auto color) {
    DrawBatch& batch = BatchFor(texture, look, bounds);
    // The layout of the batch, not of the argument: a shape without a texture may have joined a
    // batch that has one and then needs its white spot.
    const TextureLayout* layout = batch.texture ? &batch.texture->layout : nullptr;
    for (const Vertex& vertex : vertices)
      vertices_.push_back({vertex.position, color(vertex),
                           !layout   ? Vector2{}
                           : texture ? layout->Map(vertex.uv, level)
                                     : layout->White()});
    // Indices count from the batch's first vertex, so this has to come before `vertexCount` grows.
    // In a batch that already has 4 vertices, 0, 1, 2 become 4, 5, 6.
    for (uint32_t index : indices) indices_.push_back(batch.vertexCount + index);
    batch.vertexCount += static_cast<uint32_t>(vertices.size());
    batch.indexCount += static_cast<uint32_t>(indices.size());
  };
  append(grey ? Look::Grey : Look::Plain, [&](const Vertex& vertex) {
    Color color = vertex.color;
    // The weights add up to 1, so white stays white. The tint comes afterwards and keeps its
    // colour.
    if (grey) color.r = color.g = color.b = color.r * 0.3f + color.g * 0.59f + color.b * 0.11f;
    return Premultiplied(color * tint, blend);
  });
  // Adds the same triangles again on top, always additive, whatever `blend` says. The strength
  // follows the shape's own alpha: a flash of 0.5 under a tint of 0.5 adds a quarter.
  if (flash.a > 0)
    append(Look::Shape, [&](const Vertex& vertex) {
      return Premultiplied(flash.WithAlpha(flash.a * vertex.color.a * tint.a), Blend::Add);
    });
}

// The corners run lower left, upper left, upper right, lower right. `uv` is in texels with y up
// and must lie within the texture.
void DrawList::PixelQuad(const std::shared_ptr<Texture>& texture, std::span<const Vector2, 4> p, Rect uv,
                         std::span<const Color, 4> colors, int freeSides) {
  float across = Vector2::Distance(p[0], p[3]), up = Vector2::Distance(p[0], p[1]);
  int level = 0;
  Vector2 from, to;  // lower left and upper right corner in the texture
  if (texture) {
    // The direction that is shrunk more decides the level. A side without length counts as 0.
    level = LevelFor(texture.get(), std::max(across > 0 ? uv.width / across : 0, up > 0 ? uv.height / up : 0));
    // Where a picture is magnified, the outermost pixels on the target must read its outermost texels and nothing of
    // its neighbours in the texture.
    auto texel = static_cast<float>(1 << level);
    auto inset = [&](float pixels, float texels) {
      // Texels of the chosen level per pixel; from 1 on nothing is magnified and no inset is
      // needed.
      float share = texels / texel / pixels;
      if (share >= 1 || pixels <= 1) return 0.0f;
      // Puts the centre of the first pixel on the centre of the first texel. For 10 texels on 100
      // pixels it is 0.9 / 0.99 / 2 = 0.4545; half a pixel further, 0.0455 texels on, lies 0.5.
      return std::min(std::min(texels, texel) * (1 - share) / (1 - 1 / pixels), texels) / 2;  // not beyond its middle
    };
    auto width = static_cast<float>(texture->Width()), height = static_cast<float>(texture->Height());
    float x = inset(across, uv.width), y = inset(up, uv.height);
    from = {(uv.x + x) / width, 1 - (uv.y + y) / height};
    to = {(uv.Right() - x) / width, 1 - (uv.Top() - y) / height};
  }

  auto flat = [](Vector2 side) { return std::min(std::abs(side.x), std::abs(side.y)) < 0.02f; };
  // Four corners are enough if no side is free, if the shape is upright within 0.02 pixels, or if
  // it is under 2 pixels in size, where the fades would run into each other.
  if (freeSides == NoSide || across < 2 || up < 2 || (flat(p[3] - p[0]) && flat(p[1] - p[0]))) {
    const Vertex corners[] = {{p[0], from, colors[0]},
                              {p[1], {from.x, to.y}, colors[1]},
                              {p[2], to, colors[2]},
                              {p[3], {to.x, from.y}, colors[3]}};
    return Add(texture, corners, QuadIndices, level);
  }

  // Free sides of a rotated rectangle fade out over one pixel.
  struct Cuts {
    int count = 0;
    float at[4], alpha[4];
    void Add(float place, float shown) {
      at[count] = place;
      alpha[count++] = shown;
    }
    Cuts(float length, bool lowFree, bool highFree) {
      float half = 0.5f / length;
      if (lowFree) Add(-half, 0);
      Add(lowFree ? half : 0, 1);
      Add(highFree ? 1 - half : 1, 1);
      if (highFree) Add(1 + half, 0);
    }
  };
  Cuts columns(across, freeSides & LeftSide, freeSides & RightSide),
      rows(up, freeSides & BottomSide, freeSides & TopSide);
  Vertex vertices[16];
  uint32_t indices[9 * 6], corner = 0, count = 0;
  auto wide = static_cast<uint32_t>(columns.count);
  for (int row = 0; row < rows.count; ++row) {
    for (int column = 0; column < columns.count; ++column, ++corner) {
      // Positions use the unclamped shares and reach half a pixel outside. Colour and texture use
      // the clamped ones, so the fringe repeats the edge.
      float x = columns.at[column], y = rows.at[row], s = Clamp01(x), t = Clamp01(y);
      Color color = Color::Lerp(Color::Lerp(colors[0], colors[3], s), Color::Lerp(colors[1], colors[2], s), t);
      color.a *= columns.alpha[column] * rows.alpha[row];
      Vector2 left = Vector2::LerpUnclamped(p[0], p[1], y), right = Vector2::LerpUnclamped(p[3], p[2], y);
      vertices[corner] = {
          Vector2::LerpUnclamped(left, right, x), {from.x + (to.x - from.x) * s, from.y + (to.y - from.y) * t}, color};
      // Each vertex that has neighbours to the left and below closes one cell with two triangles.
      if (row == 0 || column == 0) continue;
      for (uint32_t index : {corner - wide - 1, corner - 1, corner, corner - wide - 1, corner, corner - wide})
        indices[count++] = index;
    }
  }
  Add(texture, std::span(vertices, corner), std::span(indices, count), level);
}

void DrawList::Quad(const std::shared_ptr<Texture>& texture, const Matrix& local, Rect rect, Rect uv, Color color,
                    int freeSides) {
  const Vector2 corners[] = {local.Point(rect.Min()), local.Point(Vector2{rect.Left(), rect.Top()}),
                             local.Point(rect.Max()), local.Point(Vector2{rect.Right(), rect.Bottom()})};
  // Corners are in the space of `transform` here; `AnyQuad` takes them to pixels.
  const Color colors[] = {color, color, color, color};
  AnyQuad(texture, corners, uv, colors, freeSides);
}

void DrawList::Quad(const std::shared_ptr<Texture>& texture, std::span<const Vector2, 4> corners, Rect uv,
                    std::span<const Color, 4> colors) {
  AnyQuad(texture, corners, uv, colors, NoSide);
}

void DrawList::AnyQuad(const std::shared_ptr<Texture>& texture, std::span<const Vector2, 4> corners, Rect uv,
                       std::span<const Color, 4> colors, int freeSides) {
  Vector2 p[4];
  for (int i = 0; i < 4; ++i) p[i] = transform.Point(corners[i]);
  if (!texture) return PixelQuad(texture, p, uv, colors, freeSides);
  // A negative size means mirrored. The corners change sides and the rectangle is made positive: x
  // 10 with width -10 becomes x 0 with width 10.
  if (uv.width < 0) {
    std::swap(p[0], p[3]), std::swap(p[1], p[2]);
    uv = {uv.Right(), uv.y, -uv.width, uv.height};
  }
  if (uv.height < 0) {
    std::swap(p[0], p[1]), std::swap(p[2], p[3]);
    uv = {uv.x, uv.Top(), uv.width, -uv.height};
  }
  auto width = static_cast<float>(texture->Width()), height = static_cast<float>(texture->Height());
  // Keeps rounding from turning a fit that is a hair too large into an extra, very thin piece.
  constexpr float Slack = 0.01f;
  if (uv.x >= -Slack && uv.y >= -Slack && uv.Right() <= width + Slack && uv.Top() <= height + Slack)
    return PixelQuad(texture, p, uv, colors, freeSides);

  // Cut into one piece for each repetition.
  float firstX = std::floor(uv.x / width), firstY = std::floor(uv.y / height);
  // Gives up at about 10,000 pieces; written as a negation, it also catches values that are not
  // numbers.
  if (!((uv.Right() / width - firstX) * (uv.Top() / height - firstY) < 1e4f)) return;
  // Finds the pixel position of a texel by blending between the four corners.
  auto at = [&](float x, float y) {
    float s = (x - uv.x) / uv.width, t = (y - uv.y) / uv.height;
    return Vector2::LerpUnclamped(Vector2::LerpUnclamped(p[0], p[3], s), Vector2::LerpUnclamped(p[1], p[2], s), t);
  };
  for (float y = firstY * height; y < uv.Top() - Slack; y += height) {
    for (float x = firstX * width; x < uv.Right() - Slack; x += width) {
      // Each piece is the part of one repetition that `uv` covers. In a texture 10 wide, x 5 with
      // width 10 gives 5 to 10 and 10 to 15, and the second reads texels 0 to 5.
      float left = std::max(x, uv.x), right = std::min(x + width, uv.Right());
      float bottom = std::max(y, uv.y), top = std::min(y + height, uv.Top());
      const Vector2 piece[] = {at(left, bottom), at(left, top), at(right, top), at(right, bottom)};
      // No free sides, or the seams between the pieces would fade as well.
      PixelQuad(texture, piece, {left - x, bottom - y, right - left, top - bottom}, colors, NoSide);
    }
  }
}

void DrawList::Triangles(const std::shared_ptr<Texture>& texture, const Matrix& local, std::span<const Vertex> vertices,
                         std::span<const uint32_t> indices) {
  Matrix toPixels = transform * local;
  // A member that is used again, so its memory is not asked for in each call.
  scratch_.assign(vertices.begin(), vertices.end());
  for (Vertex& vertex : scratch_) vertex.position = toPixels.Point(vertex.position);
  float pixels = 0, texels = 0;
  if (texture) {
    for (size_t i = 0; i + 2 < indices.size(); i += 3) {
      const Vertex &a = scratch_[indices[i]], &b = scratch_[indices[i + 1]], &c = scratch_[indices[i + 2]];
      // Twice the area of each triangle, on the target and in the texture. The factor cancels out
      // in the ratio, and `abs` lets either winding count.
      pixels += std::abs(Vector2::Cross(b.position - a.position, c.position - a.position));
      texels += std::abs(Vector2::Cross(b.uv - a.uv, c.uv - a.uv));
    }
    texels *= static_cast<float>(texture->Width()) * static_cast<float>(texture->Height());
  }
  // The root turns the ratio of areas into one of lengths: 400 texels on 100 pixels are 2 per
  // pixel, hence level 1. Triangles without any area get level 0.
  Add(texture, scratch_, indices, LevelFor(texture.get(), pixels > 0 ? std::sqrt(texels / pixels) : 1));
}

}  // namespace Engine
