/*
 * Fills the popup that compares the wall before and after an upgrade. One lambda writes a config
 * row into a set of controls and is run once per side, so both sides keep the same wording and
 * order. The picture and the star animation are taken from the new row.
 */
#include "features/defenses/wall/screens/DefensiveWallUpgradeView.h"

#include "config/units/Defenses.h"
#include "game/core/text/Text.h"
#include "game/interfaces/defenses/wall/IDefensiveWallModel.h"
#include "ui/kit/Labels.h"
#include "ui/kit/Moves.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

void DefensiveWallUpgradeView::OnShow() {
  const IDefensiveWallModel& model = *GetModel<IDefensiveWallModel>();
  // Level is the one already reached: for level 5, rows 4 and 5 are compared. If either row does
  // not exist, the popup closes itself.
  const auto *before = model.GetCfg(Params().Level - 1), *after = model.GetCfg(Params().Level);
  if (!before || !after) return Close();
  auto show = [](const Cfg::DefensiveWallCfg& row, auto& name, auto& stars, auto& level, auto& hp, auto& resist) {
    name->text = Text(row.Name);
    stars->Set(row.Star, 5);
    level->text = Labelled("城墙等级", row.Level);
    hp->text = Labelled("城墙耐久", row.HP);
    resist->text = Text("抵抗前{0}次怪物攻击", row.ResistNum);
  };
  auto& ui = Ui();
  show(*before, ui.txtNameBefore, ui.starBarBefore, ui.txtLevelBefore, ui.txtHpBefore, ui.txtResistBefore);
  show(*after, ui.txtNameAfter, ui.starBarAfter, ui.txtLevelAfter, ui.txtHpAfter, ui.txtResistAfter);
  ShowSprite(*ui.imgWall, FindSprite(after->BigIcon));
  SlamStar(ui.starBarAfter->Object(), after->Star);
}

}  // namespace App::Runtime::View
