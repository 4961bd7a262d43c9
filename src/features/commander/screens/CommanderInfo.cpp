/*
 * Draws a commander, or a commander in a skin, onto one set of widgets. Both ways share the small
 * setters below, so level, stars, picture and battle power follow the same rules in each. The
 * name's color belongs to the level, and is therefore set in SetLevel and not with the name's
 * text.
 */
#include "features/commander/screens/CommanderInfo.h"

#include "framework/base/extensions/ColorExtension.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/interfaces/commander/ICommanderSystem.h"
#include "ui/kit/Figures.h"
#include "ui/kit/Moves.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

// Without a given power, the player's own from the attribute system is shown.
void CommanderInfo::Set(const CommanderDbModel& commander, bool isUpgrade) {
  Set(commander, GetSystem<IAttrSystem>()->GetBattlePower(), isUpgrade);
}

void CommanderInfo::Set(const CommanderDbModel& commander, int64_t battlePower, bool isUpgrade) {
  const ICommanderSystem& system = *GetSystem<ICommanderSystem>();
  SetSpine(system.GetShowSpine(commander));
  _txtName->text = Text(system.GetShowName(commander));
  SetLevel(commander.Level);
  SetStar(commander.Star, commander);
  SetBattlePower(battlePower);
  if (!isUpgrade) return;
  _sgUpgradeLevel->PlayAt(0);
  Swell(_sgIcon->Object());
}

void CommanderInfo::SetSkin(const CommanderSkinData& skin) {
  SetSpine(skin.Cfg->SpineRes);
  _txtName->text = Text(skin.Cfg->Name);
  SetLevel(skin.Commander.Level);
  SetStar(skin.Star, skin.Commander);
  // A negative power switches off the details button.
  SetBattlePower(-1);
}

void CommanderInfo::SetLevel(int32_t level) {
  _txtLevel->text = std::to_string(level);
  // Level 0 has the color and badge of level 1, though the text still says 0.
  const auto* row = GetModel<ICommanderModel>()->GetLevelCfg(std::max(level, 1));
  if (!row) return;
  _txtName->color = Kestrel::Core::Extensions::ToColor(row->ClassColor);
  ShowSprite(*_imgBadge, FindSprite(row->Badge));
}

// `star` is passed separately because a skin has its own count, while the icon and the number of
// places come from the commander's row.
void CommanderInfo::SetStar(int32_t star, const CommanderDbModel& commander) {
  if (const auto* row = GetModel<ICommanderModel>()->GetStarData(commander))
    _starBar->Set(row->Icon, star, row->UIStarNum);
}

void CommanderInfo::SetBattlePower(int64_t power) {
  _btnBattlePowerDetails->Object().SetActive(power >= 0);
  _txtBattlePower->text = std::to_string(power);
  _btnBattlePowerDetails->SetClick([] { ViewUtility::OpenView("EquipAttrView").Forget(); });
}

void CommanderInfo::SetSpine(const std::string& spineRes) {
  // The same figure is left running; starting it at each redraw, such as after a level-up, would
  // set its animation back.
  if (spineRes == spineRes_) return;
  spineRes_ = spineRes;
  PlayFigure(*_sgIcon, spineRes);
}

}  // namespace App::Runtime::View
