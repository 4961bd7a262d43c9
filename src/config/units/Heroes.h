#pragma once
#include "config/Shared.h"

// Rows that the records below refer to.
namespace Cfg {
struct HeroSkillCfg;
struct HeroSkinAttrCfg;
struct HeroSkinCfg;
}  // namespace Cfg

/// The 52 heroes, one for each card, and the bonds that they form in a hand.
namespace Cfg {

/// Whom a passive skill's attributes go to: the hero, or all heroes of a suit.
ENUMERATION(HeroSkillTarget, (Self, 0), (Spades, 1), (Hearts, 2), (Clubs, 3), (Diamonds, 4))

struct HeroCfg {
  int32_t Id = 0;
  std::string Name;
  QualityType Quality{};
  HeroAttrType Attr{};  // the suit
  int32_t Cost = 0;     // what the card sells for in battle, for each star
  HeroJobType Job{};    // the rank
  int32_t Attack = 0;
  float AttackSpeed = 0;       // seconds between two attacks
  float AttackDistance = 0;    // thousandths of the way from the wall to the top
  bool DefaultUnlock = false;  // everybody has the hero from the start
  int32_t ItemId = 0;
  const Items::ItemCfg* ItemId_Ref = nullptr;
  int32_t PortraitId = 0;
  const Items::ItemCfg* PortraitId_Ref = nullptr;
  int32_t FragmentItemId = 0;
  const Items::ItemCfg* FragmentItemId_Ref = nullptr;
  std::string SpineRes;  // skeleton
  std::string Skin;
  SpriteAtlasData CornerFlag;
  SpriteAtlasData Portrait;
  SpriteAtlasData CardIcon;
  SpriteAtlasData AttrIcon;
  float BattleScale = 0;
  std::vector<int32_t> Skills;  // by star
  std::vector<const BattleSkillCfg*> Skills_Ref;
  std::vector<int32_t> PassiveSkills;  // in the order in which they open
  std::vector<const HeroSkillCfg*> PassiveSkills_Ref;
  bool AbleAwakenTwo = false;
  bool AwakeSkinUnlock = false;  // the hero has a page of skins
  std::vector<int32_t> AwakeSkins;
  std::vector<const HeroSkinCfg*> AwakeSkins_Ref;
};
BOOST_DESCRIBE_STRUCT(HeroCfg, (),
                      (Id, Name, Quality, Attr, Cost, Job, Attack, AttackSpeed, AttackDistance, DefaultUnlock, ItemId,
                       PortraitId, FragmentItemId, SpineRes, Skin, CornerFlag, Portrait, CardIcon, AttrIcon,
                       BattleScale, Skills, PassiveSkills, AbleAwakenTwo, AwakeSkinUnlock, AwakeSkins))
REFERENCES(HeroCfg, (ItemId, Item), (PortraitId, Item), (FragmentItemId, Item), (Skills, BattleSkill),
           (PassiveSkills, TbHeroSkill), (AwakeSkins, TbHeroSkin))

struct HeroLevelCfg {
  int32_t Level = 0;
  int32_t InitStar = 0;               // the star that the hero has when it comes into a battle
  int32_t AttackAddition = 0;         // ten-thousandths of the hero's attack
  int32_t Fragment = 0;               // fragments for reaching this level
  std::vector<int32_t> QualityCosts;  // gold for reaching this level, by quality
};
BOOST_DESCRIBE_STRUCT(HeroLevelCfg, (), (Level, InitStar, AttackAddition, Fragment, QualityCosts))

struct HeroStarCfg {
  int32_t Star = 0;
  int32_t UnlockLevel = 0;  // reached with this level of the hero
  int32_t HeroAwake = 0;
  int32_t UIStarNum = 0;
  SpriteAtlasData Icon;
};
BOOST_DESCRIBE_STRUCT(HeroStarCfg, (), (Star, UnlockLevel, HeroAwake, UIStarNum, Icon))

struct HeroSkillCfg {
  int32_t Id = 0;
  bool Awaken = false;     // belongs to the first awakening
  bool AwakenTwo = false;  // belongs to the second
  std::string Desc;
  std::vector<int32_t> Impacts;
  std::vector<const ImpactCfg*> Impacts_Ref;
  int32_t BattleSkillId = 0;
  const BattleSkillCfg* BattleSkillId_Ref = nullptr;
  HeroSkillTarget Target{};
};
BOOST_DESCRIBE_STRUCT(HeroSkillCfg, (), (Id, Awaken, AwakenTwo, Desc, Impacts, BattleSkillId, Target))
REFERENCES(HeroSkillCfg, (Impacts, SkillImpact), (BattleSkillId, BattleSkill))

struct HeroConstantCfg {
  int32_t FinalDamagePercentFactor = 0;           // ten-thousandths for each level of all heroes
  std::vector<int32_t> UnlockPassiveSkillLevels;  // one for each passive skill
  SpriteAtlasData AwakenLevelBg;
  SpriteAtlasData AwakenLevelTwoBg;
  std::string HeroSkinInfo;
  std::vector<AnyOf<UnlockCondition>> HeroSkinLockConditions;
  SpriteAtlasData HeroSkinLockIcon;  // in place of a star not reached yet
};
BOOST_DESCRIBE_STRUCT(HeroConstantCfg, (),
                      (FinalDamagePercentFactor, UnlockPassiveSkillLevels, AwakenLevelBg, AwakenLevelTwoBg,
                       HeroSkinInfo, HeroSkinLockConditions, HeroSkinLockIcon))

/// How a suit is shown.
struct AttrCommonConstantCfg {
  HeroAttrType Attr{};
  std::string Name;
  SpriteAtlasData HeroBg;
  SpriteAtlasData HeroAwkenOneKuangBg;
  SpriteAtlasData HeroAwkenTwoKuangBg;
  SpriteAtlasData HeroAwkenThreeKuangBg;
};
BOOST_DESCRIBE_STRUCT(AttrCommonConstantCfg, (),
                      (Attr, Name, HeroBg, HeroAwkenOneKuangBg, HeroAwkenTwoKuangBg, HeroAwkenThreeKuangBg))

/// Which cards belong to a bond.
struct BondBaseReq : FamilyRecord {};
FAMILY(BondBaseReq)

struct BondJobReq : Kind<BondJobReq, BondBaseReq> {
  HeroJobType JobReq{};
};
BOOST_DESCRIBE_STRUCT(BondJobReq, (), (JobReq))

/// The longest straight.
struct BondShunZiReq : Kind<BondShunZiReq, BondBaseReq> {};
BOOST_DESCRIBE_STRUCT(BondShunZiReq, (), ())

struct BondAttrReq : Kind<BondAttrReq, BondBaseReq> {
  HeroAttrType AttrReq{};
};
BOOST_DESCRIBE_STRUCT(BondAttrReq, (), (AttrReq))

/// The longest straight of one suit.
struct BondShunZiAttrReq : Kind<BondShunZiAttrReq, BondBaseReq> {
  HeroAttrType AttrReq{};
};
BOOST_DESCRIBE_STRUCT(BondShunZiAttrReq, (), (AttrReq))

/// A pattern of cards. Lists hold an entry for each level of the bond.
struct HeroBondCfg {
  HeroBondType Type{};
  std::vector<std::string> Name;
  HeroBondClass Class{};
  AnyOf<BondBaseReq> Req;
  std::vector<QualityType> Quality;  // how each level looks
  std::vector<item::Simple> Reward;  // for having each level the first time
  std::vector<int32_t> Number;       // how many cards each level takes
  std::string Desc;
  bool BondChangeFlag = false;  // awakened to level 3, it has a skill of its own
  std::string BondAwakenDesc;
  std::vector<std::string> DescValue;
  std::vector<std::string> BondAwakenDescValue;
  Role::AttrType AttrType{};  // raised by awakening
  std::vector<int32_t> AttrValue;
  std::vector<item::Simple> NeedBondAwakenResource;
  std::vector<int32_t> Skills;
  std::vector<const BattleSkillCfg*> Skills_Ref;
  std::vector<int32_t> AwakenSkills;  // instead, for levels that are awakened
  std::vector<const BattleSkillCfg*> AwakenSkills_Ref;
  std::vector<int32_t> ChangeSkills;  // instead, where the flag is set and the bond is awakened to level 3
  std::vector<const BattleSkillCfg*> ChangeSkills_Ref;
  SpriteAtlasData Icon;
  bool IsCompute = false;  // its cards count as members
  std::string Tag;       // the moment at which the skill works once, "BeforeFetter" or "BeforeBattle"; empty: in battle
  int32_t Priority = 0;  // the highest is looked for first
};
BOOST_DESCRIBE_STRUCT(HeroBondCfg, (),
                      (Type, Name, Class, Req, Quality, Reward, Number, Desc, BondChangeFlag, BondAwakenDesc, DescValue,
                       BondAwakenDescValue, AttrType, AttrValue, NeedBondAwakenResource, Skills, AwakenSkills,
                       ChangeSkills, Icon, IsCompute, Tag, Priority))
REFERENCES(HeroBondCfg, (Skills, BattleSkill), (AwakenSkills, BattleSkill), (ChangeSkills, BattleSkill))

struct AwakenConditionCfg {
  int32_t HeroBondTypeID = 0;
  HeroBondType Type{};
  int32_t BondAwakenLevel = 0;
  std::vector<AnyOf<UnlockCondition>> UnlockConditions;
};
BOOST_DESCRIBE_STRUCT(AwakenConditionCfg, (), (HeroBondTypeID, Type, BondAwakenLevel, UnlockConditions))

struct HeroSkinCfg {
  int32_t Id = 0;
  std::string SpineRes;
  std::vector<std::string> HeroSkinName;  // of the skeleton, by suit
  std::vector<int32_t> Attrs;             // by star
  std::vector<const HeroSkinAttrCfg*> Attrs_Ref;
  int32_t Eff = 0;
  QualityType Quality{};
  int32_t FragmentItemId = 0;
  const Items::ItemCfg* FragmentItemId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(HeroSkinCfg, (), (Id, SpineRes, HeroSkinName, Attrs, Eff, Quality, FragmentItemId))
REFERENCES(HeroSkinCfg, (Attrs, TbHeroSkinAttr), (FragmentItemId, Item))

struct HeroSkinAttrCfg {
  int32_t Id = 0;
  int32_t Star = 0;
  Role::AttrType AttrType{};
  float AttrValue = 0;
  std::string Desc;
};
BOOST_DESCRIBE_STRUCT(HeroSkinAttrCfg, (), (Id, Star, AttrType, AttrValue, Desc))

struct HeroSkinStarCfg {
  int32_t Star = 0;
  int32_t CostFragment = 0;  // of reaching this star
  std::string SkinAniName;
  int32_t AddInitStar = 0;
};
BOOST_DESCRIBE_STRUCT(HeroSkinStarCfg, (), (Star, CostFragment, SkinAniName, AddInitStar))

}  // namespace Cfg
