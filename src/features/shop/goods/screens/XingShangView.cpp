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
  bool isSold = offer.purchase_num() >= row->PurchaseLimit;
  sellItem->Set({.ItemId = item->ID, .ItemCount = row->ResContent.Num});
  txtName->text = Text(item->Name);
  goPrice->SetActive(!isSold);
  goSoldOut->SetActive(isSold);
  ShowSprite(*imgCost, FindSprite(items.GetItemIcon(row->CostItem.Id)));
  txtPrice->text = ToHumanReadable(row->CostItem.Num);
  btnAction->SetClick([this, offer] { Buy(offer); });
}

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
  WhileOpen<SuccessExChangeXingShangResEvent, SuccessRefreshXingShangResEvent, ShopDataUpdateEvent>(
      *this, [this] { Redraw(); });
  chips_ = GetSystem<IItemSystem>()->RegisterOnValueChanged(Cfg::ItemType::Chips, [this](int64_t) {
    if (IsOpen()) Redraw();
  });
}

void XingShangView::OnShow() {
  SendCommand<GameLogic::EnterXingShangCommand>();
  Redraw();
}

void XingShangView::Redraw() {
  auto offers = GetSystem<IShopXingShangSystem>()->GetXingShangResInfo();
  std::erase_if(offers, [](const auto& offer) { return !RowOf(offer); });  // the tables no longer have them
  ListAdapter<XingShangResItem, Protobuf::XingShangResInfo>::On(*Ui().ResGridAdapter).SetItems(std::move(offers), true);
  const IShopXingShangModel& model = *GetModel<IShopXingShangModel>();
  const auto& limits = Rows().Vertical;
  bool isFree = model.XingShangFreeRefreshNum() > 0;
  auto& button = *Ui().RefreshBtn;
  if (isFree) {
    button.Init("免费刷新", [this] { Refresh(); });
  } else {
    const auto* cost = GetSystem<IItemSystem>()->GetCfg(limits->XingShangRefreshCost.Id);
    button.Init(cost ? cost->ResIcon : std::nullopt,
                fmt::format("{} {}/{}", Text("刷新"), model.XingShangRefreshNum(), limits->XingShangRefreshNum),
                [this] { Refresh(); });
    button.SetLabel(ToHumanReadable(limits->XingShangRefreshCost.Num));
  }
  button.ActiveIcon(!isFree);
  button.ActiveLabel(!isFree);
}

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
