#pragma once
#include "battle/core/EnterBattleEvent.h"
#include "game/interfaces/dungeons/secret/SecretDungeonRecords.h"

namespace App::Runtime::Modules {

/// Prepares a battle of the run at a position, with the hand, the wall and the skills that the last one has left. Its
/// result is reported when it ends; `rewards` are shown after a victory. The caller adds the enemies.
Game::Runtime::System::Battle::EnterBattleEvent PrepareSecretBattle(const Protobuf::SaveBattleData& left, int32_t pos,
                                                                    std::vector<GeneralItemData> rewards);

}  // namespace App::Runtime::Modules
