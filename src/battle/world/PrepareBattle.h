#pragma once
#include "battle/core/EnterBattleEvent.h"

namespace Cfg {
enum class FeatureType : int32_t;
}

/// What all ways into a battle share. A mode adds who comes, what is won, and what is its own:
///
///   auto battle = PrepareBattle(LevelType::ConquerDragon);
///   battle.EnemyChapterData = std::make_shared<EnemyChapterData>(*row.EnemyChapterId_Ref);
///   battle.DropDataProvider = rewards;
///   battle.LeaveAction = LeaveTo(Cfg::FeatureType::Challenge, {"DragonDungeonView"});
///   SendEvent(battle);
namespace Game::Runtime::System::Battle {

/// With the player's heroes, wall, towers, commander and artifacts, and what his privileges allow him.
EnterBattleEvent PrepareBattle(LevelType type);

/// Back to a tab of the lobby, with these screens above it, one after the other.
std::function<Engine::Task<>()> LeaveTo(Cfg::FeatureType tab, std::vector<std::string> views = {});

}  // namespace Game::Runtime::System::Battle
