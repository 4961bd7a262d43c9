#pragma once
#include "config/UnlockConditions.h"

// Rows that the records below refer to.
namespace Cfg {
struct CommanderSkillCfg;
struct CommanderStarCfg;
}  // namespace Cfg

/// Commanders stand behind the wall. Their skills come in sets, each skill with a row for every level.
namespace Cfg {

ENUMERATION(CommanderSkillType, (Normal, 0), (Passive, 1), (Ultimate, 2))

struct CommanderCfg {
  int32_t Id = 0;
  std::string Name;
  bool DefaultGoIntoBattle = false;
  bool DefaultUnlocked = false;
  int32_t SkillId = 0;
  const CommanderSkillCfg* SkillId_Ref = nullptr;
  int32_t StarId = 0;
  const CommanderStarCfg* StarId_Ref = nullptr;
  std::string SpineRes;  // skeleton
  SpriteAtlasData Icon;
  HeroAttrType Attr{};  // the suit
  float BattleScale = 0;
  int32_t ItemId = 0;
  const Items::ItemCfg* ItemId_Ref = nullptr;
  int32_t FragmentItemId = 0;
  const Items::ItemCfg* FragmentItemId_Ref = nullptr;
  float AttackDistance = 0;  // thousandths of the way from the wall to the top
  int32_t BindSkin = 0;      // the only skin; negative for none
  int32_t PortraitId = 0;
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
  int32_t Attack = 0;                     // without the bonuses of stars and skin
  std::vector<item::Simple> UpgradeCost;  // of reaching this level
  SpriteAtlasData Badge;
  int32_t Class = 0;
  std::string ClassName;
  std::string ClassColor;
};
BOOST_DESCRIBE_STRUCT(CommanderLevelCfg, (), (Level, Attack, UpgradeCost, Badge, Class, ClassName, ClassColor))

struct CommanderStarData {
  int32_t Star = 0;
  int32_t AttackAddition = 0;   // ten-thousandths
  int32_t LevelUpperLimit = 0;  // the highest level at this star
  item::Simple UpgradeCost;     // of the next star
  std::string ActionUnlockDesc;
  std::string ActionAnimationName;
  SpriteAtlasData Icon;
  int32_t UIStarNum = 0;
  CommanderTotalStarUnlock Condition;  // for the next star
};
BOOST_DESCRIBE_STRUCT(CommanderStarData, (),
                      (Star, AttackAddition, LevelUpperLimit, UpgradeCost, ActionUnlockDesc, ActionAnimationName, Icon,
                       UIStarNum, Condition))

struct CommanderStarCfg {
  int32_t CommanderId = 0;
  const CommanderCfg* CommanderId_Ref = nullptr;
  std::vector<CommanderStarData> Stars;  // from star 0
  std::unordered_map<int32_t, const CommanderStarData*> Stars_Index;
};
BOOST_DESCRIBE_STRUCT(CommanderStarCfg, (), (CommanderId, Stars))
REFERENCES(CommanderStarCfg, (CommanderId, TbCommander))
INDEXES(CommanderStarCfg, (Stars, Star))

struct CommanderSkillDataItem {
  int32_t Level = 0;
  CommanderLevelUnlock UnlockCondition;  // while it holds, the skill has this level
  int32_t SkillId = 0;
  const BattleSkillCfg* SkillId_Ref = nullptr;
  float SkillCd = 0;  // seconds
};
BOOST_DESCRIBE_STRUCT(CommanderSkillDataItem, (), (Level, UnlockCondition, SkillId, SkillCd))
REFERENCES(CommanderSkillDataItem, (SkillId, BattleSkill))

struct CommanderSkillData {
  int32_t Order = 0;
  CommanderSkillType Type{};
  SpriteAtlasData Icon;
  std::vector<CommanderSkillDataItem> Items;
  std::unordered_map<int32_t, const CommanderSkillDataItem*> Items_Index;
};
BOOST_DESCRIBE_STRUCT(CommanderSkillData, (), (Order, Type, Icon, Items))
INDEXES(CommanderSkillData, (Items, Level))

struct CommanderSkillCfg {
  int32_t Id = 0;
  std::vector<CommanderSkillData> Skills;
  std::unordered_map<int32_t, const CommanderSkillData*> Skills_Index;
};
BOOST_DESCRIBE_STRUCT(CommanderSkillCfg, (), (Id, Skills))
INDEXES(CommanderSkillCfg, (Skills, Order))

struct CommanderSkillTypeConstantCfg {
  CommanderSkillType SkillType{};
  std::string Name;
  SpriteAtlasData NameBg;
  SpriteAtlasData IconBg;
  SpriteAtlasData HeaderBg;
};
BOOST_DESCRIBE_STRUCT(CommanderSkillTypeConstantCfg, (), (SkillType, Name, NameBg, IconBg, HeaderBg))

struct CommanderSkinCfg {
  int32_t Id = 0;
  std::string Name;
  std::string SpineRes;
  SpriteAtlasData Icon;
  std::vector<int32_t> SkillIds;  // by the skin's star
  std::vector<const CommanderSkillCfg*> SkillIds_Ref;
  int32_t AttackAddition = 0;  // ten-thousandths for each star of the skin
  item::Simple UpgradeCost;
  int32_t MaxStar = 0;
  int32_t ItemId = 0;
  const Items::ItemCfg* ItemId_Ref = nullptr;
  int32_t PortraitId = 0;
  const Items::ItemCfg* PortraitId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(CommanderSkinCfg, (),
                      (Id, Name, SpineRes, Icon, SkillIds, AttackAddition, UpgradeCost, MaxStar, ItemId, PortraitId))
REFERENCES(CommanderSkinCfg, (SkillIds, TbCommanderSkill), (ItemId, Item), (PortraitId, Item))

}  // namespace Cfg
