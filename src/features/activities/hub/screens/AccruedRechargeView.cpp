/*
 * Lists the rewards for accumulated purchases, each with its progress, state and claim button. The
 * list is rebuilt from the model on show and after each event it listens to. A tap sends a
 * command, and the success event then brings the new state back here.
 */
#include "features/activities/hub/screens/AccruedRechargeView.h"

#include "features/activities/hub/OpActivityAccruedRechargeModel.h"
#include "features/activities/hub/OperationActivityCommands.h"
#include "features/activities/hub/screens/RechargeRewards.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/activities/hub/OperationActivityEvents.h"

namespace App::Runtime::View {

using namespace Modules;

namespace Events = GameLogic::OperationActivity;

void AccruedRechargeView::OnCreate() {
  WhileOpen<Events::SuccessReceiveAccruedRechargeEvent, Events::AccruedRechargeNumChangeEvent,
            Events::OperationActivityResultEvent>(*this, [this] { Refresh(); });
}

void AccruedRechargeView::Refresh() {
  const auto* mine = GetModel<OpActivityAccruedRechargeModel>()->FindOpen();
  std::vector<GiftPackItemViewModel> rows;
  // With no activity open, the list is filled with no rows, which clears the old ones.
  if (mine) {
    Ui().Countdown->Backward(mine->EndsAt());
    for (const auto* row : mine->AccruedRechargeCfgs()) {
      // The check for a claimed reward comes first, because a claimed row has normally reached its
      // goal as well. The raw totals are compared and the division by 10 is for display: with 59
      // of 60 the row shows 5 of 6 and is not reached.
      auto status = mine->IsReceived(row->Id)               ? GiftPackStatus::Received
                    : mine->RechargeNum >= row->RechargeNum ? GiftPackStatus::CanReceive
                                                            : GiftPackStatus::NotReached;
      rows.push_back(ToRow({row->Id, mine->RechargeNum / 10, row->RechargeNum / 10, status, row->Rewards},
                           Text("累计充值{0}", row->RechargeNum / 10), RedDotPaths::OPERATION_ACTIVITY_ACCRUED_RECHARGE,
                           [this, activity = mine->Id, id = row->Id] {
                             Events::ReceiveAccruedRewardCommand command;
                             command.OpActivityId = activity;
                             command.Id = id;
                             SendCommand(command);
                           }));
    }
  }
  FillList(*Ui().GiftPackList, std::move(rows));
}

}  // namespace App::Runtime::View
