#pragma once
#include "Call.h"
#include "config/modes/Chapters.h"

namespace Backend {

/// What chapters drop beside their other rewards: each of so many tries may bring a piece, as long as there is room.
std::vector<Cfg::item::Simple> DrawEquipment(const Call& call, const Cfg::ChapterEquipPoolCfg* pool, int64_t tries);

}  // namespace Backend
