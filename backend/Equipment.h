#pragma once
#include "Call.h"
#include "config/modes/Chapters.h"

namespace Backend {

/// Refuses to sell equipment to somebody whose bag is full.
void CheckBag(const Call& call);
/// The same for an item that may be or bring equipment.
void CheckBagFor(const Call& call, int32_t item);

/// What chapters drop beside their other rewards: each of so many tries may bring a piece, unless the bag is full.
Items DrawEquipment(const Call& call, const Cfg::ChapterEquipPoolCfg* pool, int64_t tries);

/// All of it: also for those who missed the answer that told of the last pieces.
void TellEquipment(Call& call);

}  // namespace Backend
