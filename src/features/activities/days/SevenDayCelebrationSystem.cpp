/*
 * Keeps the celebration model in step with the server and carries out the player's claims and
 * purchases. Server messages arrive through the subscriptions made in OnInit, which change the
 * model first and then send events, so that listeners read the new state. Claims go out through
 * the API, and their callbacks write to the model only once the server has accepted them. A
 * purchase with an item takes another path: its callback only sends a red dot event, and the
 * subscription in OnInit records the package as bought.
 */
#include "features/activities/days/SevenDayCelebrationSystem.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/activities/days/SevenDayCelebrationTask.h"
#include "features/shop/mall/IMallSystem.h"
#include "game/core/StaticHelper.h"
#include "game/core/analytics/StatsService.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/text/Text.h"
#include "game/events.pb.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Kestrel::App::Api::Reply;

void SevenDayCelebrationSystem::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::SevenDayCelebrationDataResponse>([this](const auto& reply) {
    Model().UpdateSevenDayCelebrationData(reply);
    RefreshRedDots();
  }));
  handlers_.Add(
      ApiEndPoint::SubscribeProtoMsg<Protobuf::BuySevenDayCelebrationWelfareRewardResponse>([this](const auto& reply) {
        Model().BuySevenDayCelebrationWelfareReward(reply.welfare_reward_id());
        SendEvent<BuySevenDayCelebrationWelfareRewardEvent>();
      }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::SevenDayCelebrationTaskResponse>([this](const auto& reply) {
    // The points and every task are stored before the first event goes out, because listeners
    // redraw both from the model.
    Model().SetTaskCount(reply.node_point());
    for (const auto& task : reply.task_infos()) Model().UpdateTask(task);
    SendEvent<RefreshNewDayDataEvent>();
    RefreshRedDots();
  }));
}

// Sends the events for tasks, packages and prizes together, for changes that can affect more than
// one of them.
void SevenDayCelebrationSystem::RefreshRedDots() {
  SendEvent<SevenDayCelebrationTaskRewardRedDotEvent>();
  SendEvent<SevenDayCelebrationWelfareRewardRedDotEvent>();
  SendEvent<SevenDayCelebrationNodeRewardRedDotEvent>();
}

// True if at least one task of that day, in an open celebration, can be claimed. A task that the
// server has sent nothing about doesn't count, even if its target is 0.
bool SevenDayCelebrationSystem::IsTaskDayReward(int32_t day) const {
  const auto& told = Model().TaskDataRewardReceiveState();
  return std::ranges::any_of(Rows().TbSevenDayCelebrationTaskData.DataList(), [&](const auto& row) {
    auto task = told.find(row.Id);
    // The test against end() has to stay ahead of the use of task->second, which && then skips for
    // an unknown task.
    return row.Day == day && Model().IsCelebrationOpen(row.CelebrationId) && task != told.end() &&
           SevenDayCelebrationTask(row, task->second).CanReceiveReward();
  });
}

// Tasks that are unknown or already claimed are dropped without a request or a message. Progress
// isn't compared here.
void SevenDayCelebrationSystem::ReceiveSevenDayCelebrationTaskReward(int32_t taskId) {
  auto task = Model().TaskDataRewardReceiveState().find(taskId);
  if (task == Model().TaskDataRewardReceiveState().end() || task->second.IsReceive) return;
  api_.ReceiveSevenDayCelebrationTaskReward(taskId, [this](const Reply& reply) {
    auto received = reply.Accepted<Protobuf::ReceiveSevenDayCelebrationTaskRewardResponse>();
    // A refused claim leaves the model as it was and sends no event.
    if (!received) return;
    Model().SetTaskCount(received->node_point());
    Model().UpdateTask(received->task_info());
    SendEvent<ReceiveSevenDayCelebrationTaskRewardEvent>();
    RefreshRedDots();  // a point more may win a prize
  });
}

// Prizes that were already claimed are dropped here. The id stored afterwards is the one in the
// server's reply, not the one that was asked for.
void SevenDayCelebrationSystem::ReceiveSevenDayCelebrationNodeReward(int32_t nodeId) {
  if (Model().NodeRewardReceiveState().contains(nodeId)) return;
  api_.ReceiveSevenDayCelebrationNodeReward(nodeId, [this](const Reply& reply) {
    auto received = reply.Accepted<Protobuf::ReceiveSevenDayCelebrationNodeRewardResponse>();
    if (!received) return;
    Model().ReceiveSevenDayCelebrationNodeReward(received->node_id());
    SendEvent<ReceiveSevenDayCelebrationNodeRewardEvent>();
    // Claiming a prize changes neither tasks nor packages, so the other two red dots are left
    // alone.
    SendEvent<SevenDayCelebrationNodeRewardRedDotEvent>();
    // The celebration may have ended while the request was under way. The prize is recorded by
    // then, and only the statistics are skipped.
    if (!Model().IsOpen()) return;
    Kestrel::App::Stats::StatsService::Instance().Track(Kestrel::App::Stats::ActivityRewardEventData{
        .ActivityName = Text("七日庆典"), .ActivityId = std::to_string(Model().CelebrationId())});
  });
}

// The open check comes first, so a package that was bought still gives -1 once no celebration is
// on.
int32_t SevenDayCelebrationSystem::GetWelfareRewardState(int32_t welfareRewardId) const {
  if (!Model().IsOpen()) return -1;
  return Model().GetWelfareRewardBuyState(welfareRewardId) ? 2 : 1;
}

void SevenDayCelebrationSystem::BuySevenDayCelebrationWelfareReward(int32_t welfareRewardId) {
  // Stops both -1 and 2: nothing is sent when no celebration is on or the package has been bought.
  if (GetWelfareRewardState(welfareRewardId) != 1) return;
  const auto* offer = Rows().TbSevenDayCelebrationWelfareReward.GetOrDefault(welfareRewardId);
  if (!offer) return;
  // Welfare.Id is a key into one of two tables, and IsCharge says which. A package for money goes
  // to the mall under its own PackageId and never reaches the API call below.
  if (offer->Welfare.IsCharge) {
    const auto* package = Rows().TbSevenDayCelebrationMoneyPackage.GetById(offer->Welfare.Id);
    if (package) GetSystem<IMallSystem>()->PayBuyProduct(package->PackageId);
    return;
  }
  const auto* package = Rows().TbSevenDayCelebrationNormalPackage.GetOrDefault(offer->Welfare.Id);
  if (!package) return;
  // Without enough of the cost item the player gets a message and no request is sent.
  if (!GetSystem<IItemSystem>()->IsEnough(package->Cost.Id, package->Cost.Num))
    return Helper::StaticHelper::ShowToast("货币不足！");
  api_.BuySevenDayCelebrationWelfareReward(welfareRewardId, [this](const Reply& reply) {
    // The event is sent only if ShowRefusal returns false.
    if (!reply.ShowRefusal()) SendEvent<SevenDayCelebrationWelfareRewardRedDotEvent>();
  });
}

}  // namespace App::Runtime::Modules
