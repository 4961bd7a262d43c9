#include "battle/levels/TowerEnemyBattleLevelCtrl.h"

#include "config/Tables.h"
#include "config/modes/Dungeons.h"

namespace Game::Runtime::System::Battle {

LayersLevelCtrl::RulesOf TowerEnemyBattleLevelCtrl::Rules() const {
  const auto& setting = Battle::Current().Tables->TowerDungeonSetting.Data();
  // Its result is told like a chapter's: whoever lost here is helped as after a lost chapter.
  return {setting.EnterChallengeRecruit, setting.NextLayerRecruit, setting.TotalWinTimes, setting.InvincibleBossId,
          LevelType::Normal};
}

LayersLevelCtrl::RulesOf FlushTowerEnemyBattleLevelCtrl::Rules() const {
  const auto& setting = Battle::Current().Tables->TowerDungeonSetting.Data();
  return {setting.FlushEnterChallengeRecruit, setting.FlushNextLayerRecruit, setting.FlushTotalWinTimes,
          setting.FlushInvincibleBossId, LevelType::FlushTowerDungeon};
}

}  // namespace Game::Runtime::System::Battle
