/*
 * Fills the popup shown after a commander has gained a star. It sets the configuration of the star
 * just left beside that of the star just reached: level limit, attack bonus and star bar.
 */
#include "features/commander/screens/CommanderUpgradeStarView.h"

#include "config/units/Commanders.h"
#include "framework/base/extensions/StringExtension.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "ui/kit/Moves.h"

namespace App::Runtime::View {

using namespace Modules;

void CommanderUpgradeStarView::OnShow() {
  const CommanderDbModel& commander = Params().Commander;
  const ICommanderModel& model = *GetModel<ICommanderModel>();
  const auto *before = model.GetStarData(commander, commander.Star - 1), *after = model.GetStarData(commander);
  const auto* row = model.GetCfg(commander.CfgId);
  // All three rows are needed below; without one of them the popup closes instead of showing half
  // its values.
  if (!before || !after || !row) return Close();
  Ui().ShowFigure(row->SpineRes);
  // Both bars take the icon and the length from the new star, so they differ only in the number of
  // filled stars.
  Ui().starBarBefore->Set(after->Icon, commander.Star - 1, after->UIStarNum);
  Ui().starBarAfter->Set(after->Icon, commander.Star, after->UIStarNum);
  SlamStar(Ui().starBarAfter->Object(), commander.Star);
  Ui().txtLevelBefore->text = std::to_string(before->LevelUpperLimit);
  Ui().txtLevelAfter->text = std::to_string(after->LevelUpperLimit);
  Ui().txtAttackAdditionBefore->text = PercentOf(before->AttackAddition);
  Ui().txtAttackAdditionAfter->text = PercentOf(after->AttackAddition);
  // The text belongs to the star left behind, the same one CommanderView showed before the
  // upgrade.
  Ui().txtEffect->text = Text(before->ActionUnlockDesc);
  Ui().txtEffect->Object().SetActive(!Brook::IsNullOrEmptyOrWhiteSpace(before->ActionUnlockDesc));
}

}  // namespace App::Runtime::View
