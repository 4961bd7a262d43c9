/*
 * Measures and moves rectangles, locates characters of a text, shortens and sizes texts, and
 * copies part of a camera's picture. The functions keep no state of their own; those that move
 * something write straight to the transform they are given. Coordinates grow upwards from the
 * lower left, except for the rows of a captured picture, which count from the top.
 */
#include "framework/base/utils/UIUtil.h"

#include "engine/base/Numbers.h"
#include "engine/base/Utf8.h"
#include "engine/draw/SceneDrawables.h"
#include "framework/base/extensions/RectExtension.h"

namespace Kestrel::Core::Utils::UIUtil {

using Engine::Edge;
using Engine::Rect;
using Engine::RectTransform;
using Engine::Vector2;

bool IsInScreenRange(const RectTransform& rect, Vector2 screenPoint, Vector2* offset) {
  auto* canvas = rect.Object().GetInParents<Engine::Canvas>();
  Vector2 size = rect.SizeDelta() * (canvas ? canvas->ScaleFactor() : 1),
          screen = Engine::Drawing::Current().ScreenSize();
  // The pivot decides how much lies on each side of the point. A width of 200 with its pivot in
  // the middle, at x = 1900 on a screen 1920 wide, reaches from 1800 to 2000, so it has to move by
  // -80.
  Vector2 low = screenPoint - size * rect.Pivot(), high = low + size;
  // Where it is too large, the right and the lower edge win.
  Vector2 back{high.x > screen.x ? screen.x - high.x : std::max(-low.x, 0.0f),
               low.y < 0 ? -low.y : std::min(screen.y - high.y, 0.0f)};
  // Written in either case; it is zero when the rectangle fits.
  if (offset) *offset = back;
  return back == Vector2();
}

void TryClampPositionToParentBoundary(RectTransform& rect) {
  const Engine::SceneObject* canvas = nullptr;
  // Goes on to the root without stopping at the first match, so the last canvas found is the
  // outermost. Without one, the rectangle stays where it is.
  for (auto* above = rect.Object().Parent(); above; above = above->Parent())
    if (above->Get<Engine::Canvas>() && above->Rect()) canvas = above;
  if (!canvas) return;
  Rect screen = Extensions::GetBounds(*canvas->Rect()), own = Extensions::GetBounds(rect);
  // Touching the edge already counts as crossing it, and the bottom is preferred when both edges
  // are crossed. The height is passed on unchanged.
  bool below = own.Bottom() <= screen.Bottom();
  if (below || own.Top() >= screen.Top())
    Extensions::SetInsetAndSizeFromParentEdgeWithCurrentAnchors(rect, below ? Edge::Bottom : Edge::Top, 20,
                                                                rect.Size().y);
}

// The size becomes the span between the anchors, so a rectangle whose anchors coincide shrinks to
// nothing.
void BringRectToAnchorsFor(RectTransform& rect) {
  rect.SetOffsetMax({});
  rect.SetOffsetMin({});
}

// The corners are measured before the anchors change, and the offsets are cleared last. In a
// parent of 200 by 100, a rectangle of 100 by 50 at (50, 25) gets the anchors (0.25, 0.25) and
// (0.75, 0.75). Parts beyond the parent are cut off by the clamping; a parent without area leaves
// the anchors alone, which avoids dividing by zero.
void BringAnchorsToRectFor(RectTransform& rect) {
  const auto* parent = rect.Object().Parent();
  if (!parent || !parent->Rect()) {
    rect.SetAnchors({0, 0}, {1, 1});
  } else if (Vector2 size = parent->Rect()->Size(); size.x > 0 && size.y > 0) {
    Vector2 corner = Extensions::GetBottomLeftCornerDisplacementFromParentBottomLeftCorner(rect);
    auto anchor = [&](Vector2 point) {
      return Vector2{Engine::Clamp01(point.x / size.x), Engine::Clamp01(point.y / size.y)};
    };
    rect.SetAnchors(anchor(corner), anchor(corner + rect.Size()));
  }
  BringRectToAnchorsFor(rect);
}

void GrowSizeDirectionally(RectTransform& rect, Edge edge, float amount) {
  bool horizontal = edge == Edge::Left || edge == Edge::Right;
  // Growing by 10 around a middle pivot adds 5 on both sides; moving by another 5 puts the whole
  // gain on the chosen edge.
  float way = edge == Edge::Right || edge == Edge::Top ? amount / 2 : -amount / 2;
  rect.SetSize(rect.Size() + (horizontal ? Vector2{amount, 0} : Vector2{0, amount}));
  rect.SetAnchoredPosition(rect.AnchoredPosition() + (horizontal ? Vector2{way, 0} : Vector2{0, way}));
}

Vector2 GetWorldVectorBetweenCustomLocalPivots(const RectTransform& first, Vector2 pointOfFirst,
                                               const RectTransform& second, Vector2 pointOfSecond) {
  auto inWorld = [](const RectTransform& rect, Vector2 point) {
    return rect.Object().ToWorld(Extensions::ConvertPointNormalizedBySizeToLocalPoint(rect, point)).XY();
  };
  return inWorld(second, pointOfSecond) - inWorld(first, pointOfFirst);
}

std::optional<Rect> GetCharRect(Engine::Text& text, size_t charIndex) {
  for (const auto& character : text.GetLayout().characters) {
    if (character.source != charIndex) continue;
    // The layout places characters relative to the corner of the text's box, so that corner is
    // added to reach local space.
    Rect rect = character.rect, box = text.Rectangle().LocalRect();
    return Rect{rect.x + box.x, rect.y + box.y, rect.width, rect.height};
  }
  return std::nullopt;
}

std::optional<CharQuad> GetCharQuadInWorldSpace(Engine::Text& text, size_t charIndex) {
  auto rect = GetCharRect(text, charIndex);
  if (!rect) return std::nullopt;
  // Each point is converted by itself, so the quad follows a rotated or scaled text.
  auto inWorld = [&](float x, float y) { return text.Object().ToWorld({x, y}); };
  return CharQuad{{inWorld(rect->Left(), rect->Top()), inWorld(rect->Right(), rect->Top()),
                   inWorld(rect->Right(), rect->Bottom()), inWorld(rect->Left(), rect->Bottom())},
                  inWorld(rect->Center().x, rect->Center().y),
                  inWorld(rect->Left(), rect->Center().y)};
}

std::string Ellipsis(std::string_view input, float maxWidth, const Engine::Font& font, float size, int count,
                     char ellipsis) {
  float width = 0;
  int fitting = 0;
  for (std::string_view rest = input; !rest.empty(); ++fitting) {
    width += font.Advance(Engine::Utf8::Next(rest), size);
    // With characters 10 wide and a maxWidth of 50, the sixth goes over: 5 fit, 3 make room, and 2
    // remain before the dots. If fewer than count fit, the dots stand alone. Counting whole
    // characters keeps the cut from splitting a UTF-8 sequence.
    if (width > maxWidth)
      return std::string(Engine::Utf8::Sub(input, 0, std::max(fitting - count, 0))) + std::string(count, ellipsis);
  }
  return std::string(input);
}

Engine::Text& SetPreferredWidth(Engine::Text& text) {
  RectTransform& rect = text.Rectangle();
  rect.SetSizeDelta({text.PreferredWidth(), rect.SizeDelta().y});
  return text;
}

Engine::Text& SetPreferredHeight(Engine::Text& text) {
  RectTransform& rect = text.Rectangle();
  rect.SetSizeDelta({rect.SizeDelta().x, text.PreferredHeight()});
  return text;
}

// Unlike calling the two above in turn, this reads both sizes before the rectangle changes.
Engine::Text& SetPreferredBoth(Engine::Text& text) {
  text.Rectangle().SetSizeDelta({text.PreferredWidth(), text.PreferredHeight()});
  return text;
}

float GetParticleSystemDuration(const Engine::SceneObject* object) {
  if (!object) return 0;
  auto* own = object->Get<Engine::ParticleSystem>();
  // A loop on the object itself counts for one round without its start delay.
  float longest = own ? own->duration + (own->loop ? 0 : own->startDelay) : 0;
  for (auto* particles : object->GetAllBelow<Engine::ParticleSystem>())
    if (!particles->loop) longest = std::max(longest, particles->duration + particles->startDelay);
  return longest;
}

Engine::Pixels CaptureCamera(const Engine::Camera& camera, Rect area) {
  auto& drawing = Engine::Drawing::Current();
  auto screen =
      drawing.Capture(camera, static_cast<int>(drawing.ScreenSize().x), static_cast<int>(drawing.ScreenSize().y));
  Engine::Pixels part(static_cast<int>(area.width), static_cast<int>(area.height), Engine::Color::Black);
  for (int y = 0; y < part.height; ++y) {
    for (int x = 0; x < part.width; ++x) {
      // Converts from rows counted upwards to rows counted downwards: on a screen 1080 high, an
      // area whose top is at 300 starts at row 780. Pixels outside the screen stay black.
      int fromX = static_cast<int>(area.x) + x, fromY = screen.height - static_cast<int>(area.Top()) + y;
      if (fromX < 0 || fromX >= screen.width || fromY < 0 || fromY >= screen.height) continue;
      const uint8_t* from = screen.At(fromX, fromY);
      // Blends the colour onto black by its alpha: 200 at alpha 128 becomes 100. The fourth byte
      // keeps the value it was filled with.
      for (int i = 0; i < 3; ++i) part.At(x, y)[i] = static_cast<uint8_t>(from[i] * from[3] / 255);
    }
  }
  return part;
}

}  // namespace Kestrel::Core::Utils::UIUtil
