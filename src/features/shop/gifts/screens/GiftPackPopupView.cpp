/*
 * Shows one gift pack with its content and price, and passes a tap on the button to the gift pack
 * system. `OnCreate` sets up closing, and `OnShow` fills the panel from the table row and the
 * server's record.
 */
#include "features/shop/gifts/screens/GiftPackPopupView.h"

#include "config/economy/GiftPacks.h"
#include "features/shop/gifts/IGiftPackModel.h"
#include "features/shop/gifts/IGiftPackSystem.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "ui/main/rewards/RewardCells.h"

namespace App::Runtime::View {

using namespace Modules;

void GiftPackPopupView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
  WhileOpen<GiftPackDataUpdateEvent>(*this, [this](const GiftPackDataUpdateEvent& event) {
    // After a data reply the event names the first pack in it, so updates led by another pack
    // leave this popup open.
    if (event.GiftPackId == Params().GiftPackId) Close();
  });
}

void GiftPackPopupView::OnShow() {
  const IGiftPackModel& model = *GetModel<IGiftPackModel>();
  const IGiftPackSystem& system = *GetSystem<IGiftPackSystem>();
  const auto* row = model.GetGiftPackCfg(Params().GiftPackId);
  const auto* type = row ? model.GetGiftPackUICfg(row->Type) : nullptr;
  // Without a row, a UI row or a purchase type there is nothing to show. The lines below rely on
  // all three being there.
  if (!type || !row->PurchaseType) return Close();
  UIManager::Instance().IgnoreTaps(0.5);  // it may come by itself: a tap just then was meant for the screen below
  Ui().sgPanel->SetData(Engine::SkeletonSource()(type->PopupBg));
  Ui().sgPanel->PlayAt(0, true);
  auto show = [](Engine::Text& text, const std::string& key) { text.text = Text(key); };
  Ui().goDiscount->SetActive(!row->PopupDiscountTitle.empty());
  show(*Ui().txtDiscount, row->PopupDiscountTitle);
  show(*Ui().txtName, row->Name);
  Ui().txtDesc->Object().SetActive(!row->PopupDesc.empty());
  show(*Ui().txtDesc, row->PopupDesc);

  auto pack = model.GetGiftPack(row->Id);
  bool isBought = pack && pack->IsPurchased;
  auto icon = system.GetPurchaseButtonIcon(*row->PurchaseType);
  // A bought pack keeps its icon, but its label says so instead of giving the price, and the
  // button is disabled below.
  Ui().btnBuy->Init(icon, isBought ? "已购买" : system.GetPurchaseButtonName(*row->PurchaseType, row->PackageId),
                    [this, id = row->Id] { GetSystem<IGiftPackSystem>()->PurchaseGiftPack(id); });
  Ui().btnBuy->ActiveIcon(icon.has_value());
  Ui().btnBuy->SetBackground(system.GetPurchaseButtonBgColorType(*row->PurchaseType));
  Ui().btnBuy->SetInteractable(!isBought);
  // Works on a copy, so that the VIP experience is added for display only and the table row stays
  // as it is.
  auto content = row->GiftContent;
  if (row->VipExp.Num > 0) content.push_back(row->VipExp);
  ShowItems(*Ui().itemRoot, GetSystem<IItemSystem>()->ToGeneralItems(content));
}

}  // namespace App::Runtime::View
