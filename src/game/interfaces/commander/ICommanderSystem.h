#pragma once
#include <vector>

#include "game/interfaces/commander/CommanderDbModel.h"

namespace App::Runtime::Modules {

/// What commanders can do and how they grow. Upgrades and skin changes are checked first: if one isn't possible, the
/// player is told why and nothing is sent.
class ICommanderSystem {
 public:
  using Skills = std::vector<SimpleCommanderSkillData>;

  virtual ~ICommanderSystem() = default;
  virtual int64_t GetAttack(const CommanderDbModel& commander, int32_t level) const = 0;
  int64_t GetAttack(const CommanderDbModel& commander) const { return GetAttack(commander, commander.Level); }

  // Skills, each at its current level. Skills of a worn skin replace the commander's own.
  virtual Skills GetSkillDataList(const CommanderDbModel& commander) const = 0;  // locked ones too
  virtual Skills GetUnlockedSkillData(const CommanderDbModel& commander) const = 0;
  /// The skills of the commander who goes into battles.
  virtual Skills GetBattleSkillData() const = 0;
  virtual Skills GetSkinSkillDataList(const CommanderSkinData& skin) const = 0;
  virtual std::optional<SimpleCommanderSkillData> GetSkillData(int32_t commanderId, int32_t skillOrder,
                                                               int32_t skillLevel) const = 0;
  /// The skill that a level unlocks or upgrades.
  virtual std::optional<SimpleCommanderSkillData> GetLevelUnlockOrUpgradeSkillData(int32_t commanderId,
                                                                                   int32_t level) const = 0;

  virtual void GoIntoBattle(const CommanderDbModel& commander) = 0;
  virtual void UpgradeLevel(const CommanderDbModel& commander) = 0;
  virtual void UpgradeStar(const CommanderDbModel& commander) = 0;
  /// Puts the skin on or takes it off.
  virtual void SkinSwitch(const CommanderDbModel& commander) = 0;
  virtual void SkinUpgradeStar(const CommanderDbModel& commander) = 0;
  // `showTips` tells the player what is missing.
  virtual bool CanUpgradeLevel(const CommanderDbModel& commander, bool showTips) const = 0;
  virtual bool CanUpgradeStar(const CommanderDbModel& commander, bool showTips) const = 0;
  virtual bool CanSkinUpgradeStar(const CommanderDbModel& commander, bool showTips) const = 0;

  /// None if the commander has no skin.
  virtual std::optional<CommanderSkinData> GetSkinData(const CommanderDbModel& commander) const = 0;
  // The commander's looks, in his skin if he wears it. Empty if the tables lack him.
  virtual std::string GetShowSpine(const CommanderDbModel& commander) const = 0;
  virtual std::string GetShowName(const CommanderDbModel& commander) const = 0;
  virtual Cfg::SpriteAtlasData GetShowIcon(const CommanderDbModel& commander) const = 0;
};

}  // namespace App::Runtime::Modules
