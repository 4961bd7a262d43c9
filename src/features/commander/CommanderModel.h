/*
 * Declares the store of the player's commanders and the lookups of their config rows. Records come
 * in through the server's full list or through UpdateCommander, and both paths end in Store.
 * Everything else is a const query on that one list or on the tables.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/interfaces/commander/ICommanderModel.h"

namespace App::Protobuf {
class CommanderDataResponse;
}

namespace App::Runtime::Modules {

class CommanderModel : public Brook::Runtime::AbstractModel, public ICommanderModel {
 public:
  void UpdateCommander(const Protobuf::CommanderDbModelPb& model) override;

  // Points into the list: use it at once, since a later update may replace the record or move the
  // list. Null if the id is unknown.
  const CommanderDbModel* GetCommander(int32_t cfgId) const override;
  // Copies the list, including commanders that the player doesn't own.
  std::vector<CommanderDbModel> GetAllCommanders() const override { return commanders_; }
  std::vector<CommanderDbModel> GetOwnedCommanders() const override;
  const CommanderDbModel* GetBattleCommander() const override;
  bool IsUnlocked(int32_t commanderId) const override;
  int32_t GetTotalLevel() const override;
  int32_t GetTotalStar() const override;

  const Cfg::CommanderCfg* GetCfg(int32_t commanderId) const override;
  const Cfg::CommanderSkillCfg* GetSkillCfg(int32_t commanderId) const override;
  const Cfg::CommanderSkillTypeConstantCfg* GetSkillTypeConstant(Cfg::CommanderSkillType type) const override;
  const Cfg::CommanderLevelCfg* GetLevelCfg(int32_t level) const override;
  int32_t MaxLevel() const override;
  int32_t GetLevelUpperLimit(const CommanderDbModel& commander) const override;
  std::vector<Cfg::item::Simple> GetUpgradeLevelCost(int32_t currentLevel) const override;
  int32_t GetMaxStar(const CommanderDbModel& commander) const override;
  std::optional<std::vector<Cfg::item::Simple>> GetUpgradeStarCost(const CommanderDbModel& commander) const override;
  using ICommanderModel::GetStarData;
  // The using line above keeps the interface's other overloads visible, which this declaration
  // would otherwise hide.
  const Cfg::CommanderStarData* GetStarData(const CommanderDbModel& commander, int32_t star) const override;
  const Cfg::CommanderSkinCfg* GetCommanderSkinCfg(const CommanderDbModel& commander) const override;

 protected:
  void OnInit() override;

 private:
  void UpdateData(const Protobuf::CommanderDataResponse& data);
  void Store(const CommanderDbModel& commander);

  // Holds at most one record per CfgId, because Store replaces a known one.
  std::vector<CommanderDbModel> commanders_;  // in the server's order, then those that it didn't name
};

}  // namespace App::Runtime::Modules
