/*
 * Fills the shop page with two lists of resources, those that are free or cost an advert and those
 * that cost money. The rows come from the tables, while the counters and the bought state come
 * from IShopResModel. A tap sends a command and changes nothing on the page itself; the success
 * events then refill the list concerned. The rebates button is settled separately, because its
 * state has to be awaited.
 */
#include "features/shop/goods/screens/ShopResView.h"

#include "config/economy/Shops.h"
#include "features/shop/mall/IMallSystem.h"
#include "features/shop/mall/RechargeRebatesSystem.h"
#include "game/core/StaticHelper.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/shop/goods/IShopResModel.h"
#include "game/interfaces/shop/goods/ShopEvents.h"
#include "game/interfaces/shop/goods/ShopResCommands.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::Shop::ShopResCfg;

void ShopResItem::SetGoods(const ShopResCfg& row) {
  ShowSprite(*imgIcon, FindSprite(Cfg::SpriteAtlasData{row.AltalsName, row.Icon}));
  txtName->text = Text(row.Name);
  txtCount->text = row.GiftContent.empty() ? "" : ToHumanReadable(row.GiftContent.front().Num);
}

// Free claims go before adverts. With no free claim, 2 adverts left and AdTimes 3, the cell shows
// the advert mark and "2/3", and a tap asks for an advert. With both counters at 0 it is sold out.
void ShopResItem::SetFree(const ShopResCfg& row) {
  SetGoods(row);
  const IShopResModel& model = *GetModel<IShopResModel>();
  int32_t adverts = model.GetWatchAdNumById(row.Id);
  bool isFree = model.GetFreeGetNumById(row.Id) > 0, isAd = adverts > 0, isDone = !isFree && !isAd;
  goAd->SetActive(isAd);
  goDiscount->SetActive(false);
  txtVip->Object().SetActive(false);
  goSoldOut->SetActive(isDone);
  txtPrice->text = isDone ? "" : Text("免费");
  txtLeft->Object().SetActive(isAd && !isFree);
  txtLeft->text = fmt::format("{}/{}", adverts, row.GetTimes.AdTimes);
  // The states are captured as they were drawn, so the cell must be filled again once a counter
  // changes. The id is copied, so the handler does not depend on the row reference.
  btnAction->SetClick([this, isDone, isFree, id = row.Id] {
    if (isDone)
      Helper::StaticHelper::ShowToast("今日次数已用完");
    else
      SendCommand(GameLogic::WatchResAdCommand(id, !isFree));
  });
}

// The discount mark stays until the model reports this resource as bought. Without a mall entry
// for the package, the label for VIP points is hidden rather than left with an old text.
void ShopResItem::SetCharge(const ShopResCfg& row) {
  SetGoods(row);
  goAd->SetActive(false);
  goSoldOut->SetActive(false);
  txtLeft->Object().SetActive(false);
  goDiscount->SetActive(!GetModel<IShopResModel>()->ResHaveBought(row.Id));
  txtDiscount->text = "+200%";
  txtPrice->text = GetSystem<IMallSystem>()->GetPrice(row.PackageId);
  const auto* package = GetSystem<IMallSystem>()->GetMallItemCfg(row.PackageId);
  txtVip->Object().SetActive(package != nullptr);
  if (package) txtVip->text = Text("送{0}特权点", package->VipExp.Num);
  btnAction->SetClick([this, id = row.Id] { SendCommand(GameLogic::BuyResCommand(id)); });
}

void ShopResView::OnCreate() {
  Ui().btnRebates->Init([] { ViewUtility::OpenView("RechargeRebatesView").Forget(); });
  WhileOpen<SuccessWatchResAdEvent, ShopDataUpdateEvent>(*this, [this] { FillFree(); });
  WhileOpen<SuccessBuyResEvent>(*this, [this] { FillCharge(); });
}

void ShopResView::OnShow() {
  FillFree();
  FillCharge();
  ShowRebates().Forget();
}

// A missing system gives false without waiting. The page may be closed while the answer is
// awaited, so IsOpen is tested before the button is touched.
Engine::Task<> ShopResView::ShowRebates() {
  RechargeRebatesSystem* rebates = GetSystem<RechargeRebatesSystem>();
  bool isShown = rebates && co_await rebates->IsShowRechargeRebates();
  if (IsOpen()) Ui().btnRebates->Object().SetActive(isShown);
}

// Drops ids that have no row and rows whose ShowPosition is not 0. The pointers returned are
// therefore never null, which lets the fill methods dereference them unchecked.
static std::vector<const ShopResCfg*> RowsOf(Cfg::ShopResBuyType type) {
  auto& game = GameArchitecture::Interface();
  std::vector<const ShopResCfg*> rows;
  for (int32_t id : game.GetSystem<IShopResSystem>()->GetShopRes(type))
    if (const auto* row = game.GetModel<IShopResModel>()->GetShopResCfg(id); row && row->ShowPosition == 0)
      rows.push_back(row);
  return rows;
}

void ShopResView::FillFree() {
  auto rows = RowsOf(Cfg::ShopResBuyType::Free);
  for (auto [cell, row] : ShowEach(*Ui().FreeBuyRes, rows)) cell.Get<ShopResItem>()->SetFree(*row);
}

void ShopResView::FillCharge() {
  auto rows = RowsOf(Cfg::ShopResBuyType::Charge);
  for (auto [cell, row] : ShowEach(*Ui().ChargeBuyRes, rows)) cell.Get<ShopResItem>()->SetCharge(*row);
}

}  // namespace App::Runtime::View
