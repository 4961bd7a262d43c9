#pragma once
#include <cstdint>
#include <set>

namespace Cfg {
struct RushingLeaderBoardUnlock;
struct UnlockCondition;
}  // namespace Cfg

/// What unlock conditions ask for. How far a player is with it knows whoever keeps that: on the client each feature's
/// function tells it by `GameParts::Unlock`, on the server each feature's file by `Features::Unlock`.
namespace Rules {

/// What has to be reached; of a question, the number that its text shows.
int32_t TargetOf(const Cfg::UnlockCondition& condition);
/// A question holds when the answer isn't 0.
bool Holds(const Cfg::UnlockCondition& condition, int32_t reached);

/// The type ids of the kinds that have rules here, and so of those that rows may use.
std::set<int32_t> UnlockKinds();

/// The ranking races are there while the world is young, and later for whom a reward waits.
bool AreRacesOn(const Cfg::RushingLeaderBoardUnlock& condition, int32_t worldDay, bool hasReward);

}  // namespace Rules
