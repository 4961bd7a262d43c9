#pragma once
#include "config/Shared.h"
#include "config/economy/LotteryCost.h"

/// The wall, the towers on it, and the skill stones that towers wear.
namespace Cfg {

struct DefensiveTowerCfg {
  int32_t Id = 0;
  std::string Name;
  std::string SpineRes;
  QualityType Quality{};
  float ExtendAttack = 0;      // a factor of the attack that the battle gives towers
  float AttackSpeed = 0;       // seconds between two shots
  int32_t AttackDistance = 0;  // thousandths of the way from the wall to the top
  int32_t SkillId = 0;
  int32_t FragmentItemId = 0;
  const Items::ItemCfg* FragmentItemId_Ref = nullptr;
  int32_t BondTowerId = 0;
  int32_t BondSkillId = 0;
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerCfg, (),
                      (Id, Name, SpineRes, Quality, ExtendAttack, AttackSpeed, AttackDistance, SkillId, FragmentItemId,
                       BondTowerId, BondSkillId))
REFERENCES(DefensiveTowerCfg, (FragmentItemId, Item))

/// What towers of a quality have at a level.
struct DefensiveTowerAttr {
  QualityType Quality{};
  Role::AddAttr AddAttr;
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerAttr, (), (Quality, AddAttr))

/// What an upgrade costs for a quality.
struct DefensiveStoneRes {
  QualityType Quality{};
  item::Simple Res;
};
BOOST_DESCRIBE_STRUCT(DefensiveStoneRes, (), (Quality, Res))

struct DefensiveTowerLevelCfg {
  int32_t Level = 0;
  std::vector<DefensiveTowerAttr> LevelupAddAttr;
  std::vector<DefensiveStoneRes> LevelupCost;  // of reaching this level
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerLevelCfg, (), (Level, LevelupAddAttr, LevelupCost))

struct DefensiveTowerStarCfg {
  int32_t Star = 0;
  int32_t CostFragment = 0;  // of reaching this star
  float AddAttrPercent = 0;
  float AddExtendAttackPercent = 0;  // a fraction of the tower's own attack
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerStarCfg, (), (Star, CostFragment, AddAttrPercent, AddExtendAttackPercent))

struct DefensiveTowerLotteryItemsCfg {
  int32_t Id = 0;
  item::Simple RewardItem;
  float Rate = 0;  // a fraction
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerLotteryItemsCfg, (), (Id, RewardItem, Rate))

struct DefensiveTowerShopCfg {
  int32_t Id = 0;
  item::Simple ExchangeItem;
  item::Simple ExchangeCostItem;
  int32_t DayExchangeCount = 0;  // within the time of the limit
  ShopLimitType LimitType{};
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerShopCfg, (), (Id, ExchangeItem, ExchangeCostItem, DayExchangeCount, LimitType))

struct DefensiveTowerConstantCfg {
  Shop::LotteryCostItem LotteryOneCost;
  Shop::LotteryCostItem LotteryTenCost;
  int32_t CraftTowerShowTower1 = 0;  // shown on the left before the player chooses
  int32_t CraftTowerShowTower2 = 0;  // and on the right
  std::string DefenseTowerMainInfo;
  std::string DefenseTowerUpgradeInfo;
  std::string CraftInfo;
  std::string RewardPoolInfo;
  std::string InstituteInfo;
  int32_t ReaserchMaxStoreNum = 0;
  int32_t StoneBagMaxNum = 0;
  std::string StoneDecomposeInfo;
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerConstantCfg, (),
                      (LotteryOneCost, LotteryTenCost, CraftTowerShowTower1, CraftTowerShowTower2, DefenseTowerMainInfo,
                       DefenseTowerUpgradeInfo, CraftInfo, RewardPoolInfo, InstituteInfo, ReaserchMaxStoreNum,
                       StoneBagMaxNum, StoneDecomposeInfo))

struct DefensiveTowerStoneCfg {
  int32_t Id = 0;
  std::string Name;
  QualityType Quality{};
  int32_t StoneType = 0;  // a tower wears one stone of a type
  item::Simple Exp;
  int32_t ItemId = 0;
  const Items::ItemCfg* ItemId_Ref = nullptr;
  std::string SkillStoneDesc;  // with a placeholder for the first of the level's parameters, as a percentage
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerStoneCfg, (), (Id, Name, Quality, StoneType, Exp, ItemId, SkillStoneDesc))
REFERENCES(DefensiveTowerStoneCfg, (ItemId, Item))

struct DefensiveTowerStoneLevelCfg {
  int32_t Level = 0;
  std::vector<DefensiveStoneRes> LevelupCost;  // of reaching this level
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerStoneLevelCfg, (), (Level, LevelupCost))

struct DefensiveStoneResearchRate {
  QualityType Quality{};
  float Rate = 0;  // a fraction
};
BOOST_DESCRIBE_STRUCT(DefensiveStoneResearchRate, (), (Quality, Rate))

struct DefensiveTowerStoneResearchCfg {
  QualityType Quality{};
  item::Simple CostItem;
  std::optional<item::Simple> RewardItem;
  float UpgradeQualityRate = 0;  // a fraction
  std::vector<DefensiveStoneResearchRate> DefensiveStoneResearchRateList;
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerStoneResearchCfg, (),
                      (Quality, CostItem, RewardItem, UpgradeQualityRate, DefensiveStoneResearchRateList))

/// What a stone does at one level.
struct DefensiveTowerStoneSkillsCfg {
  int32_t StoneId = 0;
  int32_t Level = 0;
  std::optional<Role::AddAttr> AddAttr;
  std::optional<int32_t> SkillId;
  std::vector<std::string> SkillStoneDescParams;
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerStoneSkillsCfg, (), (StoneId, Level, AddAttr, SkillId, SkillStoneDescParams))

struct DefensiveTowerStoneSlotCfg {
  int32_t Slot = 0;
  std::vector<AnyOf<UnlockCondition>> UpgradeConditions;
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerStoneSlotCfg, (), (Slot, UpgradeConditions))

struct DefensiveWallCfg {
  int32_t Level = 0;
  std::string Name;
  QualityType Quality{};
  int32_t Star = 0;                     // within the quality
  std::vector<std::string> SpriteList;  // from whole to broken
  SpriteAtlasData SmallIcon;
  SpriteAtlasData BigIcon;
  std::string SpineRes;
  std::vector<AnyOf<UnlockCondition>> UpgradeConditions;  // for reaching this level
  int32_t HP = 0;
  int32_t ResistNum = 0;                  // hits that it takes without harm
  std::vector<Engine::Vector2> TowerPos;  // from the wall's own position
};
BOOST_DESCRIBE_STRUCT(DefensiveWallCfg, (),
                      (Level, Name, Quality, Star, SpriteList, SmallIcon, BigIcon, SpineRes, UpgradeConditions, HP,
                       ResistNum, TowerPos))

struct DefensiveWallConstantCfg {
  int32_t DefensiveWallInitialHp = 0;  // until the wall can be upgraded
};
BOOST_DESCRIBE_STRUCT(DefensiveWallConstantCfg, (), (DefensiveWallInitialHp))

struct DefensiveWallStarData {
  int32_t Star = 0;
  int32_t HPAddition = 0;
  int32_t SkillId = 0;
  int32_t SkillType = 0;
  float SkillCd = 0;         // seconds
  item::Simple UpgradeCost;  // of the next star
  std::string Desc;
};
BOOST_DESCRIBE_STRUCT(DefensiveWallStarData, (), (Star, HPAddition, SkillId, SkillType, SkillCd, UpgradeCost, Desc))

struct DefensiveWallSkinCfg {
  int32_t Id = 0;
  std::string Name;
  std::string SpineRes;
  SpriteAtlasData Background;
  float AttackDistance = 0;
  std::vector<Engine::Vector2> TowerPos;  // instead of the wall's own, like the sprites
  std::vector<std::string> SpriteList;
  SpriteAtlasData SmallIcon;
  SpriteAtlasData BigIcon;
  int32_t ItemId = 0;
  const Items::ItemCfg* ItemId_Ref = nullptr;
  QualityType Quality{};
  SpriteAtlasData SkillIcon;
  std::vector<DefensiveWallStarData> Stars;
  std::unordered_map<int32_t, const DefensiveWallStarData*> Stars_Index;
};
BOOST_DESCRIBE_STRUCT(DefensiveWallSkinCfg, (),
                      (Id, Name, SpineRes, Background, AttackDistance, TowerPos, SpriteList, SmallIcon, BigIcon, ItemId,
                       Quality, SkillIcon, Stars))
REFERENCES(DefensiveWallSkinCfg, (ItemId, Item))
INDEXES(DefensiveWallSkinCfg, (Stars, Star))

}  // namespace Cfg
