#include "framework/services/widgets/RectTransformSizeFitter.h"

namespace Kestrel::Core::UI {

Engine::RectTransform* RectTransformSizeFitter::Target() const {
  if (target) return target.Get();
  Engine::RectTransform* top = nullptr;
  for (Engine::SceneObject* above = Object().Parent(); above; above = above->Parent())
    if (above->Rect()) top = above->Rect();
  return top;
}

Engine::Rect RectTransformSizeFitter::SafePart(const Engine::RectTransform& root) {
  const Engine::SceneObject* area = root.Object().Find("SafeArea");
  if (!area || !area->Rect()) return {0, 0, 1, 1};
  return Engine::Rect::MinMax(area->Rect()->AnchorMin(), area->Rect()->AnchorMax());
}

void RectTransformSizeFitter::OnStart() { Fit(); }

void RectTransformSizeFitter::OnLateUpdate() {
  // The screen may turn and the safe area with it.
  Engine::RectTransform* root = Target();
  if (root && Object().Rect() && (root->Size() != fitted_ || SafePart(*root) != safe_)) Fit();
}

void RectTransformSizeFitter::Fit() {
  Engine::RectTransform* root = Target();
  Engine::RectTransform* rect = Object().Rect();
  if (!rect) return Engine::Log::Error("Cannot Fit - no _rt found on {}", Object().name);
  if (!root) return Engine::Log::Error("Cannot Fit - no target found on {}", Object().name);
  safe_ = SafePart(*root);
  fitted_ = root->Size();

  if (stretchMode == StretchMode::Fullscreen) {
    rect->SetAnchors({0, 0}, {1, 1});
    rect->SetPivot({0.5f, 0.5f});
    Engine::Vector2 middle = (Engine::Vector2{0.5f, 0.5f} - root->Pivot()) * fitted_;
    Object().SetPosition(root->Object().ToWorld(middle));
    rect->SetSize(fitted_);
    return;
  }
  // Takes off the extra part of the last fit before adding the new one.
  bool vertical = stretchMode == StretchMode::Top || stretchMode == StretchMode::Bottom;
  float size = (vertical ? rect->Size().y : rect->Size().x) - std::exchange(extra_, 0);
  switch (stretchMode) {
    case StretchMode::Top:
      rect->SetAnchors({0, 1}, {1, 1});
      rect->SetPivot({0.5f, 0});
      rect->SetInsetAndSize(Engine::Edge::Top, 0, size);
      extra_ = fitted_.y * (1 - safe_.Top());
      break;
    case StretchMode::Bottom:
      rect->SetAnchors({0, 0}, {1, 0});
      rect->SetPivot({0.5f, 1});
      rect->SetInsetAndSize(Engine::Edge::Bottom, 0, size);
      extra_ = fitted_.y * safe_.Bottom();
      break;
    case StretchMode::Left:
      rect->SetAnchors({0, 0}, {0, 1});
      rect->SetPivot({1, 0.5f});
      rect->SetInsetAndSize(Engine::Edge::Left, 0, size);
      extra_ = fitted_.x * safe_.Left();
      break;
    default:
      rect->SetAnchors({1, 0}, {1, 1});
      rect->SetPivot({0, 0.5f});
      rect->SetInsetAndSize(Engine::Edge::Right, 0, size);
      extra_ = fitted_.x * (1 - safe_.Right());
  }
  rect->SetSize(vertical ? Engine::Axis::Vertical : Engine::Axis::Horizontal, size + extra_);
}

}  // namespace Kestrel::Core::UI
