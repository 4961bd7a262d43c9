#pragma once
#include "engine/core/Tween.h"
#include "engine/draw/Text.h"
#include "engine/ui/Canvas.h"

namespace Engine {

/// Draws a sprite, or a plain colour without one; nothing if neither was set. A sprite with borders is drawn
/// nine-sliced unless told otherwise. Without a size of its own, an image has that of its sprite.
class Image : public Graphic {
 public:
  SpriteRef sprite;
  std::optional<SpriteMode> mode;
  FillMethod fillMethod = FillMethod::Horizontal;
  float fillAmount = 1;
  bool fillReverse = false;
  bool keepAspect = false;
  bool cover = false;  // keeps its shape too, but covers the whole rectangle and extends over its edges

  /// The size of the sprite, one unit a pixel.
  void SetNativeSize();
  void Paint(DrawList& list) override;
  Vector2 PreferredSize(float width) override;
  bool ContentChanged() override;

 private:
  Vector2 measured_{-1, -1};
  bool coloured_ = false;
};
BOOST_DESCRIBE_STRUCT(Image, (Graphic), (sprite, mode, fillMethod, fillAmount, fillReverse, keepAspect, cover))

/// A whole texture, or the part `uv` of it, which wraps around and may move.
class RawImage : public Graphic {
 public:
  std::shared_ptr<Texture> texture;
  Rect uv{0, 0, 1, 1};
  void Paint(DrawList& list) override;
};
BOOST_DESCRIBE_STRUCT(RawImage, (Graphic), (uv))

/// A text with markup. Without a size of its own it is as large as its text. With `maxFont` set, the text grows and
/// shrinks between `minFont` and `maxFont` to fill the rectangle.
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
  std::shared_ptr<Font> face;  // null: the first fallback
  size_t visibleCharacters = SIZE_MAX;

  /// The layout for its present rectangle; recomputed only when something has changed.
  const TextLayout& GetLayout();
  float PreferredWidth();
  float PreferredHeight();
  /// The link under a screen point, or null.
  const TextLayout::Link* LinkAt(Vector2 screen);

  void Paint(DrawList& list) override;
  Vector2 PreferredSize(float width) override;
  bool CanNarrow() const override { return wrap; }
  bool ContentChanged() override;

 private:
  /// The part of its style that the layout depends on.
  TextStyle ShapeStyle() const;
  /// Discards measurements and layout if the text or its style has changed.
  void Refresh();
  TextStyle FitInto(Vector2 box) const;

  std::string seenText_;
  TextStyle seenStyle_;
  uint32_t seenFonts_ = 0;
  bool changed_ = false;
  std::optional<Vector2> size_;  // preferred size without a limit on its width
  float wrapWidth_ = -1;
  Vector2 wrapped_;  // preferred size when it may be `wrapWidth_` wide
  std::optional<TextLayout> layout_;
  Vector2 layoutBox_;
  Vector2 fontLimits_;  // used for `layout_`
};
BOOST_DESCRIBE_STRUCT(Text, (Graphic),
                      (text, font, align, bold, wrap, markup, minFont, maxFont, lineSpacing, outline, outlineColor,
                       face, visibleCharacters))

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

/// Changes the triangles of the graphics on the same object, in the space of their rectangle, each time they are drawn.
/// A text may hand them over in several parts.
class IMeshModifier {
 public:
  virtual ~IMeshModifier() = default;
  virtual void Modify(std::vector<Vertex>& vertices, std::vector<uint32_t>& indices) = 0;
};

/// A hole in the curtains of its canvas. It follows the position and size of `target`, if that is set.
class Hole : public Component {
 public:
  Ref<RectTransform> target;
  float margin = 0;  // around the target
  float corner = 16;

  void Fit();
  void OnEnable() override;
  void OnDisable() override;
  void OnLateUpdate() override { Fit(); }
};
BOOST_DESCRIBE_STRUCT(Hole, (), (target, margin, corner))

/// A plain colour over the screen. Through its holes, what lies below can be seen but not clicked.
class Curtain : public Image {
 public:
  void Paint(DrawList& list) override;
};
BOOST_DESCRIBE_STRUCT(Curtain, (Image), ())

Tween TweenAlpha(CanvasGroup& group, float to, float seconds);
Tween TweenAlpha(Graphic& graphic, float to, float seconds);

// Instantiated once, in Graphics.cpp, instead of in each file that uses them.
extern template const ComponentType& TypeOf<Image>();
extern template const ComponentType& TypeOf<RawImage>();
extern template const ComponentType& TypeOf<Text>();

}  // namespace Engine
