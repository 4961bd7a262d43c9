/*
 * Keeps the task button and the guide task up to date. A click on the guide task asks the system
 * for the reward; the display changes later, when one of the guide task events leads back to
 * `Refresh`.
 */
#include "ui/main/lobby/MainTaskSubView.h"

#include "game/core/popups/ViewUtility.h"
#include "game/interfaces/tutorial/IGuideTaskSystem.h"

namespace App::Runtime::View {

MainTaskSubView::MainTaskSubView(Engine::Ref<Kestrel::Core::UI::UISubController> controller)
    : LobbyPart(std::move(controller)) {
  On<Modules::SuccessReceiveGuideTaskRewardEvent>([this] { Refresh(); });
  On<Modules::GuideTaskProgressChangeEvent>([this] { Refresh(); });
  On<Modules::CurrGuideTaskChangeEvent>([this] { Refresh(); });
  Ui().btnGuideTask->SetClick([this] {
    if (auto tasks = GetSystem<Modules::IGuideTaskSystem>()) tasks->ReceiveReward();
  });
}

void MainTaskSubView::Refresh() {
  Ui().btnTask1->Set(Cfg::FeatureType::Task, [] { ViewUtility::OpenView("TaskView").Forget(); });
  auto model = GetModel<Modules::IGuideTaskModel>();
  auto task = model ? model->CurrActiveTask() : nullptr;
  // A task whose reward has been received is hidden like a missing one, until another becomes
  // current.
  bool active = task && !task->IsReceive();
  Ui().HasGuideTaskRoot->SetActive(active);
  if (active) Ui().taskInfo->Set(*task, true);
}

}  // namespace App::Runtime::View
