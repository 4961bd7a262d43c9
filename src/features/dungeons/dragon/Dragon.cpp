/*
 * Registers the dragon dungeon with the game: its model and system under their interfaces, its two
 * screens under the names they are opened by, its leaderboard, its red dots and one kind of unlock
 * condition. Nothing is computed here; the dots and the condition are tied to methods that are
 * asked later.
 */
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/UnlockConditions.h"
#include "features/dungeons/dragon/DragonDungeonModel.h"
#include "features/dungeons/dragon/DragonDungeonSystem.h"
#include "features/dungeons/dragon/DragonDungeonView.h"
#include "features/dungeons/dragon/DragonEvents.h"
#include "features/dungeons/dragon/DragonRewardView.h"
#include "features/dungeons/dragon/IDragonDungeonModel.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/dungeons/dragon/IDragonDungeonSystem.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

void AddDragon(GameParts& game) {
  game.Model<IDragonDungeonModel, DragonDungeonModel>();
  game.System<IDragonDungeonSystem, DragonDungeonSystem>();
  game.Screen<DragonDungeonView>("DragonDungeonView");
  game.Screen<DragonRewardView>("DragonRewardView");
  game.Board(
      {3, Cfg::LeaderboardType::ConquerDragon, "征讨恶龙排行榜", "今日首领伤害", Cfg::FeatureType::ConquerDragon});

  // Both dots depend on DragonRedDotEvent, so code that changes the tries left or the daily reward
  // has to send it.
  game.RedDot(
      On<DragonRedDotEvent>({{DRAGON_BATTLE, If<IDragonDungeonSystem>(&IDragonDungeonSystem::IsCanChallenge)},
                             {DRAGON_REWARD, If<IDragonDungeonSystem>(&IDragonDungeonSystem::IsCanGetDayReward)}}));
  // Conditions of this kind are measured by the model's count of challenges, and the model sends
  // UnlockChangedEvent when that count rises.
  game.Unlock<Cfg::DragonChallengeNumUnlock>(Of<IDragonDungeonModel>(&IDragonDungeonModel::GetChallengeTimes));
}

}  // namespace App::Runtime
