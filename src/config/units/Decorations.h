/*
 * Plain records for decorations: one row ties a skin to a hero and an item, another holds what a
 * skin costs and gives at each star. The members named in BOOST_DESCRIBE_STRUCT are open to
 * reflection by name. The pointer and the map are left out there, so they start null or empty.
 */
#pragma once
#include "config/Shared.h"

/// Decorations that heroes wear, with stars of their own.
namespace Cfg {

ENUMERATION(DecorationPosType, (DecorationHead, 1), (DecorationBody, 2), (DecorationLeftHand, 3),
            (DecorationRightHand, 4), (DecorationLeftWeapon, 5), (DecorationRightWeapon, 6))

struct SkinBaseCfg {
  int32_t Id = 0;
  int32_t HeroId = 0;
  std::string MdoelRes;
  int32_t FashionId = 0;
  int32_t ItemId = 0;
  const Items::ItemCfg* ItemId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(SkinBaseCfg, (), (Id, HeroId, MdoelRes, FashionId, ItemId))
REFERENCES(SkinBaseCfg, (ItemId, Item))

struct DecorationEffectData {
  // The enumerators start at 1, so the zero that this begins with is none of them.
  DecorationPosType PosType{};
  std::string EffectName;
};
BOOST_DESCRIBE_STRUCT(DecorationEffectData, (), (PosType, EffectName))

struct DecorationData {
  std::vector<int32_t> TalentId;
  std::vector<item::Simple> Consumables;  // what this star costs
  int32_t Star = 0;
  std::string Desc;
  std::vector<std::string> AttrTitle;
  std::vector<std::string> CurAttrDesc;
  std::vector<std::string> NextAttrDesc;
  std::vector<DecorationEffectData> Effects;
};
BOOST_DESCRIBE_STRUCT(DecorationData, (),
                      (TalentId, Consumables, Star, Desc, AttrTitle, CurAttrDesc, NextAttrDesc, Effects))

struct SkinUpStarCfg {
  int32_t Id = 0;
  std::vector<DecorationData> StarData;
  // Keyed by Star. The pointers refer to elements of StarData, so a change that reallocates that
  // vector makes them dangle.
  std::unordered_map<int32_t, const DecorationData*> StarData_Index;
};
BOOST_DESCRIBE_STRUCT(SkinUpStarCfg, (), (Id, StarData))
INDEXES(SkinUpStarCfg, (StarData, Star))

}  // namespace Cfg
