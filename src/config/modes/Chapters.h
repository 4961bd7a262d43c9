#pragma once
#include "config/Enumerations.h"
#include "config/UnlockConditions.h"

/// The chapters with their rewards. Ids of one kind follow each other without gaps.

namespace Cfg {

ENUMERATION(ChapterType, (Normal, 0), (Elite, 1))

struct ItemWeight {
  item::Simple Item;  // an item and amount) and
  float Weight = 0;   // its weight in a weighted choice). Used by
};
BOOST_DESCRIBE_STRUCT(ItemWeight, (), (Item, Weight))

struct ChapterCfg {
  int32_t Id = 0;              // Chapter id, the key. Ids are global over both kinds
  int32_t EnemyChapterId = 0;  // Row of the enemy-chapter table
  const EnemyChapterCfg* EnemyChapterId_Ref = nullptr;
  ChapterType Type{};
  std::string Name;         // Chapter title
  std::string SkeletonRes;  // Asset address of the chapter picture
  int32_t SweepCount = 0;   // Number of sweeps allowed without the unlimited-sweep privilege
  item::Simple SweepCost;
  int32_t WaveUplimit = 0;                       // Number of waves of the chapter battle
  item::Simple EnterCost;                        // Cost of one challenge, shown on the challenge button
  std::optional<ChapterUnlock> UnlockCondition;  // Condition that opens the chapter
  std::string FaildPopCustomGiftName;
  std::vector<int32_t> WordEntryList;  // Word entries of the chapter, rows of TbChapterWordEntry
  std::vector<const ChapterWordEntryCfg*> WordEntryList_Ref;
  int32_t ShopEquipStep = 0;
  int32_t DropEquipStep = 0;
  HeroAttrType AddWeightAttr{};
  float AddWeightFactor = 0;
  std::vector<int32_t> AddWeightJokerList;  // Rows of the joker table
  std::vector<const JokerCfg*> AddWeightJokerList_Ref;
  HeroAttrType AmountAddWeightAttr{};             // Suit whose hero cards get extra draw weight on the paid path
  float AmountAddWeight = 0;                      // Weight factor of the paid path
  std::vector<int32_t> AmountAddWeightJokerList;  // Rows of Joker whose offer weight the paid path changes
  std::vector<const JokerCfg*> AmountAddWeightJokerList_Ref;
  bool UseInAmountAdd = false;                  // The paid path applies to this chapter only when true
  int64_t ChapterPower = 0;                     // Power level of the chapter
  std::vector<int32_t> ReduceWeightHeroIdList;  // Rows of the hero table
  std::vector<const HeroCfg*> ReduceWeightHeroIdList_Ref;
  float ReduceWeight = 0;
  std::optional<SpriteAtlasData> RecommendedHeroes;  // Picture of the recommended heroes
  std::optional<SpriteAtlasData> RecommendedBond;    // Picture of the recommended suit
};
BOOST_DESCRIBE_STRUCT(ChapterCfg, (),
                      (Id, EnemyChapterId, Type, Name, SkeletonRes, SweepCount, SweepCost, WaveUplimit, EnterCost,
                       UnlockCondition, FaildPopCustomGiftName, WordEntryList, ShopEquipStep, DropEquipStep,
                       AddWeightAttr, AddWeightFactor, AddWeightJokerList, AmountAddWeightAttr, AmountAddWeight,
                       AmountAddWeightJokerList, UseInAmountAdd, ChapterPower, ReduceWeightHeroIdList, ReduceWeight,
                       RecommendedHeroes, RecommendedBond))
REFERENCES(ChapterCfg, (EnemyChapterId, EnemyChapter), (WordEntryList, TbChapterWordEntry), (AddWeightJokerList, Joker),
           (AmountAddWeightJokerList, Joker), (ReduceWeightHeroIdList, TbHero))

struct ChapterBattleDropData {
  int32_t ItemId = 0;  // a row of the item table Item
  const Items::ItemCfg* ItemId_Ref = nullptr;
  int32_t Class = 0;  // the grade shown on the item cell as "阶" followed by the number
};
BOOST_DESCRIBE_STRUCT(ChapterBattleDropData, (), (ItemId, Class))
REFERENCES(ChapterBattleDropData, (ItemId, Item))

/// A box that opens when so much of the wall is left.
struct ChapterProgressRewardData {
  int32_t HpPercent = 0;              // ten-thousandths
  std::vector<item::Simple> Rewards;  // the box's rewards). The chapter progress bar labels box 0 "成功通关"
};
BOOST_DESCRIBE_STRUCT(ChapterProgressRewardData, (), (HpPercent, Rewards))

struct ChapterRewardCfg {
  int32_t ChapterId = 0;                                   // The chapter , the key. It is not resolved
  std::vector<ChapterBattleDropData> BattleDropItems;      // Items that the chapter panel shows as possible drops
  std::vector<ChapterProgressRewardData> ProgressRewards;  // The chapter's progress boxes, in order
  std::vector<ItemWeight> IdleRewards;
  int32_t IdleEquipReward = 0;  // Row of TbChapterEquipPool for idle equipment
  const ChapterEquipPoolCfg* IdleEquipReward_Ref = nullptr;
  std::vector<ItemWeight> BattleWaveRewards;  // Per-wave battle rewards
  int32_t BattleWavelEquipReward = 0;         // Row of TbChapterEquipPool for wave equipment
  const ChapterEquipPoolCfg* BattleWavelEquipReward_Ref = nullptr;
  HeroAttrType AddWeightAttr{};             // Not read by
  float AddWeightFactor = 0;                // Not read by
  std::vector<int32_t> AddWeightJokerList;  // Rows of Joker
  std::vector<const JokerCfg*> AddWeightJokerList_Ref;
};
BOOST_DESCRIBE_STRUCT(ChapterRewardCfg, (),
                      (ChapterId, BattleDropItems, ProgressRewards, IdleRewards, IdleEquipReward, BattleWaveRewards,
                       BattleWavelEquipReward, AddWeightAttr, AddWeightFactor, AddWeightJokerList))
REFERENCES(ChapterRewardCfg, (IdleEquipReward, TbChapterEquipPool), (BattleWavelEquipReward, TbChapterEquipPool),
           (AddWeightJokerList, Joker))

struct ChapterProgressBoxData {
  std::string SkeletonRes;             // asset address of the box's skeleton animation)
  std::string SkeletonSkin;            // the skin applied to it) and
  std::vector<std::string> StepNames;  // at least four entries
};
BOOST_DESCRIBE_STRUCT(ChapterProgressBoxData, (), (SkeletonRes, SkeletonSkin, StepNames))

struct ChapterConstantCfg {
  int32_t DefaultOpenChapterId = 0;  // Row of TbChapter
  const ChapterCfg* DefaultOpenChapterId_Ref = nullptr;
  SpriteAtlasData NormalChapterIcon;  // Icon of the chapter kind shown while a normal chapter is selected
  SpriteAtlasData EliteChapterIcon;   // Icon shown while an elite chapter is selected
  std::vector<ChapterProgressBoxData> ProgressRewardBoxList;  // Looks of the progress boxes by box index
  int32_t NormalChapterDoubleRewardLimit = 0;                 // Double-reward claims of normal chapter battles allowed
  std::string IdleEarningsHelptext;                           // Rule text of the idle-earnings screen
  int32_t Duration = 0;                                       // Not read by
  int32_t JokerTimes = 0;                                     // Not read by
  float MaxAddWeightFactor = 0;  // Upper bound of the free add factor and of the reduce factor
  int32_t DayStayUnit = 0;       // Hours per unit of stay
  int32_t AmountAddWeightChallengeTimes = 0;
};
BOOST_DESCRIBE_STRUCT(ChapterConstantCfg, (),
                      (DefaultOpenChapterId, NormalChapterIcon, EliteChapterIcon, ProgressRewardBoxList,
                       NormalChapterDoubleRewardLimit, IdleEarningsHelptext, Duration, JokerTimes, MaxAddWeightFactor,
                       DayStayUnit, AmountAddWeightChallengeTimes))
REFERENCES(ChapterConstantCfg, (DefaultOpenChapterId, TbChapter))

struct EquipQualityStepWeight {
  QualityType Quality{};  // read as an int)
  int32_t Step = 0;       // equipment step) and
  float Weight = 0;       // . Used by ChapterEquipPoolCfg
};
BOOST_DESCRIBE_STRUCT(EquipQualityStepWeight, (), (Quality, Step, Weight))

struct ChapterEquipPoolCfg {
  int32_t Id = 0;
  float Probability = 0;
  int32_t BoxCount = 0;
  std::vector<EquipQualityStepWeight> EquipPool;  // . No client operation reads these fields
};
BOOST_DESCRIBE_STRUCT(ChapterEquipPoolCfg, (), (Id, Probability, BoxCount, EquipPool))

/// What makes an elite chapter special.
struct ChapterWordEntryCfg {
  int32_t Id = 0;
  std::string Name;  // title, through the language lookup)
  SpriteAtlasData Icon;
  std::string Desc;
  int32_t SkillId = 0;  // a row of the battle-skill table BattleSkill
  const BattleSkillCfg* SkillId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(ChapterWordEntryCfg, (), (Id, Name, Icon, Desc, SkillId))
REFERENCES(ChapterWordEntryCfg, (SkillId, BattleSkill))

struct EnemyChapterSetting {
  int32_t Id = 0;  // a row of the enemy table Enemy
  const EnemyCfg* Id_Ref = nullptr;
  int32_t ChapterId = 0;  // a row of EnemyChapter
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
