/*
 * Registers the rune feature with the game: its model, system, screens, widgets, red dots and two
 * kinds of unlock condition. All of it goes into the one GameParts object that the caller passes
 * in. The red dots ask the rune system, while the unlock conditions read levels from the model.
 */
#include "config/FeatureType.h"
#include "config/UnlockConditions.h"
#include "features/heroes/runes/IRuneModel.h"
#include "features/heroes/runes/RuneModel.h"
#include "features/heroes/runes/RuneSystem.h"
#include "features/heroes/runes/screens/AutoDivinationView.h"
#include "features/heroes/runes/screens/EllipseLayoutGroup.h"
#include "features/heroes/runes/screens/RuneDivinerSpeedUpView.h"
#include "features/heroes/runes/screens/RuneDivinerView.h"
#include "features/heroes/runes/screens/RuneTipsView.h"
#include "features/heroes/runes/screens/RuneView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/reddots/RedDotRules.h"
#include "game/interfaces/heroes/runes/IRuneSystem.h"
#include "game/interfaces/heroes/runes/RuneEvents.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

void AddRunes(GameParts& game) {
  game.Model<IRuneModel, RuneModel>();
  game.System<IRuneSystem, RuneSystem>();
  game.Screen<AutoDivinationView>("AutoDivinationView");
  // RuneDivinerView opens this screen by the same string, so the two must change together.
  game.Screen<RuneDivinerSpeedUpView>("RuneDivinerSpeedUpView");
  game.Screen<RuneDivinerView>("RuneDivinerView");
  game.Screen<RuneTipsView>("RuneTipsView");
  game.Screen<RuneView>("RuneView");
  game.Widgets<AutoDivinationItem, EllipseLayoutGroup, RuneAttrItem, RuneEllipseLayoutGroup, RuneItem,
               RuneQualityRateItem>();

  // One event covers all three paths. The diviner screen's upgrade button listens to the first or
  // the second, depending on whether an upgrade is running.
  game.RedDot(On<RuneRedDotEvent>({{RUNE_DIVINER_UPGRADE, If<IRuneSystem>(&IRuneSystem::CanUpgrade)},
                                   {RUNE_DIVINER_UPGRADE_SPEEDUP, If<IRuneSystem>(&IRuneSystem::CanSpeedUpUpgrade)},
                                   {RUNE_DIVINATION, If<IRuneSystem>(&IRuneSystem::CanDivination)}}));
  game.Unlock<Cfg::RuneLevelUnlock>(Of<IRuneModel>([](const IRuneModel& runes) {
    // Without rune data the level counts as 0, so conditions can be checked before the data
    // exists.
    const RuneSystemDataDbModel* data = runes.GetRuneSystemData();
    return data ? data->RuneLevel : 0;
  }));
  game.Unlock<Cfg::DivinerLevelUnlock>(Of<IRuneModel>([](const IRuneModel& runes) {
    const RuneSystemDataDbModel* data = runes.GetRuneSystemData();
    return data ? data->DivinerLevel : 0;
  }));
}

}  // namespace App::Runtime
