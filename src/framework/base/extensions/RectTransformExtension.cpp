/*
 * Moves panels by screen points: sizes and limits are worked out in screen units, then one helper
 * converts the target into the parent's space. The automatic variant first mirrors the pivot where
 * room is short and finally runs the plain restriction.
 */
#include "framework/base/extensions/RectTransformExtension.h"

#include "engine/core/Input.h"
#include "engine/ui/Canvas.h"

namespace Brook::Runtime {

using Engine::RectTransform;
using Engine::Vector2;

namespace {

Vector2 ScreenPosition(const RectTransform& panel) {
  return Engine::WorldToScreen(panel.Object(), panel.Object().Position());
}

void MoveTo(RectTransform& panel, Vector2 screenPoint, Vector2 offset = {}) {
  Engine::SceneObject* parent = panel.Object().Parent();
  if (!parent || !parent->Rect()) throw Engine::InvalidOperationError("The panel stands on no canvas.");
  // The offset is added after the conversion, so it counts in the parent's units and not in those
  // of the screen.
  panel.Object().SetLocalPosition(Engine::ScreenToLocal(*parent->Rect(), screenPoint) + offset);
}

Vector2 SizeOnScreen(const RectTransform& panel) {
  auto* canvas = panel.Object().GetInParents<Engine::Canvas>();
  // Scaled by the canvas to compare with the screen size; without a canvas the factor is 1.
  return panel.Size() * (canvas ? canvas->ScaleFactor() : 1);
}

}  // namespace

RectTransform& RestrictWithinScreenRange(RectTransform& panel, Vector2 screenPoint) {
  Vector2 screen = Engine::Drawing::Current().ScreenSize(), size = SizeOnScreen(panel), pivot = panel.Pivot();
  // Back by what sticks out at either end.
  auto fit = [](float at, float before, float after, float end) {
    // With 100 on either side of the pivot and a screen of 1000, a point at 950 sticks out by 50
    // and moves to 900.
    return at - std::max(at + after - end, 0.0f) - std::min(at - before, 0.0f);
  };
  MoveTo(panel, {fit(screenPoint.x, pivot.x * size.x, (1 - pivot.x) * size.x, screen.x),
                 fit(screenPoint.y, pivot.y * size.y, (1 - pivot.y) * size.y, screen.y)});
  return panel;
}

RectTransform& RestrictWithinScreenRange(RectTransform& panel) {
  return RestrictWithinScreenRange(panel, ScreenPosition(panel));
}

RectTransform& RestrictWithinScreenRangeAuto(RectTransform& panel, Vector2 screenPoint, Vector2 offset, Vector2 pivot) {
  Vector2 screen = Engine::Drawing::Current().ScreenSize(), size = SizeOnScreen(panel);
  auto turn = [](float at, float size, float end, float& pivot, float& offset) {
    // Each axis flips by itself. A panel 200 wide with pivot 0 at 900 of 1000 does not fit, so its
    // pivot becomes 1 and its offset changes sign.
    if (at > pivot * size && at < end - (1 - pivot) * size) return;
    pivot = 1 - pivot;
    offset = -offset;
  };
  turn(screenPoint.x, size.x, screen.x, pivot.x, offset.x);
  turn(screenPoint.y, size.y, screen.y, pivot.y, offset.y);
  panel.SetPivot(pivot);
  MoveTo(panel, screenPoint, offset);
  // The flipped side may be too short as well, and the offset shifts the panel further, hence this
  // last restriction.
  return RestrictWithinScreenRange(panel);
}

RectTransform& KeepDistanceFromScreenPoint(RectTransform& panel, Vector2 screenPoint, float distance) {
  // Keeps the direction from the point to the panel and replaces the distance.
  MoveTo(panel, screenPoint + (ScreenPosition(panel) - screenPoint).Normalized() * distance);
  return panel;
}

RectTransform& KeepDistanceFromMouse(RectTransform& panel, float distance) {
  return KeepDistanceFromScreenPoint(panel, Engine::Input::Current().PointerPosition(), distance);
}

}  // namespace Brook::Runtime
