#pragma once
#include "config/Attributes.h"

/// How attributes are shown, limited and added up.

namespace Cfg {

namespace Role {
/// Kinds of battle roles that have an attribute.
ENUMERATION(BattleAttrType, (Invalid, 0), (Hero, 1), (Monster, 2), (Skill, 3))

struct AttrCfg {
  int32_t Id = 0;
  std::string Name;
  Role::AttrType Key{};  // the attribute type the row describes
  std::string KeyName;
  int32_t MaxValue = 0;
  Role::AttrType BitKey{};  // scaling attribute
  std::string Desc;
  int32_t IsPercentage = 0;  // display form
  int32_t IsInBattle = 0;
  std::vector<BattleAttrType> Belong;  // battle role kinds that carry the attribute
};
BOOST_DESCRIBE_STRUCT(AttrCfg, (), (Id, Name, Key, KeyName, MaxValue, BitKey, Desc, IsPercentage, IsInBattle, Belong))

}  // namespace Role

struct AttrConstantCfg {
  int32_t BaseCritHurtP = 0;  // base critical damage percentage
};
BOOST_DESCRIBE_STRUCT(AttrConstantCfg, (), (BaseCritHurtP))

}  // namespace Cfg
