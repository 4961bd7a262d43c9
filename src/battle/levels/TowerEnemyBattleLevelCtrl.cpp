#include "battle/levels/TowerEnemyBattleLevelCtrl.h"

#include "config/Tables.h"
#include "config/modes/Dungeons.h"

namespace Game::Runtime::System::Battle {

LayersLevelCtrl::RulesOf TowerEnemyBattleLevelCtrl::Rules() const {
  const auto& setting = Battle::Current().Tables->TowerDungeonSetting.Data();
  // The result counts as a chapter's, so that the tutorial helps after a defeat, as it does after a lost chapter.
  return {setting.EnterChallengeRecruit, setting.NextLayerRecruit, setting.TotalWinTimes, setting.InvincibleBossId,
          LevelType::Normal};
}

LayersLevelCtrl::RulesOf FlushTowerEnemyBattleLevelCtrl::Rules() const {
  const auto& setting = Battle::Current().Tables->TowerDungeonSetting.Data();
  return {setting.FlushEnterChallengeRecruit, setting.FlushNextLayerRecruit, setting.FlushTotalWinTimes,
          setting.FlushInvincibleBossId, LevelType::FlushTowerDungeon};
}

}  // namespace Game::Runtime::System::Battle
