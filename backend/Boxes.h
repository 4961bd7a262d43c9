#pragma once
#include "Call.h"
#include "config/economy/Lottery.h"

namespace Backend {

/// The step of the equipment that the shop has for the player.
int32_t ShopStep(const Call& call);

/// Whether a request asks for ten draws at once; otherwise for one.
bool IsTen(int32_t drawType);

/// One draw from what a box holds at the level that the player has reached there, of a quality at least.
const Cfg::RewardPool& DrawFromBox(const Call& call, Cfg::LotteryPoolType type, Cfg::QualityType least);
/// So many draws count towards the next level of the box, and for tasks. The client learns how far all boxes are.
void CountDraws(Call& call, Cfg::LotteryPoolType type, int32_t draws);

}  // namespace Backend
