/*
 * Runs the lucky cat against the server: it takes in task progress, decides whether a draw can be
 * made and reports the result of a spin. State lives in OpActivityLuckyCatModel; after changing
 * it, this class calls Tell so that listeners read the new values.
 */
#include "features/activities/draws/OpActivityLuckyCatSystem.h"

#include "config/ItemType.h"
#include "features/activities/draws/OpActivityLuckyCatModel.h"
#include "game/activities.pb.h"
#include "game/core/items/IItemSystem.h"
#include "game/interfaces/activities/hub/OperationActivityEvents.h"
#include "net/feature_api/ActivityApis.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

void OpActivityLuckyCatSystem::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::LuckyCatTaskDataResponse>([this](const auto& reply) {
    auto* mine = GetModel<OpActivityLuckyCatModel>()->Find(reply.activity_id());
    if (!mine) return;
    // Merges by task id: tasks that the message leaves out keep their progress, unlike in the
    // model's Update, which clears them first.
    mine->ActivityTaskData.UpdateTaskInfoDatas(reply.lucky_draw_task_info_datas());
    Tell();
  }));
}

void OpActivityLuckyCatSystem::Tell() {
  SendEvent<GameLogic::OperationActivity::UpdateLuckyCatTaskDataEvent>();
  SendEvent<GameLogic::OperationActivity::LuckyCatCanGetRewardEvent>();
}

bool OpActivityLuckyCatSystem::HasActivity() const {
  const auto* mine = GetModel<OpActivityLuckyCatModel>()->FindOpen();
  return mine && mine->SecondsLeft() > 0;
}

bool OpActivityLuckyCatSystem::CanDraw() const {
  if (!HasActivity()) return false;
  // HasActivity has already ruled out a null FindOpen. The list is empty when the next draw is
  // locked, so its front is always the next draw itself.
  auto draws = GetModel<OpActivityLuckyCatModel>()->FindOpen()->GetLuckyCatEnoughTimesCfgs();
  return !draws.empty() && GetSystem<IItemSystem>()->IsEnough(Cfg::ItemType::Gem, draws.front()->Resource.Num);
}

void OpActivityLuckyCatSystem::GetReward(int32_t activityId, int32_t timesId, int32_t multipleId,
                                         std::function<void()> onDone) {
  // The server gets the number of the new draw: after draw 3, it is sent 4.
  GetUtility<ApiEndPoint>()->OperationActivityApi->SignLuckyCat(
      activityId, timesId + 1, multipleId, [this, activityId, onDone = std::move(onDone)](const Api::Reply& reply) {
        // Looked up again on arrival, because the record may have changed while the request was
        // under way.
        auto* mine = GetModel<OpActivityLuckyCatModel>()->Find(activityId);
        if (auto drawn = reply.Accepted<Protobuf::SignLuckyCatResponse>(); drawn && mine)
          mine->AccumulateLotteryNum = drawn->id();
        if (onDone) onDone();
        Tell();  // also after a refusal: the wheel can be used again
      });
}

}  // namespace App::Runtime::Modules
