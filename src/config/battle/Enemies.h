#pragma once
#include "config/Shared.h"
#include "config/battle/Skills.h"

/// Enemies, the waves in which they come, and what a battle gives on the way.
namespace Cfg {

struct EnemyCfg {
  int32_t ID = 0;
  std::string Name;
  bool IsElite = false;
  std::string Res;       // template
  std::string MainComp;  // the class of the enemy itself, "BattleBoss" for a boss
  std::vector<Skill::Comp> Comps;
  int32_t SkillId = 0;       // its attack, from where it stops
  float SkillCoolTime = 0;   // seconds between two attacks
  float AttackDistance = 0;  // thousandths of the way from the wall to the top; 0 goes up to the wall
  int32_t MoveSpeed = 0;     // hundredths of a unit a second
  int64_t BaseHP = 0;        // before the chapter (and for bosses the wave) adds to it
  int32_t BaseAttack = 0;
  int32_t BaseDefine = 0;
  bool MarkAsTarget = false;                    // heroes may aim at it
  std::vector<Role::AddAttr> AddAttrList;       // such as HeartsIncreaseP 2500: hearts hurt it a quarter more
  float MoveAnimScale = 0;                      // how fast its walk is animated for its speed
  float PushDrag = 0;                           // how soon a push ends: it slides about 1 / this of its first speed
  std::vector<int32_t> ResistPhyX;              // 1: pushes, 2: forces
  std::vector<int32_t> ResistBuffCategoryList;  // categories of buffs that it never gets
  std::string DeadEff;                          // template, shown where it dies; not for bosses
  // For screens that show the enemy.
  std::string SpineRes;  // skeleton
  float SpineScale = 0;
  std::string Desc;
  std::string ResistanceDesc;
  std::string WeaknessDesc;
  bool IsPvpShow = false;  // can defend a player's arena
  std::vector<AnyOf<UnlockCondition>> PvpUnlockConditions;
};
BOOST_DESCRIBE_STRUCT(EnemyCfg, (),
                      (ID, Name, IsElite, Res, MainComp, Comps, SkillId, SkillCoolTime, AttackDistance, MoveSpeed,
                       BaseHP, BaseAttack, BaseDefine, MarkAsTarget, AddAttrList, MoveAnimScale, PushDrag, ResistPhyX,
                       ResistBuffCategoryList, DeadEff, SpineRes, SpineScale, Desc, ResistanceDesc, WeaknessDesc,
                       IsPvpShow, PvpUnlockConditions))

/// The enemies of one chapter or level. What is added is a fraction: 0.5 for half as much again.
struct EnemyChapterCfg {
  int32_t ID = 0;
  int32_t ChapterID = 0;
  std::string ChapterMap;  // sprite, found by its own name
  float AddHPPer = 0;
  float AddAttackPer = 0;
  float AddDefinePer = 0;
  std::vector<EnemyRandom> EnemyInfo;
  std::vector<EnemyRandom> FlyEnemyInfo;
  std::vector<EnemyRandom> EliteInfo;
  std::vector<int32_t> BossList;  // in the order of the waves that bring one
  std::vector<const EnemyCfg*> BossList_Ref;
  std::vector<int32_t> NewEnemyList;  // introduced when they first come
  std::vector<const EnemyCfg*> NewEnemyList_Ref;
};
BOOST_DESCRIBE_STRUCT(EnemyChapterCfg, (),
                      (ID, ChapterID, ChapterMap, AddHPPer, AddAttackPer, AddDefinePer, EnemyInfo, FlyEnemyInfo,
                       EliteInfo, BossList, NewEnemyList))
REFERENCES(EnemyChapterCfg, (BossList, Enemy), (NewEnemyList, Enemy))

/// `Type` is the kind of battle that uses the wave: 0 chapters, 2 suit trials, 3 towers, 4 the dragon, 5 the arena, 6
/// and 7 the secret dungeon and its bosses, 8 guild boss and peak hunt, 9 endless trials.
struct EnemyWaveCfg {
  int32_t ID = 0;
  int32_t ChapterID = 0;  // nothing reads it: all chapters have the same waves
  int32_t Wave = 0;
  int32_t Type = 0;
  float AddHPPer = 0;  // for bosses only
  float AddAttackPer = 0;
  float AddDefinePer = 0;
  float AddMovePer = 0;
  bool IsBossLvl = false;
  int32_t EnemyCount = 0;  // besides the boss
  float Interval = 0;      // seconds between two enemies
  float NextInterval = 0;  // seconds until the next wave
  int32_t EliteRate = 0;   // percent
  int32_t IsGenRefresh = 0;
  int32_t IsCrowd = 0;
};
BOOST_DESCRIBE_STRUCT(EnemyWaveCfg, (),
                      (ID, ChapterID, Wave, Type, AddHPPer, AddAttackPer, AddDefinePer, AddMovePer, IsBossLvl,
                       EnemyCount, Interval, NextInterval, EliteRate, IsGenRefresh, IsCrowd))

/// What a boss does next.
struct AIBehaviorData : FamilyRecord {};
FAMILY(AIBehaviorData)

/// Goes to a place, in fractions of the field.
struct BossMoveAIBehaviorData : Kind<BossMoveAIBehaviorData, AIBehaviorData> {
  float XPosPer = 0;
  float YPosPer = 0;
};
BOOST_DESCRIBE_STRUCT(BossMoveAIBehaviorData, (), (XPosPer, YPosPer))
ALL_LOWER_LABELS(BossMoveAIBehaviorData)

struct BossAttackAIBehaviorData : Kind<BossAttackAIBehaviorData, AIBehaviorData> {
  int32_t SkillId = 0;
  const BattleSkillCfg* SkillId_Ref = nullptr;
  float Interval = 0;   // seconds before it casts
  bool IsLoop = false;  // never goes on to the next behaviour
};
BOOST_DESCRIBE_STRUCT(BossAttackAIBehaviorData, (), (SkillId, Interval, IsLoop))
REFERENCES(BossAttackAIBehaviorData, (SkillId, BattleSkill))

/// Hurries to the middle of the field, raises a shield there and casts.
struct BossDefenseAIBehaviorData : Kind<BossDefenseAIBehaviorData, AIBehaviorData> {
  int32_t DefSkillId = 0;
  const BattleSkillCfg* DefSkillId_Ref = nullptr;
  float DefValue = 0;           // the shield, as a share of its greatest HP
  int64_t DefAddMoveSpeed = 0;  // ten-thousandths
  int32_t SkillId = 0;
  const BattleSkillCfg* SkillId_Ref = nullptr;
  float Interval = 0;  // seconds before it casts
};
BOOST_DESCRIBE_STRUCT(BossDefenseAIBehaviorData, (), (DefSkillId, DefValue, DefAddMoveSpeed, SkillId, Interval))
REFERENCES(BossDefenseAIBehaviorData, (DefSkillId, BattleSkill), (SkillId, BattleSkill))

/// The behaviours of a boss, one after another and then from the first again.
struct AICfg {
  int32_t ID = 0;
  std::vector<AnyOf<AIBehaviorData>> AIBehaviorDatas;
};
BOOST_DESCRIBE_STRUCT(AICfg, (), (ID, AIBehaviorDatas))

/// A level within a chapter's battle: after this many kills come the next level and a recruit.
struct BattleUpgradeLvlCfg {
  int32_t Level = 0;
  int32_t Type = 0;
  int32_t MonsterCount = 0;  // kills that end this level
  item::RondomRange AddCoin;
};
BOOST_DESCRIBE_STRUCT(BattleUpgradeLvlCfg, (), (Level, Type, MonsterCount, AddCoin))

/// How often, in percent, a recruit offers a hero who is in the team already.
struct RecruitSettingCfg {
  int32_t TeamHeroCount = 0;
  int32_t ExistingMemberRatio = 0;
};
BOOST_DESCRIBE_STRUCT(RecruitSettingCfg, (), (TeamHeroCount, ExistingMemberRatio))

}  // namespace Cfg
