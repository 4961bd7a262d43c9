/*
 * Paints images, textures, text and code-made triangles into a draw list, and tells layout how
 * large such content would like to be. Images answer straight from their sprite. Text compares its
 * present text, style and font version with a snapshot before it measures or lays out, and drops
 * cached results once they differ. Painting a text reuses the layout that link lookup uses, so
 * both agree on where characters are.
 */
#include "engine/ui/Graphics.h"

#include "engine/base/Numbers.h"
#include "engine/draw/Typography.h"

namespace Engine {
namespace {

constexpr float Boundless = 1e9f;

// A negative size means "no wish": `MeasureContent` skips it, so an image without a sprite does
// not claim a size of zero.
Vector2 NativeSize(const SpriteRef& sprite) { return sprite ? sprite->rect.Size() : Vector2{-1, -1}; }

// Finds a line change in the middle of a word. `FitInto` uses it to reject a font size that fits
// only because a word was cut.
bool SplitsWord(const TextLayout& layout) {
  const auto& all = layout.characters;
  for (size_t i = 1; i < all.size(); ++i)
    if (all[i - 1].line != all[i].line && !IsSpace(all[i - 1].code) && !MayBreakBetween(all[i - 1].code, all[i].code))
      return true;
  return false;
}

}  // namespace

// --- Image

void Image::SetNativeSize() {
  if (sprite) Rectangle().SetSize(NativeSize(sprite));
}

Vector2 Image::PreferredSize(float width) {
  Vector2 size = NativeSize(sprite);
  // Only the height follows `width`: a 200x100 sprite asked at width 50 gives 100 * 50 / 200 = 25.
  // The horizontal query passes a boundless width and gets the native size.
  if (keepAspect && size.x > 0 && width < Boundless) size.y *= width / size.x;
  return size;
}

bool Image::ContentChanged() {
  Vector2 now = NativeSize(sprite);
  // Compares sizes, not sprites, so a swap for another sprite of equal size causes no new layout.
  return std::exchange(measured_, now) != now;
}

void Image::Paint(DrawList& list) {
  Rect rect = Rectangle().LocalRect();
  if ((keepAspect || cover) && sprite && sprite->rect.width > 0 && sprite->rect.height > 0) {
    // The smaller scale fits inside, the larger covers. A 100x100 sprite in a 200x100 rectangle
    // has scales 2 and 1: it is drawn 100x100 when kept inside, or 200x200 when covering, centred
    // either way.
    auto [less, more] = std::minmax({rect.width / sprite->rect.width, rect.height / sprite->rect.height});
    Vector2 size = sprite->rect.Size() * (cover ? more : less);
    rect = {rect.Center().x - size.x / 2, rect.Center().y - size.y / 2, size.x, size.y};
  }
  if (sprite) {
    SpriteMode how = mode.value_or(sprite->HasBorder() ? SpriteMode::Sliced : SpriteMode::Simple);
    return DrawSprite(list, {}, *sprite, rect, color, {how, fillMethod, fillAmount, fillReverse});
  }
  // Once another colour has been seen, the image keeps drawing without a sprite, even if the
  // colour later returns to white.
  coloured_ |= color != Color::White;
  if (!coloured_) return;
  if (mode == SpriteMode::Filled) {
    bool across = fillMethod != FillMethod::Vertical;
    float& size = across ? rect.width : rect.height;
    // Taken before `size` shrinks. At width 200 and amount 0.25, 150 is empty and 50 drawn; in
    // reverse, the left edge also moves by 150.
    float empty = size * (1 - Clamp01(fillAmount));
    size -= empty;
    if (fillReverse) (across ? rect.x : rect.y) += empty;
  }
  list.Quad(nullptr, {}, rect, {}, color);
}

void RawImage::Paint(DrawList& list) {
  Rect pixels;
  if (texture) {
    auto width = static_cast<float>(texture->Width()), height = static_cast<float>(texture->Height());
    pixels = {uv.x * width, uv.y * height, uv.width * width, uv.height * height};
  }
  list.Quad(texture, {}, Rectangle().LocalRect(), pixels, color);
}

// --- Text

TextStyle Text::ShapeStyle() const {
  return {.font = face,
          .size = font,
          .align = align,
          .bold = bold,
          .wrap = wrap,
          .markup = markup,
          .lineSpacing = lineSpacing};
}

void Text::Refresh() {
  TextStyle style = ShapeStyle();
  uint32_t fonts = FontFallbacks::Shared().Version();
  // The font version counts too: new fallbacks can change the shape of the same text.
  if (text == seenText_ && style == seenStyle_ && fonts == seenFonts_) return;
  seenText_ = text;
  seenStyle_ = std::move(style);
  seenFonts_ = fonts;
  // Stays set until `ContentChanged` collects it, so a measurement in between does not swallow the
  // change.
  changed_ = true;
  size_.reset();
  wrapWidth_ = -1;
  layout_.reset();
}

bool Text::ContentChanged() {
  Refresh();
  return std::exchange(changed_, false);
}

Vector2 Text::PreferredSize(float width) {
  Refresh();
  if (!size_) size_ = MeasureText(text, seenStyle_);
  // A text that fits on its unwrapped lines needs no second measurement.
  if (!wrap || width >= size_->x) return *size_;
  if (width != wrapWidth_) {
    wrapped_ = MeasureText(text, seenStyle_, width);
    wrapWidth_ = width;
  }
  return wrapped_;
}

float Text::PreferredWidth() { return PreferredSize(Boundless).x; }
float Text::PreferredHeight() { return PreferredSize(Rectangle().Size().x).y; }

TextStyle Text::FitInto(Vector2 box) const {
  // Reads the snapshot, so `Refresh` has to run first, as it does in `GetLayout`.
  TextStyle style = seenStyle_;
  if (!(maxFont > 0)) return style;
  auto fits = [&](float size) {
    style.size = size;
    TextLayout layout = TextLayout::Shape(text, style, {wrap ? box.x : Boundless, Boundless});
    return layout.size.x <= box.x && layout.size.y <= box.y && !SplitsWord(layout);
  };
  if (fits(maxFont)) return style;
  // Halves the range until it is at most 0.5 wide and keeps the lower end. From 10 to 40 with a
  // true limit of 20, it tries 25, 17.5, 21.25 and so on, ending near 19.84. The lower limit
  // itself is not tested, so it is used even if the text overflows there.
  float low = std::clamp(minFont, 1.0f, maxFont), high = maxFont;
  while (high - low > 0.5f) {
    float middle = (low + high) / 2;
    (fits(middle) ? low : high) = middle;
  }
  style.size = low;
  return style;
}

const TextLayout& Text::GetLayout() {
  Refresh();
  Vector2 box = Rectangle().Size(), limits{minFont, maxFont};
  // The font limits are not part of the style snapshot, so they are compared here along with the
  // box.
  if (!layout_ || box != layoutBox_ || limits != fontLimits_) {
    layout_ = TextLayout::Shape(text, FitInto(box), box);
    layoutBox_ = box;
    fontLimits_ = limits;
  }
  return *layout_;
}

const TextLayout::Link* Text::LinkAt(Vector2 screen) {
  return GetLayout().LinkAt(ScreenToLocal(Rectangle(), screen) - Rectangle().LocalRect().Min());
}

void Text::Paint(DrawList& list) {
  if (text.empty()) return;
  const TextLayout& layout = GetLayout();
  // Colour and outline are supplied only when drawing, so changing them leaves the layout valid.
  TextStyle style;
  style.color = color;
  style.outline = outline;
  style.outlineColor = outlineColor;
  Matrix box;
  box.origin = Rectangle().LocalRect().Min();
  layout.Draw(list, box, style, visibleCharacters);
}

// --- Meshes

void MeshGraphic::Paint(DrawList& list) {
  // The flag is cleared before `OnFill`, so a `MarkDirty` made inside it still counts for the next
  // paint.
  if (std::exchange(dirty_, false)) {
    vertices.clear();
    indices.clear();
    OnFill();
  }
  if (!sprite) return list.Triangles(nullptr, {}, vertices, indices);
  if (!sprite->texture) return;
  // `uv` is relative to the sprite here, and to the texture in the list.
  Vector2 size{static_cast<float>(sprite->texture->Width()), static_cast<float>(sprite->texture->Height())};
  const Rect& part = sprite->rect;
  static std::vector<Vertex> placed;
  // Mapping works on a copy: `vertices` survive between paints, and mapping them in place would
  // convert their `uv` again each time.
  placed.assign(vertices.begin(), vertices.end());
  for (Vertex& vertex : placed)
    vertex.uv = {(part.x + vertex.uv.x * part.width) / size.x, 1 - (part.Top() - vertex.uv.y * part.height) / size.y};
  list.Triangles(sprite->texture, {}, placed, indices);
}

// --- Tweens

Tween TweenAlpha(CanvasGroup& group, float to, float seconds) {
  return TweenValue<float>(
      &group, [&group] { return group.alpha; }, [&group](float alpha) { group.alpha = alpha; }, to, seconds);
}

Tween TweenAlpha(Graphic& graphic, float to, float seconds) {
  return TweenValue<float>(
      &graphic, [&graphic] { return graphic.color.a; }, [&graphic](float alpha) { graphic.color.a = alpha; }, to,
      seconds);
}

template const ComponentType& TypeOf<Image>();
template const ComponentType& TypeOf<RawImage>();
template const ComponentType& TypeOf<Text>();

}  // namespace Engine
