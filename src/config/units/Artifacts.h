#pragma once
#include "config/Enumerations.h"
#include "config/Shared.h"

// Rows that the records below refer to.
namespace Cfg {
struct ArtifactSkillCfg;
struct PassiveArtifactSkillLevelUpCfg;
}  // namespace Cfg

/// Artifacts: treasures with levels and stars. Active ones are taken into battle, passive ones only add attributes.
namespace Cfg {

ENUMERATION(ArtifactType, (Active, 1), (Passive, 2))
ENUMERATION(PassiveArtifactSkillLevelUpType, (EnterEliteChapterChallenge, 1), (ArtifactDungeonChallengeSuccess, 2),
            (DrawHero, 3), (DrawEquip, 4))

/// The skill at one star.
struct ArtifactSkillItem {
  int32_t Star = 0;
  int32_t SkillId = 0;
  const ArtifactSkillCfg* SkillId_Ref = nullptr;
  std::string Desc;
  std::vector<Role::AddAttr> Attrs;  // what a passive artifact adds
  int32_t SkillLevelLimit = 0;       // of a passive artifact
};
BOOST_DESCRIBE_STRUCT(ArtifactSkillItem, (), (Star, SkillId, Desc, Attrs, SkillLevelLimit))
REFERENCES(ArtifactSkillItem, (SkillId, TbArtifactSkill))

struct ArtifactCfg {
  int32_t Id = 0;
  std::string Name;
  ArtifactType Type{};
  item::Simple ActivationCost;
  SpriteAtlasData Icon;
  SpriteAtlasData Background;
  std::string SpineIcon;
  SpriteAtlasData SkillIcon;
  std::vector<PassiveArtifactSkillLevelUpType>
      PassiveArtifactSkillLevelUpTask;  // the deeds that raise a passive artifact's skill
  std::vector<const PassiveArtifactSkillLevelUpCfg*> PassiveArtifactSkillLevelUpTask_Ref;
  Role::AttrType AddAttrType{};  // grows with the artifact's level
  int32_t StartValue = 0;        // at level 0
  int32_t UpLevelAddValue = 0;
  int32_t ItemId = 0;
  const Items::ItemCfg* ItemId_Ref = nullptr;
  std::vector<ArtifactSkillItem> Skills;
  std::unordered_map<int32_t, const ArtifactSkillItem*> Skills_Index;
};
BOOST_DESCRIBE_STRUCT(ArtifactCfg, (),
                      (Id, Name, Type, ActivationCost, Icon, Background, SpineIcon, SkillIcon,
                       PassiveArtifactSkillLevelUpTask, AddAttrType, StartValue, UpLevelAddValue, ItemId, Skills))
REFERENCES(ArtifactCfg, (PassiveArtifactSkillLevelUpTask, TbPassiveArtifactSkillLevelUp), (ItemId, Item))
INDEXES(ArtifactCfg, (Skills, Star))

struct ArtifactSkillCfg {
  int32_t Id = 0;
  int32_t Level = 0;
  int32_t SkillCd = 0;
  std::string Spine;  // shown when the skill is cast
  std::string SpineAnimName;
  int32_t SkillId = 0;
  const BattleSkillCfg* SkillId_Ref = nullptr;
  bool IsTest = false;  // the skill that test battles use
};
BOOST_DESCRIBE_STRUCT(ArtifactSkillCfg, (), (Id, Level, SkillCd, Spine, SpineAnimName, SkillId, IsTest))
REFERENCES(ArtifactSkillCfg, (SkillId, BattleSkill))

/// What a level costs, by the quality of the artifact.
struct ArtifactUpLevelCfg {
  int32_t Level = 0;
  std::vector<item::Simple> NCost;
  std::vector<item::Simple> RCost;
  std::vector<item::Simple> SRCost;
  std::vector<item::Simple> SSRCost;
  std::vector<item::Simple> URCost;
};
BOOST_DESCRIBE_STRUCT(ArtifactUpLevelCfg, (), (Level, NCost, RCost, SRCost, SSRCost, URCost))

struct ArtifactLevelStarData {
  int32_t OriginNum = 0;  // copies of the artifact that the next star takes
  item::Simple Cost;
  int32_t UnlockLevelLimit = 0;  // the highest level at this star
};
BOOST_DESCRIBE_STRUCT(ArtifactLevelStarData, (), (OriginNum, Cost, UnlockLevelLimit))

/// What a star costs, by the quality of the artifact.
struct ArtifactUpStarCfg {
  int32_t Star = 0;
  ArtifactLevelStarData RCost;
  ArtifactLevelStarData SRCost;
  ArtifactLevelStarData SSRCost;
  ArtifactLevelStarData URCost;
};
BOOST_DESCRIBE_STRUCT(ArtifactUpStarCfg, (), (Star, RCost, SRCost, SSRCost, URCost))

/// What a row of either kind asks for at a quality. The simplest artifacts have no stars.
template <class Row>
auto* CostOf(const Row& row, QualityType quality) {
  switch (quality) {
    case QualityType::N:
      if constexpr (requires { row.NCost; })
        return &row.NCost;
      else
        return static_cast<decltype(&row.URCost)>(nullptr);
    case QualityType::R:
      return &row.RCost;
    case QualityType::SR:
      return &row.SRCost;
    case QualityType::SSR:
      return &row.SSRCost;
    default:
      return &row.URCost;
  }
}

/// How many skill levels a deed brings.
struct PassiveArtifactSkillLevelUpCfg {
  PassiveArtifactSkillLevelUpType Type{};
  int32_t AddLevel = 0;
};
BOOST_DESCRIBE_STRUCT(PassiveArtifactSkillLevelUpCfg, (), (Type, AddLevel))

struct ArtifactConstantCfg {
  std::string ArtifactHelptext;
  std::string ArtifactUpgradeLevelHelptext;
  MaybeAnyOf<UnlockCondition> BattleSoltUnlockCondition2;
  MaybeAnyOf<UnlockCondition> BattleSoltUnlockCondition3;
};
BOOST_DESCRIBE_STRUCT(ArtifactConstantCfg, (),
                      (ArtifactHelptext, ArtifactUpgradeLevelHelptext, BattleSoltUnlockCondition2,
                       BattleSoltUnlockCondition3))

}  // namespace Cfg
