/*
 * Carries out the player's actions in a lucky draw and answers its red dots. Drawing and claiming
 * follow one path: check the model and the table, send the request, store the server's answer in
 * the model, then send the event that screens and red dots listen to. Refused requests change
 * nothing and send no event. Records are looked up by activity id again after each wait.
 */
#include "features/activities/draws/OpActivityLuckyDrawSystem.h"

#include "config/ConfigManager.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "features/activities/draws/LuckyDrawTaskData.h"
#include "features/activities/draws/OpActivityLuckyDrawModel.h"
#include "game/activities.pb.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/interfaces/activities/hub/OperationActivityEvents.h"
#include "game/interfaces/looks/IIndividuationModel.h"
#include "game/items.pb.h"
#include "net/feature_api/ActivityApis.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/transport/Answer.h"

namespace App::Runtime::Modules {

namespace Events = GameLogic::OperationActivity;
using Helper::StaticHelper;
using Kestrel::App::Api::Answer, Kestrel::App::Api::Reply;

void OpActivityLuckyDrawSystem::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::LuckyDrawTaskDataResponse>([this](const auto& reply) {
    auto* mine = GetModel<OpActivityLuckyDrawModel>()->Find(reply.activity_id());
    if (!mine) return;
    // Only the tasks in the message are overwritten; the others keep their state.
    mine->ActivityTaskData.UpdateTaskInfoDatas(reply.lucky_draw_task_info_datas());
    SendEvent<Events::UpdateLuckyDrawTaskDataEvent>();
  }));
}

Engine::Task<> OpActivityLuckyDrawSystem::SignLuckyDrawCard(int32_t activityId, bool isSingleDraw, OnDrawn onCallback) {
  const auto* known = GetModel<OpActivityLuckyDrawModel>()->Find(activityId);
  const auto* row = known ? known->LuckyDrawCfg() : nullptr;
  // The turn stays in a local across the wait, so it is held until the answer has been dealt with.
  // Without a turn or a table row the call ends silently and onCallback never runs.
  auto turn = row ? drawing_.Take() : nullptr;
  if (!turn) co_return;
  const auto& cost = isSingleDraw ? row->SingleDrawCost : row->MutipleDrawCost;
  // Only a single draw can be free; ten draws are always checked against their price.
  bool isFree = isSingleDraw && known->SecondsToFreeDraw() == 0;
  if (!isFree && !GetSystem<IItemSystem>()->IsEnough(cost.Id, cost.Num))
    co_return StaticHelper::ShowToast("道具不足！");

  // The name goes to the server with the request and is used again below for the player's own
  // entries among the winners.
  IIndividuationModel* looks = GetModel<IIndividuationModel>();
  std::string name = looks ? looks->PlayerName() : "";
  Answer answer;
  GetUtility<ApiEndPoint>()->OperationActivityApi->SignLuckyDrawCard(activityId, isSingleDraw, name, answer);
  Reply reply = co_await answer;
  auto drawn = reply.Accepted<Protobuf::SignLuckyDrawCardResponse>();
  // The record may have been replaced during the wait, so from here on mine is used and known is
  // not.
  auto* mine = GetModel<OpActivityLuckyDrawModel>()->Find(activityId);
  if (!drawn || !mine) co_return;
  // Done before the callback and the event, so both find the new counts and the new time of the
  // free draw.
  mine->UpdateDraws(*drawn);
  // Appended at the end because the list runs from oldest to newest. A prize drawn twice gets two
  // entries; ids without a table row are skipped.
  for (int32_t id : drawn->pool_ids())
    if (const auto* pool = Rows().TbLuckyDrawPool.GetOrDefault(id); pool && pool->IsShowOff)
      mine->LuckyDrawRewards.push_back({name, pool->Reward.Id, pool->Reward.Num});
  // If the reply has no reward, the callback still runs and gets an empty one along with the pool
  // ids.
  auto reward = reply.Get<Protobuf::CommonReward>();
  if (onCallback)
    onCallback({drawn->pool_ids().begin(), drawn->pool_ids().end()}, reward ? *reward : Protobuf::CommonReward());
  SendEvent<Events::SignLuckyDrawCardEvent>();
}

