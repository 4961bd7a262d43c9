/*
 * Records for runes, the odds and costs of divination, and the levels of runes and of the diviner.
 * They hold data alone: the described members are what reflection can see, and relations between
 * rows rest on shared enum values, such as RuneCfg's type and quality, which RuneTypeCfg and
 * RuneQualityCfg carry as well. A change of an enumerator's number therefore touches several
 * records at once.
 */
#pragma once
#include "config/UnlockConditions.h"

/// Runes are drawn by divination. The diviner has levels of its own.
namespace Cfg {

ENUMERATION(RuneType, (None, 0), (Aquarius, 1), (Pisces, 2), (Aries, 3), (Taurus, 4), (Gemini, 5), (Cancer, 6),
            (Leo, 7), (Virgo, 8), (Libra, 9), (Scorpio, 10), (Sagittarius, 11), (Capricorn, 12))
ENUMERATION(RuneQuality, (None, 0), (RQ1, 1), (RQ2, 2), (RQ3, 3), (RQ4, 4), (RQ5, 5), (RQ6, 6), (RQ7, 7), (RQ8, 8),
            (RQ9, 9))
ENUMERATION(AutomaticDivinationType, (ReserveRuneQuality, 0), (ReserveSecondaryAttr1, 1), (ReserveSecondaryAttr2, 2),
            (DivinationRate, 3), (SpeedUpDivination, 4))

struct AttrTypeRange {
  Role::AttrType Type{};
  int64_t Min = 0;
  int64_t Max = 0;
};
BOOST_DESCRIBE_STRUCT(AttrTypeRange, (), (Type, Min, Max))

struct RuneCfg {
  int32_t Id = 0;
  std::string Name;
  // Starts as None, which is 0, so a type that was not set can be told from Aquarius.
  RuneType Type{};
  RuneQuality Quality{};
  SpriteAtlasData Icon;
};
BOOST_DESCRIBE_STRUCT(RuneCfg, (), (Id, Name, Type, Quality, Icon))

struct RuneAttrCfg {
  Role::AttrType AttrType{};
  bool IsMainAttr = false;
  std::string Name;
};
BOOST_DESCRIBE_STRUCT(RuneAttrCfg, (), (AttrType, IsMainAttr, Name))

struct RuneConstantCfg {
  item::Simple DivinerQuickUpgradeCost;           // the item that shortens an upgrade of the diviner
  // The diviner's UpgradeTakeTime is in seconds too, so the two divide directly: at 300 seconds
  // for each item, an upgrade of 3600 seconds takes 12.
  int32_t DivinerQuickUpgradeItemReduceTime = 0;  // seconds for each of them
  float RuneAttrValueTakeEffectPercent = 0;
  int32_t DivinationGainExp = 0;
};
BOOST_DESCRIBE_STRUCT(RuneConstantCfg, (),
                      (DivinerQuickUpgradeCost, DivinerQuickUpgradeItemReduceTime, RuneAttrValueTakeEffectPercent,
                       DivinationGainExp))

struct RuneDivinationRateCfg {
  int32_t Rate = 0;
  item::Simple Cost;
  // Held by value, so the full type must be known here, and no other kind of condition fits.
  RuneLevelUnlock UnlockCondition;
};
BOOST_DESCRIBE_STRUCT(RuneDivinationRateCfg, (), (Rate, Cost, UnlockCondition))

struct RuneDivinerLevelCfg {
  int32_t Level = 0;
  int32_t DivinationCount = 0;  // needed for the next level
  item::Simple UpgradeCost;     // of the next level
  // 64 bits wide, unlike the 32 bits of the reduction for each item; mixed arithmetic widens to
  // this type.
  int64_t UpgradeTakeTime = 0;  // seconds
  int32_t RuneLevelLimit = 0;
  std::vector<int32_t> RuneQualityWeightList;  // by quality
};
BOOST_DESCRIBE_STRUCT(RuneDivinerLevelCfg, (),
                      (Level, DivinationCount, UpgradeCost, UpgradeTakeTime, RuneLevelLimit, RuneQualityWeightList))

struct RuneLevelCfg {
  int32_t Level = 0;
  int32_t NeedExpValue = 0;  // for the next level
};
BOOST_DESCRIBE_STRUCT(RuneLevelCfg, (), (Level, NeedExpValue))

struct RuneQualityCfg {
  RuneQuality Quality{};
  std::string Name;
  std::vector<std::string> Colors;
  std::vector<AttrTypeRange> BaseAttrTypeRange;
  std::vector<float> AttrNumRate;
  item::Simple DecomposeGetRes;
  SpriteAtlasData HeaderBg;
  std::vector<AttrTypeRange> AttrTypeRangeList;
};
BOOST_DESCRIBE_STRUCT(RuneQualityCfg, (),
                      (Quality, Name, Colors, BaseAttrTypeRange, AttrNumRate, DecomposeGetRes, HeaderBg,
                       AttrTypeRangeList))

struct RuneTypeCfg {
  RuneType Type{};
  std::string Name;
  // There is no None here: 0 is ReserveRuneQuality, so a value that was not set looks the same as
  // that choice.
  AutomaticDivinationType DivinationType{};
};
BOOST_DESCRIBE_STRUCT(RuneTypeCfg, (), (Type, Name, DivinationType))

}  // namespace Cfg
