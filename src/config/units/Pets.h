#pragma once
#include "config/Shared.h"

/// Pets accompany the commander and raise the weight of a suit in the recruits.

namespace Cfg {

ENUMERATION(PetSkillType, (RandomSSR, 0), (SummonJoker, 1), (UltraSkill, 2))

struct PetAttr {
  HeroAttrType Type{};  // suit whose recruit weight the pet raises
  int64_t Value = 0;    // whole percent per pet star
  int32_t AccompanyCommanderID = 0;
};
BOOST_DESCRIBE_STRUCT(PetAttr, (), (Type, Value, AccompanyCommanderID))

struct PetCfg {
  int32_t Id = 0;
  std::string Name;
  QualityType Quality{};
  PetAttr Attr;  // the pet's suit bonus
  int32_t StarId = 0;
  const PetStarCfg* StarId_Ref = nullptr;
  std::string SpineRes;  // address of the pet's skeleton animation asset
  SpriteAtlasData Icon;  // pet icon
  int32_t ItemId = 0;
  const Items::ItemCfg* ItemId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(PetCfg, (), (Id, Name, Quality, Attr, StarId, SpineRes, Icon, ItemId))
REFERENCES(PetCfg, (StarId, TbPetStar), (ItemId, Item))

struct PetSkill {
  PetSkillType Type{};  // skill kind
  int64_t Value = 0;    // argument of the kind
};
BOOST_DESCRIBE_STRUCT(PetSkill, (), (Type, Value))

struct PetSkillDataCfg {
  PetSkill Skill;
  std::string Name;      // skill name
  std::string Desc;      // skill description
  SpriteAtlasData Icon;  // skill icon
};
BOOST_DESCRIBE_STRUCT(PetSkillDataCfg, (), (Skill, Name, Desc, Icon))

struct PetStarDataCfg {
  int32_t Star = 0;           // the star this entry describes
  item::Simple UpgradeCost;   // cost of rising to this star from the star below
  PetSkillDataCfg SkillData;  // skill the pet holds from this star on
};
BOOST_DESCRIBE_STRUCT(PetStarDataCfg, (), (Star, UpgradeCost, SkillData))

struct PetStarCfg {
  int32_t StarId = 0;
  std::vector<PetStarDataCfg> Stars;  // entries ordered by star from 1
  std::unordered_map<int32_t, const PetStarDataCfg*> Stars_Index;
};
BOOST_DESCRIBE_STRUCT(PetStarCfg, (), (StarId, Stars))
INDEXES(PetStarCfg, (Stars, Star))

struct PetAttrConstantCfg {
  HeroAttrType AttrType{};  // suit
  std::string Name;
};
BOOST_DESCRIBE_STRUCT(PetAttrConstantCfg, (), (AttrType, Name))

struct PetSkillConstantCfg {
  PetSkillType SkillType{};  // skill kind
  std::string Name;
  SpriteAtlasData NameBg;  // background of the kind's name on the skill tip
  SpriteAtlasData IconBg;
  SpriteAtlasData HeaderBg;  // header of the skill tip
};
BOOST_DESCRIBE_STRUCT(PetSkillConstantCfg, (), (SkillType, Name, NameBg, IconBg, HeaderBg))

}  // namespace Cfg