void OpActivityLuckyDrawSystem::SignLuckyAccruedLuckyDraw(int32_t activityId, int32_t index) {
  const auto* known = GetModel<OpActivityLuckyDrawModel>()->Find(activityId);
  if (!known) return;
  int32_t state = known->GetAccruedLuckyDrawRewardIsReceived(index);
  // Only state 0 goes on to the server. With 7 draws made and 10 needed the state is -1, which
  // shows the toast for a goal not reached.
  if (state != 0) return StaticHelper::ShowToast(state > 0 ? "奖励已领取！" : "未达到领取条件！");
  GetUtility<ApiEndPoint>()->OperationActivityApi->SignLuckyAccruedLuckyDraw(
      activityId, index, [this, activityId](const Reply& reply) {
        auto taken = reply.Accepted<Protobuf::SignLuckyAccruedLuckyDrawResponse>();
        auto* mine = GetModel<OpActivityLuckyDrawModel>()->Find(activityId);
        if (!taken || !mine) return;
        // The server returns the bits of all rewards together, so they are replaced and not
        // combined with the old ones.
        mine->AccruedLuckyDrawRewardReceivedState = taken->accrued_lucky_draw_reward_received_state();
        SendEvent<Events::SignLuckyAccruedLuckyDrawEvent>();
      });
}

void OpActivityLuckyDrawSystem::ReceivedActivityTaskReward(int32_t taskId) {
  const auto* row = Rows().TbLuckyDrawTask.GetOrDefault(taskId);
  const auto* mine = row ? GetModel<OpActivityLuckyDrawModel>()->Find(row->ActivityId) : nullptr;
  if (!mine) return;
  LuckyDrawTaskData task(mine->ActivityTaskData, *row);
  // Must come first: CanReceiveReward is false for a claimed task too, and the player would be
  // told that the goal is not reached.
  if (task.IsReceive()) return StaticHelper::ShowToast("奖励已领取！");
  if (!task.CanReceiveReward()) return StaticHelper::ShowToast("未达成领取条件");
  // No answer is handled here and the task stays unclaimed in the model; in this class the handler
  // from OnInit is what updates it.
  GetUtility<ApiEndPoint>()->OperationActivityApi->ReceivedActivityTaskReward(row->ActivityId, taskId);
}

/// The open draw, or null while a feature is locked.
static const OpActivityLuckyDrawData* Playable(const OpActivityLuckyDrawSystem& system, Cfg::FeatureType feature) {
  bool isOpen = system.GetSystem<IFeatureSystem>()->IsUnlocked(feature);
  return isOpen ? system.GetModel<OpActivityLuckyDrawModel>()->FindOpen() : nullptr;
}

bool OpActivityLuckyDrawSystem::HasFreeSingleDraw() const {
  const auto* mine = Playable(*this, Cfg::FeatureType::LuckyDraw);
  return mine && mine->SecondsToFreeDraw() == 0;
}

bool OpActivityLuckyDrawSystem::HasAccumulatedReward() const {
  const auto* mine = Playable(*this, Cfg::FeatureType::LuckyDraw);
  const auto* row = mine ? mine->LuckyDrawCfg() : nullptr;
  if (!row) return false;
  // Rewards not reached give -1 and claimed ones 1, so neither lights the dot.
  for (int32_t i = 0; i < std::ssize(row->AccumulatedDrawRewards); ++i)
    if (mine->GetAccruedLuckyDrawRewardIsReceived(i) == 0) return true;
  return false;
}

bool OpActivityLuckyDrawSystem::HasTaskReward() const {
  // Asks about the feature of whichever draw is open, so the tasks of a mystical draw count under
  // its own unlock condition.
  const auto* mine = Playable(*this, GetModel<OpActivityLuckyDrawModel>()->GetFeatureType());
  return mine && std::ranges::any_of(mine->LuckyDrawTaskCfgs(), [&](const auto* row) {
           LuckyDrawTaskData task(mine->ActivityTaskData, *row);
           // A target of 0 means that the condition has no number. Progress 0 would already
           // satisfy it, and the dot would light for a task without a goal.
           return task.TargetProgress() > 0 && task.CanReceiveReward();
         });
}

}  // namespace App::Runtime::Modules
