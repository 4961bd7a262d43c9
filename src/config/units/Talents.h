#pragma once
#include "config/Attributes.h"
#include "config/Shared.h"

namespace Cfg {

struct AttrInfo {
  Role::AttrType Type{};
  int32_t Value = 0;  // amount
};
BOOST_DESCRIBE_STRUCT(AttrInfo, (), (Type, Value))

struct TalentData {
  Cfg::AttrInfo AttrInfo;  // attribute type and value the talent grants once learnt
  item::Simple Cost;       // price of learning the talent
  SpriteAtlasData Icon;    // talent icon
};
BOOST_DESCRIBE_STRUCT(TalentData, (), (AttrInfo, Cost, Icon))

struct TalentCfg {
  int32_t Id = 0;
  int32_t Level = 0;       // tier of the talent
  bool IsSpecial = false;  // special talent  or ordinary talent
  TalentData Talent;       // what the talent gives and costs
};
BOOST_DESCRIBE_STRUCT(TalentCfg, (), (Id, Level, IsSpecial, Talent))

struct TalentSettingCfg {
  std::string RuleIntro;  // rules text shown by the talent screen's rules popup
};
BOOST_DESCRIBE_STRUCT(TalentSettingCfg, (), (RuleIntro))

}  // namespace Cfg
