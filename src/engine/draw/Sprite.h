#pragma once
#include <functional>
#include <memory>
#include <string>
#include <unordered_map>

#include "engine/core/ComponentType.h"
#include "engine/draw/Pixels.h"

namespace Engine {

/// A picture that can be drawn. It keeps its pixels; each renderer keeps its own copy of them beside `serial`.
class Texture {
 public:
  explicit Texture(Pixels pixels, std::string name = {});
  const std::string name;
  const uint64_t serial;  // never used again by another texture
  const Pixels& GetPixels() const { return pixels_; }
  int Width() const { return pixels_.width; }
  int Height() const { return pixels_.height; }
  /// Changes part of the picture, as glyph pages do; renderers fetch it again.
  Pixels& Edit() {
    ++version_;
    return pixels_;
  }
  uint32_t Version() const { return version_; }

 private:
  Pixels pixels_;
  uint32_t version_ = 0;
};

/// A rectangle of a texture with its borders for nine-slice drawing.
struct Sprite {
  std::string name;
  std::shared_ptr<Texture> texture;
  Rect rect;  // in pixels of the texture; y counts from its lower edge
  float borderLeft = 0, borderBottom = 0, borderRight = 0, borderTop = 0;
  Vector2 pivot{0.5f, 0.5f};  // where it stands, for sprites of the world
  float pixelsPerUnit = 100;  // of the world; a canvas takes one unit a pixel

  bool HasBorder() const { return borderLeft + borderBottom + borderRight + borderTop > 0; }
  /// Alpha from 0 to 1 at a pixel counted from the lower left corner; places outside take the nearest edge.
  float AlphaAt(int x, int y) const;
};

using SpriteRef = std::shared_ptr<const Sprite>;

/// Sprites by name, cut out of one or more textures.
struct SpriteAtlas {
  std::string name;
  std::unordered_map<std::string, SpriteRef> sprites;

  /// None when there is no such sprite.
  SpriteRef Find(const std::string& sprite) const {
    auto entry = sprites.find(sprite);
    return entry == sprites.end() ? nullptr : entry->second;
  }
};

/// How templates find the sprite "Atlas/Name"; set by the assets.
std::function<SpriteRef(std::string_view)>& SpriteSource();

/// Templates name a sprite "Atlas/Name"; an empty text means none.
template <>
struct Attribute<SpriteRef> {
  static bool Parse(std::string_view text, SpriteRef& value);
};

}  // namespace Engine
