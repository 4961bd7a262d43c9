/*
 * Fills the reward lists of two screens, one counting days with a recharge and one the accrued
 * amount. Both Refresh methods work alike: they find the open activity, make a Reward with its
 * status for each config row, convert it with ToRow and pass the rows to FillList. The lists hold
 * no state of their own between refreshes; a claim goes out from a row's button, and the events
 * registered in OnCreate lead to a complete rebuild.
 */
#include "features/activities/hub/screens/RechargeViews.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "engine/base/Format.h"
#include "features/activities/OperationActivityCommands.h"
#include "features/activities/OperationActivityEvents.h"
#include "features/activities/hub/OpActivityAccruedRechargeModel.h"
#include "features/activities/hub/OpActivityRechargeDayModel.h"
#include "features/activities/hub/OpActivityRechargeDaySystem.h"
#include "features/activities/hub/screens/ActivityTime.h"
#include "features/shop/gifts/screens/GiftPackItem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/LocalModel.h"
#include "game/core/text/Text.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

using namespace Modules;
namespace Events = GameLogic::OperationActivity;

namespace {

// Input of ToRow, made as a temporary for each row. It keeps only a reference to the goods, so it
// must not outlive the config row that owns them.
struct Reward {
  int32_t id, current, target;
  GiftPackStatus status;
  const std::vector<Cfg::item::Simple>& goods;
};

// The red dot path is the prefix plus the reward's id, so a prefix "A" and id 3 give "A/3". This
// gives each reward of an activity a dot of its own.
GiftPackItemViewModel ToRow(const Reward& reward, std::string name, std::string_view dots,
                            std::function<void()> claim) {
  // Received and CanReceive both count as reached, but only CanReceive gets the gold background
  // and a working button. For the other two states the claim action is dropped and OnPurchase
  // stays empty.
  bool canReceive = reward.status == GiftPackStatus::CanReceive,
       isReached = reward.status != GiftPackStatus::NotReached;
  return {.Id = reward.id,
          .Background = Cfg::SpriteAtlasData{"Common", canReceive ? "RowGold" : "Row"},
          .Name = std::move(name),
          .ValueLabel = Engine::Format(Text("{0}："), Text("累计")),
          .TargetValue = reward.target,
          .CurrentValue = static_cast<float>(reward.current),
          .IsEnough = isReached,
          .Status = reward.status,
          .ButtonBgColorType = isReached ? Cfg::GeneralColorType::Yellow : Cfg::GeneralColorType::Green,
          .ButtonName = canReceive  ? "领取"
                        : isReached ? "已领取"
                                    : "未达成",
          .OnPurchase = canReceive ? std::move(claim) : nullptr,
          .Items = GameArchitecture::Interface().GetSystem<IItemSystem>()->ToGeneralItems(reward.goods),
          .RedDotPath = fmt::format("{}/{}", dots, reward.id)};
}

/// What was claimed comes last.
void FillList(Engine::RecyclingList& list, std::vector<GiftPackItemViewModel> rows) {
  // The pair puts unclaimed rows (false) before claimed ones (true) and orders each group by id:
  // if 1 and 3 of four rewards are claimed, the result is 2, 4, 1, 3.
  std::ranges::sort(rows, {},
                    [](const auto& row) { return std::pair(row.Status == GiftPackStatus::Received, row.Id); });
  ListAdapter<GiftPackItem, GiftPackItemViewModel>::On(list).SetItems(std::move(rows), true);
}

}  // namespace

void RechargeDayView::OnCreate() {
  WhileOpen<Events::ReceiveRechargeDayRewardEvent, RechargeDayRedDotEvent>(*this, [this] { Refresh(); });
}

void RechargeDayView::Refresh() {
  // The cast to a reference throws std::bad_cast if the registered system is of another class, so
  // this screen depends on that implementation and not just on the interface.
  const auto& system = dynamic_cast<OpActivityRechargeDaySystem&>(*GetSystem<IOpActivityRechargeDaySystem>());
  std::vector<GiftPackItemViewModel> rows;
  // Zero stands for no open activity; the list is then filled with no rows.
  if (int32_t activity = GetModel<OpActivityRechargeDayModel>()->OpenId())
    for (const auto& row : Kestrel::App::Config::ConfigManager::Tables()->RechargeDay.DataList())
      rows.push_back(ToRow({row.Id, system.GetRechargeDays(activity), row.RechargeDay,
                            system.GetRechargeDayStatus(activity, row), row.Rewards},
                           Engine::Format(LocalModel::SwitchLanguage("累计充值{0}天"), row.RechargeDay),
                           RedDotPaths::OPERATION_ACTIVITY_RECHARGE_DAY, [this, activity, id = row.Id] {
                             // The system is fetched again at the click, and the ids are copies,
                             // so the action does not depend on locals of Refresh.
                             GetSystem<IOpActivityRechargeDaySystem>()->ReceiveRechargeDayReward(activity, id);
                           }));
  FillList(*Ui().GiftPackList, std::move(rows));
}

void AccruedRechargeView::OnCreate() {
  // Besides claims, a change of the recharged amount matters, as it can lift rows to CanReceive,
  // and so does a change of the activities, as it can alter what FindOpen returns.
  WhileOpen<Events::SuccessReceiveAccruedRechargeEvent, Events::AccruedRechargeNumChangeEvent,
            Events::OperationActivityResultEvent>(*this, [this] { Refresh(); });
}

void AccruedRechargeView::Refresh() {
  const auto* mine = GetModel<OpActivityAccruedRechargeModel>()->FindOpen();
  // FindOpen gives null when nothing is open. The time display is hidden in that case, and the
  // list below ends up empty.
  Ui().timeLeft->SetActive(mine);
  std::vector<GiftPackItemViewModel> rows;
  if (mine) {
    ShowTimeLeft(*mine, *Ui().Countdown, *Ui().timeLeft);
    for (const auto* row : mine->AccruedRechargeCfgs()) {
      // The claim is tested first because a claimed row still meets its threshold and would
      // otherwise be offered again. With 50 recharged, an unclaimed row at 30 or at exactly 50 is
      // CanReceive, and a row at 100 is NotReached.
      auto status = mine->IsReceived(row->Id)               ? GiftPackStatus::Received
                    : mine->RechargeNum >= row->RechargeNum ? GiftPackStatus::CanReceive
                                                            : GiftPackStatus::NotReached;
      rows.push_back(ToRow({row->Id, mine->RechargeNum, row->RechargeNum, status, row->Rewards},
                           Engine::Format(LocalModel::SwitchLanguage("累计{0}特权经验"), row->RechargeNum),
                           RedDotPaths::OPERATION_ACTIVITY_ACCRUED_RECHARGE, [this, activity = mine->Id, id = row->Id] {
                             // The command names both the activity and the row. They were copied
                             // when the row was built, so the click does not touch the model's
                             // data.
                             Events::ReceiveAccruedRewardCommand command;
                             command.OpActivityId = activity;
                             command.Id = id;
                             SendCommand(command);
                           }));
    }
  }
  // Stands outside the check for an open activity so that rows of a closed one are cleared.
  FillList(*Ui().GiftPackList, std::move(rows));
}

}  // namespace App::Runtime::View
