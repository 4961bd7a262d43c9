#pragma once
#include <cstdint>
#include <set>

namespace Cfg {
struct RushingLeaderBoardUnlock;
struct UnlockCondition;
}  // namespace Cfg

/// What unlock conditions ask for. The features know how far a player has got: on the client their functions report it
/// through `GameParts::Unlock`, on the server their files do through `Features::Unlock`.
namespace Rules {

/// The number to reach; for a yes-or-no condition, the number that its text shows.
int32_t TargetOf(const Cfg::UnlockCondition& condition);
/// `reached` is how far the player has got; for a yes-or-no condition, anything but 0 means yes.
bool Holds(const Cfg::UnlockCondition& condition, int32_t reached);

/// The type ids of the kinds that have rules here, and so of those that rows may use.
std::set<int32_t> UnlockKinds();

/// Whether the ranking races are open: in the first days of the world, and later for players with a reward to collect.
bool AreRacesOn(const Cfg::RushingLeaderBoardUnlock& condition, int32_t worldDay, bool hasReward);

}  // namespace Rules
