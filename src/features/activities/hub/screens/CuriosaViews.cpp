/*
 * Holds the page of daily curiosa rewards and the shop that takes the activity's currency. Both
 * read the same open activity from the model and rebuild themselves when an event reports a
 * change. Taps go to the system with the activity's id, and the events that follow refresh the
 * screen. They differ when no activity is open: the page stays as it is, while the shop closes.
 */
#include "features/activities/hub/screens/CuriosaViews.h"

#include "features/activities/IOpActivityCuriosaSystem.h"
#include "features/activities/hub/OpActivityCuriosaModel.h"
#include "features/activities/hub/screens/ActivityTime.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/LocalModel.h"

namespace App::Runtime::View {

using namespace Modules;
namespace Events = GameLogic::OperationActivity;

void CuriosaView::OnCreate() {
  // A new day matters here because the daily claim flag decides whether the button works.
  WhileOpen<Events::ReceiveCuriosaRewardEvent, Events::UpdateNewDayDataEvent, Events::OperationActivityResultEvent>(
      *this, [this] { Refresh(); });
  Ui().ExchangeBtn->Init([] { ViewUtility::OpenView("CuriosaExchangeView").Forget(); });
}

void CuriosaView::Refresh() {
  const auto* mine = GetModel<OpActivityCuriosaModel>()->FindOpen();
  const auto* row = mine ? mine->CuriosaCfg() : nullptr;
  if (!row) return;  // the hub is about to leave this page
  bool isReceived = mine->IsReceiveCuriosaReward;
  // Holds the id and not the record, so the action still names the displayed activity later.
  auto receive = [this, id = mine->Id] { GetSystem<IOpActivityCuriosaSystem>()->ReceiveCuriosaReward(id); };
  Ui().ReceiveBtn->Init(isReceived ? "已领取" : "领取", receive);
  // Set again at each refresh, next to the label and the state of the button.
  Ui().ReceiveBtn->SetRedDotListener(RedDotPaths::OPERATION_ACTIVITY_CURIOSA_REWARD);
  Ui().ReceiveBtn->SetInteractable(!isReceived);
  // Hides the line and stops the countdown if 366 days, which is 31622400 seconds, or more remain.
  ShowTimeLeft(*mine, *Ui().Countdown, *Ui().timeLeft);
  DailyRewardParam days;
  // The number of rewards received marks the progress: with 0 received and today's unclaimed, day
  // 1 is active and the rest wait. With 1 received and today's claimed, day 1 is marked and none
  // is active.
  for (int32_t day = 1; const auto& reward : row->DailyRewards) {
    days.List.push_back({.Day = day,
                         .IsActive = !isReceived && day <= mine->CuriosaReceiveCount + 1,
                         .IsReceived = day <= mine->CuriosaReceiveCount,
                         .Item = reward});
    ++day;
  }
  Ui().DailyRewardList->Set(days);
}

void CuriosaExchangeView::OnCreate() {
  Ui().CloseBtn->SetClick([this] { Close(); });
  WhileOpen<Events::OperationActivityResultEvent, Events::ExchangeCuriosaEvent>(*this, [this] { Refresh(); });
}

void CuriosaExchangeView::Refresh() {
  const auto* mine = GetModel<OpActivityCuriosaModel>()->FindOpen();
  const auto* row = mine ? mine->CuriosaCfg() : nullptr;
  // Also reached through the result event, so the shop doesn't outlast its activity.
  if (!row) return Close();
  // The reference may be unset; the currency display is then left alone.
  if (row->ExchangeTreasureCost_Ref) Ui().GeneralResItem->Set(row->ExchangeTreasureCost_Ref->Type);
  Ui().Title->text = LocalModel::SwitchLanguage(row->Name);
  ShowTimeLeft(*mine, *Ui().Countdown, *Ui().timeLeft);
  std::vector<DungeonShopItemData> offers;
  // Each offer is paired with the number of exchanges made so far, which is read again after each
  // exchange.
  for (const auto* offer : mine->CuriosaExchangeCfgs())
    offers.push_back(
        {.Cfg = std::make_shared<ShopOffer>(offer->ID, offer->ExchangeItem, offer->ExchangeCount, offer->ExchangeCost),
         .ExchangedCount = mine->ExchangeCount(offer->ID),
         .OnClick = [this, activity = mine->Id](int32_t id) {
           GetSystem<IOpActivityCuriosaSystem>()->ExchangeCuriosa(activity, id);
         }});
  Ui().DungeonShopViewGridAdpter->SetItems(std::move(offers), true);
}

}  // namespace App::Runtime::View
