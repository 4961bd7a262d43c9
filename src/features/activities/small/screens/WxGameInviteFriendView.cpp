/*
 * Shows the rewards for invited friends as a task list. Refresh reads the friend count and the
 * received flags from the model, wraps each config row in an InviteFriendTaskData and hands the
 * rows to the list. Collecting a reward sends only a request; the list is rebuilt when
 * ReceiveInviteFriendRewardEvent arrives.
 */
#include "features/activities/small/screens/WxGameInviteFriendView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Activities.h"
#include "features/activities/small/IWxGameActivitySystem.h"
#include "features/activities/small/WxGameActivityModel.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "ui/main/tasks/TaskView.h"

namespace App::Runtime::View {

using namespace Modules;

namespace {

/// A reward for a number of invited friends, as a task.
struct InviteFriendTaskData : ITaskData {
  InviteFriendTaskData(const Cfg::WxGameInviteFriendCfg& row, int32_t friends, bool isReceived)
      : tier(row), count(friends), received(isReceived) {
    // Condition() hands out goal, so its target must match the tier's.
    goal.Num = row.TargetNum;
  }
  int32_t Id() const override { return tier.Id; }
  std::string Desc() const override { return Text(tier.Desc); }
  Cfg::SpriteAtlasData BgRes() const override { return {"Common", "Row"}; }
  const Cfg::item::Simple& Reward() const override { return tier.Reward; }
  // Capped at the target: with 7 friends and a target of 5 it gives 5, while CanReceiveReward
  // compares the uncapped count.
  int32_t Progress() const override { return std::min(count, tier.TargetNum); }
  int32_t TargetProgress() const override { return tier.TargetNum; }
  bool CanReceiveReward() const override { return count >= tier.TargetNum && !received; }
  bool IsReceive() const override { return received; }
  bool CanJump() const override { return true; }
  const Cfg::Task::TaskConType& Condition() const override { return goal; }

  // A copy of the row, so the references returned by Reward() and Condition() live as long as this
  // task.
  Cfg::WxGameInviteFriendCfg tier;
  int32_t count;
  bool received;
  Cfg::Task::ShareGame goal;
};

}  // namespace

void WxGameInviteFriendView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
  WhileOpen<ReceiveInviteFriendRewardEvent>(*this, [this] { Refresh(); });
}

// Each call builds new tasks, because a task keeps the count and received flag it was made with.
void WxGameInviteFriendView::Refresh() {
  const WxGameActivityModel& model = *GetModel<WxGameActivityModel>();
  Ui().InviteFriendCountText->text = Text("{0}名", model.InviteFriendCount);
  std::vector<TaskItemData> rows;
  for (const auto& row : Rows().TbWxGameInviteFriend.DataList())
    rows.push_back(
        {.Task = std::make_shared<InviteFriendTaskData>(row, model.InviteFriendCount, model.IsTaskReceived(row.Id)),
         .OnReceiveReward =
             [this](const ITaskData& task) {
               // The row is not marked as received here; that shows with the next Refresh.
               GetSystem<IWxGameActivitySystem>()->ReceiveInviteFriendReward(task.Id());
             },
         .ParentViewType = typeid(WxGameInviteFriendView)});
  ListAdapter<TaskItem, TaskItemData>::On(*Ui().TaskListAdapter).SetItems(std::move(rows), true);
}

}  // namespace App::Runtime::View
