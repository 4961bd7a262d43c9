/*
 * Stretches a rectangle past the safe area, whose extent it reads from the anchors of the target's
 * "SafeArea" child. `OnStart` settles the target and fits once; after that, `OnLateUpdate`
 * compares the target's size and the safe part with those of the last fit and calls `Fit` again
 * when one has changed. `Fit` also remembers how much it added, so that repeated fits don't pile
 * up.
 */
#include "framework/services/widgets/RectTransformSizeFitter.h"

#include "framework/base/extensions/RectExtension.h"
#include "framework/base/extensions/VectorExtension.h"

namespace Kestrel::Core::UI {

using Extensions::AnchorPresets, Extensions::SetAnchor;

std::optional<Engine::Rect> RectTransformSizeFitter::SafePart() const {
  const Engine::SceneObject* area = target->Object().Find("SafeArea");
  if (!area || !area->Rect()) return {};
  return Engine::Rect::MinMax(area->Rect()->AnchorMin(), area->Rect()->AnchorMax());
}

void RectTransformSizeFitter::OnStart() {
  if (!Object().Rect()) {
    Engine::Log::Error("Cannot apply - no RectTransform found on {}", Object().name);
    return Engine::Destroy(this);
  }
  // The loop runs on after a match, so each rectangle found replaces the one below it and the
  // topmost remains.
  if (!target)
    for (Engine::SceneObject* above = Object().Parent(); above; above = above->Parent())
      if (above->Rect()) target = above->Rect();
  Fit();
}

void RectTransformSizeFitter::OnLateUpdate() {
  // The screen may turn and the safe area with it.
  if (target && Object().Rect() && (target->Size() != fitted_ || SafePart() != safe_)) Fit();
}

void RectTransformSizeFitter::Fit() {
  Engine::RectTransform* rect = Object().Rect();
  if (!rect) return Engine::Log::Error("Cannot Fit - no _rt found on {}", Object().name);
  if (!target) return Engine::Log::Error("Cannot Fit - no target found on {}", Object().name);
  // Both are stored before the check for a safe area, so a missing one is reported once and not at
  // every late update.
  safe_ = SafePart();
  fitted_ = target->Size();
  if (!safe_) return Engine::Log::Error("Cannot Fit - no _rtSafeArea found on {}", Object().name);

  if (stretchMode == StretchMode::Fullscreen) {
    SetAnchor(*rect, AnchorPresets::StretchAll);
    rect->SetPivot({0.5f, 0.5f});
    // The target's centre, seen from its pivot: with the pivot at (0, 0) and a size of 1000 by 500
    // it is (500, 250).
    Engine::Vector2 middle = (Engine::Vector2{0.5f, 0.5f} - target->Pivot()) * fitted_;
    // Setting the world position may change the local depth, so it is put back afterwards.
    float depth = Object().LocalPosition().z;
    Object().SetPosition(target->Object().ToWorld(middle));
    Object().SetLocalPosition(Extensions::WithZ(Object().LocalPosition(), depth));
    rect->SetSize(fitted_);
    return;
  }
  // Takes off the extra part of the last fit before adding the new one.
  bool vertical = stretchMode == StretchMode::Top || stretchMode == StretchMode::Bottom;
  // If a height of 100 was extended by 40, the next fit reads 140 and gets back to 100.
  float size = (vertical ? rect->Size().y : rect->Size().x) - std::exchange(extra_, 0);
  switch (stretchMode) {
    case StretchMode::Top:
      SetAnchor(*rect, AnchorPresets::HorizontalStretchTop);
      // In each of the four cases the pivot sits on the inner edge, so the `SetSize` at the end
      // extends the rectangle outwards only.
      rect->SetPivot({0.5f, 0});
      rect->SetInsetAndSize(Engine::Edge::Top, 0, size);
      // The strip above the safe area: with a target height of 2000 and a safe top of 0.95 it is
      // 100.
      extra_ = fitted_.y * (1 - safe_->Top());
      break;
    case StretchMode::Bottom:
      SetAnchor(*rect, AnchorPresets::HorizontalStretchBottom);
      rect->SetPivot({0.5f, 1});
      rect->SetInsetAndSize(Engine::Edge::Bottom, 0, size);
      extra_ = fitted_.y * safe_->Bottom();
      break;
    case StretchMode::Left:
      SetAnchor(*rect, AnchorPresets::VerticalStretchLeft);
      rect->SetPivot({1, 0.5f});
      rect->SetInsetAndSize(Engine::Edge::Left, 0, size);
      extra_ = fitted_.x * safe_->Left();
      break;
    // `Right`, as `Fullscreen` has returned above.
    default:
      SetAnchor(*rect, AnchorPresets::VerticalStretchRight);
      rect->SetPivot({0, 0.5f});
      rect->SetInsetAndSize(Engine::Edge::Right, 0, size);
      extra_ = fitted_.x * (1 - safe_->Right());
  }
  rect->SetSize(vertical ? Engine::Axis::Vertical : Engine::Axis::Horizontal, size + extra_);
}

}  // namespace Kestrel::Core::UI
