#pragma once
#include "config/Shared.h"

// Rows that the records below refer to.
namespace Cfg::Items {
struct RandomItemPoolCfg;
}

/// The catalogue of all items, and the pools that items are drawn from.
namespace Cfg {

namespace item {
ENUMERATION(JumpType, (JumpToNU, 0), (JumpToTreasure, 1), (JumpToExercises, 2), (JumpToPellet, 3), (JumpToZhenFa, 4),
            (JumpToFuLu, 5), (JumpToSummon, 6), (JumpToZhenYuan, 7), (JumpToFriend, 8))
}  // namespace item

struct PoolWeightItem {
  int32_t ID = 0;
  const Items::ItemCfg* ID_Ref = nullptr;
  int32_t Num = 0;
  float Weight = 0;
};
BOOST_DESCRIBE_STRUCT(PoolWeightItem, (), (ID, Num, Weight))
REFERENCES(PoolWeightItem, (ID, Item))

struct RewardPool {
  int32_t ID = 0;
  const Items::RandomItemPoolCfg* ID_Ref = nullptr;
  int32_t Num = 0;
  float Weight = 0;
};
BOOST_DESCRIBE_STRUCT(RewardPool, (), (ID, Num, Weight))
REFERENCES(RewardPool, (ID, RandomItemPool))

namespace Items {

struct ItemCfg {
  int32_t ID = 0;
  std::string Name;            // a source text, shown through the language lookup
  bool MonitorChange = false;  // a currency: it has a type of its own, and is known even before the player has any
  item::JumpType JumpType{};
  ItemType Type{};
  int32_t BagType = 0;
  std::string ChildSign;
  item::Simple BuyPrice;
  item::Simple ExChange;
  int32_t ExChangeRadio = 0;
  item::Simple ExChange2;
  std::optional<SpriteAtlasData> Icon;
  QualityType Quality{};
  int32_t MaxNum = 0;
  std::optional<SpriteAtlasData> ResIcon;
  std::string Desc;
  std::vector<std::string> SourceList;  // where to get the item, one line each
};
BOOST_DESCRIBE_STRUCT(ItemCfg, (),
                      (ID, Name, MonitorChange, JumpType, Type, BagType, ChildSign, BuyPrice, ExChange, ExChangeRadio,
                       ExChange2, Icon, Quality, MaxNum, ResIcon, Desc, SourceList))

/// A pool from which a draw picks entries by their weight.
struct RandomItemPoolCfg {
  int32_t ID = 0;
  std::string Name;
  QualityType Quality{};
  std::vector<PoolWeightItem> ItemPools;
  int32_t ItemID = 0;
  const ItemCfg* ItemID_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(RandomItemPoolCfg, (), (ID, Name, Quality, ItemPools, ItemID))
REFERENCES(RandomItemPoolCfg, (ItemID, Item))

struct ItemDropPoolCfg {
  int32_t PoolID = 0;
  ItemType PoolType{};
  std::map<QualityType, int32_t> RankProbability;
};
BOOST_DESCRIBE_STRUCT(ItemDropPoolCfg, (), (PoolID, PoolType, RankProbability))

}  // namespace Items

namespace item {

/// A reward that is drawn from pools or given outright.
struct RandomRewardItem : FamilyRecord {};
FAMILY(RandomRewardItem)

struct RewardInPools : Kind<RewardInPools, RandomRewardItem> {
  RewardPool Pools;
};
BOOST_DESCRIBE_STRUCT(RewardInPools, (), (Pools))

struct RewardInTable : Kind<RewardInTable, RandomRewardItem> {
  Simple Item;
};
BOOST_DESCRIBE_STRUCT(RewardInTable, (), (Item))

}  // namespace item

namespace Chapter {

struct GuaJiGain : Kind<GuaJiGain, item::RandomRewardItem> {
  item::Simple Item;
  float Probability = 0;
};
BOOST_DESCRIBE_STRUCT(GuaJiGain, (), (Item, Probability))

struct GuaJiGainRelayActivity : Kind<GuaJiGainRelayActivity, item::RandomRewardItem> {
  int32_t Num = 0;
  float Probability = 0;
};
BOOST_DESCRIBE_STRUCT(GuaJiGainRelayActivity, (), (Num, Probability))

}  // namespace Chapter
}  // namespace Cfg
