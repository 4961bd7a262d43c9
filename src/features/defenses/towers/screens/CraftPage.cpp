/*
 * Runs the workshop page: two towers on display, the pool of rewards, and buttons for one draw or
 * ten. `Init` wires the buttons once, `Show` fills the page whenever its tab is selected, and
 * `ShowPrices` can be called alone when the player's items change. A draw is checked against the
 * player's items here before it goes to the tower system.
 */
#include "features/defenses/towers/screens/CraftPage.h"

#include "config/Enumerations.h"
#include "config/ItemType.h"
#include "config/Items.h"
#include "config/units/Defenses.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/Prices.h"
#include "game/core/popups/ViewUtility.h"
#include "game/interfaces/defenses/towers/IDefenseTowerSystem.h"
#include "game/interfaces/shop/gifts/GiftPackEvents.h"
#include "game/interfaces/shop/gifts/GiftPackViewParams.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::Shop::LotteryDrawType;

static constexpr int32_t CraftGiftPack = 1007;

// The button callbacks hold `this`, so the page has to live as long as its buttons.
void CraftPage::Init() {
  craftPoolInfoBtn->Set([] { ViewUtility::OpenView("CraftRuleView").Forget(); });
  btnCraftBuy->Set(
      [] { ViewUtility::OpenView("GiftPackPopupView", GiftPackPopupViewParam{.GiftPackId = CraftGiftPack}).Forget(); });
  btnRaffleOne->Init([this] { Draw(LotteryDrawType::SingleLottery); });
  btnRaffleTen->Init([this] { Draw(LotteryDrawType::TenLottery); });
}

void CraftPage::Show() {
  GetSystem<IDefenseTowerSystem>()->InitCraftShop();
  const auto& constant = GetModel<IDefenseTowerModel>()->DefensiveTowerConstant();
  leftCraftTowerInfo->SetBasicBhavior(constant.CraftTowerShowTower1);
  rightCraftTowerInfo->SetBasicBhavior(constant.CraftTowerShowTower2);
  generalRewardPool->SetReward(GetSystem<IDefenseTowerSystem>()->GetCraftRewardPool());
  ShowPrices();
}

// `PriceOf` is asked again on each call and its result is not kept, because the item to pay with
// can change from one draw to the next.
void CraftPage::ShowPrices() {
  const auto& constant = GetModel<IDefenseTowerModel>()->DefensiveTowerConstant();
  btnRaffleOne->SetPrice(PriceOf(constant.LotteryOneCost));
  btnRaffleTen->SetPrice(PriceOf(constant.LotteryTenCost));
}

void CraftPage::Draw(LotteryDrawType type) {
  const auto& constant = GetModel<IDefenseTowerModel>()->DefensiveTowerConstant();
  // Any type but `TenLottery` gets the price of a single draw, so a further kind of draw would
  // need its own branch here.
  const auto& cost = type == LotteryDrawType::TenLottery ? constant.LotteryTenCost : constant.LotteryOneCost;
  const IItemSystem& items = *GetSystem<IItemSystem>();
  const auto& price = PriceOf(cost);
  if (!items.IsEnough(price.Id, price.Num)) {
    Helper::StaticHelper::ShowToast("抽奖资源不足");
    const auto* item = items.GetCfg(cost.CommonCost.Id);
    if (item && item->Type == Cfg::ItemType::Gem)
      GameArchitecture::Interface().SendEvent(GiftPackCustomPopEvent{"DefenseTowerLottery"});
    return;
  }
  // The callback is empty because the page expects no answer: the prices are redrawn through
  // `UpdateItemDataEvent`, which the towers' screen passes to `ShowPrices`.
  GetSystem<IDefenseTowerSystem>()->TowerLottery(type, {});
}

}  // namespace App::Runtime::View
