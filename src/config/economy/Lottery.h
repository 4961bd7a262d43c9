#pragma once
#include "config/Items.h"
#include "config/economy/LotteryCost.h"

/// The draws of the shop.

namespace Cfg {

ENUMERATION(LotteryPoolType, (EquipPool, 0), (HeroPool, 1), (SpadesHeroPool, 2), (HeartsHeroPool, 3),
            (ClubsHeroPool, 4), (DiamondsHeroPool, 5))
ENUMERATION(CostItemCalcType, (LotteryCostCalcEquipStep, 0), (LotteryCostCalcPoolLevel, 1))

struct AccumulatedDrawRewardData {
  int32_t DrawCount = 0;
  item::Simple Reward;  // . The lucky-draw record lists its milestones in order
};
BOOST_DESCRIBE_STRUCT(AccumulatedDrawRewardData, (), (DrawCount, Reward))

struct ShopLotteryCfg {
  int32_t Id = 0;
  std::string Name;
  std::string SubDesc1;  // word placed before "SR" and "SSR" in the box's guarantee lines
  LotteryPoolType Type{};
  std::string BaoDiSubType;
  int32_t ShowDays = 0;  // when the box is shown
  LotteryPoolType LevelupType{};
  LotteryPoolType BaodiType{};      // the pool whose pity counters  the box uses
  CostItemCalcType CostItemCalc{};  // how the draw price is found
  int32_t FreeAdLotteryNum = 0;     // the box's number of free  draws
  std::string SkeletonName;
  SpriteAtlasData Bg;     // background of the box card
  SpriteAtlasData ExpBg;  // background of the box's pool-level bar
};
BOOST_DESCRIBE_STRUCT(ShopLotteryCfg, (),
                      (Id, Name, SubDesc1, Type, BaoDiSubType, ShowDays, LevelupType, BaodiType, CostItemCalc,
                       FreeAdLotteryNum, SkeletonName, Bg, ExpBg))

struct LotteryPoolCfg {
  int32_t ID = 0;
  std::vector<item::RewardInPools> ItemPools;
  std::string Icon;
  std::string BoxSkeleton;
  std::string BoxAnimation;
  std::string OpenSkeleton;
  std::string OpenAnimation;
};
BOOST_DESCRIBE_STRUCT(LotteryPoolCfg, (), (ID, ItemPools, Icon, BoxSkeleton, BoxAnimation, OpenSkeleton, OpenAnimation))

struct LotteryPoolLevelBoxCfg {
  int32_t Level = 0;  // Type int as LotteryPoolType
  LotteryPoolType Type{};
  int32_t BoxPool = 0;  // . At pool level Level the pool type Type draws from BoxPool
  const LotteryPoolCfg* BoxPool_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(LotteryPoolLevelBoxCfg, (), (Level, Type, BoxPool))
REFERENCES(LotteryPoolLevelBoxCfg, (BoxPool, TbLotteryPool))

struct LotteryPoolLevelTimesCfg {
  int32_t Level = 0;  // Type int as LotteryPoolType
  LotteryPoolType Type{};
  int32_t LotteryTimes = 0;
};
BOOST_DESCRIBE_STRUCT(LotteryPoolLevelTimesCfg, (), (Level, Type, LotteryTimes))

struct PoolLevelLotteryCostCfg {
  int32_t Level = 0;       // Type int as LotteryPoolType
  LotteryPoolType Type{};  // SingleCost record LotteryCostItem
  Shop::LotteryCostItem SingleCost;
  Shop::LotteryCostItem TenCost;
};
BOOST_DESCRIBE_STRUCT(PoolLevelLotteryCostCfg, (), (Level, Type, SingleCost, TenCost))

struct EquipStepLotteryCostCfg {
  int32_t Step = 0;  // , Type int as
  LotteryPoolType Type{};
  Shop::LotteryCostItem SingleCost;  // TenCost record LotteryCostItem
  Shop::LotteryCostItem TenCost;
};
BOOST_DESCRIBE_STRUCT(EquipStepLotteryCostCfg, (), (Step, Type, SingleCost, TenCost))

struct LotteryBaoDiCfg {
  LotteryPoolType Type{};         // AlreadyBaoDiCount int, LotteryCount int, Quality int as
  int32_t AlreadyBaoDiCount = 0;  // LotteryCount int, Quality int as
  int32_t LotteryCount = 0;       // Quality int as
  QualityType Quality{};          // . The pity target of a box
};
BOOST_DESCRIBE_STRUCT(LotteryBaoDiCfg, (), (Type, AlreadyBaoDiCount, LotteryCount, Quality))

}  // namespace Cfg
