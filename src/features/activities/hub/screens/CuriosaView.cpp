/*
 * Shows the daily rewards of the open curiosa activity, with one button to claim and one to open
 * the exchange shop. State comes from the model at each refresh. The claim event, a new day and a
 * change of activities each cause one, so the button becomes usable again when the daily flag is
 * reset.
 */
#include "features/activities/hub/screens/CuriosaView.h"

#include "features/activities/hub/IOpActivityCuriosaSystem.h"
#include "features/activities/hub/OpActivityCuriosaModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"

namespace App::Runtime::View {

using namespace Modules;

namespace Events = GameLogic::OperationActivity;

void CuriosaView::OnCreate() {
  WhileOpen<Events::ReceiveCuriosaRewardEvent, Events::UpdateNewDayDataEvent, Events::OperationActivityResultEvent>(
      *this, [this] { Refresh(); });
  Ui().ExchangeBtn->Init([] { ViewUtility::OpenView("CuriosaExchangeView").Forget(); });
}

void CuriosaView::Refresh() {
  const auto* mine = GetModel<OpActivityCuriosaModel>()->FindOpen();
  const auto* row = mine ? mine->CuriosaCfg() : nullptr;
  if (!row) return;  // the hub is about to leave this page
  bool isReceived = mine->IsReceiveCuriosaReward;
  // Copies the id, so the tap names the activity that was on display.
  auto receive = [this, id = mine->Id] { GetSystem<IOpActivityCuriosaSystem>()->ReceiveCuriosaReward(id); };
  Ui().ReceiveBtn->Init(isReceived ? "已领取" : "领取", receive);
  Ui().ReceiveBtn->SetRedDotListener(RedDotPaths::OPERATION_ACTIVITY_CURIOSA_REWARD);
  Ui().ReceiveBtn->SetInteractable(!isReceived);
  Ui().Countdown->Backward(mine->EndsAt());
  DailyRewardParam days;
  // Days count from 1. With 2 rewards received and today's still open, days 1 and 2 are marked as
  // received, day 3 is active and day 4 is neither. Once today's is claimed, no day is active. The
  // items get no tap action, so claiming is left to ReceiveBtn.
  for (int32_t day = 1; const auto& reward : row->DailyRewards) {
    days.List.push_back({.Day = day,
                         .IsActive = !isReceived && day <= mine->CuriosaReceiveCount + 1,
                         .IsReceived = day <= mine->CuriosaReceiveCount,
                         .Item = reward});
    ++day;
  }
  Ui().DailyRewardList->Set(days);
}

}  // namespace App::Runtime::View
