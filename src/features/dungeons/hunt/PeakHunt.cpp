#include "features/AllFeatures.h"
#include "features/dungeons/hunt/PeakHuntDungeonView.h"
#include "features/dungeons/hunt/PeakHuntModel.h"
#include "features/dungeons/hunt/PeakHuntRewardView.h"
#include "features/dungeons/hunt/PeakHuntSystem.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddPeakHunt(GameParts& game) {
  game.Model<IPeakHuntModel, PeakHuntModel>();
  game.System<IPeakHuntSystem, PeakHuntSystem>();
  game.Screen<PeakHuntDungeonView>("PeakHuntDungeonView");
  game.Screen<PeakHuntRewardView>("PeakHuntRewardView");
  game.Widgets<PeakHuntDungeonTime, PeakHuntDungeonViewRankItemCtrl, PeakHuntRewardRow, PeakHuntSide,
               PeakHuntStageToggles, PeakHuntToggleItem, PeakHuntTopRankItem>();
}

}  // namespace App::Runtime
