/*
 * Lists the bonds in three groups and opens the upgrade popup on a tap. ShowBonds runs when the
 * screen is shown and again on a BondAwakenViewEvent, so the levels stay current when a bond is
 * awakened in that popup.
 */
#include "features/heroes/screens/BondAwakenView.h"

#include "config/Enumerations.h"
#include "config/units/Heroes.h"
#include "features/heroes/bonds/BondAwakenEvents.h"
#include "features/heroes/bonds/IBondAwakenModel.h"
#include "features/heroes/screens/BondUpgradesView.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/heroes/IHeroSystem.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::HeroBondClass;

void BondAwakenItem::Set(const Cfg::HeroBondCfg& cfg, int32_t awakened) {
  _redDotListener->UpdateListener(GetSystem<IHeroSystem>()->GetBondAwakenRedDotPath(cfg.Type));
  _heroBondItem->SetAwakenViewItem(cfg, awakened);
  // Captures the type by value, since cfg is only a reference that may be gone when the tap comes.
  heroBondAwakeItem->SetClick(
      [type = cfg.Type] { ViewUtility::OpenView("BondUpgradesView", BondUpgradesParam{.Type = type}).Forget(); });
}

void BondAwakenView::OnCreate() {
  WhileOpen<BondAwakenViewEvent>(*this, [this] { ShowBonds(); });
}

void BondAwakenView::OnShow() {
  Ui().generalBack->Set([this] { Close(); });
  ShowBonds();
}

void BondAwakenView::ShowBonds() {
  const std::pair<Engine::SceneObject*, HeroBondClass> groups[] = {
      {Ui().pokerRoot.Get(), HeroBondClass::Pairs},
      {Ui().flushRoot.Get(), HeroBondClass::Flush},
      {Ui().straightFlushRoot.Get(), HeroBondClass::StraightFlush}};
  for (auto [root, bondClass] : groups) {
    // A layout without one of the roots just skips that group.
    if (!root) continue;
    auto rows = GetModel<IBondAwakenModel>()->GetBondCfgs(bondClass);
    for (auto [cell, row] : ShowEach(*root, rows))
      cell.Get<BondAwakenItem>()->Set(*row, GetModel<IHeroModel>()->GetHeroBondLevelByType(row->Type));
  }
}

void BondAwakenView::OnClose() {
  RecordScreen::OnClose();
  // Runs after the base class has handled the closing, and only if the opener has passed a
  // callback.
  if (auto onClose = Params().OnClose) onClose();
}

}  // namespace App::Runtime::View
