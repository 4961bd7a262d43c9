/*
 * Keeps rankings by type and cards by player id, each with the time at which it was stored. The
 * getters compare that time with the lifetime and give null for an entry that is missing or too
 * old, which stays in its map until it is replaced or `Clear` runs.
 */
#include "features/social/leaderboard/LeaderboardModel.h"

#include "framework/base/utils/TimeUtil.h"
#include "rules/Calendar.h"

namespace App::Runtime::Modules {
namespace {

constexpr int64_t BoardLife = 10 * Rules::Minute, CardLife = Rules::Hour;

using Kestrel::Core::Utils::TimeUtil;

// With an interval of 600, a stamp of 1000 is fresh at 1599 and stale at 1600.
bool IsFresh(int64_t timestamp, int64_t interval) { return TimeUtil::CurrentUnixSeconds() - timestamp < interval; }

}  // namespace

void LeaderboardModel::SetLeaderboardRankItems(Cfg::LeaderboardType type, LeaderboardData data) {
  data.CacheTimestamp = TimeUtil::CurrentUnixSeconds();
  boards_[type] = std::move(data);
}

const LeaderboardData* LeaderboardModel::GetLeaderboardRankItems(Cfg::LeaderboardType type) const {
  auto board = boards_.find(type);
  return board != boards_.end() && IsFresh(board->second.CacheTimestamp, BoardLife) ? &board->second : nullptr;
}

void LeaderboardModel::SetPlayerDetailData(int64_t playerId, std::shared_ptr<PlayerDetailData> detail) {
  // The stamp has to be set before the move, which empties `detail`. The pointer must not be null.
  detail->CacheTimestamp = TimeUtil::CurrentUnixSeconds();
  details_[playerId] = std::move(detail);
}

std::shared_ptr<const PlayerDetailData> LeaderboardModel::GetPlayerDetailData(int64_t playerId) const {
  auto detail = details_.find(playerId);
  return detail != details_.end() && IsFresh(detail->second->CacheTimestamp, CardLife) ? detail->second : nullptr;
}

void LeaderboardModel::ForceLeaderboardUpdate(Cfg::LeaderboardType type) {
  // A stamp of 0 makes the entry stale but leaves it in place, so pointers to it stay valid.
  if (auto board = boards_.find(type); board != boards_.end()) board->second.CacheTimestamp = 0;
}

void LeaderboardModel::Clear() {
  boards_.clear();
  details_.clear();
}

}  // namespace App::Runtime::Modules
