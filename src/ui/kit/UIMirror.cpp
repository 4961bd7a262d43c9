/*
 * Rewrites the mesh of an image so that symmetric art fills the whole rectangle. Modify takes the
 * mirrored axes one after the other. Simple and sliced meshes are squeezed towards the left or
 * lower edge and then copied across the centre, while tiled meshes keep their shape and get the
 * texture flipped on every second tile. The second axis works on the result of the first, so a
 * quarter ends with four times the vertices. Filled images stay as they are.
 */
#include "ui/kit/UIMirror.h"

#include <cmath>

namespace App::Runtime::View {

using Engine::Axis, Engine::SpriteMode, Engine::Vertex;

namespace {

float& Along(Engine::Vector2& point, Axis axis) { return axis == Axis::Horizontal ? point.x : point.y; }
float Along(const Engine::Vector2& point, Axis axis) { return axis == Axis::Horizontal ? point.x : point.y; }

}  // namespace

// A half doubles only its own axis: for Vertical, both comparisons are false on the vertical axis,
// so they are equal and the result is true.
bool UIMirror::Doubles(Axis axis) const {
  return mirrorType == MirrorType::Quarter || (mirrorType == MirrorType::Horizontal) == (axis == Axis::Horizontal);
}

void UIMirror::SetNativeSize() {
  const auto* image = Object().Get<Engine::Image>();
  if (!image || !image->sprite) return;
  Engine::RectTransform& rect = *Object().Rect();
  Engine::Vector2 size = image->sprite->rect.Size();
  // Equal anchors stop the rectangle from stretching with its parent. A sprite of 100 by 40 then
  // gives 200 by 40 for Horizontal.
  rect.SetAnchors(rect.AnchorMin(), rect.AnchorMin());
  rect.SetSize({size.x * (Doubles(Axis::Horizontal) ? 2.0f : 1.0f), size.y * (Doubles(Axis::Vertical) ? 2.0f : 1.0f)});
}

void UIMirror::Modify(std::vector<Vertex>& vertices, std::vector<uint32_t>& indices) {
  const auto* image = Object().Get<Engine::Image>();
  bool sliced = image && image->sprite && image->sprite->HasBorder();
  // An image that sets no mode counts as sliced if its sprite has a border, otherwise as simple.
  SpriteMode mode = image && image->mode ? *image->mode : sliced ? SpriteMode::Sliced : SpriteMode::Simple;
  if (mode == SpriteMode::Filled) return;
  for (Axis axis : {Axis::Horizontal, Axis::Vertical}) {
    if (!Doubles(axis)) continue;
    if (mode == SpriteMode::Tiled) {
      FlipTiles(vertices, indices, axis);
    } else {
      Squeeze(vertices, axis);
      Copy(vertices, indices, axis);
    }
  }
}

void UIMirror::Squeeze(std::vector<Vertex>& vertices, Axis axis) const {
  Engine::Rect rect = Object().Rect()->LocalRect();
  float start = Along(rect.Min(), axis), size = Along(rect.Size(), axis), border = 0;
  const auto* image = Object().Get<Engine::Image>();
  if (image && image->sprite && image->sprite->HasBorder()) {  // the border on the drawn side keeps its size
    const Engine::Sprite& sprite = *image->sprite;
    border = axis == Axis::Horizontal ? sprite.borderLeft : sprite.borderBottom;
    float both = border + (axis == Axis::Horizontal ? sprite.borderRight : sprite.borderTop);
    // Borders that don't fit shrink in proportion: 60 and 20 in a size of 40 leave 30 for the
    // first.
    if (both > size) border *= size / both;
  }
  for (Vertex& vertex : vertices) {
    float& at = Along(vertex.position, axis);
    // With a size of 100 and a border of 20, a vertex at 20 stays, while 80 moves to 40 and 100 to
    // 50. A border of 60 is wider than the half, so positions are cut off at 50 instead. The small
    // margin keeps rounding errors from moving vertices that lie on the border.
    if (border > size / 2)
      at = std::min(at, start + size / 2);
    else if (border == 0 || at > start + border + 0.01f)
      at = (at + start) / 2;
  }
}

void UIMirror::Copy(std::vector<Vertex>& vertices, std::vector<uint32_t>& indices, Axis axis) const {
  bool turned = isReversed && mirrorType != MirrorType::Quarter;
  Engine::Vector2 center = Object().Rect()->LocalRect().Center();
  // Fixed before the loop, which appends to the same vector. It is also the distance from a vertex
  // to its copy.
  auto count = static_cast<uint32_t>(vertices.size());
  for (uint32_t i = 0; i < count; ++i) {
    Vertex vertex = vertices[i];
    if (turned || axis == Axis::Horizontal) vertex.position.x = 2 * center.x - vertex.position.x;
    if (turned || axis == Axis::Vertical) vertex.position.y = 2 * center.y - vertex.position.y;
    vertices.push_back(vertex);
  }
  size_t corners = indices.size();
  // Mirroring one axis reverses the winding of a triangle, so the indices are read backwards: with
  // 4 vertices, 0 1 2 becomes 6 5 4. A turn by 180 degrees keeps the winding, and gives 4 5 6.
  for (size_t i = 0; i < corners; ++i) indices.push_back(count + indices[turned ? i : corners - 1 - i]);
}

void UIMirror::FlipTiles(std::vector<Vertex>& vertices, std::vector<uint32_t>& indices, Axis axis) const {
  const auto* image = Object().Get<Engine::Image>();
  // The image itself needs no test, because Modify can only get the tiled mode from an image.
  if (!image->sprite || !image->sprite->texture || indices.size() < 3) return;
  const Engine::Sprite& sprite = *image->sprite;
  // Every second tile is mirrored, so no two tiles may share a vertex.
  std::vector<Vertex> corners;
  for (uint32_t index : indices) corners.push_back(vertices[index]);
  float start = Along(Object().Rect()->LocalRect().Min(), axis), tile = Along(sprite.rect.Size(), axis);
  auto width = static_cast<float>(sprite.texture->Width()), height = static_cast<float>(sprite.texture->Height());
  // The sum of the texture coordinates at both ends, so subtracting a coordinate from it swaps the
  // ends. From 10 to 50 in a texture 100 wide, the sum is 0.6, and 0.1 becomes 0.5. Vertically,
  // the coordinate runs against the sprite's rectangle, hence the 2.
  float ends = axis == Axis::Horizontal
                   ? (sprite.rect.Left() + sprite.borderLeft + sprite.rect.Right() - sprite.borderRight) / width
                   : 2 - (sprite.rect.Bottom() + sprite.borderBottom + sprite.rect.Top() - sprite.borderTop) / height;
  for (size_t i = 0; i + 2 < corners.size(); i += 3) {
    auto [low, high] = std::minmax(
        {Along(corners[i].position, axis), Along(corners[i + 1].position, axis), Along(corners[i + 2].position, axis)});
    // The middle of the triangle's extent tells its tile: with tiles of 50, a triangle from 50 to
    // 100 has its middle at 75, which is in tile 1 and gets flipped.
    if (static_cast<int64_t>(std::floor(((low + high) / 2 - start) / tile)) % 2 != 1) continue;
    for (size_t k = i; k < i + 3; ++k) Along(corners[k].uv, axis) = ends - Along(corners[k].uv, axis);
  }
  vertices = std::move(corners);
  // Each index has a vertex of its own now, in the same order.
  for (size_t i = 0; i < indices.size(); ++i) indices[i] = static_cast<uint32_t>(i);
}

}  // namespace App::Runtime::View
