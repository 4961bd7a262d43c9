#pragma once
#include "config/Shared.h"

/// How attributes are shown, limited and added up.
namespace Cfg {

namespace Role {
/// Kinds of battle roles that have an attribute.
ENUMERATION(BattleAttrType, (Invalid, 0), (Hero, 1), (Monster, 2), (Skill, 3))

struct AttrCfg {
  int32_t Id = 0;
  std::string Name;
  Role::AttrType Key{};
  std::string KeyName;
  int32_t MaxValue = 0;     // of the sum; 0 or less for no limit
  Role::AttrType BitKey{};  // the attribute that raises this one by its percentage
  std::string Desc;
  int32_t IsPercentage = 0;  // 1: shown as a percentage
  int32_t IsInBattle = 0;    // nothing reads it
  std::vector<BattleAttrType> Belong;
};
BOOST_DESCRIBE_STRUCT(AttrCfg, (), (Id, Name, Key, KeyName, MaxValue, BitKey, Desc, IsPercentage, IsInBattle, Belong))

}  // namespace Role

struct AttrConstantCfg {
  int32_t BaseCritHurtP = 0;  // ten-thousandths
};
BOOST_DESCRIBE_STRUCT(AttrConstantCfg, (), (BaseCritHurtP))

}  // namespace Cfg
