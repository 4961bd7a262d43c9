#pragma once
#include "config/Attributes.h"
#include "config/UnlockConditions.h"

/// Artifacts: treasures with levels and stars. Active ones are taken into battle, passive ones only add attributes.

namespace Cfg {

ENUMERATION(ArtifactType, (Active, 1), (Passive, 2))
ENUMERATION(PassiveArtifactSkillLevelUpType, (EnterEliteChapterChallenge, 1), (ArtifactDungeonChallengeSuccess, 2),
            (DrawHero, 3), (DrawEquip, 4))

/// The skill at one star.
struct ArtifactSkillItem {
  int32_t Star = 0;     // the star this row applies to
  int32_t SkillId = 0;  // row of TbArtifactSkill holding the battle skill at this star
  const ArtifactSkillCfg* SkillId_Ref = nullptr;
  std::string Desc;                  // skill description shown on the skill widget
  std::vector<Role::AddAttr> Attrs;  // attributes of a Passive artifact at this star
  int32_t SkillLevelLimit = 0;       // cap of the passive skill level at this star
};
BOOST_DESCRIBE_STRUCT(ArtifactSkillItem, (), (Star, SkillId, Desc, Attrs, SkillLevelLimit))
REFERENCES(ArtifactSkillItem, (SkillId, TbArtifactSkill))

struct ArtifactCfg {
  int32_t Id = 0;
  std::string Name;
  ArtifactType Type{};          // Active
  item::Simple ActivationCost;  // item cost of activating the artifact
  SpriteAtlasData Icon;
  SpriteAtlasData Background;  // background sprite of the artifact cell
  std::string SpineIcon;       // asset key of the artifact's skeleton
  SpriteAtlasData SkillIcon;
  std::vector<PassiveArtifactSkillLevelUpType>
      PassiveArtifactSkillLevelUpTask;  // the task kinds that grow this artifact's passive skill level
  std::vector<const PassiveArtifactSkillLevelUpCfg*> PassiveArtifactSkillLevelUpTask_Ref;
  Role::AttrType AddAttrType{};  // the attribute the artifact's level adds
  int32_t StartValue = 0;        // value of that attribute at level 0
  int32_t UpLevelAddValue = 0;   // value added per level
  int32_t ItemId = 0;            // the artifact's item in the item catalogue
  const Items::ItemCfg* ItemId_Ref = nullptr;
  std::vector<ArtifactSkillItem> Skills;  // one skill row per star
  std::unordered_map<int32_t, const ArtifactSkillItem*> Skills_Index;
};
BOOST_DESCRIBE_STRUCT(ArtifactCfg, (),
                      (Id, Name, Type, ActivationCost, Icon, Background, SpineIcon, SkillIcon,
                       PassiveArtifactSkillLevelUpTask, AddAttrType, StartValue, UpLevelAddValue, ItemId, Skills))
REFERENCES(ArtifactCfg, (PassiveArtifactSkillLevelUpTask, TbPassiveArtifactSkillLevelUp), (ItemId, Item))
INDEXES(ArtifactCfg, (Skills, Star))

struct ArtifactSkillCfg {
  int32_t Id = 0;
  int32_t Level = 0;          // level at which the battle skill is cast
  int32_t SkillCd = 0;        // cool-down handed to the battle's artifact skill record
  std::string Spine;          // asset key of the skeleton played when the artifact skill is cast
  std::string SpineAnimName;  // animation of that skeleton
  int32_t SkillId = 0;        // the battle skill
  const BattleSkillCfg* SkillId_Ref = nullptr;
  bool IsTest = false;  // marks the row the test artifact provider picks
};
BOOST_DESCRIBE_STRUCT(ArtifactSkillCfg, (), (Id, Level, SkillCd, Spine, SpineAnimName, SkillId, IsTest))
REFERENCES(ArtifactSkillCfg, (SkillId, BattleSkill))

/// What a level costs, by the quality of the artifact.
struct ArtifactUpLevelCfg {
  int32_t Level = 0;
  std::vector<item::Simple> NCost;  // cost for an artifact of quality N
  std::vector<item::Simple> RCost;
  std::vector<item::Simple> SRCost;
  std::vector<item::Simple> SSRCost;
  std::vector<item::Simple> URCost;
};
BOOST_DESCRIBE_STRUCT(ArtifactUpLevelCfg, (), (Level, NCost, RCost, SRCost, SSRCost, URCost))

struct ArtifactLevelStarData {
  int32_t OriginNum = 0;         // copies of the artifact  needed to go from star S to S + 1
  item::Simple Cost;             // item cost of that star-up
  int32_t UnlockLevelLimit = 0;  // level cap of the artifact while at star S
};
BOOST_DESCRIBE_STRUCT(ArtifactLevelStarData, (), (OriginNum, Cost, UnlockLevelLimit))

/// What a star costs, by the quality of the artifact.
struct ArtifactUpStarCfg {
  int32_t Star = 0;
  ArtifactLevelStarData RCost;  // data for quality R
  ArtifactLevelStarData SRCost;
  ArtifactLevelStarData SSRCost;
  ArtifactLevelStarData URCost;
};
BOOST_DESCRIBE_STRUCT(ArtifactUpStarCfg, (), (Star, RCost, SRCost, SSRCost, URCost))

/// How many skill levels a deed brings.
struct PassiveArtifactSkillLevelUpCfg {
  PassiveArtifactSkillLevelUpType Type{};
  int32_t AddLevel = 0;  // skill levels of that kind
};
BOOST_DESCRIBE_STRUCT(PassiveArtifactSkillLevelUpCfg, (), (Type, AddLevel))

struct ArtifactConstantCfg {
  std::string ArtifactHelptext;                            // rule text of the artifact screen
  std::string ArtifactUpgradeLevelHelptext;                // rule text of the artifact level-up page, same popup
  MaybeAnyOf<UnlockCondition> BattleSoltUnlockCondition2;  // condition that unlocks artifact battle slot 2
  MaybeAnyOf<UnlockCondition> BattleSoltUnlockCondition3;  // condition that unlocks artifact battle slot 3
};
BOOST_DESCRIBE_STRUCT(ArtifactConstantCfg, (),
                      (ArtifactHelptext, ArtifactUpgradeLevelHelptext, BattleSoltUnlockCondition2,
                       BattleSoltUnlockCondition3))

}  // namespace Cfg
