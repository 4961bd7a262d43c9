#pragma once
#include <vector>

#include "game/interfaces/commander/CommanderDbModel.h"

namespace App::Protobuf {
class CommanderDbModelPb;
}

namespace App::Runtime::Modules {

/// The commanders as the server sends them, together with their rows.
///
/// Pointers to rows are null if the tables lack them; pointers to records are valid until the next reply.
class ICommanderModel {
 public:
  virtual ~ICommanderModel() = default;
  virtual void UpdateCommander(const Protobuf::CommanderDbModelPb& model) = 0;

  virtual const CommanderDbModel* GetCommander(int32_t cfgId) const = 0;
  virtual std::vector<CommanderDbModel> GetAllCommanders() const = 0;
  virtual std::vector<CommanderDbModel> GetOwnedCommanders() const = 0;
  /// The commander who goes into battles, or null.
  virtual const CommanderDbModel* GetBattleCommander() const = 0;
  virtual bool IsUnlocked(int32_t commanderId) const = 0;
  // Totals over all owned commanders
  virtual int32_t GetTotalLevel() const = 0;
  virtual int32_t GetTotalStar() const = 0;

  virtual const Cfg::CommanderCfg* GetCfg(int32_t commanderId) const = 0;
  virtual const Cfg::CommanderSkillCfg* GetSkillCfg(int32_t commanderId) const = 0;
  virtual const Cfg::CommanderSkillTypeConstantCfg* GetSkillTypeConstant(Cfg::CommanderSkillType type) const = 0;
  virtual const Cfg::CommanderLevelCfg* GetLevelCfg(int32_t level) const = 0;
  virtual int32_t MaxLevel() const = 0;
  /// The highest level that the commander's star allows.
  virtual int32_t GetLevelUpperLimit(const CommanderDbModel& commander) const = 0;
  /// Empty at the highest level.
  virtual std::vector<Cfg::item::Simple> GetUpgradeLevelCost(int32_t currentLevel) const = 0;
  virtual int32_t GetMaxStar(const CommanderDbModel& commander) const = 0;
  /// None at the highest star.
  virtual std::optional<std::vector<Cfg::item::Simple>> GetUpgradeStarCost(const CommanderDbModel& commander) const = 0;
  virtual const Cfg::CommanderStarData* GetStarData(const CommanderDbModel& commander, int32_t star) const = 0;
  const Cfg::CommanderStarData* GetStarData(const CommanderDbModel& commander) const {
    return GetStarData(commander, commander.Star);
  }
  /// The commander's one skin, worn or not.
  virtual const Cfg::CommanderSkinCfg* GetCommanderSkinCfg(const CommanderDbModel& commander) const = 0;
};

}  // namespace App::Runtime::Modules
