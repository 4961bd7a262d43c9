/*
 * Defines the table rows behind equipment as plain data, from the piece itself to the costs and
 * bonuses of improving it. Many numbers depend on both the step and the quality of a piece: the
 * row is chosen by step, and a small list inside it is then searched for the quality. Other tables
 * are keyed by level, attribute or item instead. Units differ between fields, some being
 * percentages and one a plain factor, so check the unit before combining two of them.
 */
#pragma once
#include "config/Shared.h"

/// Equipment: pieces for six part slots, with what strengthening, washing, jewels, stars and suits add and cost.
namespace Cfg {

// Parts count from 0, so an unfilled EquipPartType reads as PartOne, not as "no part".
// SecondaryAttrQuality counts from 1, so there an unfilled 0 matches no grade.
ENUMERATION(EquipPartType, (PartOne, 0), (PartTwo, 1), (PartThree, 2), (PartFour, 3), (PartFive, 4), (PartSix, 5))
ENUMERATION(EquipSuitType, (None, 0), (AttackSuit, 1), (HpSuit, 2), (RichSuit, 3))
ENUMERATION(SecondaryAttrQuality, (F, 1), (E, 2), (D, 3), (C, 4), (B, 5), (A, 6), (S, 7), (SS, 8), (SSS, 9), (RS, 10))

struct PartJewelCfg {
  Role::AttrType AttrType{};
  int32_t MaxNum = 0;  // jewels of this attribute on the part
};
BOOST_DESCRIBE_STRUCT(PartJewelCfg, (), (AttrType, MaxNum))

struct EquipPartCfg {
  EquipPartType PartType{};
  // Despite its name this is a list of limits, one entry for an attribute and the number of its
  // jewels, and not an attribute itself.
  std::vector<PartJewelCfg> AttrType;
};
BOOST_DESCRIBE_STRUCT(EquipPartCfg, (), (PartType, AttrType))

struct EquipPartConstantCfg {
  EquipPartType Part{};
  std::string Name;
  SpriteAtlasData EmptyBg;
};
BOOST_DESCRIBE_STRUCT(EquipPartConstantCfg, (), (Part, Name, EmptyBg))

struct EquipSkillCfg {
  int32_t ID = 0;
  int32_t SkillStrong = 0;
  const BattleSkillCfg* SkillStrong_Ref = nullptr;
  int32_t SkillWeakness = 0;
  const BattleSkillCfg* SkillWeakness_Ref = nullptr;
  std::string Detail;
  int32_t WeaknessChapter = 0;  // once it is passed, the weak skill takes over
};
BOOST_DESCRIBE_STRUCT(EquipSkillCfg, (), (ID, SkillStrong, SkillWeakness, Detail, WeaknessChapter))
REFERENCES(EquipSkillCfg, (SkillStrong, BattleSkill), (SkillWeakness, BattleSkill))

struct EquipQualityPartPoolCfg {
  int32_t Id = 0;
  QualityType RandomItemQuality{};
  EquipPartType PartType{};
  int32_t ItemID = 0;
  const Items::ItemCfg* ItemID_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(EquipQualityPartPoolCfg, (), (Id, RandomItemQuality, PartType, ItemID))
REFERENCES(EquipQualityPartPoolCfg, (ItemID, Item))

struct EquipClassPoolCfg {
  int32_t Id = 0;
  int32_t Class = 0;
  int32_t ItemID = 0;
  const Items::ItemCfg* ItemID_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(EquipClassPoolCfg, (), (Id, Class, ItemID))
REFERENCES(EquipClassPoolCfg, (ItemID, Item))

struct QualityAttrValuePair {
  // Entry of a list inside a row for one step. The list is not a map, so nothing stops a quality
  // from being absent or listed twice; a search by Quality needs an answer for no match.
  QualityType Quality{};
  Role::AttrType Attr{};
  int32_t AttrValue = 0;
};
BOOST_DESCRIBE_STRUCT(QualityAttrValuePair, (), (Quality, Attr, AttrValue))

struct QualityEnhanceCost {
  QualityType Quality{};
  item::Simple Cost;
};
BOOST_DESCRIBE_STRUCT(QualityEnhanceCost, (), (Quality, Cost))

struct QualityStrengthLimitLevel {
  QualityType Quality{};
  int32_t LimitLevel = 0;
};
BOOST_DESCRIBE_STRUCT(QualityStrengthLimitLevel, (), (Quality, LimitLevel))

struct SecondaryQualityRatio {
  QualityType Quality{};
  // Divide by 100 before use as a factor: 80 applied to a value of 50 gives 40.
  float Ratio = 0;  // percent
};
BOOST_DESCRIBE_STRUCT(SecondaryQualityRatio, (), (Quality, Ratio))

struct StrengthAddValue {
  QualityType Quality{};
  int32_t AddValue = 0;
};
BOOST_DESCRIBE_STRUCT(StrengthAddValue, (), (Quality, AddValue))

struct EquipResonanceQualityCondition {
  int32_t Step = 0;
  QualityType Quality{};
  int32_t Count = 0;
};
BOOST_DESCRIBE_STRUCT(EquipResonanceQualityCondition, (), (Step, Quality, Count))

struct EquipSuitAttr {
  Role::AttrType Type{};
  int32_t Value = 0;
};
BOOST_DESCRIBE_STRUCT(EquipSuitAttr, (), (Type, Value))

struct RankToResCfg {
  QualityType Rank{};
  std::string RankKey1;
  std::string RankBgKey1;
  std::string RankKey2;
  std::string BattleBgKey;
  std::string BattleSkillKey;
  std::string RankButtomKey;
  std::string CubeBgKye;
  std::string RankUpgrade;
  std::string QualityName;
  std::string QualityColor;  // "#rrggbb", of texts
  std::string QualityStar;
  std::string QualityFrameBG;
};
BOOST_DESCRIBE_STRUCT(RankToResCfg, (),
                      (Rank, RankKey1, RankBgKey1, RankKey2, BattleBgKey, BattleSkillKey, RankButtomKey, CubeBgKye,
                       RankUpgrade, QualityName, QualityColor, QualityStar, QualityFrameBG))

struct SecondaryAttrRankToResCfg {
  SecondaryAttrQuality RankSecondaryAttrQuality{};
  std::string RankToResRankKey;
};
BOOST_DESCRIBE_STRUCT(SecondaryAttrRankToResCfg, (), (RankSecondaryAttrQuality, RankToResRankKey))

namespace Equip {
struct EquipItemCfg {
  int32_t ID = 0;  // the `Cid` of a piece
  int32_t ItemID = 0;
  const Items::ItemCfg* ItemID_Ref = nullptr;
  int32_t Step = 0;  // the higher, the better
  QualityType Quality{};
  EquipPartType PartType{};
  Role::AttrType MainAttrType{};
  item::Simple DisassembleGainItem;  // what taking it apart gives
  int32_t SecondaryAttrCount = 0;
  int32_t WearJewelCount = 0;
  // Has no _Ref pointer beside it, unlike ItemID, so the skill row has to be looked up by this id.
  int32_t SkillID = 0;  // a row of `TbEquipSkillCfg`
};
BOOST_DESCRIBE_STRUCT(EquipItemCfg, (),
                      (ID, ItemID, Step, Quality, PartType, MainAttrType, DisassembleGainItem, SecondaryAttrCount,
                       WearJewelCount, SkillID))
REFERENCES(EquipItemCfg, (ItemID, Item))

struct EquipResonanceCfg {
  int32_t Level = 0;
  EquipResonanceQualityCondition QualityCondition;
  int32_t NeedEquipStrengthCount = 0;  // of all parts together
  Role::AddAttr FinalAttr;
};
BOOST_DESCRIBE_STRUCT(EquipResonanceCfg, (), (Level, QualityCondition, NeedEquipStrengthCount, FinalAttr))

struct EquipSecondaryAttrProbabilityCfg {
  Role::AttrType AttrType{};
  float Probability = 0;
};
BOOST_DESCRIBE_STRUCT(EquipSecondaryAttrProbabilityCfg, (), (AttrType, Probability))

struct EquipBaseValueCfg {
  int32_t EquipStep = 0;
  std::vector<QualityAttrValuePair> QualityAttrValues;
};
BOOST_DESCRIBE_STRUCT(EquipBaseValueCfg, (), (EquipStep, QualityAttrValues))

struct EquipSecondaryRatioCfg {
  int32_t EquipStep = 0;
  std::vector<SecondaryQualityRatio> SecondaryQualityRatios;
};
BOOST_DESCRIBE_STRUCT(EquipSecondaryRatioCfg, (), (EquipStep, SecondaryQualityRatios))

struct EquipSecondaryValueCfg {
  Role::AttrType AttrType{};
  int32_t AttrValue = 0;
};
BOOST_DESCRIBE_STRUCT(EquipSecondaryValueCfg, (), (AttrType, AttrValue))

struct EquipStrengthLimitCfg {
  int32_t EquipStep = 0;
  std::vector<QualityStrengthLimitLevel> QualityStrengthLimitLevels;
};
BOOST_DESCRIBE_STRUCT(EquipStrengthLimitCfg, (), (EquipStep, QualityStrengthLimitLevels))

struct EquipStrengthCostCfg {
  int32_t Level = 0;
  // Has no quality in it: pieces of every quality pay the same for a level, and only the value
  // gained, in the list below, differs by quality.
  std::vector<item::Simple> StrengthCost;
  std::vector<StrengthAddValue> StrengthAddValues;
};
BOOST_DESCRIBE_STRUCT(EquipStrengthCostCfg, (), (Level, StrengthCost, StrengthAddValues))

struct EquipWashCostCfg {
  int32_t EquipStep = 0;
  std::vector<item::Simple> CostItem;
};
BOOST_DESCRIBE_STRUCT(EquipWashCostCfg, (), (EquipStep, CostItem))

struct EquipEnhanceCostCfg {
  int32_t EquipStep = 0;
  std::vector<QualityEnhanceCost> QualityEnhanceCosts;
};
BOOST_DESCRIBE_STRUCT(EquipEnhanceCostCfg, (), (EquipStep, QualityEnhanceCosts))

struct EquipJewelCfg {
  int32_t ID = 0;
  int32_t Itemid = 0;
  const Items::ItemCfg* Itemid_Ref = nullptr;
  int32_t Level = 0;
  Role::AttrType AttrType{};
  // 64 bits wide, while the other attribute values here are 32. Add jewels up in a 64-bit sum, or
  // large values may be cut off.
  int64_t AttrValue = 0;
};
BOOST_DESCRIBE_STRUCT(EquipJewelCfg, (), (ID, Itemid, Level, AttrType, AttrValue))
REFERENCES(EquipJewelCfg, (Itemid, Item))

struct EquipLevelStarCfg {
  int32_t AwakeLevel = 0;  // of a part
  int32_t Star = 0;
  QualityType Quality{};
  std::string QualityName;
  // With whole numbers, multiply before dividing: 200 * 15 / 100 is 30, whereas 15 / 100 is
  // already 0.
  int32_t BaseValueEnhance = 0;  // percent of the piece's main value
  int32_t LevelStarRatio = 0;    // chance of reaching this level, in percent
};
BOOST_DESCRIBE_STRUCT(EquipLevelStarCfg, (), (AwakeLevel, Star, Quality, QualityName, BaseValueEnhance, LevelStarRatio))

struct EquipSuitEnhanceAttrCfg {
  int32_t SuitCount = 0;  // 2, 4 or 6 pieces
  // The only suit with a bonus column in this table. A bonus for another suit would need its own
  // field and its own name in the list below.
  EquipSuitAttr AttackSuit;
};
BOOST_DESCRIBE_STRUCT(EquipSuitEnhanceAttrCfg, (), (SuitCount, AttackSuit))

struct EquipLevelStarItemEnhanceRatioCfg {
  // Serves as row key and item id at once, so the item used for the attempt finds its row
  // directly.
  int32_t ID = 0;
  const Items::ItemCfg* ID_Ref = nullptr;
  std::string Name;
  // In the same unit as LevelStarRatio, so the two are added, not multiplied: a chance of 40 with
  // an item of 15 becomes 55.
  int32_t EnhanceRatio = 0;  // percent that the item adds to the chance
};
BOOST_DESCRIBE_STRUCT(EquipLevelStarItemEnhanceRatioCfg, (), (ID, Name, EnhanceRatio))
REFERENCES(EquipLevelStarItemEnhanceRatioCfg, (ID, Item))

struct EquipSuitDataCfg {
  EquipSuitType SuitType{};
  std::string Name;
  std::string Atlas;
  std::string Icon;
};
BOOST_DESCRIBE_STRUCT(EquipSuitDataCfg, (), (SuitType, Name, Atlas, Icon))

struct EquipJewelWearConditionCfg {
  int32_t Step = 0;
  // The row that counts is the one with the highest Step not above that of the piece. With rows
  // for step 3 (1 socket) and step 6 (2 sockets), a piece of step 4 has 1; an exact match on Step
  // would find nothing.
  int32_t WearCount = 0;  // sockets from this step on
};
BOOST_DESCRIBE_STRUCT(EquipJewelWearConditionCfg, (), (Step, WearCount))

struct EquipSuitEnhanceStepAttrCfg {
  int32_t Step = 0;
  // Multiply by it directly: 1.5 turns 100 into 150. Dividing by 100, as the percentages above
  // require, would nearly wipe out the bonus.
  float EnhanceRatio = 0;  // a factor
};
BOOST_DESCRIBE_STRUCT(EquipSuitEnhanceStepAttrCfg, (), (Step, EnhanceRatio))

struct EquipSecondAttrConditionCfg {
  QualityType Quality{};
  int32_t UnlockCount = 0;  // attributes that are open
  std::string QualityName;
};
BOOST_DESCRIBE_STRUCT(EquipSecondAttrConditionCfg, (), (Quality, UnlockCount, QualityName))
}  // namespace Equip

}  // namespace Cfg
