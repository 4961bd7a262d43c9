#pragma once
#include "config/economy/Equipment.h"

namespace Cfg {
class Tables;
}

/// What equipment costs, what it gives and how far it can go: the server enforces it, and the client shows players the
/// same.
namespace Rules {

using Simples = std::vector<Cfg::item::Simple>;

/// The step of the pieces that battles drop and the shop sells, by the highest normal chapter passed; 0 for none.
int32_t DroppedStep(const Cfg::Tables& tables, int32_t chapter);
int32_t SoldStep(const Cfg::Tables& tables, int32_t chapter);

/// How many enhancements take a piece from one quality to the next, where its count is not reset.
int32_t EnhancementsPerQuality(const Cfg::Tables& tables);
/// The cost of the next enhancement; null for the best quality.
const Cfg::item::Simple* EnhancementCost(const Cfg::Tables& tables, Cfg::QualityType quality, int32_t step);
/// Each locked attribute, which stays as it is, raises the cost.
Simples WashCost(const Cfg::Tables& tables, int32_t step, int64_t locked);
/// What taking a piece apart gives, including a part of what was spent on it.
Simples Scrap(const Cfg::Tables& tables, const Cfg::Equip::EquipItemCfg& piece, int64_t enhancementCost,
              int64_t washStones);

/// How far a part can be strengthened while it wears such a piece.
int32_t StrengthLimit(const Cfg::Tables& tables, Cfg::QualityType quality, int32_t step);
/// How many stars a part can have: one more than the part that has the fewest.
int32_t StarLimit(const Cfg::Tables& tables, int32_t fewest);
/// Whether the parts, with `strength` levels in total, and the pieces on them reach a level of resonance.
bool Resonate(const Cfg::Equip::EquipResonanceCfg& level, int32_t strength,
              const std::vector<const Cfg::Equip::EquipItemCfg*>& worn);

/// How many jewels of an attribute a part takes.
int32_t JewelLimit(const Cfg::Tables& tables, Cfg::EquipPartType part, Cfg::Role::AttrType type);
/// How many equal jewels combine into a better one.
size_t JewelsToCombine(const Cfg::Tables& tables);
/// The jewel that they combine into; null for the best one.
const Cfg::Equip::EquipJewelCfg* BetterJewel(const Cfg::Tables& tables, const Cfg::Equip::EquipJewelCfg& jewel);

}  // namespace Rules
