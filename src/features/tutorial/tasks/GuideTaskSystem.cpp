/*
 * Claims the active guide task's reward from the server and, once a successful reply arrives,
 * announces it as an event; a refusal is only logged.
 */
#include "features/tutorial/tasks/GuideTaskSystem.h"

#include "game/core/tasks/ITaskData.h"
#include "net/feature_api/ActivityApis.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

void GuideTaskSystem::ReceiveReward() {
  auto task = GetModel<IGuideTaskModel>()->CurrActiveTask();
  // Nothing is sent without a claimable task, so no event follows either.
  if (!task || !task->CanReceiveReward()) return;
  GetUtility<ApiEndPoint>()->GuideTaskApi->ReceiveReward(task->Id(), [this](const Kestrel::App::Api::Reply& reply) {
    if (!reply.Succeeded()) return Engine::Log::Error("A guide task's reward is refused: {}", reply.ErrMsg());
    SendEvent<SuccessReceiveGuideTaskRewardEvent>();
  });
}

}  // namespace App::Runtime::Modules
