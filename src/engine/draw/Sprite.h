#pragma once
#include <array>
#include <functional>
#include <memory>
#include <string>
#include <unordered_map>

#include "engine/base/Lists.h"
#include "engine/core/ComponentType.h"
#include "engine/draw/Pixels.h"

namespace Engine {

/// Renderers keep a texture as one larger picture: the full one, and beside it copies of half the size each, so that
/// small icons are smooth without a texture of their own. This says where things are in it, in pixels.
struct TextureLayout {
  TextureLayout(int width, int height, bool scaled);

  static constexpr int MaxLevels = 6;
  int width, height;
  int levels = 1;
  std::array<Vector2, MaxLevels> at;  // upper left corner of each copy; a rim of one pixel surrounds it
  Vector2 white;                      // a white spot, for what has no texture

  /// Converts fractions of the full picture into fractions of the whole layout.
  Vector2 Map(Vector2 uv, int level) const {
    float scale = 1.0f / static_cast<float>(1 << level);
    return {(at[level].x + uv.x * size.x * scale) / static_cast<float>(width),
            (at[level].y + uv.y * size.y * scale) / static_cast<float>(height)};
  }
  Vector2 White() const { return {white.x / static_cast<float>(width), white.y / static_cast<float>(height)}; }

 private:
  Vector2 size;
};

/// A picture that can be drawn. Each renderer keeps its own copy of the pixels, by `serial`.
class Texture {
 public:
  /// Without `scaled` there are no smaller copies: for pictures that are always drawn at their own size.
  explicit Texture(Pixels pixels, std::string name = {}, bool scaled = true);
  /// Reads its pixels when they are needed, and again after `ReleasePixels`, since a screen shows only a few of all
  /// pictures. A small window only asks for the picture of half the size.
  Texture(int width, int height, std::function<Pixels(bool half)> read, std::string name);
  const std::string name;
  const uint64_t serial;  // never used again by another texture
  const TextureLayout layout;
  const Pixels& GetPixels() const {
    if (read_ && pixels_.data.empty()) pixels_ = read_(false);
    return pixels_;
  }
  const Pixels& GetHalf() const {
    if (half_.data.empty()) half_ = read_ ? read_(true) : pixels_.Halved();
    return half_;
  }
  /// Frees pixels that can be read or computed again.
  void ReleasePixels() const {
    half_ = {};
    if (read_) pixels_ = {};
  }
  int Width() const { return width_; }
  int Height() const { return height_; }
  /// Gives access to the pixels for changes; renderers fetch them again. Glyph pages name the rows that change, from
  /// `top` up to, not including, `bottom`.
  Pixels& Edit(int top = 0, int bottom = std::numeric_limits<int>::max());
  uint32_t Version() const { return wholeVersion_ + static_cast<uint32_t>(changes_.size()); }
  struct Rows {
    int top, bottom;
  };
  Rows ChangedSince(uint32_t version) const;

 private:
  int width_, height_;
  mutable Pixels pixels_, half_;
  std::function<Pixels(bool half)> read_;  // none once the picture was changed
  uint32_t wholeVersion_ = 0;              // the version in which all of it last changed; `changes_` came after that
  std::vector<Rows> changes_;
};

enum Sides : uint8_t { NoSide = 0, LeftSide = 1, RightSide = 2, BottomSide = 4, TopSide = 8, AllSides = 15 };

/// A rectangle of a texture with its borders for nine-slice drawing.
struct Sprite {
  std::string name;
  std::shared_ptr<Texture> texture;
  Rect rect;  // in pixels of the texture; y counts from its lower edge
  float borderLeft = 0, borderBottom = 0, borderRight = 0, borderTop = 0;
  Vector2 pivot{0.5f, 0.5f};   // the point that is placed at the object, for sprites in the world
  float pixelsPerUnit = 100;   // in the world; a canvas draws one pixel per unit
  int filledSides = AllSides;  // sides that the picture reaches; at the others it is transparent and needs no smoothing

  bool HasBorder() const { return borderLeft + borderBottom + borderRight + borderTop > 0; }
  /// Alpha from 0 to 1 at a pixel counted from the lower left corner; places outside take the nearest edge.
  float AlphaAt(int x, int y) const;
};

using SpriteRef = std::shared_ptr<const Sprite>;

/// Sprites by name, cut out of one or more textures.
struct SpriteAtlas {
  std::string name;
  std::unordered_map<std::string, SpriteRef> sprites;

  /// Null when there is no such sprite.
  SpriteRef Find(const std::string& sprite) const { return At(sprites, sprite); }
};

/// How templates find the sprite "Atlas/Name"; set by the assets.
std::function<SpriteRef(std::string_view)>& SpriteSource();

/// Templates name a sprite "Atlas/Name"; an empty text means none.
template <>
struct Attribute<SpriteRef> {
  static bool Parse(std::string_view text, SpriteRef& value);
};

}  // namespace Engine
