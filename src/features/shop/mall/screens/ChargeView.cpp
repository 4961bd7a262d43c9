/*
 * Shows the packs of the first purchase offer as tabs, with the goods of three days and a button
 * to buy. OnShow closes the screen if there is nothing to offer and otherwise builds the tabs.
 * Selecting a tab stores its pack in selected_ and calls RefreshUI, which is the only way the page
 * gets filled. Packs are read from the tables each time, in table order, and this order decides
 * which pack is named as the one to buy first.
 */
#include "features/shop/mall/screens/ChargeView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Activities.h"
#include "config/units/Commanders.h"
#include "config/units/Heroes.h"
#include "features/shop/mall/IMallSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/shop/mall/IActivitySystem.h"
#include "game/interfaces/shop/mall/IFirstChargeModel.h"
#include "ui/kit/Figures.h"
#include "ui/main/rewards/RewardCells.h"

namespace App::Runtime::View {

using namespace Modules;

// Must give the same path as the red dot rule for first purchases in AddMall, for instance
// FIRST_CHARGE followed by "/3" for pack 3.
static std::string DotOf(int32_t chargeGiftId) { return fmt::format("{}/{}", RedDotPaths::FIRST_CHARGE, chargeGiftId); }

void ChargeView::OnCreate() {
  Ui().CloseBtn->SetClick([this] { Close(); });
}

void ChargeView::OnShow() {
  // An empty list has to end here too, as the tabs below need at least one pack to select.
  if (GetModel<IFirstChargeModel>()->IsComplete() || Packs().empty()) return Close();
  int day = 0;
  for (auto& text : {Ui().Day1Text, Ui().Day2Text, Ui().Day3Text}) text->text = Text("第{0}天", ++day);
  InitToggleItems();
}

std::vector<const ChargeView::Pack*> ChargeView::GetChargeGiftActivityCfgList(int32_t activityId, int32_t playerType) {
  std::vector<const Pack*> packs;
  // A PlayerType of -1 in the row fits every player. With player type 2, rows of -1 and 2 are kept
  // and rows of 1 are left out.
  for (const Pack& pack : Rows().ChargeGiftActivity.DataList())
    if (pack.ActivityId == activityId && (pack.PlayerType == -1 || pack.PlayerType == playerType))
      packs.push_back(&pack);
  return packs;
}

std::vector<const ChargeView::Pack*> ChargeView::Packs() const {
  const IFirstChargeModel& charge = *GetModel<IFirstChargeModel>();
  return GetChargeGiftActivityCfgList(charge.ActivityId(), charge.PlayerType());
}

void ChargeView::InitToggleItems() {
  std::vector<ToggleItem> tabs;
  int current = 0;
  for (const Pack* pack : Packs()) {
    int32_t id = pack->ChargeGiftId;
    // The tab is not added yet, so the present size is its index. If no pack is the current one,
    // the first tab stays selected.
    if (id == GetModel<IFirstChargeModel>()->CurrentChargeId()) current = static_cast<int>(tabs.size());
    std::string price = GetSystem<IMallSystem>()->GetPrice(pack->PackageId);
    tabs.push_back(
        {.Name = price, .FullName = price, .RedDotKey = DotOf(id), .OnToggleIsOn = [this, id] { OnSelectToggle(id); }});
  }
  Ui().TagToggles->Init(std::move(tabs));
  // The tabs must exist before one is selected, because the selection is what leads to
  // OnSelectToggle and fills the page.
  Ui().TagToggles->SetToggle(current);
}

void ChargeView::OnSelectToggle(int32_t chargeGiftId) {
  selected_ = chargeGiftId;
  RefreshUI();
}

void ChargeView::RefreshUI() {
  auto packs = Packs();
  auto found = std::ranges::find(packs, selected_, &Pack::ChargeGiftId);
  // The selected pack can drop out of the list when the model's activity or player type changes;
  // the page then keeps its old contents.
  if (found == packs.end()) return;
  const Pack& pack = **found;
  ShowButton(packs, static_cast<size_t>(found - packs.begin()));
  ShowFigure(pack);
  auto show = [](Engine::Text& text, const std::string& key) { text.text = Text(key); };
  show(*Ui().Desc1Text, pack.Desc1);
  show(*Ui().Desc2Text, pack.Desc2);
  show(*Ui().Desc3Text, pack.Desc3);
  show(*Ui().Desc4Text, pack.Desc4);

  int32_t given = GetModel<IFirstChargeModel>()->GetReceiveDay(pack.ChargeGiftId);
  auto cells = [&](const std::vector<Cfg::item::Simple>& goods, int32_t day) {
    auto items = GetSystem<IItemSystem>()->ToGeneralItems(goods);
    // Days are given in order, so one number is enough: with 2 days given, the goods of days 1 and
    // 2 are marked and those of day 3 are not.
    for (auto& item : items) item.ShowReceived = given >= day;
    return items;
  };
  auto first = cells(pack.GiftContent, 1);
  Ui().FirstItem->Object().SetActive(!first.empty());
  if (!first.empty()) {
    Ui().FirstItem->Set(first.front());
    // The first item has a cell of its own and is removed here, so that it does not appear again
    // among the rest.
    first.erase(first.begin());
  }
  ShowItems(*Ui().RestItems, first);
  ShowItems(*Ui().Day2Items, cells(pack.Day2GiftContent, 2));
  ShowItems(*Ui().Day3Items, cells(pack.Day3GiftContent, 3));
}

void ChargeView::ShowButton(const std::vector<const Pack*>& packs, size_t index) {
  const IFirstChargeModel& charge = *GetModel<IFirstChargeModel>();
  const Pack& pack = *packs[index];
  auto price = [this](const Pack& of) { return GetSystem<IMallSystem>()->GetPrice(of.PackageId); };
  bool isBought = charge.IsAlreadyBuy(pack.ChargeGiftId), canReceive = charge.CanReceive(pack.ChargeGiftId);
  // A bought pack stays open even though the current pack has moved on; only packs that are
  // neither bought nor current are locked.
  bool isOpen = isBought || pack.ChargeGiftId == charge.CurrentChargeId();
  Ui().BuyButton->Object().SetActive(isOpen);
  Ui().LockDesc->Object().SetActive(!isOpen);
  if (isOpen) {
    Ui().BuyButton->Init(!isBought ? price(pack) : canReceive ? "领取" : "已购买", [this] { OnClickBuyBtn(); });
    // The button works for a purchase or a claim. A bought pack with nothing to claim shows its
    // label but cannot be pressed.
    Ui().BuyButton->SetInteractable(!isBought || canReceive);
    Ui().BuyButton->SetRedDotListener(DotOf(pack.ChargeGiftId));
  } else {
    // The hint names the price of the pack just before this one in the list. The first pack has
    // none before it, and index - 1 would wrap around, so its text stays empty.
    Ui().LockDesc->text = index == 0 ? "" : Text("购买{0}首充后解锁", price(*packs[index - 1]));
  }
}

void ChargeView::ShowFigure(const Pack& pack) {
  auto play = [](Engine::SkeletonGraphic& graphic, const std::string& data, const std::string& skin,
                 std::string_view animation, float scale) {
    PlayFigure(graphic, data, animation, skin);
    graphic.Object().SetLocalScale({scale, scale, scale});
  };
  play(*Ui().sgBg, pack.BgRes + "_SkeletonData", "", "star", 1);
  const auto* skin = Rows().TbCommanderSkin.GetOrDefault(pack.CommanderSkinId);
  const auto* commander = Rows().TbCommander.GetOrDefault(pack.CommanderId);
  const auto* hero = Rows().TbHero.GetOrDefault(pack.HeroId);
  // The first source that exists wins: the pack's own figure, then the skin, the commander and the
  // hero. If none exists, the figure is left as it was.
  if (!pack.TopRes.empty())
    play(*Ui().sgFigure, pack.TopRes + "_SkeletonData", "", "idle", 0.5f);
  else if (skin)
    play(*Ui().sgFigure, skin->SpineRes, "", "idle", 0.5f);
  else if (commander)
    play(*Ui().sgFigure, commander->SpineRes, "", "idle", 0.5f);
  else if (hero)
    play(*Ui().sgFigure, hero->SpineRes, hero->Skin, "idle", 1);
}

void ChargeView::OnClickBuyBtn() {
  const Pack* pack = Rows().ChargeGiftActivity.GetByChargeGiftId(selected_);
  if (!pack) return;
  // Whether to buy or claim is decided by the model at the click, not by the label that the button
  // had.
  if (!GetModel<IFirstChargeModel>()->IsAlreadyBuy(selected_))
    GetSystem<IMallSystem>()->PayBuyProduct(pack->PackageId);
  else if (GetModel<IFirstChargeModel>()->CanReceive(selected_))
    GetSystem<IActivitySystem>()->ReceiveChargeAward(selected_, pack->ActivityId);
  // Closes without waiting for the payment or the claim; the next OnShow reads the new state.
  Close();
}

}  // namespace App::Runtime::View
