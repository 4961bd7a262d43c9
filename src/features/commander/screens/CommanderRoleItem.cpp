/*
 * Fills one selectable commander in a list and remembers his id for the red dot. The quality
 * variant first runs the plain Set and then replaces what differs, so changes to Set reach both.
 */
#include "features/commander/screens/CommanderRoleItem.h"

#include "game/core/looks/IQualityModel.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

void CommanderRoleItem::Set(const CommanderDbModel& commander, const Cfg::SpriteAtlasData& icon, bool isUnlock,
                            std::function<void()> onChosen, bool interactable) {
  // RefreshRedDot builds its path from this id, so Set has to run first.
  commanderId_ = commander.CfgId;
  ShowSprite(*_imgIcon, FindSprite(icon));
  _txtLevel->text = std::to_string(commander.Level);
  if (const auto* star = GetModel<ICommanderModel>()->GetStarData(commander))
    _starBar->Set(star->Icon, commander.Star, star->UIStarNum);
  _goLock->SetActive(!isUnlock);
  _toggle->interactable = interactable;
  // Set may run repeatedly on one item. Without this, handlers of earlier commanders would still
  // be called on a tap.
  _toggle->onChanged.Clear();
  // The toggle also reports being switched off, which is ignored here, and an empty `onChosen` is
  // allowed.
  _toggle->onChanged.Add([onChosen = std::move(onChosen)](bool isOn) {
    if (isOn && onChosen) onChosen();
  });
}

void CommanderRoleItem::SetQualityTypeBg(const CommanderDbModel& commander, const Cfg::SpriteAtlasData& icon,
                                         bool isUnlock, std::function<void()> onChosen, Cfg::QualityType quality,
                                         bool interactable) {
  Set(commander, icon, isUnlock, std::move(onChosen), interactable);
  ShowSprite(*Frame, FindSprite(GetModel<IQualityModel>()->GetGeneralBg(quality)));
  // Must follow Set, which has just drawn the stars with the row's icon and number of places.
  _starBar->Set(commander.Star, 0);
}

void CommanderRoleItem::RefreshRedDot(bool fromUpgradePanel) {
  _redDotListener->UpdateListener(fmt::format(
      "{}/{}", fromUpgradePanel ? RedDotPaths::COMMANDER_LEVEL : RedDotPaths::COMMANDER_STAR, commanderId_));
}

}  // namespace App::Runtime::View
