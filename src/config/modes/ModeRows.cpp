/*
 * Gathers the row types of the game modes into one list, from chapters and dungeons to the arena.
 * Records that occur only inside other rows, such as ItemDropRange, are not in it.
 */
#include "config/Attributes.h"
#include "config/Enumerations.h"
#include "config/Families.h"
#include "config/FeatureType.h"
#include "config/Schema.h"
#include "config/modes/Arena.h"
#include "config/modes/Dungeons.h"
#include "config/modes/SecretDungeon.h"

namespace Cfg {

// Names the kinds that the Effect of a SecretEffectCfg can hold. A new kind of effect must be
// added here besides being declared in SecretDungeon.h.
KINDS(SecretEffectDataBase, SecretWallHP, SecretWallDefense)

std::vector<RowType> ModeRows() {
  return Schema::RowTypes<
      ChapterCfg, ChapterRewardCfg, ChapterEquipPoolCfg, ChapterWordEntryCfg, ChapterConstantCfg,
      Chapter::MainViewLockBtnCfg, ArtifactDungeonSettingCfg, ArtifactDungeonCfg, ArtifactDungeonLevelCfg,
      ArtifactDungeonShopCfg, DungeonWordEntryCfg, TowerDungeonSettingCfg, TowerDungeonLayerCfg,
      DragonDungeonSettingCfg, DragonDungeonLevelCfg, DragonDungeonTreasureCfg, DragonDungeonRankDayRewardCfg,
      SecretDungeonSettingCfg, SecretDungeonCfg, SecretBuffCfg, SecretEffectCfg, SecretShopCfg, SecretMysteriousShopCfg,
      SecretGirdCfg, SecretModuleCfg, SecretLayerCfg, SecretLayerDifficultCfg, PvpArenaSettingCfg,
      PvpArenaRankDayRewardCfg, PvpArenaShopCfg, PvpArenaRobotCfg, PokerDungeonSettingCfg, PokerDungeonRankDayRewardCfg,
      PokerDungeonShopCfg, PokerChampRewardCfg, PeakHuntDungeonSettingCfg, PeakHuntDungeonLevelCfg,
      PeakHuntDungeonTreasureCfg, PeakHuntPreSelectionRewardCfg, PeakHuntRoundOf16RewardCfg, PeakHuntRoundOf8RewardCfg,
      PeakHuntSemiFinalsRewardCfg, PeakHuntFinalsRewardCfg, PeakHuntRewardCfg, EndlessTrialsSettingCfg,
      EndlessTrialsCfg, EndlessTrialsDifficultyCfg, EndlessTrialPointsRewardCfg, EndlessTrialsRewardCfg,
      EndlessTrialUpgradeLvlCfg>();
}

}  // namespace Cfg
