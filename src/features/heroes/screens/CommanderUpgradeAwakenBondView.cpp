/*
 * Fills a popup with a bond's two levels and three ready-made texts, from its parameters or from a
 * later event while it is open.
 */
#include "features/heroes/screens/CommanderUpgradeAwakenBondView.h"

#include "features/heroes/bonds/BondAwakenEvents.h"
#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/heroes/IHeroModel.h"

namespace App::Runtime::View {

void CommanderUpgradeAwakenBondView::OnCreate() {
  WhileOpen<Modules::BondAwakenUpgradeViewEvent>(
      *this, [this](const Modules::BondAwakenUpgradeViewEvent& event) { Fill(event.Param); });
}

void CommanderUpgradeAwakenBondView::Fill(const CommanderUpgradeAwakenBondViewParam& param) {
  const Cfg::HeroBondCfg* row = GetModel<Modules::IHeroModel>()->GetBondCfg(param.Config);
  // The indexes below need two items and three texts; anything less closes the popup.
  if (!row || param.Items.size() < 2 || param.Texts.size() < 3) return Close();
  // The left item carries the new level as well, so 2 is drawn as 1 here.
  Ui().heroBondItemLeft->SetAwakenViewItem(*row, param.Items[0].BondLevel - 1);
  Ui().heroBondItemRight->SetAwakenViewItem(*row, param.Items[1].BondLevel);
  Ui().textEffect1->text = param.Texts[0];
  Ui().textEffect2->text = param.Texts[1];
  Ui().textContent->text = param.Texts[2];
}

}  // namespace App::Runtime::View
