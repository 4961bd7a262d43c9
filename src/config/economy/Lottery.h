#pragma once
#include "config/Items.h"
#include "config/economy/LotteryCost.h"

/// The draws of the shop.
namespace Cfg {

ENUMERATION(LotteryPoolType, (EquipPool, 0), (HeroPool, 1), (SpadesHeroPool, 2), (HeartsHeroPool, 3),
            (ClubsHeroPool, 4), (DiamondsHeroPool, 5))
ENUMERATION(CostItemCalcType, (LotteryCostCalcEquipStep, 0), (LotteryCostCalcPoolLevel, 1))

struct AccumulatedDrawRewardData {
  int32_t DrawCount = 0;  // from this many draws on
  item::Simple Reward;
};
BOOST_DESCRIBE_STRUCT(AccumulatedDrawRewardData, (), (DrawCount, Reward))

struct ShopLotteryCfg {
  int32_t Id = 0;
  std::string Name;
  std::string SubDesc1;  // the name of what is drawn, in the lines about guaranteed draws
  LotteryPoolType Type{};
  std::string BaoDiSubType;
  int32_t ShowDays = 0;           // -1: always, 1: on odd days since the player began, 2: on even ones
  LotteryPoolType LevelupType{};  // the pool whose level counts
  LotteryPoolType BaodiType{};    // the pool whose draws count towards the guaranteed ones
  CostItemCalcType CostItemCalc{};
  int32_t FreeAdLotteryNum = 0;
  std::string SkeletonName;
  SpriteAtlasData Bg;
  SpriteAtlasData ExpBg;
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
  int32_t Level = 0;
  LotteryPoolType Type{};
  int32_t BoxPool = 0;
  const LotteryPoolCfg* BoxPool_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(LotteryPoolLevelBoxCfg, (), (Level, Type, BoxPool))
REFERENCES(LotteryPoolLevelBoxCfg, (BoxPool, TbLotteryPool))

struct LotteryPoolLevelTimesCfg {
  int32_t Level = 0;
  LotteryPoolType Type{};
  int32_t LotteryTimes = 0;
};
BOOST_DESCRIBE_STRUCT(LotteryPoolLevelTimesCfg, (), (Level, Type, LotteryTimes))

struct PoolLevelLotteryCostCfg {
  int32_t Level = 0;
  LotteryPoolType Type{};
  Shop::LotteryCostItem SingleCost;
  Shop::LotteryCostItem TenCost;
};
BOOST_DESCRIBE_STRUCT(PoolLevelLotteryCostCfg, (), (Level, Type, SingleCost, TenCost))

struct EquipStepLotteryCostCfg {
  int32_t Step = 0;
  LotteryPoolType Type{};
  Shop::LotteryCostItem SingleCost;
  Shop::LotteryCostItem TenCost;
};
BOOST_DESCRIBE_STRUCT(EquipStepLotteryCostCfg, (), (Step, Type, SingleCost, TenCost))

struct LotteryBaoDiCfg {
  LotteryPoolType Type{};
  int32_t AlreadyBaoDiCount = 0;  // the row applies after this many guaranteed draws
  int32_t LotteryCount = 0;       // draws until the next
  QualityType Quality{};
};
BOOST_DESCRIBE_STRUCT(LotteryBaoDiCfg, (), (Type, AlreadyBaoDiCount, LotteryCount, Quality))

}  // namespace Cfg
