/*
 * Turns a picture in steps while the player waits, and closes by itself if a duration is given.
 * OnShow resets the times and registers the late-update listener that does the work, and OnClose
 * removes it.
 */
#include "ui/main/popups/WaitingView.h"

#include "framework/base/runtime/UpdateManager.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

void WaitingView::OnShow() {
  lastRotationTime_ = Engine::GetClock().realtimeSinceStartup();
  totalRotationTime_ = 0;
  lateUpdate_.Unregister();
  lateUpdate_ = Brook::Runtime::UpdateManager::Instance().AddLateUpdateListener(*this, [this] { OnLateUpdate(); });
  Ui().image->color.a = 1;
}

void WaitingView::OnLateUpdate() {
  const WaitingViewParam& param = Params();
  double now = Engine::GetClock().realtimeSinceStartup();
  // Speed is added per step, not per second, and a slow frame gets one step without catching up.
  if (now - lastRotationTime_ > param.Interval) {
    lastRotationTime_ = now;
    Engine::Vector3 angles = Ui().target->LocalEulerAngles();
    angles.z += param.Speed;
    Ui().target->SetLocalEulerAngles(angles);
  }
  // Without a positive duration the view stays until something else closes it.
  if (param.Duration <= 0) return;
  if (totalRotationTime_ > param.Duration) return Close();
  totalRotationTime_ += Engine::GetClock().unscaledDeltaTime;
}

void WaitingView::OnClose() {
  lateUpdate_.Unregister();
  Kestrel::Core::UI::UIManager::Instance().IgnoreTaps();  // he may still be tapping because nothing has happened
  Ui().image->color.a = 0;
  UIView::OnClose();
}

}  // namespace App::Runtime::View
