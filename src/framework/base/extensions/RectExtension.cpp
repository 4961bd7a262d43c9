/*
 * Places and measures rectangles through three kinds of coordinates: the parent's space, the
 * world, and points normalised by size, where the pivot links local points to fractions of the
 * rectangle. The corner setters share one helper that turns a wanted corner position into a pivot
 * position. World queries read the corners or the world scale, while the inset functions measure
 * against a parent's local rectangle and keep the child's anchors.
 */
#include "framework/base/extensions/RectExtension.h"

#include <algorithm>

#include "framework/base/extensions/VectorExtension.h"

namespace Kestrel::Core::Extensions {

using Engine::Edge;
using Engine::Rect;
using Engine::RectTransform;
using Engine::Vector2;
using Engine::Vector3;

RectTransform& SetAnchor(RectTransform& rect, AnchorPresets preset, float offsetX, float offsetY) {
  // For each preset, in their order.
  static constexpr std::pair<Vector2, Vector2> Anchors[] = {{{0, 1}, {0, 1}},
                                                            {{0.5f, 1}, {0.5f, 1}},
                                                            {{1, 1}, {1, 1}},
                                                            {{0, 0.5f}, {0, 0.5f}},
                                                            {{0.5f, 0.5f}, {0.5f, 0.5f}},
                                                            {{1, 0.5f}, {1, 0.5f}},
                                                            {{0, 0}, {0, 0}},
                                                            {{0.5f, 0}, {0.5f, 0}},
                                                            {{1, 0}, {1, 0}},
                                                            {{0, 0}, {0, 1}},
                                                            {{1, 0}, {1, 1}},
                                                            {{0.5f, 0}, {0.5f, 1}},
                                                            {{0, 1}, {1, 1}},
                                                            {{0, 0.5f}, {1, 0.5f}},
                                                            {{0, 0}, {1, 0}},
                                                            {{0, 0}, {1, 1}}};
  rect.SetAnchoredPosition({offsetX, offsetY});
  // A negative number becomes a huge index in the cast, so this one comparison catches numbers on
  // both sides of the table. The offset has been applied by then in either case.
  if (auto index = static_cast<size_t>(preset); index < std::size(Anchors))
    rect.SetAnchors(Anchors[index].first, Anchors[index].second);
  return rect;
}

RectTransform& SetPivot(RectTransform& rect, PivotPresets preset) {
  auto index = static_cast<unsigned>(preset);
  // Presets run row by row from the top, three to a row. MiddleRight is 5: column 2 gives x = 1,
  // and row 1 gives y = 0.5.
  if (index < 9) rect.SetPivot({static_cast<float>(index % 3) / 2, 1 - static_cast<float>(index / 3) / 2});
  return rect;
}

void MatchParentSize(RectTransform& rect, bool preservePivot) {
  if (!preservePivot) rect.SetPivot({0.5f, 0.5f});
  rect.Stretch();
}

static RectTransform& SetCornerPosition(RectTransform& rect, Vector2 corner, Vector2 position) {
  // The object's position is that of its pivot, so the way from the corner to the pivot is added.
  // With a centred pivot and a size of 100 by 40, putting the lower left corner at (10, 20) puts
  // the pivot at (60, 40). Depth stays as it was.
  position += (rect.Pivot() - corner) * rect.Size();
  rect.Object().SetLocalPosition({position.x, position.y, rect.Object().LocalPosition().z});
  return rect;
}
RectTransform& SetPivotPosition(RectTransform& rect, Vector2 position) {
  // With the pivot as the corner the correction is zero, and the position is taken as it is.
  return SetCornerPosition(rect, rect.Pivot(), position);
}
RectTransform& SetBottomLeftPosition(RectTransform& rect, Vector2 position) {
  return SetCornerPosition(rect, {0, 0}, position);
}
RectTransform& SetTopLeftPosition(RectTransform& rect, Vector2 position) {
  return SetCornerPosition(rect, {0, 1}, position);
}
RectTransform& SetBottomRightPosition(RectTransform& rect, Vector2 position) {
  return SetCornerPosition(rect, {1, 0}, position);
}
RectTransform& SetTopRightPosition(RectTransform& rect, Vector2 position) {
  return SetCornerPosition(rect, {1, 1}, position);
}

Vector2 GetWorldSize(const RectTransform& rect) {
  auto corners = rect.WorldCorners();
  // Corner 1 is shared by both measured sides. Distances between world corners include the scale
  // and do not depend on how the rectangle is turned.
  return {Vector3::Distance(corners[1], corners[2]), Vector3::Distance(corners[1], corners[0])};
}

Rect GetWorldRect(const RectTransform& rect) {
  Vector3 corner = rect.WorldCorners()[0], scale = rect.Object().WorldScale();
  return {corner.x, corner.y, rect.Size().x * scale.x, rect.Size().y * scale.y};
}

Vector2 GetPixelFromWorldPoint(const RectTransform& rect, Vector3 worldPoint) {
  Vector2 size = rect.Size(),
          part = ConvertLocalPointToPointNormalizedBySize(rect, rect.Object().ToLocal(worldPoint).XY());
  // Each axis is judged on its own: in a size of 200 by 100, the fractions (0.25, 1.5) give (50,
  // -1).
  auto along = [](float part, float size) { return part >= 0 && part <= 1 ? part * size : -1; };
  return {along(part.x, size.x), along(part.y, size.y)};
}

Rect GetBounds(const RectTransform& rect) {
  auto corners = rect.WorldCorners();
  // Left, right, bottom and top may come from four different corners once the rectangle is turned,
  // so all corners are compared on both axes.
  auto [left, right] = std::ranges::minmax(corners, {}, &Vector3::x);
  auto [bottom, top] = std::ranges::minmax(corners, {}, &Vector3::y);
  return Rect::MinMax({left.x, bottom.y}, {right.x, top.y});
}

bool IsInsideBoundary(const RectTransform& rect, const Rect& other) {
  Rect own = GetBounds(rect);
  // Overlap is enough; the rectangle need not lie wholly inside. On both axes, each must begin no
  // later than the other ends, and equality counts as touching.
  return own.Left() <= other.Right() && other.Left() <= own.Right() && own.Bottom() <= other.Top() &&
         other.Bottom() <= own.Top();
}

Vector2 ConvertLocalPointToPointNormalizedBySize(const RectTransform& rect, Vector2 localPoint) {
  return {localPoint.x / rect.Size().x + rect.Pivot().x, localPoint.y / rect.Size().y + rect.Pivot().y};
}

Vector2 ConvertPointNormalizedBySizeToLocalPoint(const RectTransform& rect, Vector2 normalized) {
  // Undoes the conversion above: with a centred pivot and a size of 100 by 40, (1, 1) becomes (50,
  // 20).
  return (normalized - rect.Pivot()) * rect.Size();
}

bool IsLocalPointInRect(const RectTransform& rect, Vector2 localPoint) {
  return IsWithin01(ConvertLocalPointToPointNormalizedBySize(rect, localPoint));
}

float GetInsetFromParentEdge(const RectTransform& child, const RectTransform& parent, Edge edge) {
  // Insets count inwards and turn negative when the child sticks out. For a parent from -100 to
  // 100 and a child from -20 to 20 placed at x = 30, the left inset is 110 and the right one 50.
  Rect outer = parent.LocalRect(), own = child.LocalRect();
  Vector3 place = child.Object().LocalPosition();
  switch (edge) {
    case Edge::Left:
      return place.x + own.Left() - outer.Left();
    case Edge::Right:
      return outer.Right() - own.Right() - place.x;
    case Edge::Top:
      return outer.Top() - own.Top() - place.y;
    case Edge::Bottom:
      return place.y + own.Bottom() - outer.Bottom();
  }
  return 0;
}

void SetInsetAndSizeFromParentEdgeWithCurrentAnchors(RectTransform& child, Edge edge, float inset, float size) {
  Vector2 min = child.AnchorMin(), max = child.AnchorMax();
  child.SetInsetAndSize(edge, inset, size);
  // Size and place are read while the new inset holds, and written again once the old anchors are
  // back, so that restoring the anchors cannot alter the result.
  Vector2 newSize = child.Size();
  Vector3 place = child.Object().LocalPosition();
  child.SetAnchors(min, max);
  child.SetSize(newSize);
  child.Object().SetLocalPosition(place);
}

void SetSizeFromParentEdgeWithCurrentAnchors(RectTransform& child, const RectTransform& parent, Edge edge, float size) {
  // The inset is measured before the call changes the size, which is what keeps the distance from
  // the edge.
  SetInsetAndSizeFromParentEdgeWithCurrentAnchors(child, edge, GetInsetFromParentEdge(child, parent, edge), size);
}

Vector2 GetBottomLeftCornerDisplacementFromParentBottomLeftCorner(const RectTransform& rect) {
  Vector2 corner = rect.Object().LocalPosition().XY() + rect.LocalRect().Min();
  const auto* parent = rect.Object().Parent();
  // Subtracting the parent's lower left corner moves the origin there from the parent's pivot:
  // (-80, -20) in a parent starting at (-100, -50) gives (20, 30). Without a parent rectangle the
  // corner stays relative to the parent's origin.
  return parent && parent->Rect() ? corner - parent->Rect()->LocalRect().Min() : corner;
}

}  // namespace Kestrel::Core::Extensions
