#pragma once
#include "config/economy/Equipment.h"

namespace Cfg {
class Tables;
}

/// What equipment costs, gives and may reach: the server goes by it, and the client tells players the same.
namespace Rules {

using Simples = std::vector<Cfg::item::Simple>;

/// The step of the pieces that battles drop and the shop sells, by the highest normal chapter passed; 0 for none.
int32_t DroppedStep(const Cfg::Tables& tables, int32_t chapter);
int32_t SoldStep(const Cfg::Tables& tables, int32_t chapter);

/// Enhancements lead a piece from one quality to the next; it counts them from its first one.
int32_t EnhancementsPerQuality(const Cfg::Tables& tables);
/// Of the next enhancement; null for the best quality.
const Cfg::item::Simple* EnhancementCost(const Cfg::Tables& tables, Cfg::QualityType quality, int32_t step);
/// Each attribute that stays as it is makes it dearer.
Simples WashCost(const Cfg::Tables& tables, int32_t step, int64_t locked);
/// What taking a piece apart gives. A part of what was spent on it comes back.
Simples Scrap(const Cfg::Tables& tables, const Cfg::Equip::EquipItemCfg& piece, int64_t enhancementCost,
              int64_t washStones);

/// How far a part can be strengthened while it wears such a piece.
int32_t StrengthLimit(const Cfg::Tables& tables, Cfg::QualityType quality, int32_t step);
/// How many stars a part can have: one more than the part that has the fewest.
int32_t StarLimit(const Cfg::Tables& tables, int32_t fewest);
/// Whether the parts, with so many levels together, and what they wear reach a level of resonance.
bool Resonate(const Cfg::Equip::EquipResonanceCfg& level, int32_t strength,
              const std::vector<const Cfg::Equip::EquipItemCfg*>& worn);

/// How many jewels of an attribute a part takes.
int32_t JewelLimit(const Cfg::Tables& tables, Cfg::EquipPartType part, Cfg::Role::AttrType type);
/// So many equal jewels make a better one.
size_t JewelsToCombine(const Cfg::Tables& tables);
/// The one that they make; null for the best.
const Cfg::Equip::EquipJewelCfg* BetterJewel(const Cfg::Tables& tables, const Cfg::Equip::EquipJewelCfg& jewel);

}  // namespace Rules
