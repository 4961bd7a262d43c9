/*
 * Plugs the towers into the game: models, systems, screens, leaderboard, red dots and the unlock
 * condition. Models and systems are registered under their interfaces, which is how the rest of
 * the code asks for them.
 */
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/UnlockConditions.h"
#include "features/dungeons/towers/FlushTowerDungeonModel.h"
#include "features/dungeons/towers/ITowerDungeonModel.h"
#include "features/dungeons/towers/TowerDungeonModel.h"
#include "features/dungeons/towers/TowerDungeonSystem.h"
#include "features/dungeons/towers/screens/FlushTowerDungeonMainView.h"
#include "features/dungeons/towers/screens/FlushTowerDungeonView.h"
#include "features/dungeons/towers/screens/TowerDungeonView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/dungeons/towers/ITowerDungeonSystem.h"
#include "game/interfaces/dungeons/towers/TowerEvents.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

void AddTowerDungeons(GameParts& game) {
  game.Model<ITowerDungeonModel, TowerDungeonModel>();
  game.Model<IFlushTowerDungeonModel, FlushTowerDungeonModel>();
  game.System<ITowerDungeonSystem, TowerDungeonSystem>();
  game.System<IFlushTowerDungeonSystem, FlushTowerDungeonSystem>();
  // These names are also used as plain strings by OpenView and by the systems' Leave, so a renamed
  // screen must be changed there as well.
  game.Screen<FlushTowerDungeonMainView>("FlushTowerDungeonMainView");
  game.Screen<FlushTowerDungeonView>("FlushTowerDungeonView");
  game.Screen<TowerDungeonView>("TowerDungeonView");
  game.Widgets<FlushTowerDungeonItem>();
  game.Board({2, Cfg::LeaderboardType::TowerDungeon, "地心深渊排行榜", "层数", Cfg::FeatureType::TowerDungeon});

  // Each event makes its own dot ask IsCanChallenge again. A system that changes tickets or
  // progress must therefore send the event, or the dot keeps its old state.
  game.RedDot(On<TowerRedDotEvent>({{ABYSS_BATTLE, If<ITowerDungeonSystem>(&ITowerDungeonSystem::IsCanChallenge)}}));
  game.RedDot(On<FlushTowerRedDotEvent>(
      {{ABYSS_FLUSH_BATTLE, If<IFlushTowerDungeonSystem>(&IFlushTowerDungeonSystem::IsCanChallenge)}}));
  // Measured by the layer number, not by the layer's id, which is a separate value in the model.
  game.Unlock<Cfg::AbyssLayerUnlock>(Of<ITowerDungeonModel>(&ITowerDungeonModel::GetHighestPassedLayer));
}

}  // namespace App::Runtime
