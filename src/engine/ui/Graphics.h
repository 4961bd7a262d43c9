#pragma once
#include "engine/draw/Text.h"
#include "engine/ui/Canvas.h"

namespace Engine {

/// A sprite, or a plain colour without one. A sprite with borders is drawn nine-sliced unless told otherwise.
class Image : public Graphic {
 public:
  SpriteRef sprite;
  std::optional<SpriteMode> mode;
  FillMethod fillMethod = FillMethod::Horizontal;
  float fillAmount = 1;
  bool fillReverse = false;
  bool keepAspect = false;

  /// The size of the sprite, one unit a pixel.
  void SetNativeSize();
  void Paint(DrawList& list) override;
  Vector2 PreferredSize(float width) override;
  bool ContentChanged() override;

 private:
  const Sprite* measured_ = nullptr;
};
BOOST_DESCRIBE_STRUCT(Image, (Graphic), (sprite, mode, fillMethod, fillAmount, fillReverse, keepAspect))

/// A whole texture, or the part `uv` of it, which wraps around and may move.
class RawImage : public Graphic {
 public:
  std::shared_ptr<Texture> texture;
  Rect uv{0, 0, 1, 1};
  void Paint(DrawList& list) override;
};
BOOST_DESCRIBE_STRUCT(RawImage, (Graphic), (uv))

/// A text with markup. With `maxFont` set it grows and shrinks between `minFont` and that to fill its rectangle.
class Text : public Graphic {
 public:
  std::string text;
  float font = 32;
  TextAlign align = TextAlign::center;
  bool bold = false;
  bool wrap = true;
  bool markup = true;
  float minFont = 0, maxFont = 0;
  float lineSpacing = 1;
  float outline = 0;
  Color outlineColor = Color::Black;
  Vector2 shadow;
  std::shared_ptr<Font> face;  // none: the first fallback
  size_t visibleCharacters = SIZE_MAX;

  /// The text shaped for its present rectangle; shaped anew only when something changed.
  const TextLayout& GetLayout();
  float PreferredWidth();
  float PreferredHeight();
  /// The link under a screen point, or null.
  const TextLayout::Link* LinkAt(Vector2 screen);

  void Paint(DrawList& list) override;
  Vector2 PreferredSize(float width) override;
  bool ContentChanged() override;

 private:
  TextStyle Style() const;
  std::string shapedText_, measuredText_;
  TextStyle shapedStyle_, measuredStyle_;
  Vector2 shapedBox_{-1, -1}, measuredSize_;
  float measuredWidth_ = -1;
  uint32_t fontVersion_ = 0;
  TextLayout layout_;
};
BOOST_DESCRIBE_STRUCT(Text, (Graphic),
                      (text, font, align, bold, wrap, markup, minFont, maxFont, lineSpacing, outline, outlineColor,
                       shadow, visibleCharacters))

/// Triangles made by code: fill `vertices` (in the rectangle's space) and `indices` in `OnFill`, which runs again after
/// `MarkDirty` or a change of size.
class MeshGraphic : public Graphic {
 public:
  SpriteRef sprite;
  std::vector<Vertex> vertices;
  std::vector<uint32_t> indices;

  void MarkDirty() { dirty_ = true; }
  virtual void OnFill() = 0;
  void Paint(DrawList& list) override;
  void OnRectChanged() override { dirty_ = true; }

 private:
  bool dirty_ = true;
};
BOOST_DESCRIBE_STRUCT(MeshGraphic, (Graphic), (sprite))

/// Changes the triangles of the graphic on the same object before they are drawn.
class IMeshModifier {
 public:
  virtual ~IMeshModifier() = default;
  virtual void Modify(std::vector<Vertex>& vertices, std::vector<uint32_t>& indices) = 0;
};

}  // namespace Engine
