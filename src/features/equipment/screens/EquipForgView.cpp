/*
 * Runs the frame of the forge: the tabs of the crafts, the background and the row of worn pieces,
 * with the chosen craft opened as a child view. A tab leads to ChangeView, which opens the craft's
 * view with the current piece and redraws the row. A tap in the row sends a global event instead,
 * which updates the piece here and in the open page alike. Both item_ and page_ are thus shared by
 * the tabs and the row.
 */
#include "features/equipment/screens/EquipForgView.h"

#include "config/ConfigManager.h"
#include "config/FeatureType.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/economy/Equipment.h"
#include "engine/base/Lists.h"
#include "features/equipment/EquipEvents.h"
#include "features/equipment/screens/EquipEnhanceView.h"
#include "features/equipment/screens/EquipJewelView.h"
#include "features/equipment/screens/EquipLevelStarView.h"
#include "features/equipment/screens/EquipStrengthView.h"
#include "features/equipment/screens/EquipWashView.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/equipment/IEquipModel.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {

using namespace Modules;
using Brook::Runtime::TypeEventSystem;
using Cfg::FeatureType;

void ForgEquipItem::RefreshView(Cfg::EquipPartType part, const EquipItem& item, bool isSelect, bool showStars,
                                const std::string& redDotPath) {
  const auto& row = Rows().TbEquipPartConstant.Get(part);
  _partName->text = Text(row.Name);
  BgWear->SetActive(isSelect);
  // The tap is broadcast because the forge and the craft page each keep the selected piece and
  // must change together.
  _equipWearItem->OnRefresh(item, showStars, redDotPath, [](const EquipItem& chosen) {
    TypeEventSystem::Global().Send(ChangeForgEquipEvent{chosen});
  });
}

struct EquipForgView::Page {
  FeatureType type;
  std::type_index view;
  // Empty for a craft without red dots; otherwise DrawParts adds the part's name to it.
  std::string_view redDotPath;
  std::string_view place = "Smithy";  // the background: a child of `places`
  bool showStars = false;
};

const std::vector<EquipForgView::Page>& EquipForgView::Pages() {
  using namespace RedDotPaths;
  // The table is static because page_ and the tab handlers keep the addresses of its entries, and
  // ChangeView compares pages by address.
  static const std::vector<Page> pages = {
      {FeatureType::EquipEnhancement, typeid(EquipStrengthView), EQUIP_ENHANCE_STRENGTH},
      {FeatureType::EquipRefinement, typeid(EquipWashView), {}},
      {FeatureType::EquipPromotion, typeid(EquipEnhanceView), EQUIP_ENHANCE_ENHANCE},
      {FeatureType::EquipGem, typeid(EquipJewelView), EQUIP_ENHANCE_JEWEL, "Lapidary"},
      {FeatureType::EquipUpstar, typeid(EquipLevelStarView), EQUIP_ENHANCE_STAR, "Observatory", true}};
  return pages;
}

void EquipForgView::OnCreate() {
  WhileOpen<EquipLevelUpEvent, EquipEnhanceEvent, EquipLevelStarEvent>(*this, [this] { DrawParts(); });
  TypeEventSystem::Global()
      .Register<ChangeForgEquipEvent>([this](const ChangeForgEquipEvent& event) {
        // The piece is stored even while the forge is closed, but the row is drawn only when it is
        // open.
        item_ = event.equipItemData;
        if (IsOpen()) DrawParts();
      })
      .UnregisterWhenGameObjectDestroyed(Ui().Object());
  Ui().ResBar->Set(std::array{Cfg::ItemType::ForgedStone, Cfg::ItemType::WashStone, Cfg::ItemType::Gold});
}

void EquipForgView::OnShow() {
  // Forgets the page of the last showing, or ChangeView would return early when the same craft is
  // chosen again.
  page_ = nullptr;
  EquipSuit suit = GetModel<IEquipModel>()->GetSelectEquipSuit();
  if (suit.empty()) return Close();
  auto wanted = suit.find(Params().PartType);
  // Falls back to the first worn piece when nothing is worn on the wanted part. The check for an
  // empty suit above guarantees that there is one.
  item_ = (wanted == suit.end() ? suit.begin() : wanted)->second;
  // The list is still empty only while its first entry is built, so the first tab alone starts
  // selected.
  std::vector<GeneralBackItemData> tabs;
  for (const Page& page : Pages())
    tabs.push_back({.Type = page.type,
                    .OnAction = [this, &page](auto) { ChangeView(page); },
                    .IsOn = tabs.empty(),
                    .RedDotPath = std::string(page.redDotPath),
                    .ObjectName = std::string(Engine::EnumName(page.type))});
  Ui().GeneralBack->Set([this] { Close(); }, std::move(tabs), false, true);
}

void EquipForgView::ChangeView(const Page& page) {
  if (page_ == &page) return;
  page_ = &page;
  // Shows the background whose object name equals the page's place: the gem page turns on
  // "Lapidary" and turns off the others.
  for (auto* place : Ui().places->Children()) place->SetActive(place->name == page.place);
  UIManager::Instance()
      .OpenView(page.view, MakeParam(EquipPieceParams{item_}), {.parentView = *this, .parentNode = Ui().ChildViewRoot})
      .Forget();
  DrawParts();
}

void EquipForgView::DrawParts() {
  EquipSuit suit = GetModel<IEquipModel>()->GetSelectEquipSuit();
  int32_t place = 0;
  // The position of a shown child gives its part, counted from 0, so the children must stand in
  // the order of the enum's values.
  for (auto* child : ShownChildren(*Ui().Equips)) {
    auto part = static_cast<Cfg::EquipPartType>(place++);
    std::string redDot = page_ && !page_->redDotPath.empty()
                             ? fmt::format("{}/{}", page_->redDotPath, Engine::EnumName(part))
                             : std::string();
    child->Get<ForgEquipItem>()->RefreshView(part, Engine::At(suit, part), item_->GetCfg().PartType == part,
                                             page_ && page_->showStars, redDot);
  }
}

}  // namespace App::Runtime::View
