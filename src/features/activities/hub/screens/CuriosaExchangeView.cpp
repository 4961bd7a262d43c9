/*
 * Shows the exchange shop of the open curiosa activity: currency, title, remaining time and
 * offers. The page is built anew on show, after an exchange and when an activity opens or closes.
 * An exchange goes through the system, and its event brings the new counts back.
 */
#include "features/activities/hub/screens/CuriosaExchangeView.h"

#include "features/activities/hub/IOpActivityCuriosaSystem.h"
#include "features/activities/hub/OpActivityCuriosaModel.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"

namespace App::Runtime::View {

using namespace Modules;

namespace Events = GameLogic::OperationActivity;

void CuriosaExchangeView::OnCreate() {
  Ui().CloseBtn->SetClick([this] { Close(); });
  WhileOpen<Events::OperationActivityResultEvent, Events::ExchangeCuriosaEvent>(*this, [this] { Refresh(); });
}

void CuriosaExchangeView::Refresh() {
  const auto* mine = GetModel<OpActivityCuriosaModel>()->FindOpen();
  const auto* row = mine ? mine->CuriosaCfg() : nullptr;
  // Without an open activity or its row there is nothing to sell, so the screen closes itself,
  // even if that happens while the player is looking at it.
  if (!row) return Close();
  // Without a resolved cost item, the widget keeps what it showed before.
  if (row->ExchangeTreasureCost_Ref) Ui().GeneralResItem->Set(row->ExchangeTreasureCost_Ref->Type);
  Ui().Title->text = Text(row->Name);
  Ui().Countdown->Backward(mine->EndsAt());
  std::vector<DungeonShopItemData> offers;
  // The activity's id is copied into the click action, and the offer's id comes as its argument.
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
