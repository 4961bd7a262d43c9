#include "features/AllFeatures.h"
#include "features/dungeons/dragon/DragonDungeonModel.h"
#include "features/dungeons/dragon/DragonDungeonSystem.h"
#include "features/dungeons/dragon/DragonDungeonView.h"
#include "features/dungeons/dragon/DragonRewardView.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddDragon(GameParts& game) {
  game.Model<IDragonDungeonModel, DragonDungeonModel>();
  game.System<IDragonDungeonSystem, DragonDungeonSystem>();
  game.Screen<DragonDungeonView>("DragonDungeonView");
  game.Screen<DragonRewardView>("DragonRewardView");
}

}  // namespace App::Runtime
