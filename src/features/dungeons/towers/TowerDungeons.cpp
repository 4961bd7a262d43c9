#include "features/AllFeatures.h"
#include "features/dungeons/towers/FlushTowerDungeonModel.h"
#include "features/dungeons/towers/TowerDungeonModel.h"
#include "features/dungeons/towers/TowerDungeonSystem.h"
#include "features/dungeons/towers/screens/FlushTowerDungeonMainView.h"
#include "features/dungeons/towers/screens/FlushTowerDungeonView.h"
#include "features/dungeons/towers/screens/TowerDungeonView.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddTowerDungeons(GameParts& game) {
  game.Model<ITowerDungeonModel, TowerDungeonModel>();
  game.Model<IFlushTowerDungeonModel, FlushTowerDungeonModel>();
  game.System<ITowerDungeonSystem, TowerDungeonSystem>();
  game.System<IFlushTowerDungeonSystem, FlushTowerDungeonSystem>();
  game.Screen<FlushTowerDungeonMainView>("FlushTowerDungeonMainView");
  game.Screen<FlushTowerDungeonView>("FlushTowerDungeonView");
  game.Screen<TowerDungeonView>("TowerDungeonView");
  game.Widgets<FlushTowerDungeonItem>();
}

}  // namespace App::Runtime
