/*
 * Records for talents: a row places one talent in a tier, and nests its attribute, cost and icon.
 */
#pragma once
#include "config/Shared.h"

namespace Cfg {

struct AttrInfo {
  Role::AttrType Type{};
  int32_t Value = 0;
};
BOOST_DESCRIBE_STRUCT(AttrInfo, (), (Type, Value))

struct TalentData {
  // The member shares its type's name, and the Cfg:: keeps the two apart inside the struct.
  Cfg::AttrInfo AttrInfo;
  item::Simple Cost;
  SpriteAtlasData Icon;
};
BOOST_DESCRIBE_STRUCT(TalentData, (), (AttrInfo, Cost, Icon))

struct TalentCfg {
  int32_t Id = 0;
  int32_t Level = 0;  // the tier that it stands in
  bool IsSpecial = false;
  TalentData Talent;
};
BOOST_DESCRIBE_STRUCT(TalentCfg, (), (Id, Level, IsSpecial, Talent))

struct TalentSettingCfg {
  std::string RuleIntro;
};
BOOST_DESCRIBE_STRUCT(TalentSettingCfg, (), (RuleIntro))

}  // namespace Cfg
