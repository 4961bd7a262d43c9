/*
 * Plugs the arena into the game through one function. It binds the model and the system to their
 * interfaces, so that other code can ask for them without knowing the classes, and then registers
 * the screens, row widgets, leaderboard and red dots.
 */
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "features/social/arena/PvpArenaEvents.h"
#include "features/social/arena/PvpArenaModel.h"
#include "features/social/arena/PvpArenaSystem.h"
#include "features/social/arena/PvpDungeonView.h"
#include "features/social/arena/PvpIndividuationView.h"
#include "features/social/arena/PvpLockEnemyDetailsView.h"
#include "features/social/arena/PvpReportView.h"
#include "features/social/arena/PvpRewardView.h"
#include "features/social/arena/PvpShopView.h"
#include "features/social/arena/PvpZombieView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/social/arena/IPvpArenaSystem.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

void AddArena(GameParts& game) {
  game.Model<PvpArena::IPvpArenaModel, PvpArena::PvpArenaModel>();
  game.System<PvpArena::IPvpArenaSystem, PvpArena::PvpArenaSystem>();
  // Screens are known by these strings. PvpArenaSystem::StartBattle names "PvpDungeonView" as the
  // place to return to, so a rename has to cover both.
  game.Screen<PvpDungeonView>("PvpDungeonView");
  game.Screen<PvpIndividuationView>("PvpIndividuationView");
  game.Screen<PvpLockEnemyDetailsView>("PvpLockEnemyDetailsView");
  game.Screen<PvpReportView>("PvpReportView");
  game.Screen<PvpRewardView>("PvpRewardView");
  game.Screen<PvpShopView>("PvpShopView");
  game.Screen<PvpZombieView>("PvpZombieView");
  game.Widgets<PvpReportItem, PvpZombieItem>();
  game.Board({4, Cfg::LeaderboardType::PvpArena, "Tessel争霸排行榜", "积分", Cfg::FeatureType::PvpArena});

  // The event carries no data, and the conditions are asked of the system. Code that changes the
  // tickets or the daily reward must therefore send it, or the dots stay as they were.
  game.RedDot(On<PvpArena::PvpArenaRedDotEvent>(
      {{PVPARENA_CHALLENGE, If<PvpArena::IPvpArenaSystem>(&PvpArena::IPvpArenaSystem::IsCanChallenge)},
       {PVPARENA_REWARD, If<PvpArena::IPvpArenaSystem>(&PvpArena::IPvpArenaSystem::IsCanGetDayReward)}}));
}

}  // namespace App::Runtime
