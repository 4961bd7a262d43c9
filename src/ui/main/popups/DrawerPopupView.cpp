#include "ui/main/popups/DrawerPopupView.h"

#include "game/core/text/LocalModel.h"

namespace App::Runtime::View {

void DrawerPopupView::OnShow() {
  Ui().txtTitle->text = LocalModel::SwitchLanguage(Params().Title);
  Ui().txtContent->text = LocalModel::SwitchLanguage(Params().Content);
  Ui().scrollRect->Content()->SetAnchoredPosition({});
  Ui().scrollRect->StopMoving();
}

float DrawerPopupView::OnShowAnimation() { return Slide(1, 0); }

float DrawerPopupView::OnCloseAnimation() {
  return Slide(0, -(Ui().Object().Rect()->Size().y + 100));  // a little more than out of sight
}

/// Each opening begins where the last closing ended.
float DrawerPopupView::Slide(float alpha, float y) {
  constexpr float Seconds = 0.5f;
  Engine::StopTweens(Ui().canvasGroup.Get());
  Engine::TweenAlpha(*Ui().canvasGroup, alpha, Seconds).SetTime(Engine::TimeMode::Real);
  for (Engine::SceneObject* child : Ui().Object().Children()) {
    if (child->name.starts_with("UIMask")) continue;
    Engine::StopTweens(child->Rect());
    Engine::TweenAnchoredPosition(*child->Rect(), {child->Rect()->AnchoredPosition().x, y}, Seconds)
        .SetTime(Engine::TimeMode::Real);
  }
  return Seconds;
}

}  // namespace App::Runtime::View
