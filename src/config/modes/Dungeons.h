#pragma once
#include "config/FeatureType.h"
#include "config/modes/Chapters.h"

/// The trials of the suits, the dragon, endless trials and the towers.

namespace Cfg {

struct DungeonWordEntryCfg {
  int32_t Id = 0;        // Entry id, the key
  SpriteAtlasData Icon;  // Icon of the entry on the dungeon screens and in the battle
  int32_t SkillId = 0;   // Row of the battle-skill table
  const BattleSkillCfg* SkillId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(DungeonWordEntryCfg, (), (Id, Icon, SkillId))
REFERENCES(DungeonWordEntryCfg, (SkillId, BattleSkill))

struct ArtifactDungeonSettingCfg {
  int32_t DailyTicketsTimes = 0;          // Not read by
  std::vector<item::Simple> TicketPrice;  // Price of one ticket purchase
  int32_t DailyTicketsBuyLimit = 0;       // Ticket purchases allowed per trial and day
  std::string BuyTicketTips;              // Format of the purchase confirmation
  int32_t EnterChallengeRecruit = 0;      // Hero recruit picks granted when a suit-trial battle starts
  int32_t WaveClearRecruit = 0;
  std::string RuleIntro;  // Rule text opened from the title bar of the trial list
  int32_t Duration = 0;   // Not read by
};
BOOST_DESCRIBE_STRUCT(ArtifactDungeonSettingCfg, (),
                      (DailyTicketsTimes, TicketPrice, DailyTicketsBuyLimit, BuyTicketTips, EnterChallengeRecruit,
                       WaveClearRecruit, RuleIntro, Duration))

struct ArtifactDungeonCfg {
  int32_t ID = 0;         // Trial id, the key
  std::string Name;       // Trial name
  std::string IconAtlas;  // Atlas of the trial entry's background picture
  std::string Icon;       // Sprite name of that picture
  std::string DropAtlas;  // Atlas of the background of the entry's drop area
  std::string DropIcon;   // Sprite name of that background
  std::string Des;        // Not read by
  AnyOf<UnlockCondition> UnlockCondition;
  std::vector<int32_t> ExchangeItemList;  // Artifacts  shown in the entry's drop area
  std::vector<const ArtifactCfg*> ExchangeItemList_Ref;
  item::Simple BattleCost;  // Cost of one challenge
  int32_t Currency = 0;     // Item  that pays in the trial's shop
  const Items::ItemCfg* Currency_Ref = nullptr;
  std::string LevelColor;
  Cfg::FeatureType FeatureType{};
  Cfg::GrowthFundType GrowthFundType{};
  int32_t WordEntry = 0;  // The trial's word entry
  const DungeonWordEntryCfg* WordEntry_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(ArtifactDungeonCfg, (),
                      (ID, Name, IconAtlas, Icon, DropAtlas, DropIcon, Des, UnlockCondition, ExchangeItemList,
                       BattleCost, Currency, LevelColor, FeatureType, GrowthFundType, WordEntry))
REFERENCES(ArtifactDungeonCfg, (ExchangeItemList, TbArtifact), (Currency, Item), (WordEntry, DungeonWordEntry))

struct ItemDropRange {
  int32_t ItemID = 0;  // an item id, not resolved)
  int32_t DropMinCount = 0;
  int32_t DropMaxCount = 0;
};
BOOST_DESCRIBE_STRUCT(ItemDropRange, (), (ItemID, DropMinCount, DropMaxCount))

struct ArtifactDungeonLevelCfg {
  int32_t ID = 0;         // Level id, the key
  int32_t DungeonID = 0;  // The trial
  const ArtifactDungeonCfg* DungeonID_Ref = nullptr;
  int32_t LevelDifficult = 0;                  // Difficulty number shown on the level entry
  std::string DifficultDes;                    // Not read by
  std::vector<ItemDropRange> DropRangeItem;    // Drops shown once the level has been passed
  std::vector<ItemWeight> DropRandomItem;      // Resolved
  std::vector<item::Simple> FirstPassRewards;  // Rewards shown  while the level has not been passed
  int32_t EnemyChapterId = 0;                  // Row of
  const EnemyChapterCfg* EnemyChapterId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(ArtifactDungeonLevelCfg, (),
                      (ID, DungeonID, LevelDifficult, DifficultDes, DropRangeItem, DropRandomItem, FirstPassRewards,
                       EnemyChapterId))
REFERENCES(ArtifactDungeonLevelCfg, (DungeonID, ArtifactDungeon), (EnemyChapterId, EnemyChapter))

struct ArtifactDungeonShopExchangeItem {
  int32_t Id = 0;                 // the good's id within its shop
  item::Simple Itemid;            // the item and amount obtained)
  int32_t ExchangeCount = 0;      // exchanges allowed
  item::Simple ExchangeCostItem;  // the price of one exchange)
};
BOOST_DESCRIBE_STRUCT(ArtifactDungeonShopExchangeItem, (), (Id, Itemid, ExchangeCount, ExchangeCostItem))

struct ArtifactDungeonShopCfg {
  int32_t ID = 0;
  const ArtifactDungeonCfg* ID_Ref = nullptr;
  std::vector<ArtifactDungeonShopExchangeItem> ExchangeItem;
  std::unordered_map<int32_t, const ArtifactDungeonShopExchangeItem*> ExchangeItem_Index;
};
BOOST_DESCRIBE_STRUCT(ArtifactDungeonShopCfg, (), (ID, ExchangeItem))
REFERENCES(ArtifactDungeonShopCfg, (ID, ArtifactDungeon))
INDEXES(ArtifactDungeonShopCfg, (ExchangeItem, Id))

struct DragonDungeonSettingCfg {
  int32_t DailyChallengeTimes = 0;      // Challenges per day
  std::vector<int32_t> WordEntryList1;  // Rows of DungeonWordEntry
  std::vector<const DungeonWordEntryCfg*> WordEntryList1_Ref;
  int32_t WordEntryList1MakeUse = 0;        // Not read by
  int32_t EnterChallengeRecruit = 0;        // Hero recruit picks granted when a dragon battle starts
  std::string RuleIntro;                    // Rule text of the dragon screen's question button
  std::vector<item::Simple> PreviewReward;  // Rewards previewed as item cells on the dragon screen
  std::vector<ItemWeight> BoxRewards;       // Resolved
  int32_t ChallengeStartHour = 0;           // Not read by
  int32_t ChallengeEndHour = 0;             // Not read by
  int32_t ChallengeAccountHour = 0;
  int32_t Duration = 0;  // Not read by
};
BOOST_DESCRIBE_STRUCT(DragonDungeonSettingCfg, (),
                      (DailyChallengeTimes, WordEntryList1, WordEntryList1MakeUse, EnterChallengeRecruit, RuleIntro,
                       PreviewReward, BoxRewards, ChallengeStartHour, ChallengeEndHour, ChallengeAccountHour, Duration))
REFERENCES(DragonDungeonSettingCfg, (WordEntryList1, DungeonWordEntry))

struct DragonDungeonLevelCfg {
  int32_t Id = 0;              // Level id, the key
  int32_t EnemyChapterId = 0;  // Row of
  const EnemyChapterCfg* EnemyChapterId_Ref = nullptr;
  int32_t WordEntry = 0;  // Row of DungeonWordEntry
  const DungeonWordEntryCfg* WordEntry_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(DragonDungeonLevelCfg, (), (Id, EnemyChapterId, WordEntry))
REFERENCES(DragonDungeonLevelCfg, (EnemyChapterId, EnemyChapter), (WordEntry, DungeonWordEntry))

struct DragonDungeonTreasureCfg {
  int32_t Id = 0;  // The key
  int64_t DamageReq = 0;
  int32_t RecruitRewardTimes = 0;
  int32_t JokerRewardTimes = 0;  // Above 0
};
BOOST_DESCRIBE_STRUCT(DragonDungeonTreasureCfg, (), (Id, DamageReq, RecruitRewardTimes, JokerRewardTimes))

struct DragonDungeonRankDayRewardCfg {
  int32_t Id = 0;
  RangeValue Rank;
  std::vector<item::Simple> Rewards;  // . The reward screen lists the rows in DataList order
};
BOOST_DESCRIBE_STRUCT(DragonDungeonRankDayRewardCfg, (), (Id, Rank, Rewards))

struct EndlessTrialsSettingCfg {
  std::string RuleIntro;        // Rule text of the endless-trials screen's question button
  item::Simple TicketPrice;     // Base price of one ticket
  int32_t IncreasingPrice = 0;  // Amount added to the price for every purchase already made
  item::Simple Ticket;
  std::string BuyTicketTips;       // Format of the purchase offer shown when no ticket is left
  std::vector<EnemyRandom> APool;  // First pool of normal enemies
  std::vector<EnemyRandom> BPool;  // Second pool of normal enemies, searched after APool
  std::vector<EnemyRandom> CPool;  // Pool of elite enemies
  std::vector<int32_t> DPool;      // First pool of boss enemies
  std::vector<const EnemyCfg*> DPool_Ref;
  std::vector<int32_t> FPool;  // Second pool of boss enemies, searched after DPool
  std::vector<const EnemyCfg*> FPool_Ref;
  int32_t InheritedWaves = 0;      // Waves given up when a run continues from the level's recorded wave
  std::string InheritedWavesTip;   // Format of the continue offer, passed through the language lookup
  int32_t MarkedWave = 0;          // Last wave that has a difficulty row of its own
  float IntensityCoefficient = 0;  // Growth of the HP bonus per wave beyond MarkedWave
  int32_t MaxTicketNum = 0;        // Not read by
  std::string PointRule;           // Rule text of the points screen's question button
};
BOOST_DESCRIBE_STRUCT(EndlessTrialsSettingCfg, (),
                      (RuleIntro, TicketPrice, IncreasingPrice, Ticket, BuyTicketTips, APool, BPool, CPool, DPool,
                       FPool, InheritedWaves, InheritedWavesTip, MarkedWave, IntensityCoefficient, MaxTicketNum,
                       PointRule))
REFERENCES(EndlessTrialsSettingCfg, (DPool, Enemy), (FPool, Enemy))

struct EndlessTrialsCfg {
  int32_t Id = 0;                         // Level id, the key
  std::string Name;                       // Level title, through the language lookup
  std::string ProductDesc;                // Points multiplier text shown after the label "积分倍率："
  std::string Icon;                       // Asset address of the level entry's background sprite
  Cfg::FeatureType FeatureType{};         // Feature whose unlock opens the level
  int32_t DifficultyCoefficient = 0;      // Factor of the points
  int32_t Difficulty = 0;                 // Second factor of the points
  std::vector<item::Simple> FixedReward;  // Resolved
  std::vector<item::Simple> WaveReward;   // Resolved
};
BOOST_DESCRIBE_STRUCT(EndlessTrialsCfg, (),
                      (Id, Name, ProductDesc, Icon, FeatureType, DifficultyCoefficient, Difficulty, FixedReward,
                       WaveReward))

struct EndlessTrialsDifficultyCfg {
  int32_t Id = 0;          // The key, equal to LevelId × 1000 + Wave
  int32_t Wave = 0;        // Wave number within the level, from 1
  int32_t LevelId = 0;     // The difficulty level
  int32_t WaveId = 0;      // Row of the wave table
  std::string ChapterMap;  // Battle map of the wave
  float AddHPPer = 0;      // HP bonus of the wave's enemies as a fraction )
  float AddAttackPer = 0;  // Attack bonus as a fraction
};
BOOST_DESCRIBE_STRUCT(EndlessTrialsDifficultyCfg, (), (Id, Wave, LevelId, WaveId, ChapterMap, AddHPPer, AddAttackPer))

struct EndlessTrialPointsRewardCfg {
  int32_t Id = 0;
  int32_t Point = 0;                 // points needed) and
  std::vector<item::Simple> Reward;  // . The game server reports the highest Id claimed
};
BOOST_DESCRIBE_STRUCT(EndlessTrialPointsRewardCfg, (), (Id, Point, Reward))

struct EndlessTrialsRewardCfg {
  int32_t Id = 0;
  RangeValue Rank;
  std::vector<item::Simple> Rewards;
};
BOOST_DESCRIBE_STRUCT(EndlessTrialsRewardCfg, (), (Id, Rank, Rewards))

struct EndlessTrialUpgradeLvlCfg {
  int32_t Level = 0;
  int32_t MonsterCount = 0;
};
BOOST_DESCRIBE_STRUCT(EndlessTrialUpgradeLvlCfg, (), (Level, MonsterCount))

ENUMERATION(TowerDungeonType, (DefaultTowerDungeon, 0), (SpadeTowerDungeon, 1), (HeartTowerDungeon, 2),
            (ClubsTowerDungeon, 3), (DiamondTowerDungeon, 4))

struct TowerDungeonLayerCfg {
  int32_t Id = 0;              // Layer id, the key
  int32_t Layer = 0;           // Layer number within its tower
  int32_t EnemyChapterId = 0;  // Row of
  const EnemyChapterCfg* EnemyChapterId_Ref = nullptr;
  std::vector<item::Simple> Reward;  // Rewards of passing the layer
  int64_t RecommendedPower = 0;      // Not read by
  TowerDungeonType TowerType{};      // The tower the layer belongs to
};
BOOST_DESCRIBE_STRUCT(TowerDungeonLayerCfg, (), (Id, Layer, EnemyChapterId, Reward, RecommendedPower, TowerType))
REFERENCES(TowerDungeonLayerCfg, (EnemyChapterId, EnemyChapter))

struct TowerDungeonSettingCfg {
  int32_t DailyChallengeTimes = 0;      // Not read by
  std::vector<int32_t> WordEntryList1;  // Rows of DungeonWordEntry
  std::vector<const DungeonWordEntryCfg*> WordEntryList1_Ref;
  int32_t WordEntryList1MakeUse = 0;    // Not read by
  std::vector<int32_t> WordEntryList2;  // Rows of DungeonWordEntry
  std::vector<const DungeonWordEntryCfg*> WordEntryList2_Ref;
  int32_t WordEntryList2MakeUse = 0;  // Not read by
  int32_t EnterChallengeRecruit = 0;  // Hero recruit picks granted when an abyss-tower battle starts
  int32_t NextLayerRecruit = 0;
  std::string RuleIntro;      // Rule text of the abyss-tower screen
  int32_t TotalWinTimes = 0;  // Layers that one abyss-tower battle may pass
  int32_t InvincibleBossId = 0;
  std::vector<item::Simple> GuaranteedReward;  // Resolved
  int32_t Duration = 0;                        // Not read by
  int32_t FlushDailyChallengeTimes = 0;        // Not read by
  std::vector<int32_t> FlushWordEntryList1;    // Rows of DungeonWordEntry
  std::vector<const DungeonWordEntryCfg*> FlushWordEntryList1_Ref;
  int32_t FlushWordEntryList1MakeUse = 0;    // Not read by
  std::vector<int32_t> FlushWordEntryList2;  // Rows of DungeonWordEntry
  std::vector<const DungeonWordEntryCfg*> FlushWordEntryList2_Ref;
  int32_t FlushWordEntryList2MakeUse = 0;  // Not read by
  int32_t FlushEnterChallengeRecruit = 0;  // Hero recruit picks granted when a suit-tower battle starts
  int32_t FlushNextLayerRecruit = 0;
  std::string FlushRuleIntro;
  int32_t FlushTotalWinTimes = 0;                   // Layers that one suit-tower battle may pass
  int32_t FlushInvincibleBossId = 0;                // Enemy id of the suit towers' unbeatable boss
  std::vector<item::Simple> FlushGuaranteedReward;  // Resolved
  int32_t FlushDuration = 0;                        // Not read by
  std::vector<SpriteAtlasData> FlushDungeonImage;   // Picture of each suit tower's entry, by tower index
  std::vector<std::string> FlushTitleName;          // Name of each suit tower
  std::vector<std::string> FlushOpenTimeText;       // Text of each suit tower's open day, by tower index
  std::vector<int32_t> FlushOpenTimes;              // Weekday on which each suit tower is open, by tower index
  std::string FlushDungeonChallengesLayers;         // Label of a suit tower entry's progress
  std::string FlushDungeonTitle;                    // Title of the suit-tower list screen
  std::string FlushBtnCannotChallengeClick;
  std::string FlushChallengeText;                // Not read by
  std::string FlushChallengeNoneTimesText;       // Not read by
  std::vector<item::Simple> ChallengeCost;       // Resolved
  std::vector<item::Simple> FlushChallengeCost;  // Resolved
  int32_t MaxRecoverCostNum = 0;                 // Not read by
  std::string ChallengeText;
  std::string SweepText;  // Label of the sweep button on the same screens
};
BOOST_DESCRIBE_STRUCT(TowerDungeonSettingCfg, (),
                      (DailyChallengeTimes, WordEntryList1, WordEntryList1MakeUse, WordEntryList2,
                       WordEntryList2MakeUse, EnterChallengeRecruit, NextLayerRecruit, RuleIntro, TotalWinTimes,
                       InvincibleBossId, GuaranteedReward, Duration, FlushDailyChallengeTimes, FlushWordEntryList1,
                       FlushWordEntryList1MakeUse, FlushWordEntryList2, FlushWordEntryList2MakeUse,
                       FlushEnterChallengeRecruit, FlushNextLayerRecruit, FlushRuleIntro, FlushTotalWinTimes,
                       FlushInvincibleBossId, FlushGuaranteedReward, FlushDuration, FlushDungeonImage, FlushTitleName,
                       FlushOpenTimeText, FlushOpenTimes, FlushDungeonChallengesLayers, FlushDungeonTitle,
                       FlushBtnCannotChallengeClick, FlushChallengeText, FlushChallengeNoneTimesText, ChallengeCost,
                       FlushChallengeCost, MaxRecoverCostNum, ChallengeText, SweepText))
REFERENCES(TowerDungeonSettingCfg, (WordEntryList1, DungeonWordEntry), (WordEntryList2, DungeonWordEntry),
           (FlushWordEntryList1, DungeonWordEntry), (FlushWordEntryList2, DungeonWordEntry))

}  // namespace Cfg
