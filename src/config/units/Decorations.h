#pragma once
#include "config/Shared.h"

/// What heroes wear, with stars of its own.

namespace Cfg {

ENUMERATION(DecorationPosType, (DecorationHead, 1), (DecorationBody, 2), (DecorationLeftHand, 3),
            (DecorationRightHand, 4), (DecorationLeftWeapon, 5), (DecorationRightWeapon, 6))

struct SkinBaseCfg {
  int32_t Id = 0;
  int32_t HeroId = 0;  // hero that wears the decoration
  std::string MdoelRes;
  int32_t FashionId = 0;
  int32_t ItemId = 0;  // item that stands for the decoration
  const Items::ItemCfg* ItemId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(SkinBaseCfg, (), (Id, HeroId, MdoelRes, FashionId, ItemId))
REFERENCES(SkinBaseCfg, (ItemId, Item))

struct DecorationEffectData {
  DecorationPosType PosType{};  // body position of the effect
  std::string EffectName;
};
BOOST_DESCRIBE_STRUCT(DecorationEffectData, (), (PosType, EffectName))

struct DecorationData {
  std::vector<int32_t> TalentId;          // talent ids of the decoration at this star
  std::vector<item::Simple> Consumables;  // cost of rising to this star
  int32_t Star = 0;                       // the star this entry describes
  std::string Desc;
  std::vector<std::string> AttrTitle;         // titles of the attribute lines
  std::vector<std::string> CurAttrDesc;       // attribute lines at this star
  std::vector<std::string> NextAttrDesc;      // attribute lines of the next star
  std::vector<DecorationEffectData> Effects;  // effect slots of the decoration at this star
};
BOOST_DESCRIBE_STRUCT(DecorationData, (),
                      (TalentId, Consumables, Star, Desc, AttrTitle, CurAttrDesc, NextAttrDesc, Effects))

struct SkinUpStarCfg {
  int32_t Id = 0;
  std::vector<DecorationData> StarData;  // one entry per star, in star order
  std::unordered_map<int32_t, const DecorationData*> StarData_Index;
};
BOOST_DESCRIBE_STRUCT(SkinUpStarCfg, (), (Id, StarData))
INDEXES(SkinUpStarCfg, (StarData, Star))

}  // namespace Cfg
