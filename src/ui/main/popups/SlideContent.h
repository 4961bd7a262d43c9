#pragma once
#include "engine/ui/Graphics.h"
#include "framework/services/ui/UIController.h"

namespace App::Runtime::View {

/// For popups that slide up from the bottom: moves everything except the mask to `y`, and fades the screen to `alpha`.
/// Open with (1, 0), and close with `HiddenY`. Each opening starts where the last closing ended. Returns `seconds`.
inline float SlideContent(Kestrel::Core::UI::UIController& screen, float alpha, float y, float seconds) {
  auto start = [&](Engine::Tween tween) { tween.SetTime(Engine::TimeMode::Real); };
  Engine::StopTweens(screen.canvasGroup.Get());
  start(Engine::TweenAlpha(*screen.canvasGroup, alpha, seconds));
  for (Engine::SceneObject* part : screen.Content()) {
    Engine::StopTweens(part->Rect());
    start(Engine::TweenAnchoredPosition(*part->Rect(), {part->Rect()->AnchoredPosition().x, y}, seconds));
  }
  return seconds;
}
/// A little more than out of sight.
inline float HiddenY(const Kestrel::Core::UI::UIController& screen) {
  return -(screen.Object().Rect()->Size().y + 100);
}

}  // namespace App::Runtime::View
