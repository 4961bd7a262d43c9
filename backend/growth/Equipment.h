#pragma once
#include "Call.h"
#include "config/modes/Chapters.h"

namespace Backend {

/// Refuses to sell equipment when the player's bag is full.
void CheckBag(const Call& call);
/// The same for any item that may be or contain equipment.
void CheckBagFor(const Call& call, int32_t item);

/// The equipment that chapters drop: each of `tries` may bring a piece, unless the bag is full.
Items DrawEquipment(const Call& call, const Cfg::ChapterEquipPoolCfg* pool, int64_t tries);

/// Adds all equipment to the reply, as the client may have missed an answer with new pieces.
void TellEquipment(Call& call);

}  // namespace Backend
