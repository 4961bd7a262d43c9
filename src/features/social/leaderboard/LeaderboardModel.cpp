#include "features/social/leaderboard/LeaderboardModel.h"

#include "framework/base/utils/TimeUtil.h"

namespace App::Runtime::Modules {
namespace {

constexpr int s_intervel = 600, s_playerIntervel = 3600;  // seconds

double Now() { return Kestrel::Core::Utils::TimeUtil::CurrentUnixTime(); }
bool IsFresh(int64_t timestamp, int interval) { return Now() - static_cast<double>(timestamp) < interval; }

}  // namespace

void LeaderboardModel::SetLeaderboardRankItems(Cfg::LeaderboardType type, LeaderboardData data) {
  data.CacheTimestamp = static_cast<int64_t>(Now());
  boards_[type] = std::move(data);
}

const LeaderboardData* LeaderboardModel::GetLeaderboardRankItems(Cfg::LeaderboardType type) const {
  auto board = boards_.find(type);
  return board != boards_.end() && IsFresh(board->second.CacheTimestamp, s_intervel) ? &board->second : nullptr;
}

void LeaderboardModel::SetPlayerDetailData(int64_t playerId, std::shared_ptr<PlayerDetailData> detail) {
  detail->CacheTimestamp = static_cast<int64_t>(Now());
  details_[playerId] = std::move(detail);
}

std::shared_ptr<const PlayerDetailData> LeaderboardModel::GetPlayerDetailData(int64_t playerId) const {
  auto detail = details_.find(playerId);
  return detail != details_.end() && IsFresh(detail->second->CacheTimestamp, s_playerIntervel) ? detail->second
                                                                                               : nullptr;
}

void LeaderboardModel::ForceLeaderboardUpdate(Cfg::LeaderboardType type) {
  if (auto board = boards_.find(type); board != boards_.end()) board->second.CacheTimestamp = 0;
}

void LeaderboardModel::Clear() {
  boards_.clear();
  details_.clear();
}

}  // namespace App::Runtime::Modules
