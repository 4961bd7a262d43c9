/*
 * Supplies the base level with two recruit numbers, for entry and for cleared waves, read from the
 * artifact dungeon's settings at each call.
 */
#include "battle/levels/ArtifactEnemyBattleLevelCtrl.h"

#include "config/Tables.h"
#include "config/modes/Dungeons.h"

namespace Game::Runtime::System::Battle {

ClearedWavesLevelCtrl::PicksOf ArtifactEnemyBattleLevelCtrl::Picks() const {
  const auto& setting = Battle::Current().Tables->ArtifactDungeonSetting.Data();
  return {.Enter = setting.EnterChallengeRecruit, .Clear = setting.WaveClearRecruit};
}

}  // namespace Game::Runtime::System::Battle
