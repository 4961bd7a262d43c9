#pragma once
#include "config/Attributes.h"
#include "config/UnlockConditions.h"

/// The 52 heroes, one for each card, and the bonds that they form in a hand.

namespace Cfg {

/// Whom a passive skill's attributes go to: the hero, or all heroes of a suit.
ENUMERATION(HeroSkillTarget, (Self, 0), (Spades, 1), (Hearts, 2), (Clubs, 3), (Diamonds, 4))

struct HeroCfg {
  int32_t Id = 0;
  std::string Name;
  QualityType Quality{};
  HeroAttrType Attr{};       // suit
  int32_t Cost = 0;          // sell price of the card in battle per star
  HeroJobType Job{};         // rank
  int32_t Attack = 0;        // base attack
  float AttackSpeed = 0;     // cool time of the hero's attack skill in battle
  float AttackDistance = 0;  // attack reach
  bool DefaultUnlock = false;
  int32_t ItemId = 0;
  const Items::ItemCfg* ItemId_Ref = nullptr;
  int32_t PortraitId = 0;
  const Items::ItemCfg* PortraitId_Ref = nullptr;
  int32_t FragmentItemId = 0;  // id of the hero's fragment item, spent on level-ups
  const Items::ItemCfg* FragmentItemId_Ref = nullptr;
  std::string SpineRes;        // address of the hero's skeleton animation asset
  std::string Skin;            // skin name inside that skeleton used by hero cards and screens
  SpriteAtlasData CornerFlag;  // corner flag sprite of hero cards
  SpriteAtlasData Portrait;    // portrait sprite in the battle damage statistics
  SpriteAtlasData CardIcon;    // card picture of battle cards
  SpriteAtlasData AttrIcon;    // suit icon of battle cards
  float BattleScale = 0;
  std::vector<int32_t> Skills;  // battle skill ids by star
  std::vector<const BattleSkillCfg*> Skills_Ref;
  std::vector<int32_t> PassiveSkills;  // hero passive skill ids in unlock order
  std::vector<const HeroSkillCfg*> PassiveSkills_Ref;
  bool AbleAwakenTwo = false;       // the hero can reach the second awakening
  bool AwakeSkinUnlock = false;     // the hero's skin page is open
  std::vector<int32_t> AwakeSkins;  // the hero's skin ids
  std::vector<const HeroSkinCfg*> AwakeSkins_Ref;
};
BOOST_DESCRIBE_STRUCT(HeroCfg, (),
                      (Id, Name, Quality, Attr, Cost, Job, Attack, AttackSpeed, AttackDistance, DefaultUnlock, ItemId,
                       PortraitId, FragmentItemId, SpineRes, Skin, CornerFlag, Portrait, CardIcon, AttrIcon,
                       BattleScale, Skills, PassiveSkills, AbleAwakenTwo, AwakeSkinUnlock, AwakeSkins))
REFERENCES(HeroCfg, (ItemId, Item), (PortraitId, Item), (FragmentItemId, Item), (Skills, BattleSkill),
           (PassiveSkills, TbHeroSkill), (AwakeSkins, TbHeroSkin))

struct HeroLevelCfg {
  int32_t Level = 0;           // hero level
  int32_t InitStar = 0;        // star with which a hero of this level enters a battle
  int32_t AttackAddition = 0;  // level bonus to attack
  int32_t Fragment = 0;
  std::vector<int32_t> QualityCosts;  // gold needed to reach this level
};
BOOST_DESCRIBE_STRUCT(HeroLevelCfg, (), (Level, InitStar, AttackAddition, Fragment, QualityCosts))

struct HeroStarCfg {
  int32_t Star = 0;
  int32_t UnlockLevel = 0;  // hero level at which the star is reached
  int32_t HeroAwake = 0;
  int32_t UIStarNum = 0;  // number of star icons shown for this star
  SpriteAtlasData Icon;   // star icon
};
BOOST_DESCRIBE_STRUCT(HeroStarCfg, (), (Star, UnlockLevel, HeroAwake, UIStarNum, Icon))

struct HeroSkillCfg {
  int32_t Id = 0;
  bool Awaken = false;     // the skill belongs to the first awakening
  bool AwakenTwo = false;  // the skill belongs to the second awakening
  std::string Desc;
  std::vector<int32_t> Impacts;  // ids of skill impacts
  std::vector<const ImpactCfg*> Impacts_Ref;
  int32_t BattleSkillId = 0;
  const BattleSkillCfg* BattleSkillId_Ref = nullptr;
  HeroSkillTarget Target{};  // where the attribute additions go
};
BOOST_DESCRIBE_STRUCT(HeroSkillCfg, (), (Id, Awaken, AwakenTwo, Desc, Impacts, BattleSkillId, Target))
REFERENCES(HeroSkillCfg, (Impacts, SkillImpact), (BattleSkillId, BattleSkill))

struct HeroConstantCfg {
  int32_t FinalDamagePercentFactor = 0;           // ten-thousandths
  std::vector<int32_t> UnlockPassiveSkillLevels;  // hero level at which each entry of HeroCfg.PassiveSkills unlocks
  SpriteAtlasData AwakenLevelBg;                  // background of level rows whose passive skill has Awaken
  SpriteAtlasData AwakenLevelTwoBg;               // background of level rows whose passive skill has AwakenTwo
  std::string HeroSkinInfo;                       // rules text shown by the skin page's rules popup
  std::vector<AnyOf<UnlockCondition>> HeroSkinLockConditions;  // conditions that open hero skins
  SpriteAtlasData HeroSkinLockIcon;                            // star icon of a skin star the hero has not got yet
};
BOOST_DESCRIBE_STRUCT(HeroConstantCfg, (),
                      (FinalDamagePercentFactor, UnlockPassiveSkillLevels, AwakenLevelBg, AwakenLevelTwoBg,
                       HeroSkinInfo, HeroSkinLockConditions, HeroSkinLockIcon))

/// How a suit is shown.
struct AttrCommonConstantCfg {
  HeroAttrType Attr{};  // suit
  std::string Name;
  SpriteAtlasData HeroBg;               // card background of heroes of this suit
  SpriteAtlasData HeroAwkenOneKuangBg;  // frame drawn on a hero of this suit that has the first awakening
  SpriteAtlasData HeroAwkenTwoKuangBg;  // frame drawn on a hero of this suit that has the second awakening
  SpriteAtlasData HeroAwkenThreeKuangBg;
};
BOOST_DESCRIBE_STRUCT(AttrCommonConstantCfg, (),
                      (Attr, Name, HeroBg, HeroAwkenOneKuangBg, HeroAwkenTwoKuangBg, HeroAwkenThreeKuangBg))

/// Who belongs to a bond.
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
  HeroBondType Type{};  // bond type
  std::vector<std::string> Name;
  HeroBondClass Class{};             // bond group
  AnyOf<BondBaseReq> Req;            // who belongs to the bond
  std::vector<QualityType> Quality;  // display quality  of each bond level
  std::vector<item::Simple> Reward;  // first-activation reward of each bond level
  std::vector<int32_t> Number;       // member counts that reach bond levels 1, 2, 3, …
  std::string Desc;
  bool BondChangeFlag = false;  // at awakening level 3 the bond changes
  std::string BondAwakenDesc;
  std::vector<std::string> DescValue;                // placeholder value of each bond level for Desc
  std::vector<std::string> BondAwakenDescValue;      // placeholder value of each bond level once awakened at that level
  Role::AttrType AttrType{};                         // attribute that bond awakening raises
  std::vector<int32_t> AttrValue;                    // gain of AttrType per awakening level
  std::vector<item::Simple> NeedBondAwakenResource;  // cost of each awakening step
  std::vector<int32_t> Skills;                       // battle skill of each bond level
  std::vector<const BattleSkillCfg*> Skills_Ref;
  std::vector<int32_t> AwakenSkills;  // battle skill of level n once the awakening level is at least n
  std::vector<const BattleSkillCfg*> AwakenSkills_Ref;
  std::vector<int32_t> ChangeSkills;
  std::vector<const BattleSkillCfg*> ChangeSkills_Ref;
  SpriteAtlasData Icon;    // bond icon
  bool IsCompute = false;  // when set and the bond is active
  std::string Tag;         // when empty or blank, the level skill is a battle skill of the hand
  int32_t Priority = 0;    // evaluation order
};
BOOST_DESCRIBE_STRUCT(HeroBondCfg, (),
                      (Type, Name, Class, Req, Quality, Reward, Number, Desc, BondChangeFlag, BondAwakenDesc, DescValue,
                       BondAwakenDescValue, AttrType, AttrValue, NeedBondAwakenResource, Skills, AwakenSkills,
                       ChangeSkills, Icon, IsCompute, Tag, Priority))
