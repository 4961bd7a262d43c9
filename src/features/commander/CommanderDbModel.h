#pragma once
#include <optional>
#include <string>

#include "config/units/Commanders.h"

namespace App::Runtime::Modules {

/// What the server keeps of one commander. One that the player doesn't own has level 0. This is a plain value: a reply
/// replaces it, so ask the model again instead of keeping one.
struct CommanderDbModel {
  int32_t CfgId = 0;
  int32_t Level = 0;
  int32_t Star = 0;
  bool IsGoIntoBattle = false;
  int32_t SkinStar = 0;  // 0 until the skin is unlocked
  bool IsWearSkin = false;
  bool operator==(const CommanderDbModel&) const = default;
};

/// A skill of a commander at its present level, as screens show it and battles take it.
struct SimpleCommanderSkillData {
  int32_t SkillOrder = 0;
  int32_t SkillId = 0;             // of the battle
  int32_t SkillIdInCommander = 0;  // the row of the skill set
  int32_t SkillLevel = 0;
  Cfg::CommanderSkillType SkillType{};
  float SkillCd = 0;
  Cfg::SpriteAtlasData Icon;
  Cfg::CommanderLevelUnlock UnlockCondition;
  bool IsUnlocked = false;
  std::string ActionAnimationName;
};

struct CommanderSkinData {
  const Cfg::CommanderSkinCfg* Cfg = nullptr;
  int32_t Star = 0;
  bool IsWearSkin = false;
  int32_t CurAttr = 0, NextAttr = 0;  // what it adds to the attack now and with the next star, in ten-thousandths
  CommanderDbModel Commander;
};

}  // namespace App::Runtime::Modules
