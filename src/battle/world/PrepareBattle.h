#pragma once
#include "battle/core/EnterBattleEvent.h"

namespace Cfg {
enum class FeatureType : int32_t;
}

/// What all modes need to start a battle. Each adds its enemies, its rewards, and whatever else is its own:
///
///   auto battle = PrepareBattle(LevelType::ConquerDragon);
///   battle.EnemyChapterData = std::make_shared<EnemyChapterData>(*row.EnemyChapterId_Ref);
///   battle.DropDataProvider = rewards;
///   battle.LeaveAction = LeaveTo(Cfg::FeatureType::Challenge, {"DragonDungeonView"});
///   SendEvent(battle);
namespace Game::Runtime::System::Battle {

/// With the player's heroes, wall, towers, commander and artifacts, and the options that his privileges give him.
EnterBattleEvent PrepareBattle(LevelType type);

/// Returns to a tab of the lobby, and opens these screens above it, one after the other.
std::function<Engine::Task<>()> LeaveTo(Cfg::FeatureType tab, std::vector<std::string> views = {});

}  // namespace Game::Runtime::System::Battle
