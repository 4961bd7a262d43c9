/*
 * Pins the numbers of the battle classes while compiling: an assertion that doesn't hold stops the
 * build, and nothing here runs. Where a table holds a value whose class can vary, the class's
 * number stands in front of its fields and tells the reader which class to make; RecordTest.cpp
 * shows this with Privilege::StrengthLimit. With a changed number, tables that are already written
 * could no longer be read correctly. So if a line fails, bring the class's number back instead of
 * adapting the one on the right.
 */
#include "config/battle/Enemies.h"
#include "config/battle/Jokers.h"
#include "config/battle/Skills.h"

// Written tables hold these numbers: they may never change.
namespace Cfg {
// Both sides are constants, so no test run is needed. A class that is renamed, or that the headers
// above no longer declare, stops the build as well.
static_assert(TypeId<AICfg> == 62271260);
// Negative numbers are as good as positive ones: the compact form writes -1 as 0xF0 and four more
// bytes, and this number takes five bytes too.
static_assert(TypeId<BattleSkillCfg> == -1602479797);
static_assert(TypeId<BattleUpgradeLvlCfg> == -1302172634);
static_assert(TypeId<BossAttackAIBehaviorData> == -2095781671);
static_assert(TypeId<BossDefenseAIBehaviorData> == -1577163241);
static_assert(TypeId<BossMoveAIBehaviorData> == -153011742);
static_assert(TypeId<CameraSharkCfg> == 1337553060);
static_assert(TypeId<Skill::Comp> == -740673332);
static_assert(TypeId<EnemyCfg> == 1831866332);
static_assert(TypeId<EnemyChapterCfg> == 2108008031);
static_assert(TypeId<EnemyWaveCfg> == 1327725091);
static_assert(TypeId<FireInfoCfg> == -1037746784);
static_assert(TypeId<HitEffectSetting> == -187908404);
static_assert(TypeId<ImpactCfg> == 1380752670);
static_assert(TypeId<JokerCfg> == -1287301999);
static_assert(TypeId<JokerDataAttr> == 1499797678);
static_assert(TypeId<JokerDataBondClassAttr> == -1170157079);
static_assert(TypeId<JokerDataCenter> == -1760210990);
static_assert(TypeId<JokerDataJobAdd> == -1550978271);
static_assert(TypeId<JokerDataLogic> == -740915135);
static_assert(TypeId<JokerDataNearby> == -1445679620);
static_assert(TypeId<JokerDataSkill> == -734567628);
static_assert(TypeId<JokerDataStarAdd> == -1294439150);
static_assert(TypeId<JokerDataStarAddRandom> == -2118473611);
// The 1 at the end makes this another class with its own number, so swapping the two names doesn't
// compile.
static_assert(TypeId<JokerDataStarAddRandom1> == -1248172452);
static_assert(TypeId<JokerDataWallHP> == -1191390257);
static_assert(TypeId<JokerNearbyCfg> == 1865258962);
static_assert(TypeId<JokerQualityWeight> == 243938372);
static_assert(TypeId<JokerSettingCfg> == 1725835047);
static_assert(TypeId<RecruitSettingCfg> == 1099482546);
static_assert(TypeId<Skill::SelectTarget> == -1998167446);
static_assert(TypeId<SkillBuffCfg> == -1124366432);
static_assert(TypeId<SkillDeploy> == -824766856);
static_assert(TypeId<SkillDeployCoppersReqOne> == 610988138);
static_assert(TypeId<SkillDeployCoppersReqThree> == -1246464350);
static_assert(TypeId<SkillDeployRole> == 1466042126);
static_assert(TypeId<SkillDeployRoleAttackTimeReq> == -1942554949);
static_assert(TypeId<SkillDeployRoleChance> == 1850999778);
static_assert(TypeId<SkillDeployRoleHPReq> == 63597608);
static_assert(TypeId<SkillDeployRoleHeroDistanceReq> == 842538785);
static_assert(TypeId<SkillEffect> == -795519198);
static_assert(TypeId<SkillEffectBaseDefault> == 499200430);
static_assert(TypeId<SkillGenerateBeads> == -1086936473);
static_assert(TypeId<SkillGenerateBullet> == 679819112);
static_assert(TypeId<SkillGenerateBulletPos> == 1720445388);
static_assert(TypeId<SkillGenerateBulletTwo> == 1720449476);
static_assert(TypeId<SkillGenerateDefault> == 910643355);
static_assert(TypeId<SkillGenerateDirect> == 726167119);
static_assert(TypeId<SkillGenerateDirectReverse> == -2008836717);
static_assert(TypeId<SkillGenerateEnemyBeads> == -1223276981);
// Rows in text form name a class like this one after "$kind", as RowsSpareWhatRepeats in
// RecordTest.cpp does.
static_assert(TypeId<SkillGenerateNearest> == 1191619256);
static_assert(TypeId<SkillGenerateNormal> == 1018007373);
static_assert(TypeId<SkillGenerateNormalOnSkillPos> == 749704303);
static_assert(TypeId<SkillGenerateObjectCfg> == -1032555393);
static_assert(TypeId<SkillGenerateRandomAngle> == 427746090);
static_assert(TypeId<SkillGenerateRandomRange> == 443065236);
static_assert(TypeId<SkillGenerateRandomRangePer> == 922025193);
static_assert(TypeId<SkillGenerateRepeatNewTarget> == -1487937456);
static_assert(TypeId<SkillGenerateRepeatSameTarget> == 342771832);
static_assert(TypeId<SkillMainCfg> == -521334662);
static_assert(TypeId<SkinSkillGenerateObject> == 937948392);
}  // namespace Cfg
