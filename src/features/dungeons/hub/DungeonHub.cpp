/*
 * Adds the hub's screen to the game under the name it is opened by, and the entry widget it
 * consists of.
 */
#include "config/FeatureType.h"
#include "features/dungeons/hub/DungeonMainView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace View;

void AddDungeonHub(GameParts& game) {
  game.Screen<DungeonMainView>("DungeonMainView");
  game.Widgets<DungeonItem>();
}

}  // namespace App::Runtime
