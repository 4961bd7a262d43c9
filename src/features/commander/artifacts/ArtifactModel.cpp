/*
 * Keeps one record per artifact id, both for owned artifacts and for those that exist just in the
 * config tables, so that screens can list the two together. Server messages either replace the
 * whole set or update single records, and a config load renews the row pointers that the records
 * hold. The lookups at the end read the tables and return null, zero or an empty row when there is
 * nothing to find.
 */
#include "features/commander/artifacts/ArtifactModel.h"

#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/units/Artifacts.h"

namespace App::Runtime::Modules {

Cfg::QualityType QualityOf(const ArtifactDbModel& artifact) {
  // Both the artifact's row and its item can be missing; either way the quality falls back to N.
  const auto* item = artifact.Cfg ? artifact.Cfg->ItemId_Ref : nullptr;
  return item ? item->Quality : Cfg::QualityType::N;
}

void ArtifactModel::OnGameConfigLoaded() {
  // The records point into the tables, so after a load each pointer is looked up again.
  for (auto& [id, artifact] : artifacts_) artifact.Cfg = GetCfg(id);
  // An empty map means that no server data has come yet; it stays empty until UpdateData, which
  // adds the missing ones itself.
  if (!artifacts_.empty()) AddMissing();
}

void ArtifactModel::UpdateData(const Protobuf::GetArtifactDataResponse& data) {
  // Clears first, so that artifacts absent from the new data don't linger as owned.
  artifacts_.clear();
  currentBattleArtifact_ = data.current_battle_artifact();
  inBattle_.assign(data.in_battle_artifacts().begin(), data.in_battle_artifacts().end());
  isHaveNew_ = data.is_have_new_artifact();
  UpdateArtifacts(data.artifacts());
  AddMissing();
}

/// Adds the artifacts that the player doesn't own yet.
void ArtifactModel::AddMissing() {
  // try_emplace leaves an existing record alone, so owned artifacts keep their data. New ones get
  // the defaults: star 1, level 0, not owned.
  for (const Cfg::ArtifactCfg& row : GetCfgs())
    artifacts_.try_emplace(row.Id, ArtifactDbModel{.CfgId = row.Id, .Cfg = &row});
}

void ArtifactModel::UpdateArtifacts(const List<Protobuf::ArtifactDbModelPb>& artifacts) {
  for (const auto& pb : artifacts) {
    ArtifactDbModel& artifact = artifacts_[pb.cfg_id()];
    // Overwrites the whole record, including an unowned placeholder, which resets Level, Star and
    // Num. UpdateGrowth must therefore come after it, and by then also finds the record in the
    // map.
    artifact = {.CfgId = pb.cfg_id(), .SkillLevel = pb.skill_level(), .Cfg = GetCfg(pb.cfg_id()), .IsOwned = true};
    UpdateGrowth(pb);
  }
}

void ArtifactModel::UpdateGrowth(const Protobuf::ArtifactDbModelPb& pb) {
  auto artifact = artifacts_.find(pb.cfg_id());
  // An unknown id is skipped rather than created, since a record made here would lack its config
  // row and its owned mark.
  if (artifact == artifacts_.end()) return;
  artifact->second.Level = pb.level();
  artifact->second.Star = pb.star();
  artifact->second.Num = pb.num();
}

void ArtifactModel::UpdateArtifactSkillLevel(const List<Protobuf::DictionaryKeyIntValueIntData>& levels) {
  // The value sent is the new level, not an increase. Ids without a record are skipped.
  for (const auto& level : levels)
    if (auto artifact = artifacts_.find(level.key()); artifact != artifacts_.end())
      artifact->second.SkillLevel = level.value();
}

// The pointer leads into the map: it survives the adding of other artifacts, but not UpdateData,
// which clears the map.
const ArtifactDbModel* ArtifactModel::GetArtifact(int32_t id) const {
  auto artifact = artifacts_.find(id);
  return artifact == artifacts_.end() ? nullptr : &artifact->second;
}

std::vector<ArtifactDbModel> ArtifactModel::GetAllArtifacts() const {
  std::vector<ArtifactDbModel> all;
  for (const auto& [id, artifact] : artifacts_) all.push_back(artifact);
  // Sorts in descending order: owned first, then the larger quality value, then the smaller id.
  // The id is negated for that: 3 and 5 become -3 and -5, so 3 comes first.
  std::ranges::sort(all, std::greater(), [](const ArtifactDbModel& artifact) {
    return std::tuple(artifact.IsOwned, QualityOf(artifact), -artifact.CfgId);
  });
  return all;
}

std::vector<ArtifactDbModel> ArtifactModel::GetOwnedArtifacts() const {
  std::vector<ArtifactDbModel> owned = GetAllArtifacts();
  // Removing keeps the order of the rest, so owned artifacts stay sorted as above.
  std::erase_if(owned, [](const ArtifactDbModel& artifact) { return !artifact.IsOwned; });
  return owned;
}

int32_t ArtifactModel::GetTotalLevel(Cfg::QualityType quality) const {
  int32_t sum = 0;
  // The Cfg test matters for N: QualityOf also returns N for a record without a row, which would
  // otherwise be counted there.
  for (const auto& [id, artifact] : artifacts_)
    if (artifact.IsOwned && artifact.Cfg && QualityOf(artifact) == quality) sum += artifact.Level;
  return sum;
}

// --- Rows

const Cfg::ArtifactCfg* ArtifactModel::GetCfg(int32_t id) const { return FindRow(&Cfg::Tables::TbArtifact, id); }

std::span<const Cfg::ArtifactCfg> ArtifactModel::GetCfgs() const { return RowsOf(&Cfg::Tables::TbArtifact); }

const Cfg::ArtifactUpLevelCfg* ArtifactModel::GetArtifactUpLevelCfg(int32_t level) const {
  return FindRow(&Cfg::Tables::TbArtifactUpLevel, level);
}

const Cfg::ArtifactUpStarCfg* ArtifactModel::GetArtifactUpStarCfg(int32_t star) const {
  return FindRow(&Cfg::Tables::TbArtifactUpStar, star);
}

int32_t ArtifactModel::MaxLevel() const {
  auto levels = RowsOf(&Cfg::Tables::TbArtifactUpLevel);
  // Takes the last row's level as the maximum, so the table has to be in ascending order.
  return levels.empty() ? 0 : levels.back().Level;
}

int32_t ArtifactModel::MaxStarLevel() const {
  auto stars = RowsOf(&Cfg::Tables::TbArtifactUpStar);
  return stars.empty() ? 0 : stars.back().Star;
}

const Cfg::ArtifactConstantCfg& ArtifactModel::ArtifactConstant() const {
  // Static, so that the returned reference stays valid when no tables are loaded.
  static const Cfg::ArtifactConstantCfg none;
  const auto& tables = Kestrel::App::Config::ConfigManager::Tables();
  return tables ? tables->TbArtifactConstant.Data() : none;
}

}  // namespace App::Runtime::Modules
