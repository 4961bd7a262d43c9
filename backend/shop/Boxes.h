#pragma once
#include "Call.h"
#include "config/economy/Lottery.h"

namespace Backend {

/// The step of the equipment that the shop currently offers to the player.
int32_t ShopStep(const Call& call);

/// Whether a request is for ten draws at once, rather than one.
bool IsTen(int32_t drawType);

/// Draws an item of at least this quality from a box, at the player's level for that box.
const Cfg::RewardPool& DrawFromBox(const Call& call, Cfg::LotteryPoolType type, Cfg::QualityType least);
/// Counts draws towards the next level of the box, and for tasks. Also informs the client about all boxes.
void CountDraws(Call& call, Cfg::LotteryPoolType type, int32_t draws);

}  // namespace Backend
