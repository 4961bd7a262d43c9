#pragma once
#include "battle/core/EnterBattleEvent.h"
#include "features/dungeons/secret/SecretDungeonRecords.h"

namespace App::Runtime::Modules {

/// A battle of the run at a position: with the hand, the wall and the skills that the last one has left, and reported
/// when it ends. `rewards` are shown to who wins. The mode adds who comes.
Game::Runtime::System::Battle::EnterBattleEvent PrepareSecretBattle(const Protobuf::SaveBattleData& left, int32_t pos,
                                                                    std::vector<GeneralItemData> rewards);

}  // namespace App::Runtime::Modules
