#pragma once
#include "config/Record.h"

// Rows that records refer to, and enumerations that they use. New values are added to those often, so include their
// headers only where you need the values.
namespace Cfg {
struct BattleSkillCfg;
struct DungeonWordEntryCfg;
struct EnemyCfg;
struct EnemyChapterCfg;
struct ImpactCfg;
struct UnlockCondition;

enum class FeatureType : int32_t;
enum class GrowthFundType : int32_t;
enum class HeroAttrType : int32_t;
enum class HeroBondClass : int32_t;
enum class HeroBondType : int32_t;
enum class HeroJobType : int32_t;
enum class ItemType : int32_t;
enum class LeaderboardType : int32_t;
enum class QualityType : int32_t;
enum class ShopLimitType : int32_t;
namespace Items {
struct ItemCfg;
}
namespace Role {
enum class AttrType : int32_t;
}
namespace Shop {
enum class LotteryDrawType : int32_t;
enum class ShopTagType : int32_t;
}  // namespace Shop
}  // namespace Cfg

/// Small records that stand in almost every table.
namespace Cfg {

namespace item {

/// One reward or cost: an item and how many of it.
struct Simple {
  int32_t Id = 0;
  const Items::ItemCfg* Id_Ref = nullptr;
  int64_t Num = 0;
  std::vector<int32_t> SpecialFuncIds;
};
BOOST_DESCRIBE_STRUCT(Simple, (), (Id, Num, SpecialFuncIds))
REFERENCES(Simple, (Id, Item))
LOWER_LABELS(Simple, Id, Num)
/// An entry that does not come from a table.
inline Simple MakeSimple(int32_t id, int64_t num, const Items::ItemCfg* item = nullptr) { return {id, item, num, {}}; }

/// An item with the least and the greatest amount of it.
struct RondomRange {
  int32_t Id = 0;
  const Items::ItemCfg* Id_Ref = nullptr;
  int32_t Min = 0;
  int32_t Max = 0;
};
BOOST_DESCRIBE_STRUCT(RondomRange, (), (Id, Min, Max))
REFERENCES(RondomRange, (Id, Item))
ALL_LOWER_LABELS(RondomRange)

}  // namespace item

namespace Role {

/// An attribute that something adds.
struct AddAttr {
  AttrType Type{};
  int64_t Value = 0;
};
BOOST_DESCRIBE_STRUCT(AddAttr, (), (Type, Value))

}  // namespace Role

/// A picture: a sprite of an atlas.
struct SpriteAtlasData {
  std::string AtlasName;
  std::string SpriteName;
};
BOOST_DESCRIBE_STRUCT(SpriteAtlasData, (), (AtlasName, SpriteName))

/// From `Min` up to `Max`, or without an end.
struct RangeValue {
  int32_t Min = 0;
  std::optional<int32_t> Max;
};
BOOST_DESCRIBE_STRUCT(RangeValue, (), (Min, Max))

/// A time of day.
struct RefreshTimeItem {
  int32_t Hour = 0;
  int32_t Minute = 0;
  int32_t Second = 0;
};
BOOST_DESCRIBE_STRUCT(RefreshTimeItem, (), (Hour, Minute, Second))

struct WeekTime {
  int32_t WeekDay = 0;
  Cfg::RefreshTimeItem RefreshTimeItem;
};
BOOST_DESCRIBE_STRUCT(WeekTime, (), (WeekDay, RefreshTimeItem))
LOWER_LABELS(WeekTime, RefreshTimeItem)

/// A cost that applies from a certain step on.
struct GradientCostItem {
  int32_t Gradient = 0;
  item::Simple Cost;
};
BOOST_DESCRIBE_STRUCT(GradientCostItem, (), (Gradient, Cost))

/// An enemy that may come, by its weight.
struct EnemyRandom {
  int32_t Id = 0;
  const EnemyCfg* Id_Ref = nullptr;
  int32_t Weight = 0;
};
BOOST_DESCRIBE_STRUCT(EnemyRandom, (), (Id, Weight))
REFERENCES(EnemyRandom, (Id, Enemy))

}  // namespace Cfg