REFERENCES(HeroBondCfg, (Skills, BattleSkill), (AwakenSkills, BattleSkill), (ChangeSkills, BattleSkill))

struct AwakenConditionCfg {
  int32_t HeroBondTypeID = 0;
  HeroBondType Type{};
  int32_t BondAwakenLevel = 0;                           // awakening level  that the conditions open
  std::vector<AnyOf<UnlockCondition>> UnlockConditions;  // conditions of the step
};
BOOST_DESCRIBE_STRUCT(AwakenConditionCfg, (), (HeroBondTypeID, Type, BondAwakenLevel, UnlockConditions))

struct HeroSkinCfg {
  int32_t Id = 0;
  std::string SpineRes;                   // address of the skin's skeleton animation asset
  std::vector<std::string> HeroSkinName;  // skin name inside that skeleton for the suit of the wearing hero
  std::vector<int32_t> Attrs;             // attribute step of each skin star
  std::vector<const HeroSkinAttrCfg*> Attrs_Ref;
  int32_t Eff = 0;
  QualityType Quality{};
  int32_t FragmentItemId = 0;  // item shown as the price of the next skin star on the skin page
  const Items::ItemCfg* FragmentItemId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(HeroSkinCfg, (), (Id, SpineRes, HeroSkinName, Attrs, Eff, Quality, FragmentItemId))
REFERENCES(HeroSkinCfg, (Attrs, TbHeroSkinAttr), (FragmentItemId, Item))

struct HeroSkinAttrCfg {
  int32_t Id = 0;
  int32_t Star = 0;           // skin star of the step
  Role::AttrType AttrType{};  // attribute of the step
  float AttrValue = 0;        // amount, in the attribute's own unit
  std::string Desc;           // text of the step on the skin page
};
BOOST_DESCRIBE_STRUCT(HeroSkinAttrCfg, (), (Id, Star, AttrType, AttrValue, Desc))

struct HeroSkinStarCfg {
  int32_t Star = 0;          // skin star
  int32_t CostFragment = 0;  // number of items needed to rise to this skin star
  std::string SkinAniName;   // animation the skin plays at this skin star
  int32_t AddInitStar = 0;
};
BOOST_DESCRIBE_STRUCT(HeroSkinStarCfg, (), (Star, CostFragment, SkinAniName, AddInitStar))

}  // namespace Cfg
