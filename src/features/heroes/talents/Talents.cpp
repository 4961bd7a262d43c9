/*
 * Registers the talent feature with the game: its model and system under their interfaces, its two
 * screens by the names used to open them, its list widgets and its red dot.
 */
#include "config/FeatureType.h"
#include "features/heroes/talents/ITalentSystem.h"
#include "features/heroes/talents/TalentModel.h"
#include "features/heroes/talents/TalentSystem.h"
#include "features/heroes/talents/screens/TalentTipsView.h"
#include "features/heroes/talents/screens/TalentView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/reddots/RedDotRules.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

void AddTalents(GameParts& game) {
  game.Model<ITalentModel, TalentModel>();
  game.System<ITalentSystem, TalentSystem>();
  game.Screen<TalentTipsView>("TalentTipsView");
  game.Screen<TalentView>("TalentView");
  game.Widgets<TalentInfoItem, TalentListItem>();

  // The rule is evaluated on TalentRedDotEvent, which TalentSystem sends after a talent was
  // learnt. IfOpen ties it to the Talent feature.
  game.RedDot(On<TalentRedDotEvent>(
      {{TANLENT,
        IfOpen<ITalentSystem>(Cfg::FeatureType::Talent, [](const ITalentSystem& t) { return t.IsCanActive(); })}}));
}

}  // namespace App::Runtime
