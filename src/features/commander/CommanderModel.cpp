/*
 * Keeps one record for each commander and answers questions about them from the records and the
 * config tables. A full message from the server rebuilds the list and fills it up with configured
 * commanders that were not named; later replies replace single records through UpdateCommander.
 * Lookups return null, 0 or an empty value when a record or row is missing, and the commander
 * system's checks build on that.
 */
#include "features/commander/CommanderModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/units/Commanders.h"
#include "game/commanders.pb.h"
#include "game/core/GameEvents.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Cfg::item::Simple;

namespace {

// The values are matched by position, so their order must follow the fields of CommanderDbModel.
CommanderDbModel FromServer(const Protobuf::CommanderDbModelPb& pb) {
  return {pb.cfg_id(), pb.level(), pb.star(), pb.is_go_into_battle(), pb.skin_star(), pb.is_wear_skin()};
}

}  // namespace

void CommanderModel::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::CommanderDataResponse>(
      [this](const Protobuf::CommanderDataResponse& data) { UpdateData(data); }));
}

// Rebuilds the whole list, so pointers got earlier from GetCommander or GetBattleCommander are
// dead afterwards.
void CommanderModel::UpdateData(const Protobuf::CommanderDataResponse& data) {
  commanders_.clear();
  for (const auto& commander : data.list()) Store(FromServer(commander));
  // Must follow the server's records: only commanders still missing are added, at level 0. If a
  // default one is marked for battle as well, the server's choice comes earlier in the list and
  // wins in GetBattleCommander.
  for (const auto& row : RowsOf(&Cfg::Tables::TbCommander))
    if (!GetCommander(row.Id)) Store({.CfgId = row.Id, .IsGoIntoBattle = row.DefaultGoIntoBattle});
  // Sent last, so that listeners see the complete list.
  SendEvent<CombatCapacityChangeEvent>();
}

void CommanderModel::UpdateCommander(const Protobuf::CommanderDbModelPb& model) {
  Store(FromServer(model));
  // Only one commander can be in battle, and the reply names just the new one, so the flag is
  // cleared on the others here. A reply without the flag leaves them alone.
  if (model.is_go_into_battle())
    for (CommanderDbModel& commander : commanders_) commander.IsGoIntoBattle = commander.CfgId == model.cfg_id();
}

// Replaces a known record in place, which keeps its position. A new one is appended, which may
// move the list and invalidate pointers into it.
void CommanderModel::Store(const CommanderDbModel& commander) {
  auto known = std::ranges::find(commanders_, commander.CfgId, &CommanderDbModel::CfgId);
  if (known == commanders_.end())
    commanders_.push_back(commander);
  else
    *known = commander;
}

const CommanderDbModel* CommanderModel::GetCommander(int32_t cfgId) const {
  auto found = std::ranges::find(commanders_, cfgId, &CommanderDbModel::CfgId);
  return found == commanders_.end() ? nullptr : &*found;
}

std::vector<CommanderDbModel> CommanderModel::GetOwnedCommanders() const {
  std::vector<CommanderDbModel> owned = commanders_;
  // Level 0 marks a commander that the player doesn't own.
  std::erase_if(owned, [](const CommanderDbModel& commander) { return commander.Level <= 0; });
  return owned;
}

// Takes the first flagged record. It may be a default commander at level 0, so being in battle
// doesn't imply being owned.
const CommanderDbModel* CommanderModel::GetBattleCommander() const {
  auto found = std::ranges::find(commanders_, true, &CommanderDbModel::IsGoIntoBattle);
  return found == commanders_.end() ? nullptr : &*found;
}

bool CommanderModel::IsUnlocked(int32_t commanderId) const {
  const CommanderDbModel* commander = GetCommander(commanderId);
  return commander && commander->Level > 0;
}

int32_t CommanderModel::GetTotalLevel() const {
  int32_t sum = 0;
  for (const CommanderDbModel& commander : GetOwnedCommanders()) sum += commander.Level;
  return sum;
}

int32_t CommanderModel::GetTotalStar() const {
  int32_t sum = 0;
  for (const CommanderDbModel& commander : GetOwnedCommanders()) sum += commander.Star;
  return sum;
}

// --- Rows

const Cfg::CommanderCfg* CommanderModel::GetCfg(int32_t commanderId) const {
  return FindRow(&Cfg::Tables::TbCommander, commanderId);
}

const Cfg::CommanderSkillCfg* CommanderModel::GetSkillCfg(int32_t commanderId) const {
  const auto* row = GetCfg(commanderId);
  return row ? row->SkillId_Ref : nullptr;
}

const Cfg::CommanderSkillTypeConstantCfg* CommanderModel::GetSkillTypeConstant(Cfg::CommanderSkillType type) const {
  return FindRow(&Cfg::Tables::TbCommanderSkillTypeConstant, type);
}

const Cfg::CommanderLevelCfg* CommanderModel::GetLevelCfg(int32_t level) const {
  return FindRow(&Cfg::Tables::TbCommanderLevel, level);
}

int32_t CommanderModel::MaxLevel() const {
  auto levels = RowsOf(&Cfg::Tables::TbCommanderLevel);
  // Takes the last row as the highest, which relies on the table being in ascending order of
  // level.
  return levels.empty() ? 0 : levels.back().Level;
}

int32_t CommanderModel::GetLevelUpperLimit(const CommanderDbModel& commander) const {
  const auto* star = GetStarData(commander);
  // Without star data the limit is 0, which makes CanUpgradeLevel refuse.
  return star ? star->LevelUpperLimit : 0;
}

std::vector<Simple> CommanderModel::GetUpgradeLevelCost(int32_t currentLevel) const {
  // The cost is kept in the row of the level to reach: going from 4 to 5 reads row 5. Past the
  // last row the list is empty, which doesn't mean that the upgrade is free.
  const auto* next = GetLevelCfg(currentLevel + 1);
  return next ? next->UpgradeCost : std::vector<Simple>();
}

int32_t CommanderModel::GetMaxStar(const CommanderDbModel& commander) const {
  const auto* row = FindRow(&Cfg::Tables::TbCommanderStar, commander.CfgId);
  return row && !row->Stars.empty() ? row->Stars.back().Star : 0;
}

std::optional<std::vector<Simple>> CommanderModel::GetUpgradeStarCost(const CommanderDbModel& commander) const {
  const auto* star = GetStarData(commander);
  // Empty when there is no next star, so callers can tell that from a cost. Unlike for levels, the
  // cost is read from the row of the present star.
  if (!star || commander.Star >= GetMaxStar(commander)) return {};
  return std::vector{star->UpgradeCost};
}

const Cfg::CommanderStarData* CommanderModel::GetStarData(const CommanderDbModel& commander, int32_t star) const {
  const auto* row = FindRow(&Cfg::Tables::TbCommanderStar, commander.CfgId);
  // The star is used as an index, so entries must be stored in order from star 0. With four
  // entries, stars 0 to 3 are found and 4 gives null.
  return row && star >= 0 && star < std::ssize(row->Stars) ? &row->Stars[star] : nullptr;
}

const Cfg::CommanderSkinCfg* CommanderModel::GetCommanderSkinCfg(const CommanderDbModel& commander) const {
  const auto* row = GetCfg(commander.CfgId);
  // A negative BindSkin means that the commander has no skin.
  return row && row->BindSkin >= 0 ? FindRow(&Cfg::Tables::TbCommanderSkin, row->BindSkin) : nullptr;
}

}  // namespace App::Runtime::Modules
