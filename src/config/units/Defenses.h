#pragma once
#include "config/Attributes.h"
#include "config/UnlockConditions.h"
#include "config/economy/LotteryCost.h"

/// The wall, the towers on it, and the skill stones that towers wear.

namespace Cfg {

struct DefensiveTowerCfg {
  int32_t Id = 0;
  std::string Name;
  std::string SpineRes;        // asset key of the tower's skeleton
  QualityType Quality{};       // the tower's quality
  float ExtendAttack = 0;      // the tower's attack factor
  float AttackSpeed = 0;       // attack speed handed to the battle tower
  int32_t AttackDistance = 0;  // attack range handed to the battle tower
  int32_t SkillId = 0;         // the tower's attack skill, a battle skill id handed to the battle
  int32_t FragmentItemId = 0;  // fragment item of the tower in Tables.Item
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
  QualityType Quality{};  // the quality the entry is for
  Role::AddAttr AddAttr;  // attribute type and value
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerAttr, (), (Quality, AddAttr))

/// What it costs for a quality.
struct DefensiveStoneRes {
  QualityType Quality{};  // the quality the entry is for
  item::Simple Res;       // item and amount of the cost
};
BOOST_DESCRIBE_STRUCT(DefensiveStoneRes, (), (Quality, Res))

struct DefensiveTowerLevelCfg {
  int32_t Level = 0;
  std::vector<DefensiveTowerAttr> LevelupAddAttr;  // per quality
  std::vector<DefensiveStoneRes> LevelupCost;      // per quality, the cost of reaching this level from the one below
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerLevelCfg, (), (Level, LevelupAddAttr, LevelupCost))

struct DefensiveTowerStarCfg {
  int32_t Star = 0;
  int32_t CostFragment = 0;  // fragments  needed to reach this star
  float AddAttrPercent = 0;
  float AddExtendAttackPercent = 0;  // bonus of a tower at this star on its own attack
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerStarCfg, (), (Star, CostFragment, AddAttrPercent, AddExtendAttackPercent))

struct DefensiveTowerLotteryItemsCfg {
  int32_t Id = 0;
  item::Simple RewardItem;  // item that the craft draw can give
  float Rate = 0;           // chance of the entry as a fraction
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerLotteryItemsCfg, (), (Id, RewardItem, Rate))

struct DefensiveTowerShopCfg {
  int32_t Id = 0;
  item::Simple ExchangeItem;      // what one exchange gives
  item::Simple ExchangeCostItem;  // what one exchange costs
  int32_t DayExchangeCount = 0;   // exchanges allowed per limit period
  ShopLimitType LimitType{};
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerShopCfg, (), (Id, ExchangeItem, ExchangeCostItem, DayExchangeCount, LimitType))

struct DefensiveTowerConstantCfg {
  Shop::LotteryCostItem LotteryOneCost;  // cost of one craft draw
  Shop::LotteryCostItem LotteryTenCost;  // cost of ten craft draws, same rule
  int32_t CraftTowerShowTower1 = 0;      // tower config id shown on the left of the craft page by default
  int32_t CraftTowerShowTower2 = 0;      // tower config id shown on the right, same rule
  std::string DefenseTowerMainInfo;      // rule text of the tower screen
  std::string DefenseTowerUpgradeInfo;   // rule text of tower upgrading
  std::string CraftInfo;                 // rule text of the craft page
  std::string RewardPoolInfo;            // text of the craft reward pool
  std::string InstituteInfo;             // rule text of the stone research institute
  int32_t ReaserchMaxStoreNum = 0;       // how many researched stones the institute holds at most
  int32_t StoneBagMaxNum = 0;            // capacity of the skill stone bag
  std::string StoneDecomposeInfo;
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerConstantCfg, (),
                      (LotteryOneCost, LotteryTenCost, CraftTowerShowTower1, CraftTowerShowTower2, DefenseTowerMainInfo,
                       DefenseTowerUpgradeInfo, CraftInfo, RewardPoolInfo, InstituteInfo, ReaserchMaxStoreNum,
                       StoneBagMaxNum, StoneDecomposeInfo))

struct DefensiveTowerStoneCfg {
  int32_t Id = 0;
  std::string Name;
  QualityType Quality{};  // the stone's quality
  int32_t StoneType = 0;  // kind of the stone
  item::Simple Exp;
  int32_t ItemId = 0;  // item of the stone in Tables.Item
  const Items::ItemCfg* ItemId_Ref = nullptr;
  std::string SkillStoneDesc;
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerStoneCfg, (), (Id, Name, Quality, StoneType, Exp, ItemId, SkillStoneDesc))
REFERENCES(DefensiveTowerStoneCfg, (ItemId, Item))

struct DefensiveTowerStoneLevelCfg {
  int32_t Level = 0;
  std::vector<DefensiveStoneRes> LevelupCost;  // per quality, the cost of reaching this level from the one below
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerStoneLevelCfg, (), (Level, LevelupCost))

struct DefensiveStoneResearchRate {
  QualityType Quality{};
  float Rate = 0;  // chance as a fraction
};
BOOST_DESCRIBE_STRUCT(DefensiveStoneResearchRate, (), (Quality, Rate))

struct DefensiveTowerStoneResearchCfg {
  QualityType Quality{};
  item::Simple CostItem;  // cost of one research
  std::optional<item::Simple> RewardItem;
  float UpgradeQualityRate = 0;  // chance of a quality rise, offered by the tower feature
  std::vector<DefensiveStoneResearchRate> DefensiveStoneResearchRateList;  // result chances shown on the institute
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerStoneResearchCfg, (),
                      (Quality, CostItem, RewardItem, UpgradeQualityRate, DefensiveStoneResearchRateList))

/// What a stone does at one level.
struct DefensiveTowerStoneSkillsCfg {
  int32_t StoneId = 0;
  int32_t Level = 0;                              // stone level
  std::optional<Role::AddAttr> AddAttr;           // when present, added to the wearing tower's own battle attributes
  std::optional<int32_t> SkillId;                 // when present
  std::vector<std::string> SkillStoneDescParams;  // parameters of the stone description
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerStoneSkillsCfg, (), (StoneId, Level, AddAttr, SkillId, SkillStoneDescParams))

struct DefensiveTowerStoneSlotCfg {
  int32_t Slot = 0;
  std::vector<AnyOf<UnlockCondition>> UpgradeConditions;  // conditions under which the slot opens
};
BOOST_DESCRIBE_STRUCT(DefensiveTowerStoneSlotCfg, (), (Slot, UpgradeConditions))

struct DefensiveWallCfg {
  int32_t Level = 0;
  std::string Name;
  QualityType Quality{};
  int32_t Star = 0;                     // step of the look within its quality, shown on star bars
  std::vector<std::string> SpriteList;  // sprite keys of the wall in battle by damage state
  SpriteAtlasData SmallIcon;            // small icon on the look list and in the battle damage statistics
  SpriteAtlasData BigIcon;
  std::string SpineRes;  // asset key of the wall's foreground skeleton on the wall screens
  std::vector<AnyOf<UnlockCondition>> UpgradeConditions;  // conditions of the level-up into this level
  int32_t HP = 0;  // wall hit points at this level once the wall feature is unlocked
  int32_t ResistNum = 0;
  std::vector<Engine::Vector2> TowerPos;  // positions of the tower slots as offsets from the wall's position
};
BOOST_DESCRIBE_STRUCT(DefensiveWallCfg, (),
                      (Level, Name, Quality, Star, SpriteList, SmallIcon, BigIcon, SpineRes, UpgradeConditions, HP,
                       ResistNum, TowerPos))

struct DefensiveWallConstantCfg {
  int32_t DefensiveWallInitialHp = 0;  // wall hit points before the wall feature is unlocked
};
BOOST_DESCRIBE_STRUCT(DefensiveWallConstantCfg, (), (DefensiveWallInitialHp))

struct DefensiveWallStarData {
  int32_t Star = 0;
  int32_t HPAddition = 0;  // wall hit points this skin adds at star S
  int32_t SkillId = 0;     // wall skill at star S
  int32_t SkillType = 0;
  float SkillCd = 0;         // cool-down of the wall skill
  item::Simple UpgradeCost;  // cost of going from star S to S + 1
  std::string Desc;          // text of the skin's skill at star S
};
BOOST_DESCRIBE_STRUCT(DefensiveWallStarData, (), (Star, HPAddition, SkillId, SkillType, SkillCd, UpgradeCost, Desc))

struct DefensiveWallSkinCfg {
  int32_t Id = 0;
  std::string Name;
  std::string SpineRes;
  SpriteAtlasData Background;             // background of the skin's cell
  float AttackDistance = 0;               // attack reach of the wall in battle while the skin is worn
  std::vector<Engine::Vector2> TowerPos;  // tower slot offsets while the skin is worn
  std::vector<std::string> SpriteList;    // battle sprites by damage state while the skin is worn
  SpriteAtlasData SmallIcon;              // small icon, also in the battle damage statistics while worn
  SpriteAtlasData BigIcon;                // large picture on the wall screens and the skin tips
  int32_t ItemId = 0;                     // the skin item in Tables.Item
  const Items::ItemCfg* ItemId_Ref = nullptr;
  QualityType Quality{};
  SpriteAtlasData SkillIcon;
  std::vector<DefensiveWallStarData> Stars;  // the skin's star rows, found by their Star value
  std::unordered_map<int32_t, const DefensiveWallStarData*> Stars_Index;
};
BOOST_DESCRIBE_STRUCT(DefensiveWallSkinCfg, (),
                      (Id, Name, SpineRes, Background, AttackDistance, TowerPos, SpriteList, SmallIcon, BigIcon, ItemId,
                       Quality, SkillIcon, Stars))
REFERENCES(DefensiveWallSkinCfg, (ItemId, Item))
INDEXES(DefensiveWallSkinCfg, (Stars, Star))

}  // namespace Cfg
