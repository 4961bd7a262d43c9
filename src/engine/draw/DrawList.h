#pragma once
#include <memory>
#include <span>
#include <vector>

#include "engine/core/Matrix.h"
#include "engine/draw/Sprite.h"

namespace Engine {

enum class Blend { Normal, Add };

struct Vertex {
  Vector2 position;  // in pixels of the target, y down
  Vector2 uv;        // 0 to 1, v from the top of the texture
  Color color;
};

/// Triangles of one texture, blend and clip, drawn in the order they came. Neighbours that match are one run.
struct DrawRun {
  std::shared_ptr<Texture> texture;  // none draws plain colours
  Blend blend = Blend::Normal;
  bool grey = false;
  Rect clip;  // in pixels of the target, y down
  uint32_t firstIndex = 0, indexCount = 0;
};

/// What a frame draws, in order. Positions are given in the space of `transform` (world or canvas, y up) and turned
/// into pixels on the way in; `tint` multiplies every colour.
class DrawList {
 public:
  void Clear();

  Matrix transform;
  Color tint;
  bool grey = false;
  Blend blend = Blend::Normal;
  Rect clip{0, 0, 1e6f, 1e6f};

  /// Two triangles; corners are lower left, upper left, upper right, lower right, and `uv` is in texture pixels with y
  /// up, as in `Sprite::rect`.
  void Quad(const std::shared_ptr<Texture>& texture, const Matrix& local, Rect rect, Rect uv, Color color);
  void Quad(const std::shared_ptr<Texture>& texture, std::span<const Vector2, 4> corners, Rect uv,
            std::span<const Color, 4> colors);
  /// Any triangles; positions in `local`, uv from 0 to 1 with v from the top.
  void Triangles(const std::shared_ptr<Texture>& texture, const Matrix& local, std::span<const Vertex> vertices,
                 std::span<const uint32_t> indices);

  const std::vector<Vertex>& Vertices() const { return vertices_; }
  const std::vector<uint32_t>& Indices() const { return indices_; }
  const std::vector<DrawRun>& Runs() const { return runs_; }

 private:
  DrawRun& RunFor(const std::shared_ptr<Texture>& texture);

  std::vector<Vertex> vertices_;
  std::vector<uint32_t> indices_;
  std::vector<DrawRun> runs_;
};

/// How a sprite fills a rectangle.
enum class SpriteMode { Simple, Sliced, Tiled, Filled };
enum class FillMethod { Horizontal, Vertical, Radial360 };
BOOST_DESCRIBE_ENUM(SpriteMode, Simple, Sliced, Tiled, Filled)
BOOST_DESCRIBE_ENUM(FillMethod, Horizontal, Vertical, Radial360)

struct SpriteFill {
  SpriteMode mode = SpriteMode::Simple;
  FillMethod method = FillMethod::Horizontal;
  float amount = 1;
  bool reverse = false;   // from the right, the top, or clockwise
  float borderScale = 1;  // of nine-slice borders
};

void DrawSprite(DrawList& list, const Matrix& local, const Sprite& sprite, Rect rect, Color color,
                const SpriteFill& fill = {});

}  // namespace Engine
