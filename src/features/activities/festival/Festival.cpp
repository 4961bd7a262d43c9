#include "features/AllFeatures.h"
#include "features/activities/festival/FestivalActivityModel.h"
#include "features/activities/festival/FestivalActivitySystem.h"
#include "features/activities/festival/screens/FestivalActivityBoardGameView.h"
#include "features/activities/festival/screens/FestivalActivityTaskView.h"
#include "features/activities/festival/screens/FestivalActivityView.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddFestival(GameParts& game) {
  game.Model<IFestivalActivityModel, FestivalActivityModel>();
  game.System<IFestivalActivitySystem, FestivalActivitySystem>();
  game.Screen<FestivalActivityBoardGameView>("FestivalActivityBoardGameView");
  game.Screen<FestivalActivityTaskView>("FestivalActivityTaskView");
  game.Screen<FestivalActivityView>("FestivalActivityView");
  game.Widgets<BoardGameCell, FestivalActivityBoardGameRewardItem, FestivalActivityTaskItem>();
}

}  // namespace App::Runtime
