/*
 * Ties the four pages of the towers' screen together. `OnCreate` initialises the pages and
 * subscribes to the events that redraw them, `OnShow` sets up the tabs, and each tab leads to
 * `OnSelect`, which shows one page and fills its title and resource bar. Three pages are
 * components that draw themselves, while the vault is built here from the shop's configuration and
 * the counts in the model. Other screens don't call this one: they send events, and the matching
 * page reads the model again.
 */
#include "features/defenses/towers/screens/DefenseTowerView.h"

#include "config/FeatureType.h"
#include "config/ItemType.h"
#include "config/units/Defenses.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/defenses/towers/IDefenseTowerSystem.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType;
using Cfg::ItemType;

// The pages are initialised before the subscriptions, so no event can reach a page whose buttons
// are not wired yet.
void DefenseTowerView::OnCreate() {
  Ui().towerPage->Init();
  Ui().craftPage->Init();
  Ui().institutePage->Init();
  WhileOpen<DefenseTowerRefreshEvent>(*this, [this] { Ui().towerPage->ShowCurrentTower(); });
  // Needed when the set of towers changes, as after an activation: the bag has to be built again,
  // not only the current tower.
  WhileOpen<DefenseTowerRefreshTowerBagEvent>(*this, [this] {
    Ui().towerPage->ShowCurrentTower();
    Ui().towerPage->OpenTowerBag();
  });
  WhileOpen<DefenseTowerRefreshStoneBagEvent>(*this, [this] { Ui().towerPage->OpenStoneBag(); });
  // Listens to every change of items because a draw may be paid in hammers or gems, and the
  // buttons must show which one applies now.
  WhileOpen<UpdateItemDataEvent>(*this, [this] { Ui().craftPage->ShowPrices(); });
  WhileOpen<RefreshStudyingEvent>(*this, [this] { Ui().institutePage->RefreshInstituteStone(); });
  WhileOpen<ResearchEvent>(*this,
                           [this](const ResearchEvent& event) { Ui().institutePage->ShowResearch(event.isFound); });
  // The offers carry a copy of the exchanged counts, so they are rebuilt when the shop changes or
  // the clock strikes.
  WhileOpen<RefreshTowerShopEvent, ClockStruckEvent>(*this, [this] { InitShop(); });
}

void DefenseTowerView::OnShow() {
  // Captures only `this`, so each tab can keep its own copy after `OnShow` has returned.
  auto select = [this](FeatureType page) { OnSelect(page); };
  Ui().generalBack->Set(
      [this] { Close(); },
      {{.Type = FeatureType::DefenseTowerPage, .OnAction = select, .IsOn = true},
       {.Type = FeatureType::CraftFamily, .OnAction = select, .RedDotPath = std::string(RedDotPaths::CRAFT)},
       {.Type = FeatureType::Institute, .OnAction = select, .RedDotPath = std::string(RedDotPaths::INSTITUTE)},
       {.Type = FeatureType::Treasure, .OnAction = select, .RedDotPath = std::string(RedDotPaths::TREASURE)}},
      false, true);
}

// Switches all four pages on every call, so the page shown before is hidden without having to be
// remembered.
void DefenseTowerView::OnSelect(FeatureType page) {
  auto& ui = Ui();
  ui.towerPage->Object().SetActive(page == FeatureType::DefenseTowerPage);
  ui.craftPage->Object().SetActive(page == FeatureType::CraftFamily);
  ui.institutePage->Object().SetActive(page == FeatureType::Institute);
  ui.treasurePage->SetActive(page == FeatureType::Treasure);
  const auto& texts = GetModel<IDefenseTowerModel>()->DefensiveTowerConstant();
  switch (page) {
    case FeatureType::DefenseTowerPage:
      ui.title->Set("防御塔", texts.DefenseTowerMainInfo);
      ui.resBar->Set(std::array{ItemType::DefenseTowerStengthenStone, ItemType::SkillStoneExperience, ItemType::Gem});
      // The tower page needs both calls: `ShowCurrentTower` is also what the refresh events use,
      // and `Show` runs only when the tab is selected.
      ui.towerPage->ShowCurrentTower();
      return ui.towerPage->Show();
    case FeatureType::CraftFamily:
      ui.title->Set("工匠之家", texts.CraftInfo);
      ui.resBar->Set(std::array{ItemType::CraftHammer, ItemType::Gold, ItemType::Gem});
      return ui.craftPage->Show();
    case FeatureType::Institute:
      ui.title->Set("研究所", texts.InstituteInfo);
      ui.resBar->Set(std::array{ItemType::MagicCrystals, ItemType::SkillStone, ItemType::Gem});
      return ui.institutePage->Show();
    // Serves the vault, the one tab without a case of its own. A fifth tab would need a case above
    // and a `SetActive` line for its page.
    default:
      ui.title->Set("宝库", "");
      ui.resBar->Set(std::array{ItemType::MagicCrystals, ItemType::SkillStone, ItemType::Gem});
      return InitShop();
  }
}

// --- The vault

void DefenseTowerView::InitShop() {
  // Builds the whole list anew each time. Each offer joins the fixed terms of a row with the
  // number of exchanges the player has already made.
  const IDefenseTowerModel& model = *GetModel<IDefenseTowerModel>();
  std::vector<DungeonShopItemData> offers;
  for (const auto& row : model.GetDefensiveTowerShopCfg())
    offers.push_back({.Cfg = std::make_shared<ShopOffer>(row.Id, row.ExchangeItem, row.DayExchangeCount,
                                                         row.ExchangeCostItem, row.LimitType),
                      .ExchangedCount = model.GetShopItemExchangedCount(row.Id),
                      .OnClick = [this](int32_t id) { BuyShopItem(id); }});
  Ui().shopGrid->SetItems(std::move(offers), true);
}

// Checks only the price before sending: if an offer costs 50, a player with 49 gets the toast and
// one with 50 goes on. The daily limit is not looked at here.
void DefenseTowerView::BuyShopItem(int32_t id) {
  for (const auto& row : GetModel<IDefenseTowerModel>()->GetDefensiveTowerShopCfg())
    if (row.Id == id && GetSystem<IItemSystem>()->GetItemCount(row.ExchangeCostItem.Id) < row.ExchangeCostItem.Num)
      return Helper::StaticHelper::ShowToast("资源不足");
  GetSystem<IDefenseTowerSystem>()->TowerShopBuy(id);
}

}  // namespace App::Runtime::View
