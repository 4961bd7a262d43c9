#pragma once
#include "config/UnlockConditions.h"

/// The joker cards that are offered during a battle.
namespace Cfg {

/// What a joker does. `Logic` names the effect; the kinds hold its parameters.
struct JokerDataBase : FamilyRecord {
  std::string Logic;  // the effect: src/battle/cards/JokerEffects.cpp lists them
};
BOOST_DESCRIBE_STRUCT(JokerDataBase, (), (Logic))
FAMILY(JokerDataBase)

struct JokerDataLogic : Kind<JokerDataLogic, JokerDataBase> {};
BOOST_DESCRIBE_STRUCT(JokerDataLogic, (JokerDataBase), ())

struct JokerDataAttr : Kind<JokerDataAttr, JokerDataBase> {
  HeroAttrType AttrType{};
};
BOOST_DESCRIBE_STRUCT(JokerDataAttr, (JokerDataBase), (AttrType))

struct JokerDataStarAdd : Kind<JokerDataStarAdd, JokerDataBase> {
  int32_t StarAdd = 0;
};
BOOST_DESCRIBE_STRUCT(JokerDataStarAdd, (JokerDataBase), (StarAdd))

struct JokerDataStarAddRandom : Kind<JokerDataStarAddRandom, JokerDataBase> {
  int32_t StarAddMin = 0;
  int32_t StarAddMax = 0;  // the largest possible number, included
};
BOOST_DESCRIBE_STRUCT(JokerDataStarAddRandom, (JokerDataBase), (StarAddMin, StarAddMax))

struct JokerDataStarAddRandom1 : Kind<JokerDataStarAddRandom1, JokerDataBase> {
  int32_t Rating = 0;  // chance in percent
  int32_t StarAdd = 0;
};
BOOST_DESCRIBE_STRUCT(JokerDataStarAddRandom1, (JokerDataBase), (Rating, StarAdd))

struct JokerDataJobAdd : Kind<JokerDataJobAdd, JokerDataBase> {
  int32_t JobAdd = 0;  // how many ranks up; negative: down
};
BOOST_DESCRIBE_STRUCT(JokerDataJobAdd, (JokerDataBase), (JobAdd))

struct JokerDataNearby : Kind<JokerDataNearby, JokerDataBase> {
  int32_t Nearby = 0;  // 1: becomes the right neighbour, -1: the left one
};
BOOST_DESCRIBE_STRUCT(JokerDataNearby, (JokerDataBase), (Nearby))

struct JokerDataCenter : Kind<JokerDataCenter, JokerDataBase> {
  int32_t Count = 0;  // heroes that take over the rank
};
BOOST_DESCRIBE_STRUCT(JokerDataCenter, (JokerDataBase), (Count))

struct JokerDataWallHP : Kind<JokerDataWallHP, JokerDataBase> {
  int32_t Change = 0;  // percent of the wall's greatest HP
};
BOOST_DESCRIBE_STRUCT(JokerDataWallHP, (JokerDataBase), (Change))

struct JokerDataSkill : Kind<JokerDataSkill, JokerDataBase> {
  int32_t SkillId = 0;
};
BOOST_DESCRIBE_STRUCT(JokerDataSkill, (JokerDataBase), (SkillId))

/// Stars for the heroes of every bond of a class that has reached a level.
struct JokerDataBondClassAttr : Kind<JokerDataBondClassAttr, JokerDataBase> {
  HeroBondClass BondClass{};
  int32_t Level = 0;
  int32_t StarAdd = 0;
};
BOOST_DESCRIBE_STRUCT(JokerDataBondClassAttr, (JokerDataBase), (BondClass, Level, StarAdd))

struct JokerCfg {
  int32_t ID = 0;
  std::string Name;
  QualityType Quality{};
  std::string Des;
  AnyOf<JokerDataBase> LogicData;
  int32_t Weight = 0;         // relative to others of its quality
  bool PlayerTarget = false;  // the player then chooses a hero on the wall
  int32_t UseType = 0;        // 0: can be taken only once in a battle
  SpriteAtlasData JokerIcon;
  std::optional<ChapterUnlock> UnlockCondition;
  bool CanUseInCard = false;  // in the poker games too
};
BOOST_DESCRIBE_STRUCT(JokerCfg, (),
                      (ID, Name, Quality, Des, LogicData, Weight, PlayerTarget, UseType, JokerIcon, UnlockCondition,
                       CanUseInCard))

/// The neighbours of a place on the wall; places count from 1.
struct JokerNearbyCfg {
  int32_t ID = 0;
  int32_t Left = 0;
  int32_t Right = 0;
};
BOOST_DESCRIBE_STRUCT(JokerNearbyCfg, (), (ID, Left, Right))

struct JokerQualityWeight {
  QualityType Quality{};
  int32_t Weight = 0;
};
BOOST_DESCRIBE_STRUCT(JokerQualityWeight, (), (Quality, Weight))

struct JokerSettingCfg {
  // How many jokers of a quality have to stay enabled in a preset.
  int32_t SLimitNum = 0;  // of quality R
  int32_t SrLimitNum = 0;
  int32_t SsrLimitNum = 0;
  std::string JokerSetInfo;
  std::vector<JokerQualityWeight> RefreshJokerQualityWeight;
};
BOOST_DESCRIBE_STRUCT(JokerSettingCfg, (),
                      (SLimitNum, SrLimitNum, SsrLimitNum, JokerSetInfo, RefreshJokerQualityWeight))

}  // namespace Cfg
