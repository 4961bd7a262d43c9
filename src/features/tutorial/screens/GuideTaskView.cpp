/*
 * Leads the player through the steps of one guide task with a finger and a hole over the widget to
 * tap. `OnShow` starts the coroutine `Play`, which places the finger anew each frame until `OnTap`
 * sets `tapped_`, then waits for the next screen. `CheckPointer` runs beside it from the update
 * listener and closes the screen on a press elsewhere.
 */
#include "features/tutorial/screens/GuideTaskView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Guides.h"
#include "features/tutorial/GuideCondition.h"
#include "features/tutorial/GuideEvents.h"
#include "features/tutorial/screens/Widgets.h"
#include "framework/base/runtime/UpdateManager.h"

namespace App::Runtime::View {

void GuideTaskView::OnCreate() {
  Brook::Runtime::UpdateManager::Instance().AddUpdateListener(*this, [this] { CheckPointer(); });
}

void GuideTaskView::OnShow() {
  // Comes before the check of the arguments, so that a failed opening doesn't leave an earlier
  // play running.
  play_.End();
  Ui().goClick->SetActive(false);
  if (!Args()) return Engine::Log::Error("GuideTaskViewParam not found");
  play_ = Play(Params());
}

void GuideTaskView::OnClose() {
  play_.End();
  RecordScreen::OnClose();
}

Engine::Task<> GuideTaskView::Play(GuideTaskViewParam param) {
  // Held for the whole coroutine: `task`, `guide` and `step` point into these tables across many
  // frames.
  auto tables = Kestrel::App::Config::ConfigManager::Tables();
  const auto* task = tables->GuideTask.GetOrDefault(param.TaskId);
  const auto* guide = task ? task->GuideId_Ref : nullptr;
  // `StepIndex` counts from 1: 3 starts at index 2, while 0 and 1 both start at index 0. An index
  // past the end skips the loop and closes the screen.
  for (size_t i = static_cast<size_t>(std::max(param.StepIndex, 1)) - 1; guide && i < guide->StepList.size(); ++i) {
    const auto& step = guide->StepList[i];
    tapped_ = false;
    Ui().btn->SetClick([this, focus = step.FocusView] { OnTap(focus); });
    for (; !tapped_; co_await Engine::NextFrame())
      Ui().goClick->SetActive((step.FocusView.empty() || IsInFront(step.FocusView)) && Place(step));
    Ui().goClick->SetActive(false);
    while (!step.NextFocusView.empty() && !IsInFront(step.NextFocusView)) co_await Engine::NextFrame();
    if (!step.NextAction.empty()) co_await Engine::NextFrame();
  }
  Close();
}

bool GuideTaskView::Place(const Cfg::GuideTaskStep& step) {
  auto* target = FindWidget(step.ClickTarget);
  if (!target) return false;
  Ui().clickHole->target = target;
  auto& finger = Ui().rtAnimation->Object();
  finger.SetLocalEulerAngles({0, 0, step.HandRotation});
  finger.SetPosition(target->Object().ToWorld(target->LocalRect().Center()));
  // The offset can't add up over the frames, because `SetPosition` has just put the finger back on
  // the target's centre.
  Ui().rtAnimation->SetAnchoredPosition(Ui().rtAnimation->AnchoredPosition() + step.HandOffset);
  return true;
}

void GuideTaskView::OnTap(const std::string& focusView) {
  if (!focusView.empty() && !GuideCondition::FocusView(focusView)) return Close();
  Engine::Ref<Engine::RectTransform> target = Ui().clickHole->target;
  // The target was copied first, since this line replaces it. The click comes last, when the hole
  // and `tapped_` are already settled. A target without an enabled button still completes the
  // step.
  Ui().clickHole->target = Ui().rtTarget;
  tapped_ = true;
  auto* button = target ? target->Object().Get<Engine::Button>() : nullptr;
  if (button && button->IsEnabled()) button->onClick();
}

void GuideTaskView::CheckPointer() {
  const auto& input = Engine::Input::Current();
  // The listener also runs while the screen is closed, hence the check of `IsOpen`.
  if (!IsOpen() || !input.WentDown()) return;
  auto& button = Ui().btn->Object();
  if (button.IsActive() && Engine::ContainsScreenPoint(*button.Rect(), input.PointerPosition())) return;
  GetArchitecture().SendEvent<Modules::StopGuideTaskEvent>();
  Close();
}

}  // namespace App::Runtime::View
