/*
 * Ties each family of battle records to its concrete kinds and hands out the row types of the
 * battle tables. The kinds fill the `AnyOf` fields of those rows, such as `Deploy` and `Generate`
 * of a skill or `LogicData` of a joker.
 */
#include "config/Attributes.h"
#include "config/Enumerations.h"
#include "config/Families.h"
#include "config/Schema.h"
#include "config/battle/Enemies.h"
#include "config/battle/Jokers.h"

namespace Cfg {

namespace Skill {
// Stands in `Skill` because `CompBase` is declared there; the kinds themselves are found in the
// enclosing `Cfg`.
KINDS(CompBase, SkillDeploy, SkillDeployRole, SkillDeployRoleHPReq, SkillDeployRoleAttackTimeReq,
      SkillDeployRoleHeroDistanceReq, SkillDeployRoleChance, SkillDeployCoppersReqOne, SkillDeployCoppersReqThree)
}
// Kinds that derive from `SkillRepeatGenerate` stand in this list and in the next, since they
// belong to both families: `SkillGenerateBullet` is in both, `SkillGenerateBeads` only here.
KINDS(SkillGenerate, SkillGenerateDefault, SkillGenerateNormal, SkillGenerateNormalOnSkillPos, SkillGenerateDirect,
      SkillGenerateDirectReverse, SkillGenerateBeads, SkillGenerateEnemyBeads, SkillGenerateNearest,
      SkillGenerateRepeatSameTarget, SkillGenerateRepeatNewTarget, SkillGenerateBullet, SkillGenerateBulletTwo,
      SkillGenerateBulletPos, SkillGenerateRandomRange, SkillGenerateRandomRangePer, SkillGenerateRandomAngle)
KINDS(SkillRepeatGenerate, SkillGenerateNearest, SkillGenerateRepeatSameTarget, SkillGenerateRepeatNewTarget,
      SkillGenerateBullet, SkillGenerateBulletTwo, SkillGenerateBulletPos, SkillGenerateRandomRange,
      SkillGenerateRandomRangePer, SkillGenerateRandomAngle)
KINDS(SkillEffectBase, SkillEffectBaseDefault, SkillEffect)
KINDS(AIBehaviorData, BossMoveAIBehaviorData, BossAttackAIBehaviorData, BossDefenseAIBehaviorData)
KINDS(JokerDataBase, JokerDataLogic, JokerDataAttr, JokerDataStarAdd, JokerDataStarAddRandom, JokerDataStarAddRandom1,
      JokerDataJobAdd, JokerDataNearby, JokerDataCenter, JokerDataWallHP, JokerDataSkill, JokerDataBondClassAttr)

std::vector<RowType> BattleRows() {
  // Only whole rows are listed; records held inside a row, such as `HitEffectSetting` or
  // `JokerQualityWeight`, are reached through its described fields.
  return Schema::RowTypes<SkillMainCfg, ImpactCfg, BattleSkillCfg, FireInfoCfg, SkillGenerateObjectCfg, SkillBuffCfg,
                          CameraSharkCfg, EnemyCfg, EnemyChapterCfg, EnemyWaveCfg, AICfg, BattleUpgradeLvlCfg,
                          RecruitSettingCfg, JokerCfg, JokerNearbyCfg, JokerSettingCfg>();
}

}  // namespace Cfg
