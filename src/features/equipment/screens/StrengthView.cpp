/*
 * Offers stamina for an advert and for a purchase, and draws the two halves separately. The
 * advert's gain comes from a shop row, that of the purchase from the constants. The buttons only
 * send commands; a half is drawn again when its event arrives, and both when the clock strikes,
 * because the numbers left count per day.
 */
#include "features/equipment/screens/StrengthView.h"

#include "config/ConfigManager.h"
#include "config/Privileges.h"
#include "config/Tables.h"
#include "config/economy/Shops.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/core/text/Text.h"
#include "game/interfaces/shop/goods/IShopResModel.h"
#include "game/interfaces/shop/goods/ShopResCommands.h"
#include "ui/kit/Labels.h"

namespace App::Runtime::View {

using namespace Modules;
using Helper::StaticHelper;

namespace {

void ShowOffer(const Cfg::item::Simple& gain, int32_t left, GeneralItem& item, Engine::Text& points,
               Engine::Text& times) {
  item.Set({.ItemId = gain.Id, .ItemCount = gain.Num});
  points.text = fmt::format("{} x {}", Text("体力"), gain.Num);
  times.text = Labelled("今日剩余次数", left);
}

}  // namespace

void StrengthView::OnCreate() {
  WhileOpen<SuccessWatchResAdEvent, ClockStruckEvent>(*this, [this] { DrawAdvert(); });
  WhileOpen<BuyEnergyEvent, ClockStruckEvent>(*this, [this] { DrawPurchase(); });
  Ui().btnAd->Init("观看", [this] {
    const IShopResModel& model = *GetModel<IShopResModel>();
    int32_t id = model.GetStrengthShopResId();
    // Asked at the moment of the tap, not taken from the last drawing, as the number may have
    // changed since.
    if (model.GetWatchAdNumById(id) < 1) return StaticHelper::ShowToast("今日次数已用完");
    SendCommand(GameLogic::WatchResAdCommand(id, true));
  });
}

void StrengthView::OnShow() {
  DrawAdvert();
  DrawPurchase();
  // Sent only while the model has no visit for today, so opening the view again doesn't repeat it.
  if (!GetModel<IShopResModel>()->TodayIsEnterBuyEnergy()) SendCommand(GameLogic::EnterBuyEnergyCommand());
}

void StrengthView::DrawAdvert() {
  const IShopResModel& model = *GetModel<IShopResModel>();
  int32_t id = model.GetStrengthShopResId();
  const auto* row = model.GetShopResCfg(id);
  // Without a row or a gift the widgets keep what they show. Of several gifts only the first is
  // displayed.
  if (row && !row->GiftContent.empty())
    ShowOffer(row->GiftContent[0], model.GetWatchAdNumById(id), *Ui().generalItemAd, *Ui().txtRecoverPointsAd,
              *Ui().txtRemainingTimesAd);
}

int32_t StrengthView::PurchasesLeft() const {
  // With 5 allowed and 3 bought, 2 are left. The difference isn't clamped, which is why Buy tests
  // for zero or less.
  return GetSystem<IPrivilegeSystem>()->GetPrivilegeNum<Cfg::Privilege::BuyStrengthTimes>() -
         GetModel<IShopResModel>()->TodayAlreadyBuyEnergyTimes();
}

void StrengthView::DrawPurchase() {
  ShowOffer(Rows().TbStrengthConstant->GetByItem, PurchasesLeft(), *Ui().generalItemBuy, *Ui().txtRecoverPointsBuy,
            *Ui().txtRemainingTimesBuy);
  auto price = GetSystem<IShopResSystem>()->GetBuyStrengthCost();
  // Without a price there is nothing to put on the button, so it is hidden and the price isn't
  // read.
  Ui().btnBuy->Object().SetActive(price.has_value());
  if (price) Ui().btnBuy->Set(*price, [this] { Buy(); }, true);
}

void StrengthView::Buy() {
  // The limit is tested before the timer, so the player gets the message even right after a
  // purchase.
  if (PurchasesLeft() <= 0) return StaticHelper::ShowToast("今日次数已用完（升级特权可获得更多次数）");
  // Quick further taps are dropped without a message while the timer runs, so a double tap buys
  // once.
  if (resting_.IsRunning()) return;
  SendCommand(GameLogic::BuyEnergyCommand());
  resting_ = Engine::StartTimer(1, {}, {.mode = Engine::TimeMode::Real, .owner = this});
}

}  // namespace App::Runtime::View
