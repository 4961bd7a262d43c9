#pragma once
#include <memory>
#include <span>
#include <vector>

#include "engine/core/Matrix.h"
#include "engine/draw/Sprite.h"

namespace Engine {

enum class Blend { Normal, Add };

/// A corner of a triangle, as code gives it to a list.
struct Vertex {
  Vector2 position;
  Vector2 uv;  // 0 to 1, v from the top of the texture
  Color color;
};

/// A corner as passed to renderers.
struct DrawnVertex {
  Vector2 position;              // in pixels of the target, y down
  std::array<uint8_t, 4> color;  // premultiplied; with alpha 0 it adds light
  Vector2 uv;                    // fractions of the texture's whole layout
};

/// The two triangles of a rectangle, whose corners go round it.
constexpr uint32_t QuadIndices[] = {0, 1, 2, 0, 2, 3};

/// How a texture is drawn: as it is, in grey, or white where it is opaque.
enum class Look : uint8_t { Plain, Grey, Shape };

/// Consecutive triangles with the same texture, look and clip.
struct DrawBatch {
  std::shared_ptr<Texture> texture;  // null for plain colours
  Look look = Look::Plain;
  Rect clip;  // in pixels of the target, y down
  uint32_t firstVertex = 0, vertexCount = 0;
  uint32_t firstIndex = 0, indexCount = 0;  // indices count from `firstVertex`
};

/// What a frame draws, in order. Positions are given in the space of `transform` (world or canvas, y up) and converted
/// to pixels when they are added; `tint` multiplies every colour.
class DrawList {
 public:
  void Clear();
  /// Switches to another space and resets everything else.
  void SetSpace(const Matrix& toPixels, Rect visible);

  Matrix transform;
  Color tint;
  bool grey = false;
  Blend blend = Blend::Normal;
  /// Added on top of every picture, within its shape: a hit flash. Alpha is its strength.
  Color flash = Color::Clear;
  Rect clip{0, 0, 1e6f, 1e6f};

  /// `uv` is in texture pixels with y up, as in `Sprite::rect`; beyond its edges a texture repeats. `freeSides` are
  /// those that adjoin no other rectangle: they are smoothed when the rectangle is rotated.
  void Quad(const std::shared_ptr<Texture>& texture, const Matrix& local, Rect rect, Rect uv, Color color,
            int freeSides = AllSides);
  /// Corners are lower left, upper left, upper right, lower right.
  void Quad(const std::shared_ptr<Texture>& texture, std::span<const Vector2, 4> corners, Rect uv,
            std::span<const Color, 4> colors);
  /// Any triangles; positions in `local`, uv from 0 to 1 with v from the top.
  void Triangles(const std::shared_ptr<Texture>& texture, const Matrix& local, std::span<const Vertex> vertices,
                 std::span<const uint32_t> indices);

  const std::vector<DrawnVertex>& Vertices() const { return vertices_; }
  const std::vector<uint32_t>& Indices() const { return indices_; }
  const std::vector<DrawBatch>& Batches() const { return batches_; }

 private:
  /// Corners in pixels, uv of the full picture.
  void Add(const std::shared_ptr<Texture>& texture, std::span<const Vertex> vertices, std::span<const uint32_t> indices,
           int level);
  void AnyQuad(const std::shared_ptr<Texture>& texture, std::span<const Vector2, 4> corners, Rect uv,
               std::span<const Color, 4> colors, int freeSides);
  void PixelQuad(const std::shared_ptr<Texture>& texture, std::span<const Vector2, 4> corners, Rect uv,
                 std::span<const Color, 4> colors, int freeSides);
  DrawBatch& BatchFor(const std::shared_ptr<Texture>& texture, Look look, const Rect& bounds);

  std::vector<DrawnVertex> vertices_;
  std::vector<uint32_t> indices_;
  std::vector<DrawBatch> batches_;
  std::vector<Vertex> scratch_;
};

/// How a sprite fills a rectangle.
enum class SpriteMode { Simple, Sliced, Tiled, Filled };
enum class FillMethod { Horizontal, Vertical, Radial360 };
BOOST_DESCRIBE_ENUM(SpriteMode, Simple, Sliced, Tiled, Filled)
BOOST_DESCRIBE_ENUM(FillMethod, Horizontal, Vertical, Radial360)

struct SpriteFill {
  SpriteMode mode = SpriteMode::Simple;
  FillMethod method = FillMethod::Horizontal;
  float amount = 1;       // filled from the left, from the bottom, or counter-clockwise from the top
  bool reverse = false;   // from the right, from the top, or clockwise
  float borderScale = 1;  // units per pixel of nine-slice borders and tiles
};

/// A filled sprite with borders is drawn nine-sliced and cut, so that the ends of a bar keep their shape.
void DrawSprite(DrawList& list, const Matrix& local, const Sprite& sprite, Rect rect, Color color,
                const SpriteFill& fill = {});

}  // namespace Engine
