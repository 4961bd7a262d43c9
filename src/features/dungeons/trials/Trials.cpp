#include "features/AllFeatures.h"
#include "features/dungeons/trials/ArtifactDungeonModel.h"
#include "features/dungeons/trials/ArtifactDungeonSystem.h"
#include "features/dungeons/trials/screens/ArtifactDungeonLevelView.h"
#include "features/dungeons/trials/screens/ArtifactDungeonShopView.h"
#include "features/dungeons/trials/screens/ArtifactDungeonView.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddTrials(GameParts& game) {
  game.Model<IArtifactDungeonModel, ArtifactDungeonModel>();
  game.System<IArtifactDungeonSystem, ArtifactDungeonSystem>();
  game.Screen<ArtifactDungeonLevelView>("ArtifactDungeonLevelView");
  game.Screen<ArtifactDungeonShopView>("ArtifactDungeonShopView");
  game.Screen<ArtifactDungeonView>("ArtifactDungeonView");
  game.Widgets<ArtifactDungeonDropCtrl, ArtifactDungeonItem, ArtifactDungeonResItem, ArtifactLevelItem>();
}

}  // namespace App::Runtime
