#pragma once
#include "config/Attributes.h"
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
  int64_t Min = 0;  // lower bound
  int64_t Max = 0;  // upper bound
};
BOOST_DESCRIBE_STRUCT(AttrTypeRange, (), (Type, Min, Max))

struct RuneCfg {
  int32_t Id = 0;
  std::string Name;       // rune name, shown after the quality name in "【" "】"
  RuneType Type{};        // rune type
  RuneQuality Quality{};  // rune quality
  SpriteAtlasData Icon;   // rune icon
};
BOOST_DESCRIBE_STRUCT(RuneCfg, (), (Id, Name, Type, Quality, Icon))

struct RuneAttrCfg {
  Role::AttrType AttrType{};
  bool IsMainAttr = false;  // main attribute  or secondary attribute
  std::string Name;         // attribute name shown in the automatic divination options
};
BOOST_DESCRIBE_STRUCT(RuneAttrCfg, (), (AttrType, IsMainAttr, Name))

struct RuneConstantCfg {
  item::Simple DivinerQuickUpgradeCost;           // its Id names the item that shortens a running diviner upgrade
  int32_t DivinerQuickUpgradeItemReduceTime = 0;  // seconds one such item takes off the running upgrade
  float RuneAttrValueTakeEffectPercent = 0;
  int32_t DivinationGainExp = 0;
};
BOOST_DESCRIBE_STRUCT(RuneConstantCfg, (),
                      (DivinerQuickUpgradeCost, DivinerQuickUpgradeItemReduceTime, RuneAttrValueTakeEffectPercent,
                       DivinationGainExp))

struct RuneDivinationRateCfg {
  int32_t Rate = 0;
  item::Simple Cost;                // items paid for one divination at this rate
  RuneLevelUnlock UnlockCondition;  // condition to select this rate
};
BOOST_DESCRIBE_STRUCT(RuneDivinationRateCfg, (), (Rate, Cost, UnlockCondition))

struct RuneDivinerLevelCfg {
  int32_t Level = 0;                           // diviner level
  int32_t DivinationCount = 0;                 // divinations needed at this level before the upgrade can start
  item::Simple UpgradeCost;                    // cost of upgrading from this level
  int64_t UpgradeTakeTime = 0;                 // seconds the upgrade from this level takes
  int32_t RuneLevelLimit = 0;                  // highest rune level at this diviner level
  std::vector<int32_t> RuneQualityWeightList;  // draw weight of each rune quality
};
BOOST_DESCRIBE_STRUCT(RuneDivinerLevelCfg, (),
                      (Level, DivinationCount, UpgradeCost, UpgradeTakeTime, RuneLevelLimit, RuneQualityWeightList))

struct RuneLevelCfg {
  int32_t Level = 0;         // rune level
  int32_t NeedExpValue = 0;  // experience that fills this level
};
BOOST_DESCRIBE_STRUCT(RuneLevelCfg, (), (Level, NeedExpValue))

struct RuneQualityCfg {
  RuneQuality Quality{};
  std::string Name;
  std::vector<std::string> Colors;  // colour texts
  std::vector<AttrTypeRange> BaseAttrTypeRange;
  std::vector<float> AttrNumRate;
  item::Simple DecomposeGetRes;
  SpriteAtlasData HeaderBg;  // header of the rune tip for this quality
  std::vector<AttrTypeRange> AttrTypeRangeList;
};
BOOST_DESCRIBE_STRUCT(RuneQualityCfg, (),
                      (Quality, Name, Colors, BaseAttrTypeRange, AttrNumRate, DecomposeGetRes, HeaderBg,
                       AttrTypeRangeList))

struct RuneTypeCfg {
  RuneType Type{};  // rune type
  std::string Name;
  AutomaticDivinationType DivinationType{};
};
BOOST_DESCRIBE_STRUCT(RuneTypeCfg, (), (Type, Name, DivinationType))

}  // namespace Cfg
