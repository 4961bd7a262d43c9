/*
 * Answers questions about equipment from the tables and the caller's numbers alone, without
 * changing or keeping anything. Most answers come from finding a row by step, chapter or part and
 * then an entry in it by quality or attribute. Costs and gains are returned as copies, whereas
 * `EnhancementCost` and `BetterJewel` return pointers into the tables, which must outlive them.
 */
#include "rules/Equipment.h"

#include <algorithm>

#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/modes/Chapters.h"

namespace Rules {

using Cfg::QualityType;
using Cfg::Equip::EquipItemCfg;
using Cfg::Equip::EquipJewelCfg;

namespace {

/// The entry of a quality, or null.
template <class Entry>
const Entry* Of(const std::vector<Entry>& list, QualityType quality) {
  auto found = std::ranges::find(list, quality, &Entry::Quality);
  return found == list.end() ? nullptr : &*found;
}

/// The refunded part of what was spent.
int64_t Back(float ratio, int64_t spent) { return static_cast<int64_t>(ratio * static_cast<float>(spent)); }

}  // namespace

int32_t DroppedStep(const Cfg::Tables& tables, int32_t chapter) {
  const auto* row = tables.TbChapter.GetOrDefault(chapter);
  // A chapter without a row still yields step 1.
  return row ? row->DropEquipStep : 1;
}
int32_t SoldStep(const Cfg::Tables& tables, int32_t chapter) {
  const auto* row = tables.TbChapter.GetOrDefault(chapter);
  return row ? row->ShopEquipStep : 1;
}

// --- A piece

int32_t EnhancementsPerQuality(const Cfg::Tables& tables) {
  // The floor of 1 keeps a 0 in the table from reaching callers as a count per quality.
  return std::max(tables.Vertical->EquipEnhanceQualityCount, 1);
}

const Cfg::item::Simple* EnhancementCost(const Cfg::Tables& tables, QualityType quality, int32_t step) {
  const auto* row = tables.EquipEnhanceCost.GetOrDefault(step);
  // UR is ruled out before the search, so it has no cost even if a row lists one. This relies on
  // the order of the enumeration.
  const auto* entry = row && quality < QualityType::UR ? Of(row->QualityEnhanceCosts, quality) : nullptr;
  return entry ? &entry->Cost : nullptr;
}

Simples WashCost(const Cfg::Tables& tables, int32_t step, int64_t locked) {
  Simples cost = tables.EquipWashCost.Get(step).CostItem;
  // Each lock adds the base cost once more: with 2 locked, 5 stones become 15.
  for (auto& item : cost) item.Num *= locked + 1;
  return cost;
}

Simples Scrap(const Cfg::Tables& tables, const EquipItemCfg& piece, int64_t enhancementCost, int64_t washStones) {
  const auto& constants = tables.Vertical.Data();
  Simples gains{piece.DisassembleGainItem};
  // The refund is cut to a whole number: 0.8 of 99 gives 79.
  gains[0].Num += Back(constants.EquipEnhanceDisassembleRatio, enhancementCost);
  int64_t stones = Back(constants.EquipWashDisassembleRatio, washStones);
  // The unlocked wash cost is looked up only to learn which item the stones are. A refund cut to 0
  // adds no entry.
  if (stones > 0) gains.push_back(Cfg::item::MakeSimple(WashCost(tables, piece.Step, 0).at(0).Id, stones));
  return gains;
}

// --- Its part

int32_t StrengthLimit(const Cfg::Tables& tables, QualityType quality, int32_t step) {
  const auto* entry = Of(tables.EquipStrengthLimit.Get(step).QualityStrengthLimitLevels, quality);
  // A quality that the row doesn't list can't be strengthened at all.
  return entry ? entry->LimitLevel : 0;
}

int32_t StarLimit(const Cfg::Tables& tables, int32_t fewest) {
  const auto& stars = tables.EquipLevelStar.DataList();
  // The last row is taken for the highest, so rows must ascend by `AwakeLevel`. If that is 10, a
  // fewest of 3 allows 4, and 10 stays at 10.
  return std::min(fewest + 1, stars.empty() ? 0 : stars.back().AwakeLevel);
}

bool Resonate(const Cfg::Equip::EquipResonanceCfg& level, int32_t strength,
              const std::vector<const EquipItemCfg*>& worn) {
  const auto& asked = level.QualityCondition;
  // One piece must meet both step and quality to count. The pointers are followed unchecked, so
  // empty places must be left out of `worn`.
  auto good = std::ranges::count_if(
      worn, [&](const EquipItemCfg* piece) { return piece->Step >= asked.Step && piece->Quality >= asked.Quality; });
  return strength >= level.NeedEquipStrengthCount && good >= asked.Count;
}

// --- Jewels

int32_t JewelLimit(const Cfg::Tables& tables, Cfg::EquipPartType part, Cfg::Role::AttrType type) {
  if (const auto* row = tables.TbEquipPartCfg.GetOrDefault(part))
    for (const auto& limit : row->AttrType)
      if (limit.AttrType == type) return limit.MaxNum;
  return 0;
}

size_t JewelsToCombine(const Cfg::Tables& tables) {
  // At least 2, so that combining always uses up more jewels than it gives.
  return static_cast<size_t>(std::max(tables.Vertical->EquipJewelSynthesisCount, 2));
}

const EquipJewelCfg* BetterJewel(const Cfg::Tables& tables, const EquipJewelCfg& jewel) {
  // Only the level directly above counts: a gap in an attribute's levels ends its chain.
  for (const auto& row : tables.EquipJewel.DataList())
    if (row.AttrType == jewel.AttrType && row.Level == jewel.Level + 1) return &row;
  return nullptr;
}

}  // namespace Rules
