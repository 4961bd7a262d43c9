/*
 * Records that configure the trials, the dragon, the endless trials and the towers, with their
 * settings, levels, shops and rewards. They hold data and no logic: a row names other rows by id,
 * and an id paired with a table in REFERENCES has a field ending in `_Ref` beside it for the row
 * itself. Those pointers start out null and the lists of them empty, so they must be filled before
 * they are followed. A level or layer leads through EnemyChapterId to its enemies, and a word
 * entry leads on to a battle skill.
 */
#pragma once
#include "config/modes/Chapters.h"

// Rows that the records below refer to.
namespace Cfg {
// A declaration is enough here because only pointers to the row are kept. Code that reads a field
// through such a pointer needs config/units/Artifacts.h as well.
struct ArtifactCfg;
}

/// The trials of the suits, the dragon, endless trials and the towers.
namespace Cfg {

// A special rule of a dungeon, carried out by the battle skill it names. Trials, dragon levels and
// towers share this one table, so changing a row can change several modes at once.
struct DungeonWordEntryCfg {
  int32_t Id = 0;
  SpriteAtlasData Icon;
  int32_t SkillId = 0;
  const BattleSkillCfg* SkillId_Ref = nullptr;
};
// SkillId_Ref is left out on purpose, as it is derived from SkillId and is not data of its own. A
// new plain field must be added to this list, or code that walks the described members will not
// see it. The macro has to stay in the namespace of the struct, after its definition.
BOOST_DESCRIBE_STRUCT(DungeonWordEntryCfg, (), (Id, Icon, SkillId))
REFERENCES(DungeonWordEntryCfg, (SkillId, BattleSkill))

struct ArtifactDungeonSettingCfg {
  int32_t DailyTicketsTimes = 0;
  std::vector<item::Simple> TicketPrice;
  // The limit counts per trial, so with a limit of 2 a player can buy two tickets in one trial and
  // still two in another.
  int32_t DailyTicketsBuyLimit = 0;  // for each trial
  std::string BuyTicketTips;
  int32_t EnterChallengeRecruit = 0;  // recruits at the start
  int32_t WaveClearRecruit = 0;       // recruits after each wave
  std::string RuleIntro;
  int32_t Duration = 0;
};
BOOST_DESCRIBE_STRUCT(ArtifactDungeonSettingCfg, (),
                      (DailyTicketsTimes, TicketPrice, DailyTicketsBuyLimit, BuyTicketTips, EnterChallengeRecruit,
                       WaveClearRecruit, RuleIntro, Duration))

struct ArtifactDungeonCfg {
  int32_t ID = 0;
  std::string Name;
  std::string IconAtlas;
  std::string Icon;
  std::string DropAtlas;
  std::string DropIcon;
  std::string Des;
  AnyOf<UnlockCondition> UnlockCondition;
  // These are ids of artifacts and not of items, which is why they refer to TbArtifact while
  // Currency refers to Item.
  std::vector<int32_t> ExchangeItemList;  // shown as drops
  std::vector<const ArtifactCfg*> ExchangeItemList_Ref;
  item::Simple BattleCost;
  int32_t Currency = 0;  // pays in the trial's shop
  const Items::ItemCfg* Currency_Ref = nullptr;
  std::string LevelColor;
  // The type needs its namespace because the member has the same name and hides it inside the
  // struct.
  Cfg::FeatureType FeatureType{};
  Cfg::GrowthFundType GrowthFundType{};
  int32_t WordEntry = 0;
  const DungeonWordEntryCfg* WordEntry_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(ArtifactDungeonCfg, (),
                      (ID, Name, IconAtlas, Icon, DropAtlas, DropIcon, Des, UnlockCondition, ExchangeItemList,
                       BattleCost, Currency, LevelColor, FeatureType, GrowthFundType, WordEntry))
REFERENCES(ArtifactDungeonCfg, (ExchangeItemList, TbArtifact), (Currency, Item), (WordEntry, DungeonWordEntry))

struct ItemDropRange {
  int32_t ItemID = 0;
  int32_t DropMinCount = 0;
  int32_t DropMaxCount = 0;
};
BOOST_DESCRIBE_STRUCT(ItemDropRange, (), (ItemID, DropMinCount, DropMaxCount))

struct ArtifactDungeonLevelCfg {
  int32_t ID = 0;
  int32_t DungeonID = 0;
  const ArtifactDungeonCfg* DungeonID_Ref = nullptr;
  int32_t LevelDifficult = 0;
  std::string DifficultDes;
  // This list and FirstPassRewards take turns on the screen: the first pass rewards before the
  // level is passed, the range after it. A level needs both filled to show something in either
  // state.
  std::vector<ItemDropRange> DropRangeItem;  // shown once the level has been passed
  std::vector<ItemWeight> DropRandomItem;
  std::vector<item::Simple> FirstPassRewards;  // shown until then
  int32_t EnemyChapterId = 0;
  const EnemyChapterCfg* EnemyChapterId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(ArtifactDungeonLevelCfg, (),
                      (ID, DungeonID, LevelDifficult, DifficultDes, DropRangeItem, DropRandomItem, FirstPassRewards,
                       EnemyChapterId))
REFERENCES(ArtifactDungeonLevelCfg, (DungeonID, ArtifactDungeon), (EnemyChapterId, EnemyChapter))

struct ArtifactDungeonShopExchangeItem {
  int32_t Id = 0;
  item::Simple Itemid;
  int32_t ExchangeCount = 0;
  item::Simple ExchangeCostItem;
};
BOOST_DESCRIBE_STRUCT(ArtifactDungeonShopExchangeItem, (), (Id, Itemid, ExchangeCount, ExchangeCostItem))

struct ArtifactDungeonShopCfg {
  int32_t ID = 0;
  const ArtifactDungeonCfg* ID_Ref = nullptr;
  std::vector<ArtifactDungeonShopExchangeItem> ExchangeItem;
  // Finds an offer by its Id without a search, so the Ids must differ within one shop. The
  // pointers lead to elements of ExchangeItem: if that vector grows, or the record is copied, the
  // index has to be built again.
  std::unordered_map<int32_t, const ArtifactDungeonShopExchangeItem*> ExchangeItem_Index;
};
BOOST_DESCRIBE_STRUCT(ArtifactDungeonShopCfg, (), (ID, ExchangeItem))
REFERENCES(ArtifactDungeonShopCfg, (ID, ArtifactDungeon))
INDEXES(ArtifactDungeonShopCfg, (ExchangeItem, Id))

struct DragonDungeonSettingCfg {
  int32_t DailyChallengeTimes = 0;
  std::vector<int32_t> WordEntryList1;
  std::vector<const DungeonWordEntryCfg*> WordEntryList1_Ref;
  int32_t WordEntryList1MakeUse = 0;
  int32_t EnterChallengeRecruit = 0;  // recruits at the start
  std::string RuleIntro;
  std::vector<item::Simple> PreviewReward;
  std::vector<ItemWeight> BoxRewards;
  int32_t ChallengeStartHour = 0;
  int32_t ChallengeEndHour = 0;
  int32_t ChallengeAccountHour = 0;
  int32_t Duration = 0;
};
BOOST_DESCRIBE_STRUCT(DragonDungeonSettingCfg, (),
                      (DailyChallengeTimes, WordEntryList1, WordEntryList1MakeUse, EnterChallengeRecruit, RuleIntro,
                       PreviewReward, BoxRewards, ChallengeStartHour, ChallengeEndHour, ChallengeAccountHour, Duration))
REFERENCES(DragonDungeonSettingCfg, (WordEntryList1, DungeonWordEntry))

struct DragonDungeonLevelCfg {
  int32_t Id = 0;
  int32_t EnemyChapterId = 0;
  const EnemyChapterCfg* EnemyChapterId_Ref = nullptr;
  int32_t WordEntry = 0;
  const DungeonWordEntryCfg* WordEntry_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(DragonDungeonLevelCfg, (), (Id, EnemyChapterId, WordEntry))
REFERENCES(DragonDungeonLevelCfg, (EnemyChapterId, EnemyChapter), (WordEntry, DungeonWordEntry))

struct DragonDungeonTreasureCfg {
  int32_t Id = 0;
  // Needs 64 bits, since a damage of 3,000,000,000 is already beyond the 2,147,483,647 that an
  // int32_t can hold.
  int64_t DamageReq = 0;
  int32_t RecruitRewardTimes = 0;
  int32_t JokerRewardTimes = 0;  // above 0 a joker is offered
};
BOOST_DESCRIBE_STRUCT(DragonDungeonTreasureCfg, (), (Id, DamageReq, RecruitRewardTimes, JokerRewardTimes))

struct DragonDungeonRankDayRewardCfg {
  int32_t Id = 0;
  RangeValue Rank;
  std::vector<item::Simple> Rewards;
};
BOOST_DESCRIBE_STRUCT(DragonDungeonRankDayRewardCfg, (), (Id, Rank, Rewards))

struct EndlessTrialsSettingCfg {
  std::string RuleIntro;
  item::Simple TicketPrice;
  // With a price of 50 and an increase of 10, the first ticket costs 50, the second 60 and the
  // third 70.
  int32_t IncreasingPrice = 0;  // added for each ticket bought before
  item::Simple Ticket;
  std::string BuyTicketTips;
  // The order of the searches counts when an enemy stands in two pools: its entry in APool is
  // found before the one in BPool. DPool goes before FPool in the same way.
  std::vector<EnemyRandom> APool;  // enemies, searched first
  std::vector<EnemyRandom> BPool;  // enemies, searched after them
  std::vector<EnemyRandom> CPool;  // elite enemies
  // The boss pools are plain enemy ids with pointers beside them, unlike the three pools above,
  // which hold EnemyRandom records.
  std::vector<int32_t> DPool;      // bosses, searched first
  std::vector<const EnemyCfg*> DPool_Ref;
  std::vector<int32_t> FPool;  // bosses, searched after them
  std::vector<const EnemyCfg*> FPool_Ref;
  // If the last run reached wave 40 and this is 5, the next one resumes at wave 35.
  int32_t InheritedWaves = 0;  // a run resumes this many waves before the last one reached
  std::string InheritedWavesTip;
  int32_t MarkedWave = 0;          // the last wave with a difficulty of its own
  float IntensityCoefficient = 0;  // HP that each wave after it adds
  int32_t MaxTicketNum = 0;
  std::string PointRule;
};
BOOST_DESCRIBE_STRUCT(EndlessTrialsSettingCfg, (),
                      (RuleIntro, TicketPrice, IncreasingPrice, Ticket, BuyTicketTips, APool, BPool, CPool, DPool,
                       FPool, InheritedWaves, InheritedWavesTip, MarkedWave, IntensityCoefficient, MaxTicketNum,
                       PointRule))
REFERENCES(EndlessTrialsSettingCfg, (DPool, Enemy), (FPool, Enemy))

struct EndlessTrialsCfg {
  int32_t Id = 0;
  std::string Name;
  std::string ProductDesc;
  std::string Icon;
  Cfg::FeatureType FeatureType{};
  // Both factors apply together: with 3 here and a Difficulty of 2, points count six times. A zero
  // in either, which is the default, leaves no points.
  int32_t DifficultyCoefficient = 0;  // points are multiplied by it
  int32_t Difficulty = 0;             // and by this
  std::vector<item::Simple> FixedReward;
  std::vector<item::Simple> WaveReward;
};
BOOST_DESCRIBE_STRUCT(EndlessTrialsCfg, (),
                      (Id, Name, ProductDesc, Icon, FeatureType, DifficultyCoefficient, Difficulty, FixedReward,
                       WaveReward))

struct EndlessTrialsDifficultyCfg {
  // Level 2 and wave 15 give 2015. Waves must stay below 1000, or ids collide: level 1 with wave
  // 1000 would give 2000, the same as level 2 with wave 0.
  int32_t Id = 0;  // LevelId × 1000 + Wave
  int32_t Wave = 0;
  int32_t LevelId = 0;
  int32_t WaveId = 0;
  std::string ChapterMap;
  // A value of 0.25 adds a quarter; writing 25 would add 25 times the HP.
  float AddHPPer = 0;  // fractions, like the attack
  float AddAttackPer = 0;
};
BOOST_DESCRIBE_STRUCT(EndlessTrialsDifficultyCfg, (), (Id, Wave, LevelId, WaveId, ChapterMap, AddHPPer, AddAttackPer))

struct EndlessTrialPointsRewardCfg {
  int32_t Id = 0;
  int32_t Point = 0;
  std::vector<item::Simple> Reward;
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
  int32_t Id = 0;
  int32_t Layer = 0;
  int32_t EnemyChapterId = 0;
  const EnemyChapterCfg* EnemyChapterId_Ref = nullptr;
  std::vector<item::Simple> Reward;
  int64_t RecommendedPower = 0;
  // Empty braces give the value 0, so a layer that sets no type counts as DefaultTowerDungeon.
  TowerDungeonType TowerType{};
};
BOOST_DESCRIBE_STRUCT(TowerDungeonLayerCfg, (), (Id, Layer, EnemyChapterId, Reward, RecommendedPower, TowerType))
REFERENCES(TowerDungeonLayerCfg, (EnemyChapterId, EnemyChapter))

/// The abyss tower; fields that begin with `Flush` are for the towers of the suits.
struct TowerDungeonSettingCfg {
  int32_t DailyChallengeTimes = 0;
  std::vector<int32_t> WordEntryList1;
  std::vector<const DungeonWordEntryCfg*> WordEntryList1_Ref;
  int32_t WordEntryList1MakeUse = 0;
  std::vector<int32_t> WordEntryList2;
  std::vector<const DungeonWordEntryCfg*> WordEntryList2_Ref;
  int32_t WordEntryList2MakeUse = 0;
  int32_t EnterChallengeRecruit = 0;
  int32_t NextLayerRecruit = 0;
  std::string RuleIntro;
  int32_t TotalWinTimes = 0;  // layers that one battle can pass before the invincible boss ends it
  // A bare id: it is not among the REFERENCES of this record and has no pointer beside it, so a
  // reader has to look the boss up. FlushInvincibleBossId is the same.
  int32_t InvincibleBossId = 0;
  std::vector<item::Simple> GuaranteedReward;
  int32_t Duration = 0;
  int32_t FlushDailyChallengeTimes = 0;
  std::vector<int32_t> FlushWordEntryList1;
  std::vector<const DungeonWordEntryCfg*> FlushWordEntryList1_Ref;
  int32_t FlushWordEntryList1MakeUse = 0;
  std::vector<int32_t> FlushWordEntryList2;
  std::vector<const DungeonWordEntryCfg*> FlushWordEntryList2_Ref;
  int32_t FlushWordEntryList2MakeUse = 0;
  int32_t FlushEnterChallengeRecruit = 0;
  int32_t FlushNextLayerRecruit = 0;
  std::string FlushRuleIntro;
  int32_t FlushTotalWinTimes = 0;
  int32_t FlushInvincibleBossId = 0;
  std::vector<item::Simple> FlushGuaranteedReward;
  int32_t FlushDuration = 0;
  // Image, title, opening text and weekday of the suit towers lie in four separate lists, and
  // nothing in the record keeps their lengths equal. Change them together when a tower is added or
  // removed.
  std::vector<SpriteAtlasData> FlushDungeonImage;
  std::vector<std::string> FlushTitleName;
  std::vector<std::string> FlushOpenTimeText;
  std::vector<int32_t> FlushOpenTimes;  // weekday of each tower
  std::string FlushDungeonChallengesLayers;
  std::string FlushDungeonTitle;
  std::string FlushBtnCannotChallengeClick;
  std::string FlushChallengeText;
  std::string FlushChallengeNoneTimesText;
  std::vector<item::Simple> ChallengeCost;
  std::vector<item::Simple> FlushChallengeCost;
  int32_t MaxRecoverCostNum = 0;
  std::string ChallengeText;
  std::string SweepText;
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
