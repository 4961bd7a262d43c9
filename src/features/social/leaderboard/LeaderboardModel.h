#pragma once
#include <map>

#include "framework/base/architecture/Architecture.h"
#include "game/interfaces/social/leaderboard/ILeaderboardSystem.h"

namespace App::Runtime::Modules {

/// A cache of rankings and players' cards.
class LeaderboardModel : public Brook::Runtime::AbstractModel {
 public:
  void SetLeaderboardRankItems(Cfg::LeaderboardType type, LeaderboardData data);
  /// Null if it has to be requested; the same for cards.
  const LeaderboardData* GetLeaderboardRankItems(Cfg::LeaderboardType type) const;
  void SetPlayerDetailData(int64_t playerId, std::shared_ptr<PlayerDetailData> detail);
  std::shared_ptr<const PlayerDetailData> GetPlayerDetailData(int64_t playerId) const;
  void ForceLeaderboardUpdate(Cfg::LeaderboardType type);
  void Clear();

 private:
  std::map<Cfg::LeaderboardType, LeaderboardData> boards_;
  std::map<int64_t, std::shared_ptr<const PlayerDetailData>> details_;
};

}  // namespace App::Runtime::Modules
