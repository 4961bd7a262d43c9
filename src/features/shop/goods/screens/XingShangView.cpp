/*
 * Shows the merchant's offers and lets the player buy them or replace them. Offers and counters
 * are read from IShopXingShangModel, prices and limits from the tables. Taps are checked here, so
 * that the player learns why something is refused, and then go out as commands. The resulting
 * events lead back to Redraw, which rebuilds the page from the model.
 */
#include "features/shop/goods/screens/XingShangView.h"

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/economy/Shops.h"
#include "engine/base/Lists.h"
#include "features/shop/goods/IShopXingShangModel.h"
#include "features/shop/goods/XingShangCommands.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/Prices.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "game/interfaces/shop/goods/ShopEvents.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using Helper::StaticHelper;

// Looks up in two steps: parent_id picks the group, and id picks the row in its Res_Index. Null if
// the group is missing; Redraw uses this to drop such offers.
static const Cfg::Shop::XinShangResItem* RowOf(const Protobuf::XingShangResInfo& offer) {
  const auto* group = Rows().TbXingShangRes.GetOrDefault(offer.parent_id());
  if (!group) return nullptr;
  return Engine::At(group->Res_Index, offer.id());
}

void XingShangResItem::SetData(const Protobuf::XingShangResInfo& offer) {
  const auto* row = RowOf(offer);
  const IItemSystem& items = *GetSystem<IItemSystem>();
  const auto* item = row ? items.GetCfg(row->ResContent.Id) : nullptr;
  if (!item) return;
  // With a PurchaseLimit of 3, an offer bought twice still shows its price, and the third purchase
  // swaps it for the sold-out mark. The button stays, and Buy answers the tap.
  bool isSold = offer.purchase_num() >= row->PurchaseLimit;
  sellItem->Set({.ItemId = item->ID, .ItemCount = row->ResContent.Num});
  txtName->text = Text(item->Name);
  goPrice->SetActive(!isSold);
  goSoldOut->SetActive(isSold);
  ShowSprite(*imgCost, FindSprite(items.GetItemIcon(row->CostItem.Id)));
  txtPrice->text = ToHumanReadable(row->CostItem.Num);
  // The offer is captured by value, because the handler runs long after the caller's reference has
  // ended.
  btnAction->Object().GetOrAdd<GeneralButton>().Update([this, offer] { Buy(offer); });  // some cost gems
}

// The order of the tests decides which message the player sees: sold out, then a full equipment
// bag, then too little currency. The bag matters just for equipment. The shortage must be told
// here, because the system ignores an unaffordable purchase silently.
void XingShangResItem::Buy(const Protobuf::XingShangResInfo& offer) {
  const auto* row = RowOf(offer);
  if (!row) return;
  if (offer.purchase_num() >= row->PurchaseLimit) return StaticHelper::ShowToast("已售罄！");
  const IItemSystem& items = *GetSystem<IItemSystem>();
  const auto* item = items.GetCfg(row->ResContent.Id);
  IEquipSystem* equipment = GetSystem<IEquipSystem>();
  if (item && item->Type == Cfg::ItemType::Equip && equipment && equipment->EquipContentIsMax())
    return StaticHelper::ShowToast("装备背包已满请清理后再试");
  if (!items.IsEnough(row->CostItem.Id, row->CostItem.Num)) return TellShortage(row->CostItem.Id, ShopShortage);
  SendCommand(GameLogic::ExchangXingShangResCommand(offer.parent_id(), offer.id()));
}

void XingShangView::OnCreate() {
  // Only once: a further `Init` would end the cooldown, and a second tap on the free refresh would pay for another one.
  Ui().RefreshBtn->Init([this] { Refresh(); });
  WhileOpen<SuccessExChangeXingShangResEvent, SuccessRefreshXingShangResEvent, ShopDataUpdateEvent>(
      *this, [this] { Redraw(); });
  // This subscription is not made through WhileOpen, so it tests IsOpen itself before it redraws.
  chips_ = GetSystem<IItemSystem>()->RegisterOnValueChanged(Cfg::ItemType::Chips, [this](int64_t) {
    if (IsOpen()) Redraw();
  });
}

// The list returned is ignored: the call is made for the request it may send. Redraw shows what
// the model holds now, and goods that arrive later are drawn on SuccessRefreshXingShangResEvent.
void XingShangView::OnShow() {
  SendCommand<GameLogic::EnterXingShangCommand>();
  GetSystem<IShopXingShangSystem>()->GetXingShangResInfo();  // may ask for new goods
  Redraw();
}

/// Asks for nothing: where midnight comes earlier than at the server, new goods stay due whatever it answers.
void XingShangView::Redraw() {
  const IShopXingShangModel& model = *GetModel<IShopXingShangModel>();
  auto offers = model.GetXingShangResInfo();
  std::erase_if(offers, [](const auto& offer) { return !RowOf(offer); });  // the tables no longer have them
  ListAdapter<XingShangResItem, Protobuf::XingShangResInfo>::On(*Ui().ResGridAdapter).SetItems(std::move(offers), true);
  const auto& limits = Rows().Vertical;
  bool isFree = model.XingShangFreeRefreshNum() > 0;
  auto& button = *Ui().RefreshBtn;
  // A free refresh hides the icon and the price. Otherwise the count shown is what remains: with 2
  // left of 5 the name ends in "2/5", and Refresh refuses once it falls below 1.
  if (isFree) {
    button.SetName("免费刷新");
  } else {
    const auto* cost = GetSystem<IItemSystem>()->GetCfg(limits->XingShangRefreshCost.Id);
    if (cost) ShowSprite(*button.icon, FindSprite(cost->ResIcon));
    button.SetName(fmt::format("{} {}/{}", Text("刷新"), model.XingShangRefreshNum(), limits->XingShangRefreshNum));
    button.SetLabel(ToHumanReadable(limits->XingShangRefreshCost.Num));
  }
  button.ActiveIcon(!isFree);
  button.ActiveLabel(!isFree);
}

// Reads the counters at the time of the tap, not those last drawn. A free refresh goes first and
// skips the tests for the daily count and the cost, which apply to paid ones.
void XingShangView::Refresh() {
  const IShopXingShangModel& model = *GetModel<IShopXingShangModel>();
  const auto& cost = Rows().Vertical->XingShangRefreshCost;
  if (model.XingShangFreeRefreshNum() > 0) return SendCommand(GameLogic::RefreshXingShangResCommand(true));
  if (model.XingShangRefreshNum() < 1) return StaticHelper::ShowToast("今日刷新次数已用完！");
  const IItemSystem& items = *GetSystem<IItemSystem>();
  if (!items.IsEnough(cost.Id, cost.Num)) return TellShortage(cost.Id, ShopShortage);
  SendCommand(GameLogic::RefreshXingShangResCommand(false));
}

}  // namespace App::Runtime::View
