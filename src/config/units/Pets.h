#pragma once
#include "config/Shared.h"

// Rows that the records below refer to.
namespace Cfg {
struct PetStarCfg;
}

/// Pets accompany the commander and raise the weight of a suit in the recruits.
namespace Cfg {

ENUMERATION(PetSkillType, (RandomSSR, 0), (SummonJoker, 1), (UltraSkill, 2))

struct PetAttr {
  HeroAttrType Type{};  // the suit that comes more often
  int64_t Value = 0;    // percent for each star of the pet
  int32_t AccompanyCommanderID = 0;
};
BOOST_DESCRIBE_STRUCT(PetAttr, (), (Type, Value, AccompanyCommanderID))

struct PetCfg {
  int32_t Id = 0;
  std::string Name;
  QualityType Quality{};
  PetAttr Attr;
  int32_t StarId = 0;
  const PetStarCfg* StarId_Ref = nullptr;
  std::string SpineRes;
  SpriteAtlasData Icon;
  int32_t ItemId = 0;
  const Items::ItemCfg* ItemId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(PetCfg, (), (Id, Name, Quality, Attr, StarId, SpineRes, Icon, ItemId))
REFERENCES(PetCfg, (StarId, TbPetStar), (ItemId, Item))

struct PetSkill {
  PetSkillType Type{};
  int64_t Value = 0;
};
BOOST_DESCRIBE_STRUCT(PetSkill, (), (Type, Value))

struct PetSkillDataCfg {
  PetSkill Skill;
  std::string Name;
  std::string Desc;
  SpriteAtlasData Icon;
};
BOOST_DESCRIBE_STRUCT(PetSkillDataCfg, (), (Skill, Name, Desc, Icon))

struct PetStarDataCfg {
  int32_t Star = 0;
  item::Simple UpgradeCost;  // of reaching this star
  PetSkillDataCfg SkillData;
};
BOOST_DESCRIBE_STRUCT(PetStarDataCfg, (), (Star, UpgradeCost, SkillData))

struct PetStarCfg {
  int32_t StarId = 0;
  std::vector<PetStarDataCfg> Stars;
  std::unordered_map<int32_t, const PetStarDataCfg*> Stars_Index;
};
BOOST_DESCRIBE_STRUCT(PetStarCfg, (), (StarId, Stars))
INDEXES(PetStarCfg, (Stars, Star))

struct PetAttrConstantCfg {
  HeroAttrType AttrType{};
  std::string Name;
};
BOOST_DESCRIBE_STRUCT(PetAttrConstantCfg, (), (AttrType, Name))

struct PetSkillConstantCfg {
  PetSkillType SkillType{};
  std::string Name;
  SpriteAtlasData NameBg;
  SpriteAtlasData IconBg;
  SpriteAtlasData HeaderBg;
};
BOOST_DESCRIBE_STRUCT(PetSkillConstantCfg, (), (SkillType, Name, NameBg, IconBg, HeaderBg))

}  // namespace Cfg
