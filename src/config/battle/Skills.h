#pragma once
#include "config/Shared.h"

// Rows that the records below refer to.
namespace Cfg {
struct FireInfoCfg;
struct SkillGenerateObjectCfg;
}  // namespace Cfg

/// The battle skills. A skill is cast as its `Deploy` says, at what its `Target` selects; it applies impacts, releases
/// objects such as bullets, and may be followed by another skill.
namespace Cfg {

// --- When a skill is cast

namespace Skill {
struct CompBase : FamilyRecord {};
FAMILY(CompBase)
}  // namespace Skill

struct SkillDeploy : Kind<SkillDeploy, Skill::CompBase> {};
BOOST_DESCRIBE_STRUCT(SkillDeploy, (), ())

/// Cast by a role; at enemies only while one is within its reach. The same goes for the kinds below.
struct SkillDeployRole : Kind<SkillDeployRole, Skill::CompBase> {};
BOOST_DESCRIBE_STRUCT(SkillDeployRole, (), ())

struct SkillDeployRoleHPReq : Kind<SkillDeployRoleHPReq, Skill::CompBase> {
  int32_t HPReq = 0;  // percent of the greatest HP, lost since the last cast
  bool Once = false;
};
BOOST_DESCRIBE_STRUCT(SkillDeployRoleHPReq, (), (HPReq, Once))

/// Casts `SkillId` after this many attacks.
struct SkillDeployRoleAttackTimeReq : Kind<SkillDeployRoleAttackTimeReq, Skill::CompBase> {
  int32_t AttackTimeReq = 0;
  int32_t SkillId = 0;
  const BattleSkillCfg* SkillId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(SkillDeployRoleAttackTimeReq, (), (AttackTimeReq, SkillId))
REFERENCES(SkillDeployRoleAttackTimeReq, (SkillId, BattleSkill))

struct SkillDeployRoleHeroDistanceReq : Kind<SkillDeployRoleHeroDistanceReq, Skill::CompBase> {
  float DistanceReq = 0;
};
BOOST_DESCRIBE_STRUCT(SkillDeployRoleHeroDistanceReq, (), (DistanceReq))

struct SkillDeployRoleChance : Kind<SkillDeployRoleChance, Skill::CompBase> {
  int32_t Chance = 0;  // percent
};
BOOST_DESCRIBE_STRUCT(SkillDeployRoleChance, (), (Chance))

// These two can be read, but no skill is cast by them.
struct SkillDeployCoppersReqOne : Kind<SkillDeployCoppersReqOne, Skill::CompBase> {
  int32_t InterrestBase = 0;
  int32_t Interrest = 0;
  int32_t InterrestMax = 0;
};
BOOST_DESCRIBE_STRUCT(SkillDeployCoppersReqOne, (), (InterrestBase, Interrest, InterrestMax))
ALL_LOWER_LABELS(SkillDeployCoppersReqOne)

struct SkillDeployCoppersReqThree : Kind<SkillDeployCoppersReqThree, Skill::CompBase> {
  int32_t Times = 0;
  int32_t Interrest = 0;
};
BOOST_DESCRIBE_STRUCT(SkillDeployCoppersReqThree, (), (Times, Interrest))
LOWER_LABELS(SkillDeployCoppersReqThree, Interrest)

// --- Its targets

ENUMERATION(SkillTarget, (Invalid, 0), (Self, 1), (Friends, 2), (FriendsExceptSelf, 3), (HeroByOrder, 4),
            (LowestHPFriend, 5), (NearestEnemys, 6), (AllEnemy, 7), (RandomCountFriends, 8), (HeroByFetter, 9),
            (HeroByCareerIDAndRandomOne, 10), (HeroBySex, 11), (FriendsByRadius, 12), (Wall, 13), (HeroByJob, 14),
            (HeroByAttr, 15), (RandomCountEnemys, 16), (NearestEnemysBossFirst, 17), (NearestEnemysRemoteFirst, 18),
            (AnimTargetEnemys, 19), (AnimDamageAttacker, 20))

namespace Skill {
/// `Value` is what the kind of target needs: how many, which place, bond, rank or suit, or how near.
struct SelectTarget {
  SkillTarget Type{};
  int32_t Value = 0;
};
BOOST_DESCRIBE_STRUCT(SelectTarget, (), (Type, Value))
ALL_LOWER_LABELS(SelectTarget)

/// A component by its class name, with its parameters.
struct Comp {
  std::string Type;  // the class: src/battle lists those of shots in `shots`, of roles in the other modules
  std::vector<int32_t> SkillParams;  // times in milliseconds, most else in whole units or hundredths: see the class
};
BOOST_DESCRIBE_STRUCT(Comp, (), (Type, SkillParams))
ALL_LOWER_LABELS(Comp)
}  // namespace Skill

// --- What it releases

struct SkillGenerate : FamilyRecord {
  int32_t GenId = 0;
  const SkillGenerateObjectCfg* GenId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(SkillGenerate, (), (GenId))
REFERENCES(SkillGenerate, (GenId, SkillGenerateObject))
FAMILY(SkillGenerate)

/// Releases its objects `Times` times; negative: until the skill ends, 0: never.
struct SkillRepeatGenerate : SkillGenerate {
  int32_t Times = 0;
  int32_t Interval = 0;  // milliseconds
};
BOOST_DESCRIBE_STRUCT(SkillRepeatGenerate, (SkillGenerate), (Times, Interval))
FAMILY(SkillRepeatGenerate)

/// Releases nothing.
struct SkillGenerateDefault : Kind<SkillGenerateDefault, SkillGenerate> {};
BOOST_DESCRIBE_STRUCT(SkillGenerateDefault, (SkillGenerate), ())

/// One object at each target.
struct SkillGenerateNormal : Kind<SkillGenerateNormal, SkillGenerate> {};
BOOST_DESCRIBE_STRUCT(SkillGenerateNormal, (SkillGenerate), ())

/// One for each target, where the skill is cast.
struct SkillGenerateNormalOnSkillPos : Kind<SkillGenerateNormalOnSkillPos, SkillGenerate> {};
BOOST_DESCRIBE_STRUCT(SkillGenerateNormalOnSkillPos, (SkillGenerate), ())

struct SkillGenerateDirect : Kind<SkillGenerateDirect, SkillGenerate> {};
BOOST_DESCRIBE_STRUCT(SkillGenerateDirect, (SkillGenerate), ())

struct SkillGenerateDirectReverse : Kind<SkillGenerateDirectReverse, SkillGenerate> {};
BOOST_DESCRIBE_STRUCT(SkillGenerateDirectReverse, (SkillGenerate), ())

/// A ring around the caster, of as many as the heroes' beads count.
struct SkillGenerateBeads : Kind<SkillGenerateBeads, SkillGenerate> {};
BOOST_DESCRIBE_STRUCT(SkillGenerateBeads, (SkillGenerate), ())

struct SkillGenerateEnemyBeads : Kind<SkillGenerateEnemyBeads, SkillGenerate> {
  int32_t BallCount = 0;
};
BOOST_DESCRIBE_STRUCT(SkillGenerateEnemyBeads, (SkillGenerate), (BallCount))

/// One object for each target, from the caster towards it.
struct SkillGenerateNearest : Kind<SkillGenerateNearest, SkillRepeatGenerate> {};
BOOST_DESCRIBE_STRUCT(SkillGenerateNearest, (SkillRepeatGenerate), ())

struct SkillGenerateRepeatSameTarget : Kind<SkillGenerateRepeatSameTarget, SkillRepeatGenerate> {};
BOOST_DESCRIBE_STRUCT(SkillGenerateRepeatSameTarget, (SkillRepeatGenerate), ())

struct SkillGenerateRepeatNewTarget : Kind<SkillGenerateRepeatNewTarget, SkillRepeatGenerate> {};
BOOST_DESCRIBE_STRUCT(SkillGenerateRepeatNewTarget, (SkillRepeatGenerate), ())

/// The shots of a pattern, from the caster.
struct SkillGenerateBullet : Kind<SkillGenerateBullet, SkillRepeatGenerate> {
  int32_t FireInfo = 0;
  const FireInfoCfg* FireInfo_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(SkillGenerateBullet, (SkillRepeatGenerate), (FireInfo))
REFERENCES(SkillGenerateBullet, (FireInfo, FireInfo))

/// The same with offsets that turn with the aim.
struct SkillGenerateBulletTwo : Kind<SkillGenerateBulletTwo, SkillRepeatGenerate> {
  int32_t FireInfo = 0;
  const FireInfoCfg* FireInfo_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(SkillGenerateBulletTwo, (SkillRepeatGenerate), (FireInfo))
REFERENCES(SkillGenerateBulletTwo, (FireInfo, FireInfo))

/// The same from where the skill is cast.
struct SkillGenerateBulletPos : Kind<SkillGenerateBulletPos, SkillRepeatGenerate> {
  int32_t FireInfo = 0;
  const FireInfoCfg* FireInfo_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(SkillGenerateBulletPos, (SkillRepeatGenerate), (FireInfo))
REFERENCES(SkillGenerateBulletPos, (FireInfo, FireInfo))

/// Anywhere in a box around the middle of the view, in world units.
struct SkillGenerateRandomRange : Kind<SkillGenerateRandomRange, SkillRepeatGenerate> {
  int32_t Width = 0;
  int32_t Height = 0;
};
BOOST_DESCRIBE_STRUCT(SkillGenerateRandomRange, (SkillRepeatGenerate), (Width, Height))

/// The same in fractions of the field.
struct SkillGenerateRandomRangePer : Kind<SkillGenerateRandomRangePer, SkillRepeatGenerate> {
  float XMinPer = 0;
  float XMaxPer = 0;
  float YMinPer = 0;
  float YMaxPer = 0;
  float Angle = 0;
};
BOOST_DESCRIBE_STRUCT(SkillGenerateRandomRangePer, (SkillRepeatGenerate), (XMinPer, XMaxPer, YMinPer, YMaxPer, Angle))
LOWER_LABELS(SkillGenerateRandomRangePer, XMinPer, XMaxPer, YMinPer, YMaxPer, Angle)

struct SkillGenerateRandomAngle : Kind<SkillGenerateRandomAngle, SkillRepeatGenerate> {
  std::vector<int32_t> AngleList;
  float RandomValue = 0;  // deviates by up to this many degrees to either side
};
BOOST_DESCRIBE_STRUCT(SkillGenerateRandomAngle, (SkillRepeatGenerate), (AngleList, RandomValue))

// --- What the cast looks like

/// `LogicName` names the effect's behaviour; empty for none.
struct SkillEffectBase : FamilyRecord {
  std::string LogicName;
};
BOOST_DESCRIBE_STRUCT(SkillEffectBase, (), (LogicName))
FAMILY(SkillEffectBase)

struct SkillEffectBaseDefault : Kind<SkillEffectBaseDefault, SkillEffectBase> {};
BOOST_DESCRIBE_STRUCT(SkillEffectBaseDefault, (SkillEffectBase), ())

/// A skeleton beside the caster.
struct SkillEffect : Kind<SkillEffect, SkillEffectBase> {
  std::string SkeletonRes;
  Engine::Vector3 Offset;
  Engine::Vector3 Scale;
  bool Loop = false;
};
BOOST_DESCRIBE_STRUCT(SkillEffect, (SkillEffectBase), (SkeletonRes, Offset, Scale, Loop))

// --- The tables

/// What the levels of a skill have in common.
struct SkillMainCfg {
  int32_t ID = 0;
  std::string Name;
  std::string Icon;
};
BOOST_DESCRIBE_STRUCT(SkillMainCfg, (), (ID, Name, Icon))
LOWER_LABELS(SkillMainCfg, Name)

ENUMERATION(ImpactType, (Normal, 0), (AddUpdate, 1))
ENUMERATION(NextSkillDeploy, (Same, 0), (RightNowOnce, 1))
ENUMERATION(SkillSoundType, (Attack, 0), (Deploy, 1), (Repeat, 2))

/// One skill at one level.
struct BattleSkillCfg {
  int32_t ID = 0;
  int32_t MainID = 0;  // the same for all levels; the heroes' own skills have the hero's
  const SkillMainCfg* MainID_Ref = nullptr;
  int32_t Level = 0;
  std::string Name;
  std::string Desc;
  AnyOf<Skill::CompBase> Deploy;
  Skill::SelectTarget Target;
  std::string ImpactLogic;  // SkillImpactBase, SkillImpactEach or SkillImpactExtra; without one `Impacts` are never run
  Cfg::ImpactType ImpactType{};
  std::vector<int32_t> Impacts;
  std::vector<const ImpactCfg*> Impacts_Ref;
  float AddDamageRange = 0;  // a fraction: 0.5 for half as wide again
  float HurtRatio = 0;  // of the caster's attack, for each hit of what the skill releases: 1.5 for half as much again
  AnyOf<SkillGenerate> Generate;
  NextSkillDeploy NextSkillType{};
  int32_t NextSkillID = 0;  // cast after this one
  const BattleSkillCfg* NextSkillID_Ref = nullptr;
  float SoundDelay = 0;  // seconds
  SkillSoundType SoundType{};
  std::string SoundEff;
  AnyOf<SkillEffectBase> SkillEffect;
};
BOOST_DESCRIBE_STRUCT(BattleSkillCfg, (),
                      (ID, MainID, Level, Name, Desc, Deploy, Target, ImpactLogic, ImpactType, Impacts, AddDamageRange,
                       HurtRatio, Generate, NextSkillType, NextSkillID, SoundDelay, SoundType, SoundEff, SkillEffect))
REFERENCES(BattleSkillCfg, (MainID, SkillMain), (Impacts, SkillImpact), (NextSkillID, BattleSkill))
CHAINS(BattleSkillCfg, NextSkillID)

/// One effect on a role. `LogicName` names its behaviour, which reads `Params`.
struct ImpactCfg {
  int32_t ID = 0;
  std::string LogicName;        // the class: src/battle/skills/Impacts*.cpp list them
  std::vector<int32_t> Params;  // read by the class, which says their units
  Role::AddAttr AddAttr;        // of the classes that give an attribute
  std::string EffecetKey;       // an effect that it shows
  int32_t NextImpactID = 0;     // run after this one, but not where a shot, a chance or an event runs a single impact
  const ImpactCfg* NextImpactID_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(ImpactCfg, (), (ID, LogicName, Params, AddAttr, EffecetKey, NextImpactID))
REFERENCES(ImpactCfg, (NextImpactID, SkillImpact))
CHAINS(ImpactCfg, NextImpactID)

/// How high on its target an effect sits.
ENUMERATION(PosType, (Center, 0), (Bottom, 1), (Top, 2))

/// Something that a role carries for a while.
struct SkillBuffCfg {
  int32_t ID = 0;
  int32_t Type = 0;  // buffs are counted and taken away by it
  std::vector<int32_t> Impacts;
  std::vector<const ImpactCfg*> Impacts_Ref;
  bool EffectRightNow = false;   // the impacts also run when it is added, besides every `EffectTimeInterval` seconds
  float EffectTimeInterval = 0;  // seconds between two runs of the impacts; 0 for none
  float EffectTime = 0;          // seconds that it lasts; negative: without an end
  bool CanOverlap = false;       // added again, it counts up to `StackNum`
  int32_t StackNum = 0;          // the most that it counts up to
  std::string Icon;
  int32_t Category = 0;    // some enemies resist it; 1 to 4 are the marks of the suits, 12 shields, 64 what takes a hit
  int32_t Size = 0;        // from 2 up the effects grow with the role and sit where they say
  std::string OnceFXName;  // template, shown when it is added
  PosType OncePosType{};
  std::string LoopFXName;  // template, shown while it lasts
  PosType LoopFXOffset{};
  int32_t Hierarchy = 0;  // other than 0: behind the role
};
BOOST_DESCRIBE_STRUCT(SkillBuffCfg, (),
                      (ID, Type, Impacts, EffectRightNow, EffectTimeInterval, EffectTime, CanOverlap, StackNum, Icon,
                       Category, Size, OnceFXName, OncePosType, LoopFXName, LoopFXOffset, Hierarchy))
REFERENCES(SkillBuffCfg, (Impacts, SkillImpact))

/// The pattern of several shots at once; angles are degrees.
struct FireInfoCfg {
  int32_t ID = 0;
  float StartAngle = 0;
  float AddAngle = 0;
  int32_t Num = 0;
  float OffsetX = 0;  // units from where it is fired
  float OffsetY = 0;
  bool IsConsiderAngle = false;  // each shot flies its own way; otherwise all fly where the skill aims
};
BOOST_DESCRIBE_STRUCT(FireInfoCfg, (), (ID, StartAngle, AddAngle, Num, OffsetX, OffsetY, IsConsiderAngle))

/// A shake of the camera. A higher id is a stronger one; a weaker one never interrupts it.
struct CameraSharkCfg {
  int32_t ID = 0;
  float StrengthX = 0;  // units
  float StrengthY = 0;  // units
  float Duration = 0;   // seconds
};
BOOST_DESCRIBE_STRUCT(CameraSharkCfg, (), (ID, StrengthX, StrengthY, Duration))
LOWER_LABELS(CameraSharkCfg, StrengthX, StrengthY, Duration)

struct HitEffectSetting {
  std::string PrefabName;    // template, shown on a role that lives on
  bool IsFollow = false;     // moves with the role that was hit
  bool IsSingleton = false;  // one at a time
};
BOOST_DESCRIBE_STRUCT(HitEffectSetting, (), (PrefabName, IsFollow, IsSingleton))
ALL_LOWER_LABELS(HitEffectSetting)

struct SkinSkillGenerateObject {
  int32_t SkinId = 0;
  std::string Res;
};
BOOST_DESCRIBE_STRUCT(SkinSkillGenerateObject, (), (SkinId, Res))

ENUMERATION(SceneObjectType, (Normal, 1), (Copper, 2), (Pellet, 3), (Missile, 4))

/// A bullet, field, beam or whatever else a skill releases.
struct SkillGenerateObjectCfg {
  int32_t ID = 0;
  std::string Res;                               // template
  std::vector<SkinSkillGenerateObject> SkinRes;  // instead of `Res` for heroes in these skins
  std::vector<Skill::Comp> Comps;
  float LiveTime = 0;  // seconds; 0 or less without an end
  std::string AnimName;
  bool AnimLoop = false;
  int32_t Hierarchy = 0;            // 0: below the roles
  std::vector<int32_t> AttImpacts;  // run on everybody who is hit
  std::vector<const ImpactCfg*> AttImpacts_Ref;
  int32_t SkillID = 0;  // cast by components that ask for it
  const BattleSkillCfg* SkillID_Ref = nullptr;
  HitEffectSetting HitEffect;
  int32_t SharkLvl = 0;  // shake of the camera at each hit
  const CameraSharkCfg* SharkLvl_Ref = nullptr;
  int32_t LayerMask = 0;  // 0: hits nobody, 1: cast by players, 2: by enemies, 3: an enemy itself
  SceneObjectType Type{};
  bool IsTriHitEvent = false;
  int32_t PreMulti = 0;  // objects made before the battle starts, for each target or shot
};
BOOST_DESCRIBE_STRUCT(SkillGenerateObjectCfg, (),
                      (ID, Res, SkinRes, Comps, LiveTime, AnimName, AnimLoop, Hierarchy, AttImpacts, SkillID, HitEffect,
                       SharkLvl, LayerMask, Type, IsTriHitEvent, PreMulti))
REFERENCES(SkillGenerateObjectCfg, (AttImpacts, SkillImpact), (SkillID, BattleSkill), (SharkLvl, CameraShark))
LOWER_LABELS(SkillGenerateObjectCfg, IsTriHitEvent)

}  // namespace Cfg
