/*
 * Shows the result of a skin's star upgrade, the old stars and attack bonus beside the new, all
 * taken from the parameters.
 */
#include "features/commander/screens/CommanderSkinUpgradeStarView.h"

#include "ui/kit/Moves.h"

namespace App::Runtime::View {

using namespace Modules;

void CommanderSkinUpgradeStarView::OnShow() {
  const CommanderSkinUpgradeStarViewParam& param = Params();
  Ui().ShowFigure(param.SpineRes);
  Ui().starBarBefore->Set(param.OldStar, param.MaxStar);
  Ui().starBarAfter->Set(param.NewStar, param.MaxStar);
  // Comes after the bar is set, so the new stars are already there.
  SlamStar(Ui().starBarAfter->Object(), param.NewStar);
  Ui().txtLevelBefore->text = PercentOf(param.OldValue);
  Ui().txtLevelAfter->text = PercentOf(param.NewValue);
}

}  // namespace App::Runtime::View
