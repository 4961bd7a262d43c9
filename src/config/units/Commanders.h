#pragma once
#include "config/UnlockConditions.h"

/// Commanders stand behind the wall. Their skills come in sets, each skill with a row for every level.

namespace Cfg {

ENUMERATION(CommanderSkillType, (Normal, 0), (Passive, 1), (Ultimate, 2))

struct CommanderCfg {
  int32_t Id = 0;
  std::string Name;
  bool DefaultGoIntoBattle = false;
  bool DefaultUnlocked = false;
  int32_t SkillId = 0;  // the commander's base skill set, a row of TbCommanderSkill
  const CommanderSkillCfg* SkillId_Ref = nullptr;
  int32_t StarId = 0;  // a row of TbCommanderStar
  const CommanderStarCfg* StarId_Ref = nullptr;
  std::string SpineRes;  // asset key of the commander's skeleton
  SpriteAtlasData Icon;  // commander icon
  HeroAttrType Attr{};   // suit of the commander
  float BattleScale = 0;
  int32_t ItemId = 0;  // item of the commander in Tables.Item
  const Items::ItemCfg* ItemId_Ref = nullptr;
  int32_t FragmentItemId = 0;  // fragment item in Tables.Item
  const Items::ItemCfg* FragmentItemId_Ref = nullptr;
  float AttackDistance = 0;  // attack reach of the battle commander
  int32_t BindSkin = 0;      // id of the commander's only skin in TbCommanderSkin
  int32_t PortraitId = 0;    // portrait item in Tables.Item
  const Items::ItemCfg* PortraitId_Ref = nullptr;
  std::string LevelUpPopCustomGiftName;
};
BOOST_DESCRIBE_STRUCT(CommanderCfg, (),
                      (Id, Name, DefaultGoIntoBattle, DefaultUnlocked, SkillId, StarId, SpineRes, Icon, Attr,
                       BattleScale, ItemId, FragmentItemId, AttackDistance, BindSkin, PortraitId,
                       LevelUpPopCustomGiftName))
REFERENCES(CommanderCfg, (SkillId, TbCommanderSkill), (StarId, TbCommanderStar), (ItemId, Item), (FragmentItemId, Item),
           (PortraitId, Item))

struct CommanderLevelCfg {
  int32_t Level = 0;
  int32_t Attack = 0;                     // commander attack at this level before the star and skin factors
  std::vector<item::Simple> UpgradeCost;  // cost of reaching this level from the one below
  SpriteAtlasData Badge;                  // level badge sprite
  int32_t Class = 0;
  std::string ClassName;  // rank title shown before and after a level-up
  std::string ClassColor;
};
BOOST_DESCRIBE_STRUCT(CommanderLevelCfg, (), (Level, Attack, UpgradeCost, Badge, Class, ClassName, ClassColor))

struct CommanderStarData {
  int32_t Star = 0;
  int32_t AttackAddition = 0;       // attack factor at star S in ten-thousandths
  int32_t LevelUpperLimit = 0;      // level cap at star S
  item::Simple UpgradeCost;         // cost of going from star S to S + 1
  std::string ActionUnlockDesc;     // text of the action unlocked at this star
  std::string ActionAnimationName;  // the commander's action animation at star S
  SpriteAtlasData Icon;             // star icon of the star bar
  int32_t UIStarNum = 0;
  CommanderTotalStarUnlock Condition;  // condition that must hold to go from star S to S + 1
};
BOOST_DESCRIBE_STRUCT(CommanderStarData, (),
                      (Star, AttackAddition, LevelUpperLimit, UpgradeCost, ActionUnlockDesc, ActionAnimationName, Icon,
                       UIStarNum, Condition))

struct CommanderStarCfg {
  int32_t CommanderId = 0;
  const CommanderCfg* CommanderId_Ref = nullptr;
  std::vector<CommanderStarData> Stars;  // one entry per star, star 0 first
  std::unordered_map<int32_t, const CommanderStarData*> Stars_Index;
};
BOOST_DESCRIBE_STRUCT(CommanderStarCfg, (), (CommanderId, Stars))
REFERENCES(CommanderStarCfg, (CommanderId, TbCommander))
INDEXES(CommanderStarCfg, (Stars, Star))

struct CommanderSkillDataItem {
  int32_t Level = 0;                     // the skill level this item describes
  CommanderLevelUnlock UnlockCondition;  // the item's level counts as reached while this condition holds
  int32_t SkillId = 0;                   // battle skill of this level, a row of Tables.BattleSkill
  const BattleSkillCfg* SkillId_Ref = nullptr;
  float SkillCd = 0;  // cool-down handed to the battle with the skill
};
BOOST_DESCRIBE_STRUCT(CommanderSkillDataItem, (), (Level, UnlockCondition, SkillId, SkillCd))
REFERENCES(CommanderSkillDataItem, (SkillId, BattleSkill))

struct CommanderSkillData {
  int32_t Order = 0;                          // the skill's position in the set
  CommanderSkillType Type{};                  // Normal, Passive or Ultimate
  SpriteAtlasData Icon;                       // skill icon
  std::vector<CommanderSkillDataItem> Items;  // one item per skill level
  std::unordered_map<int32_t, const CommanderSkillDataItem*> Items_Index;
};
BOOST_DESCRIBE_STRUCT(CommanderSkillData, (), (Order, Type, Icon, Items))
INDEXES(CommanderSkillData, (Items, Level))

struct CommanderSkillCfg {
  int32_t Id = 0;
  std::vector<CommanderSkillData> Skills;  // the skills of the set in list order
  std::unordered_map<int32_t, const CommanderSkillData*> Skills_Index;
};
BOOST_DESCRIBE_STRUCT(CommanderSkillCfg, (), (Id, Skills))
INDEXES(CommanderSkillCfg, (Skills, Order))

struct CommanderSkillTypeConstantCfg {
  CommanderSkillType SkillType{};
  std::string Name;          // label of the type on the skill tips
  SpriteAtlasData NameBg;    // background of the skill name on the tips
  SpriteAtlasData IconBg;    // background of the skill icon in a skill cell
  SpriteAtlasData HeaderBg;  // header background of the skill tips
};
BOOST_DESCRIBE_STRUCT(CommanderSkillTypeConstantCfg, (), (SkillType, Name, NameBg, IconBg, HeaderBg))

struct CommanderSkinCfg {
  int32_t Id = 0;
  std::string Name;
  std::string SpineRes;  // skeleton asset key used under the same rule
  SpriteAtlasData Icon;
  std::vector<int32_t> SkillIds;  // skill sets  by skin star
  std::vector<const CommanderSkillCfg*> SkillIds_Ref;
  int32_t AttackAddition = 0;  // skin bonus per skin star in ten-thousandths
  item::Simple UpgradeCost;    // cost of one skin star-up
  int32_t MaxStar = 0;         // highest skin star
  int32_t ItemId = 0;          // the skin item in Tables.Item
  const Items::ItemCfg* ItemId_Ref = nullptr;
  int32_t PortraitId = 0;  // portrait item in Tables.Item
  const Items::ItemCfg* PortraitId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(CommanderSkinCfg, (),
                      (Id, Name, SpineRes, Icon, SkillIds, AttackAddition, UpgradeCost, MaxStar, ItemId, PortraitId))
REFERENCES(CommanderSkinCfg, (SkillIds, TbCommanderSkill), (ItemId, Item), (PortraitId, Item))

}  // namespace Cfg
