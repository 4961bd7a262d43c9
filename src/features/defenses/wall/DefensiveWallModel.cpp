/*
 * Keeps the state of the player's wall and looks up its config rows. There are two kinds of looks:
 * one belongs to a wall level and is stored as a skin level, the other is a real skin with an id
 * and stars of its own. The setters only store what they are given; checks and events are left to
 * the caller.
 */
#include "features/defenses/wall/DefensiveWallModel.h"

#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/units/Defenses.h"
#include "engine/base/Lists.h"
#include "game/wall.pb.h"

namespace App::Runtime::Modules {

using Cfg::DefensiveWallCfg;
using Cfg::QualityType;

void DefensiveWallModel::ClearData() {
  level_ = skinLevel_ = realSkinId_ = 0;
  skins_.clear();
}

// Replaces the three numbers but leaves the stars of the real skins alone; those come one by one
// through UpdateSkin.
void DefensiveWallModel::UpdateData(const Protobuf::DefensiveWallDbModelPb& wall) {
  level_ = wall.current_level();
  skinLevel_ = wall.current_skin_level();
  realSkinId_ = wall.real_skin_id();
}

// --- Levels

int32_t DefensiveWallModel::MaxLevel() const {
  const auto& rows = Rows().TbDefensiveWall.DataList();
  // Takes the last row for the highest, so the table has to be sorted by level.
  return rows.empty() ? 0 : rows.back().Level;
}

const DefensiveWallCfg* DefensiveWallModel::GetCfg(int32_t level) const {
  // Null for a level without a row, which is how callers notice the end of the levels.
  return Rows().TbDefensiveWall.GetOrDefault(level);
}

const DefensiveWallCfg* DefensiveWallModel::GetCfg(QualityType quality, int32_t star) const {
  for (const auto* row : GetCfgs(quality))
    if (row->Star == star) return row;
  return nullptr;
}

std::vector<const DefensiveWallCfg*> DefensiveWallModel::GetCfgs(QualityType quality) const {
  std::vector<const DefensiveWallCfg*> rows;
  // The pointers lead into the config table, in table order; the caller doesn't own the rows.
  for (const auto& row : Rows().TbDefensiveWall.DataList())
    if (row.Quality == quality) rows.push_back(&row);
  return rows;
}

std::vector<QualityType> DefensiveWallModel::GetQualityList() const {
  std::vector<QualityType> qualities;
  // Each quality once, in the order of its first row.
  for (const auto& row : Rows().TbDefensiveWall.DataList())
    if (!Engine::Contains(qualities, row.Quality)) qualities.push_back(row.Quality);
  return qualities;
}

const DefensiveWallCfg* DefensiveWallModel::GetHighestStarSkinCfg(int32_t level) const {
  const auto* row = GetCfg(level);
  // The list holds at least `row` itself, so it has a last element. That is the highest star only
  // while the rows of a quality are sorted by star.
  return row ? GetCfgs(row->Quality).back() : nullptr;
}

QualityType DefensiveWallModel::CurrentSkinQuality() const {
  const auto* row = GetCfg(skinLevel_);
  return row ? row->Quality : QualityType::N;
}

const Cfg::DefensiveWallConstantCfg& DefensiveWallModel::DefensiveWallConstant() const {
  return Rows().TbDefensiveWallConstant.Data();
}

// --- Real skins

int32_t DefensiveWallModel::GetSkinStar(int32_t skinId) const {
  auto skin = std::ranges::find(skins_, skinId, &DefensiveWallSkinDbModel::Id);
  // 0 means that the player doesn't have the skin.
  return skin == skins_.end() ? 0 : skin->Star;
}

void DefensiveWallModel::UpdateSkin(const Protobuf::DefensiveWallSkinDbModelPb& pb) {
  auto skin = std::ranges::find(skins_, pb.id(), &DefensiveWallSkinDbModel::Id);
  // Inserting can move the whole vector, so the iterator has to be taken from the result before
  // the star is written.
  if (skin == skins_.end()) skin = skins_.insert(skin, {.Id = pb.id()});
  skin->Star = pb.star();
}

const Cfg::DefensiveWallSkinCfg* DefensiveWallModel::GetSkinCfg(int32_t skinId) const {
  return Rows().TbDefensiveWallSkin.GetOrDefault(skinId);
}

std::span<const Cfg::DefensiveWallSkinCfg> DefensiveWallModel::GetSkinCfgs() const {
  return Rows().TbDefensiveWallSkin.DataList();
}

const Cfg::DefensiveWallStarData* DefensiveWallModel::GetSkinStarCfg(int32_t skinId, int32_t star) const {
  const auto* row = GetSkinCfg(skinId);
  if (!row) return nullptr;
  return Engine::At(row->Stars_Index, star);
}

}  // namespace App::Runtime::Modules
