/*
 * Wires the two buttons of the consent screen to the callbacks in its parameter and animates its
 * opening and closing with one shared zoom, which runs in real time.
 */
#include "app/entry/AgreementView.h"

#include "engine/core/Tween.h"

namespace Kestrel::App::Views {
namespace {

/// Fades the screen and scales everything but its mask. Returns the duration in seconds.
float Zoom(UIController& screen, float alpha, float from, float to) {
  constexpr float Seconds = 0.2f;
  Engine::TweenAlpha(*screen.canvasGroup, alpha, Seconds).SetTime(Engine::TimeMode::Real);
  for (Engine::SceneObject* part : screen.Content()) {
    // Closing may begin while the opening zoom still runs; two tweens would then fight over the
    // same scale.
    Engine::StopTweens(part);
    part->SetLocalScale({from, from, from});
    Engine::TweenScale(*part, {to, to, to}, Seconds).SetTime(Engine::TimeMode::Real);
  }
  return Seconds;
}

}  // namespace

void AgreementView::OnShow() {
  if (!Args()) throw Engine::InvalidOperationError("AgreementViewParam not found");
  auto answer = [this](Engine::Button& button, std::function<void()> callback) {
    button.SetClick([this, callback = std::move(callback)] {
      // The screen is told to close before the callback runs. An empty callback is allowed and
      // just closes it.
      Close();
      if (callback) callback();
    });
  };
  answer(*Ui().btnConfirm, Args()->btnConfirmCallback);
  answer(*Ui().btnCancel, Args()->btnCancelCallback);
}

float AgreementView::OnShowAnimation() { return Zoom(Ui(), 1, 1.2f, 1); }
float AgreementView::OnCloseAnimation() { return Zoom(Ui(), 0, 1, 1.2f); }

}  // namespace Kestrel::App::Views
