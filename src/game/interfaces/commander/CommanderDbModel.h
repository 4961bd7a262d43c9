#pragma once
#include <optional>
#include <string>

#include "config/units/Commanders.h"

namespace App::Runtime::Modules {

/// The server's record of one commander; level 0 if the player doesn't own it. This is a snapshot: each reply replaces
/// the model's record, so ask the model again instead of keeping a copy.
struct CommanderDbModel {
  int32_t CfgId = 0;
  int32_t Level = 0;
  int32_t Star = 0;
  bool IsGoIntoBattle = false;
  int32_t SkinStar = 0;  // 0 until the skin is unlocked
  bool IsWearSkin = false;
  bool operator==(const CommanderDbModel&) const = default;
};

/// A skill of a commander at its current level, for screens and battles.
struct SimpleCommanderSkillData {
  int32_t SkillOrder = 0;
  int32_t SkillId = 0;             // in the battle
  int32_t SkillIdInCommander = 0;  // id of its skill set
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
  int32_t CurAttr = 0, NextAttr = 0;  // attack bonus now and with the next star, in ten-thousandths
  CommanderDbModel Commander;
};

}  // namespace App::Runtime::Modules
