#pragma once
#include "config/UnlockConditions.h"

// Rows that the records below refer to.
namespace Cfg {
struct ChapterEquipPoolCfg;
struct ChapterRewardCfg;
struct ChapterWordEntryCfg;
struct HeroCfg;
struct JokerCfg;
}  // namespace Cfg

/// The chapters with their rewards. Ids of one kind follow each other without gaps.
namespace Cfg {

ENUMERATION(ChapterType, (Normal, 0), (Elite, 1))

struct ItemWeight {
  item::Simple Item;
  float Weight = 0;
};
BOOST_DESCRIBE_STRUCT(ItemWeight, (), (Item, Weight))

struct ChapterCfg {
  int32_t Id = 0;  // counts on over both types
  const ChapterRewardCfg* Id_Ref = nullptr;
  int32_t EnemyChapterId = 0;
  const EnemyChapterCfg* EnemyChapterId_Ref = nullptr;
  ChapterType Type{};
  std::string Name;
  std::string SkeletonRes;  // sprite, found by its own name
  int32_t SweepCount = 0;   // for players without the privilege
  item::Simple SweepCost;
  int32_t WaveUplimit = 0;
  item::Simple EnterCost;
  std::optional<ChapterUnlock> UnlockCondition;
  std::string FaildPopCustomGiftName;
  std::vector<int32_t> WordEntryList;
  std::vector<const ChapterWordEntryCfg*> WordEntryList_Ref;
  int32_t ShopEquipStep = 0;  // of the shop's equipment while this is the highest chapter passed
  int32_t DropEquipStep = 0;
  HeroAttrType AddWeightAttr{};  // comes more often the longer the player is stuck here
  float AddWeightFactor = 0;
  std::vector<int32_t> AddWeightJokerList;
  std::vector<const JokerCfg*> AddWeightJokerList_Ref;
  HeroAttrType AmountAddWeightAttr{};  // the same for players who have paid
  float AmountAddWeight = 0;
  std::vector<int32_t> AmountAddWeightJokerList;
  std::vector<const JokerCfg*> AmountAddWeightJokerList_Ref;
  bool UseInAmountAdd = false;  // only then do the three above count
  int64_t ChapterPower = 0;
  std::vector<int32_t> ReduceWeightHeroIdList;  // come less often for players who are too weak
  std::vector<const HeroCfg*> ReduceWeightHeroIdList_Ref;
  float ReduceWeight = 0;
  std::optional<SpriteAtlasData> RecommendedHeroes;
  std::optional<SpriteAtlasData> RecommendedBond;
};
BOOST_DESCRIBE_STRUCT(ChapterCfg, (),
                      (Id, EnemyChapterId, Type, Name, SkeletonRes, SweepCount, SweepCost, WaveUplimit, EnterCost,
                       UnlockCondition, FaildPopCustomGiftName, WordEntryList, ShopEquipStep, DropEquipStep,
                       AddWeightAttr, AddWeightFactor, AddWeightJokerList, AmountAddWeightAttr, AmountAddWeight,
                       AmountAddWeightJokerList, UseInAmountAdd, ChapterPower, ReduceWeightHeroIdList, ReduceWeight,
                       RecommendedHeroes, RecommendedBond))
REFERENCES(ChapterCfg, (Id, TbChapterReward), (EnemyChapterId, EnemyChapter), (WordEntryList, TbChapterWordEntry),
           (AddWeightJokerList, Joker), (AmountAddWeightJokerList, Joker), (ReduceWeightHeroIdList, TbHero))

struct ChapterBattleDropData {
  int32_t ItemId = 0;
  const Items::ItemCfg* ItemId_Ref = nullptr;
  int32_t Class = 0;  // the step of equipment
};
BOOST_DESCRIBE_STRUCT(ChapterBattleDropData, (), (ItemId, Class))
REFERENCES(ChapterBattleDropData, (ItemId, Item))

/// A box that opens when enough of the wall is left.
struct ChapterProgressRewardData {
  int32_t HpPercent = 0;  // ten-thousandths
  std::vector<item::Simple> Rewards;
};
BOOST_DESCRIBE_STRUCT(ChapterProgressRewardData, (), (HpPercent, Rewards))

struct ChapterRewardCfg {
  int32_t ChapterId = 0;
  std::vector<ChapterBattleDropData> BattleDropItems;  // shown as possible drops
  std::vector<ChapterProgressRewardData> ProgressRewards;
  std::vector<ItemWeight> IdleRewards;  // each minute; a weight is how many come on average
  int32_t IdleEquipReward = 0;
  const ChapterEquipPoolCfg* IdleEquipReward_Ref = nullptr;
  std::vector<ItemWeight> BattleWaveRewards;  // the same for each wave
  int32_t BattleWavelEquipReward = 0;
  const ChapterEquipPoolCfg* BattleWavelEquipReward_Ref = nullptr;
  HeroAttrType AddWeightAttr{};
  float AddWeightFactor = 0;
  std::vector<int32_t> AddWeightJokerList;
  std::vector<const JokerCfg*> AddWeightJokerList_Ref;
};
BOOST_DESCRIBE_STRUCT(ChapterRewardCfg, (),
                      (ChapterId, BattleDropItems, ProgressRewards, IdleRewards, IdleEquipReward, BattleWaveRewards,
                       BattleWavelEquipReward, AddWeightAttr, AddWeightFactor, AddWeightJokerList))
REFERENCES(ChapterRewardCfg, (IdleEquipReward, TbChapterEquipPool), (BattleWavelEquipReward, TbChapterEquipPool),
           (AddWeightJokerList, Joker))

struct ChapterProgressBoxData {
  std::string SkeletonRes;
  std::string SkeletonSkin;
  std::vector<std::string> StepNames;  // names of its four animations
};
BOOST_DESCRIBE_STRUCT(ChapterProgressBoxData, (), (SkeletonRes, SkeletonSkin, StepNames))

struct ChapterConstantCfg {
  int32_t DefaultOpenChapterId = 0;
  const ChapterCfg* DefaultOpenChapterId_Ref = nullptr;
  SpriteAtlasData NormalChapterIcon;
  SpriteAtlasData EliteChapterIcon;
  std::vector<ChapterProgressBoxData> ProgressRewardBoxList;
  int32_t NormalChapterDoubleRewardLimit = 0;
  std::string IdleEarningsHelptext;
  int32_t Duration = 0;
  int32_t JokerTimes = 0;
  float MaxAddWeightFactor = 0;  // the most that being stuck changes
  int32_t DayStayUnit = 0;       // hours after which it changes further
  int32_t AmountAddWeightChallengeTimes = 0;
};
BOOST_DESCRIBE_STRUCT(ChapterConstantCfg, (),
                      (DefaultOpenChapterId, NormalChapterIcon, EliteChapterIcon, ProgressRewardBoxList,
                       NormalChapterDoubleRewardLimit, IdleEarningsHelptext, Duration, JokerTimes, MaxAddWeightFactor,
                       DayStayUnit, AmountAddWeightChallengeTimes))
REFERENCES(ChapterConstantCfg, (DefaultOpenChapterId, TbChapter))

struct EquipQualityStepWeight {
  QualityType Quality{};
  int32_t Step = 0;
  float Weight = 0;
};
BOOST_DESCRIBE_STRUCT(EquipQualityStepWeight, (), (Quality, Step, Weight))

struct ChapterEquipPoolCfg {
  int32_t Id = 0;
  float Probability = 0;
  int32_t BoxCount = 0;
  std::vector<EquipQualityStepWeight> EquipPool;
};
BOOST_DESCRIBE_STRUCT(ChapterEquipPoolCfg, (), (Id, Probability, BoxCount, EquipPool))

/// What makes an elite chapter special.
struct ChapterWordEntryCfg {
  int32_t Id = 0;
  std::string Name;
  SpriteAtlasData Icon;
  std::string Desc;
  int32_t SkillId = 0;
  const BattleSkillCfg* SkillId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(ChapterWordEntryCfg, (), (Id, Name, Icon, Desc, SkillId))
REFERENCES(ChapterWordEntryCfg, (SkillId, BattleSkill))

struct EnemyChapterSetting {
  int32_t Id = 0;
  const EnemyCfg* Id_Ref = nullptr;
  int32_t ChapterId = 0;
  const EnemyChapterCfg* ChapterId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(EnemyChapterSetting, (), (Id, ChapterId))
REFERENCES(EnemyChapterSetting, (Id, Enemy), (ChapterId, EnemyChapter))

namespace Chapter {
struct MainViewLockBtnCfg {
  int32_t ID = 0;
  std::string FunctionName;
  std::string Des;
  int32_t UnlockYear = 0;
  int32_t UnlockDay = 0;
  bool IsPrepareShow = false;
  bool IsShowPanel = false;
  std::string IconAtlasName;
  std::string ShowText;
  std::string IconName;
  int32_t GuideId = 0;
  bool IsIOSCheck = false;
  Shop::LotteryDrawType LotteryType{};
  Shop::ShopTagType ShopTagType{};
  Cfg::LeaderboardType LeaderboardType{};
};
BOOST_DESCRIBE_STRUCT(MainViewLockBtnCfg, (),
                      (ID, FunctionName, Des, UnlockYear, UnlockDay, IsPrepareShow, IsShowPanel, IconAtlasName,
                       ShowText, IconName, GuideId, IsIOSCheck, LotteryType, ShopTagType, LeaderboardType))
}  // namespace Chapter

}  // namespace Cfg
