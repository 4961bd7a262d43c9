/*
 * Keeps the client's copy of the player's runes and divination settings and looks up the config
 * rows of runes. Server records are converted here, and Store files each one by its dressed flag:
 * in the map of worn runes, with one place per type, or in the single place for a rune that waits
 * for a decision. Stored runes point into the config tables, so OnGameConfigLoaded has to run
 * after a reload before those pointers are used again. Until UpdateData has first run there are no
 * settings, and the option methods then fall back to defaults or do nothing. Requests and events
 * are left to RuneSystem.
 */
#include "features/heroes/runes/RuneModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/units/Runes.h"
#include "game/core/MemberAccessExtensions.h"
#include "game/runes.pb.h"

namespace App::Runtime::Modules {

using Cfg::AutomaticDivinationType;
using Cfg::RuneType;
using Cfg::Role::AttrType;

namespace {

// Keeps the order and any repeated types as sent. The totals in RuneSystem add repeats up, while
// GetRuneAttrValue takes the first match.
std::vector<AttrTypeValuePair> ToAttrs(const google::protobuf::RepeatedPtrField<Protobuf::AttrTypeValuePairPb>& pairs) {
  std::vector<AttrTypeValuePair> attrs;
  for (const auto& pair : pairs) attrs.push_back({static_cast<AttrType>(pair.type()), pair.value()});
  return attrs;
}

// Copies everything out of the message, so the result may outlive it. Cfg is the exception: it
// points to a table row and is only good as long as the loaded tables are.
RuneDbModel ToRune(const Protobuf::RuneDbModelPb& pb) {
  return {.Id = pb.id(),
          .CfgId = pb.cfg_id(),
          .Level = pb.level(),
          .IsDressed = pb.is_dressed(),
          .MainAttrs = ToAttrs(pb.main_attrs()),
          .SecondaryAttrs = ToAttrs(pb.secondary_attrs()),
          .Cfg = FindRow(&Cfg::Tables::TbRune, pb.cfg_id())};
}

}  // namespace

// --- Updates from the server

void RuneModel::UpdateData(const Protobuf::RuneDataResponse& response) {
  const auto& pb = response.rune_system_data();
  // Replaces the whole record, so a field that the server left out falls back to its protobuf
  // default instead of keeping the old value. The first assignment also gives data_ its value,
  // which brings the option methods to life.
  data_ = {.LastLoginTime = pb.last_login_time(),
           .DivinerLevel = pb.diviner_level(),
           .RuneExp = pb.rune_exp(),
           .RuneLevel = pb.rune_level(),
           .CurDivinationCount = pb.cur_divination_count(),
           .IsUpdatingDivinerLevel = pb.is_updating_diviner_level(),
           .DivinerUpgradeLevelEndTime = pb.diviner_upgrade_level_end_time(),
           .IsReserveRuneQuality = pb.is_reserve_rune_quality(),
           .ReserveRuneQuality = static_cast<Cfg::RuneQuality>(pb.reserve_rune_quality()),
           .IsReserveSecondaryAttr1 = pb.is_reserve_secondary_attr1(),
           .ReserveSecondaryAttr1Type = static_cast<AttrType>(pb.reserve_secondary_attr1_type()),
           .IsReserveSecondaryAttr2 = pb.is_reserve_secondary_attr2(),
           .ReserveSecondaryAttr2Type = static_cast<AttrType>(pb.reserve_secondary_attr2_type()),
           .IsOr = pb.is_or(),
           .IsSelectDivinationRate = pb.is_select_divination_rate(),
           .DivinationRate = pb.divination_rate(),
           .IsSpeedUpDivination = pb.is_speed_up_divination(),
           .IsAfterReplaceToDecompose = pb.is_after_replace_to_decompose(),
           .IsOpenAutoDivination = pb.is_open_auto_divination()};
  newRune_.reset();  // it may have been dealt with meanwhile, or belong to another world
  // Worn runes that the reply doesn't name stay.
  for (const auto& rune : response.rune_list()) Store(rune);
}

// Here the list is complete, unlike in UpdateData: a worn rune that it lacks is gone afterwards.
// An entry that isn't dressed becomes the waiting rune. With two dressed runes and one undressed,
// worn_ ends up with the two and newRune_ with the third.
void RuneModel::ResetRune(const google::protobuf::RepeatedPtrField<Protobuf::RuneDbModelPb>& list) {
  worn_.clear();
  // Store only writes this place for an undressed entry. Without the reset, a rune already dealt
  // with would stay and block further divinations.
  newRune_.reset();
  for (const auto& rune : list) Store(rune);
}

void RuneModel::Store(const Protobuf::RuneDbModelPb& pb) {
  // There is one waiting place, so the last of several undressed runes wins. Such a rune is kept
  // even if the tables lack it.
  if (!pb.is_dressed()) return SetNewlyGetRune(pb);
  RuneDbModel rune = ToRune(pb);
  // The type, which is the key of the map, is found only in the config row. A worn rune without a
  // row therefore can't be filed and is logged and left out. A second rune of the same type
  // overwrites the first.
  if (rune.Cfg)
    worn_[rune.Cfg->Type] = std::move(rune);
  else
    Engine::Log::Error("There is no rune {}.", rune.CfgId);
}

void RuneModel::SetNewlyGetRune(const Protobuf::RuneDbModelPb& rune) { newRune_ = ToRune(rune); }

// Pointers handed out by the getters are dead after this. RuneSystem's callbacks therefore fetch
// the record again instead of keeping it while a request is under way.
void RuneModel::ClearData() {
  data_.reset();
  worn_.clear();
  newRune_.reset();
}

void RuneModel::OnGameConfigLoaded() {
  // The rows may have moved or gone with the reload, so each pointer is looked up afresh by id.
  for (auto& [type, rune] : worn_) rune.Cfg = GetRuneCfg(rune.CfgId);
  // Must follow the lookup above. It keeps the rule that a worn rune has a row; the waiting rune
  // may stay without one.
  std::erase_if(worn_, [](const auto& worn) { return !worn.second.Cfg; });
  if (newRune_) newRune_->Cfg = GetRuneCfg(newRune_->CfgId);
}

// The pointer leads into the map: a later update of this type changes what it shows, and ResetRune
// or ClearData ends its life.
const RuneDbModel* RuneModel::GetRune(RuneType type) const {
  auto worn = worn_.find(type);
  return worn == worn_.end() ? nullptr : &worn->second;
}

// Returns copies, in the order of the rune types because the map is sorted by them.
std::vector<RuneDbModel> RuneModel::GetDressedRunes() const {
  std::vector<RuneDbModel> runes;
  for (const auto& [type, rune] : worn_) runes.push_back(rune);
  return runes;
}

// --- Options of automatic divination

int32_t RuneModel::GetCurAutoDivinationOption(AutomaticDivinationType type) const {
  // The same -1 is a real choice for the two attributes, where it stands for any, so it doesn't
  // prove that data is missing.
  if (!data_) return -1;
  switch (type) {
    case AutomaticDivinationType::ReserveRuneQuality:
      return static_cast<int32_t>(data_->ReserveRuneQuality);
    case AutomaticDivinationType::ReserveSecondaryAttr1:
      return static_cast<int32_t>(data_->ReserveSecondaryAttr1Type);
    case AutomaticDivinationType::ReserveSecondaryAttr2:
      return static_cast<int32_t>(data_->ReserveSecondaryAttr2Type);
    case AutomaticDivinationType::DivinationRate:
      return data_->DivinationRate;
    // Types that have a switch but no value end here, SpeedUpDivination among them.
    default:
      return -1;
  }
}

// Stores the number without a range check and leaves the option's switch as it is. A type without
// a value is ignored.
void RuneModel::SetAutoPunchOption(AutomaticDivinationType type, int32_t option) {
  if (!data_) return;
  switch (type) {
    case AutomaticDivinationType::ReserveRuneQuality:
      data_->ReserveRuneQuality = static_cast<Cfg::RuneQuality>(option);
      break;
    case AutomaticDivinationType::ReserveSecondaryAttr1:
      data_->ReserveSecondaryAttr1Type = static_cast<AttrType>(option);
      break;
    case AutomaticDivinationType::ReserveSecondaryAttr2:
      data_->ReserveSecondaryAttr2Type = static_cast<AttrType>(option);
      break;
    case AutomaticDivinationType::DivinationRate:
      data_->DivinationRate = option;
      break;
    default:
      break;
  }
}

/// The switch of an option, or null if it has none.
static bool RuneSystemDataDbModel::* SwitchOf(AutomaticDivinationType type) {
  // The enum's value is the index, so this order has to follow AutomaticDivinationType. A new type
  // with a switch needs its entry at the matching place.
  static constexpr std::array switches = {
      &RuneSystemDataDbModel::IsReserveRuneQuality, &RuneSystemDataDbModel::IsReserveSecondaryAttr1,
      &RuneSystemDataDbModel::IsReserveSecondaryAttr2, &RuneSystemDataDbModel::IsSelectDivinationRate,
      &RuneSystemDataDbModel::IsSpeedUpDivination};
  // A negative value turns into a huge unsigned one, so the single comparison below covers both
  // ends: with five entries, 4 gives the last switch, while 5 and -1 give null.
  auto place = static_cast<size_t>(type);
  return place < switches.size() ? switches[place] : nullptr;
}

bool RuneModel::GetAutoPunchSelectState(AutomaticDivinationType type) const {
  // Missing data and an empty result both read as switched off.
  return data_ && MemberAccessExtensions::GetValue(SwitchOf(type), *data_).value_or(false);
}

void RuneModel::SetAutoPunchState(AutomaticDivinationType type, bool state) {
  if (data_) MemberAccessExtensions::SetValue(SwitchOf(type), *data_, state);
}

// --- Rows

const Cfg::RuneConstantCfg& RuneModel::RuneConstant() const {
  // Gives callers a valid reference while no tables are loaded. They then read default values, so
  // a result fetched early shouldn't be kept.
  static const Cfg::RuneConstantCfg none;
  const auto& tables = Kestrel::App::Config::ConfigManager::Tables();
  return tables ? tables->TbRuneConstant.Data() : none;
}

int32_t RuneModel::RuneDivinerMaxLevel() const {
  auto levels = RowsOf(&Cfg::Tables::TbRuneDivinerLevel);
  // Takes the last row, which relies on the table being sorted by level. The 0 for an empty table
  // makes RuneSystem treat any level from 0 up as the highest, so no upgrade starts.
  return levels.empty() ? 0 : levels.back().Level;
}

const Cfg::RuneCfg* RuneModel::GetRuneCfg(int32_t id) const { return FindRow(&Cfg::Tables::TbRune, id); }
// A view into the table and not a copy: don't hold it across a config reload.
std::span<const Cfg::RuneCfg> RuneModel::GetRuneCfgs() const { return RowsOf(&Cfg::Tables::TbRune); }

const Cfg::RuneCfg* RuneModel::GetRuneCfg(RuneType type, Cfg::RuneQuality quality) const {
  // Searches row by row and stops at the first match, so a second row with the same type and
  // quality would go unseen.
  for (const Cfg::RuneCfg& row : GetRuneCfgs())
    if (row.Type == type && row.Quality == quality) return &row;
  return nullptr;
}

// The pointers lead into the table, in its order; a type without rows gives an empty list.
std::vector<const Cfg::RuneCfg*> RuneModel::GetRuneCfgs(RuneType type) const {
  std::vector<const Cfg::RuneCfg*> rows;
  for (const Cfg::RuneCfg& row : GetRuneCfgs())
    if (row.Type == type) rows.push_back(&row);
  return rows;
}

std::vector<const Cfg::RuneAttrCfg*> RuneModel::GetRuneAttrCfgs(bool isMain) const {
  std::vector<const Cfg::RuneAttrCfg*> rows;
  for (const Cfg::RuneAttrCfg& row : RowsOf(&Cfg::Tables::TbRuneAttr))
    if (row.IsMainAttr == isMain) rows.push_back(&row);
  return rows;
}

const Cfg::RuneTypeCfg* RuneModel::GetRuneTypeCfg(RuneType type) const {
  return FindRow(&Cfg::Tables::TbRuneType, type);
}
std::span<const Cfg::RuneTypeCfg> RuneModel::GetRuneTypeCfgs() const { return RowsOf(&Cfg::Tables::TbRuneType); }
const Cfg::RuneQualityCfg* RuneModel::GetRuneQualityCfg(Cfg::RuneQuality quality) const {
  return FindRow(&Cfg::Tables::TbRuneQuality, quality);
}
const Cfg::RuneLevelCfg* RuneModel::GetRuneLevelCfg(int32_t level) const {
  return FindRow(&Cfg::Tables::TbRuneLevel, level);
}
const Cfg::RuneAttrCfg* RuneModel::GetRuneAttrCfg(AttrType type) const {
  return FindRow(&Cfg::Tables::TbRuneAttr, type);
}
const Cfg::RuneDivinationRateCfg* RuneModel::GetRuneDivinationRateCfg(int32_t rate) const {
  return FindRow(&Cfg::Tables::TbRuneDivinationRate, rate);
}
std::span<const Cfg::RuneDivinationRateCfg> RuneModel::GetRuneDivinationRateCfgs() const {
  return RowsOf(&Cfg::Tables::TbRuneDivinationRate);
}
const Cfg::RuneDivinerLevelCfg* RuneModel::GetRuneDivinerLevelCfg(int32_t level) const {
  return FindRow(&Cfg::Tables::TbRuneDivinerLevel, level);
}

}  // namespace App::Runtime::Modules
