/*
 * Keeps one panel for each active box and opens the popup with the prizes. Rebuild asks for the
 * active pool types and fills a panel from a fresh Describe for each. The panels draw through the
 * functions in that description, which send a ShopLotteryCommand. The answer comes back as an
 * event: a success rebuilds the page and opens the result with an action for the same draw, a
 * failure tells which item is short.
 */
#include "features/shop/boxes/screens/ShopLotteryView.h"

#include "engine/base/Describe.h"
#include "features/shop/boxes/IShopLotteryModel.h"
#include "features/shop/boxes/ShopLotteryCommand.h"
#include "features/shop/boxes/screens/ShopLotterySuccessView.h"
#include "game/core/items/Prices.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "game/interfaces/shop/goods/ShopEvents.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::LotteryPoolType;

void ShopLotteryView::OnCreate() {
  WhileOpen<ShopDataUpdateEvent>(*this, [this] { Rebuild(); });
  // Registered even while the screen is closed: if the player has left before the answer, nothing else shows the prize.
  RegisterEvent<SuccessLotteryEvent>([this](const SuccessLotteryEvent& result) {
    // The page is refreshed whether or not the popup gets opened, and Describe below reads the
    // model anew, so the next draw is offered with the state after this one.
    Rebuild();
    ViewUtility::OpenView("ShopLotterySuccessView",
                          ShopLotterySuccessViewParam{
                              .Result = result, .Again = Describe(result.PoolType).ActionOf(result.LotteryDrawType)})
        .Forget();
  }).UnregisterWhenGameObjectDestroyed(Ui().Object());
  RegisterEvent<FaildLotteryEvent>([](const FaildLotteryEvent& event) {
    TellShortage(event.ItemCfg->ID, ShopShortage);
  }).UnregisterWhenGameObjectDestroyed(Ui().Object());
  Ui().scrollView->onScrolled.Add(
      [this](auto) { Ui().ArrowDown->SetActive(Ui().scrollView->VerticalPosition() > 0.5f); });
}

void ShopLotteryView::OnShow() {
  Rebuild();
  Ui().ArrowDown->SetActive(true);
}

// Takes a snapshot of the model, so the numbers are as old as the call, while the price is asked
// for each time. The two functions capture the type and not `this`, which lets the result popup
// keep them after this page has gone. TipsOpenView isn't set here: its default follows from
// PoolType, as that member is initialized first.
ShopLotteryBoxDesc ShopLotteryView::Describe(LotteryPoolType type) const {
  const IShopLotteryModel& model = *GetModel<IShopLotteryModel>();
  bool isEquip = type == LotteryPoolType::EquipPool;
  IEquipSystem* equipment = GetSystem<IEquipSystem>();
  return {
      .PoolType = type,
      .BaoDiNeedLotteryCount = model.GetCurrBaoDiNeedLotteryCount(type),
      .AccumulateLotteryNum = model.GetAccumulateLotteryNum(type),
      .FreeLotteryNum = model.GetFreeLotteryNumByType(type),
      .DefaultFreeLotteryNum = model.GetDefaultFreeLotteryNumByType(type),
      .TenTimesLotteryRedDotPath = fmt::format("{}/{}/TenLottery", RedDotPaths::SHOP_LOTTERY, Engine::EnumName(type)),
      .EquipStep = isEquip && equipment ? Text("阶{0}", equipment->ShopEquipStep()) : "",
      .EndTime = model.GetEntTime(type),
      .GetLotteryCost =
          [type](LotteryDrawType draw) {
            return GameArchitecture::Interface().GetSystem<IShopLotterySystem>()->GetDrawCardCost(type, draw);
          },
      .Draw =
          [type](bool isAd, LotteryDrawType draw) {
            GameLogic::ShopLotteryCommand command;
            command.PoolType = type;
            command.IsAd = isAd;
            command.DrawType = draw;
            GameArchitecture::Interface().SendCommand(command);
          }};
}

void ShopLotteryView::Rebuild() {
  auto types = GetSystem<IShopLotterySystem>()->GetActiveLotteryPoolType();
  for (auto [panel, type] : ShowEach(*Ui().RootRect, types))
    panel.Get<ShopLotteryBoxItem>()->FillLotteryBoxItem(Describe(type));
}

}  // namespace App::Runtime::View
