#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "game/interfaces/details/PlayerDetailData.h"
#include "game/interfaces/social/leaderboard/LeaderboardEvents.h"
#include "game/records.pb.h"

namespace App::Runtime::Modules {

/// A leaderboard as the server sent it: its first hundred places.
struct LeaderboardData {
  std::vector<Protobuf::LeaderboardRankItem> LeaderboardRankItems;
  std::optional<Protobuf::LeaderboardRankItem> MyRankItem;  // the player's own place, or his guild's
  int64_t CacheTimestamp = 0;                               // Unix seconds; 0 means that it has to be requested again
};

/// Rankings and other players' cards. Both are cached for a while, so they can be requested often.
class ILeaderboardSystem {
 public:
  using BoardCallback = std::function<void(const LeaderboardData&)>;
  using DetailCallback = std::function<void(const std::shared_ptr<const PlayerDetailData>&)>;

  virtual ~ILeaderboardSystem() = default;
  /// Calls back at once if the ranking is cached, otherwise when the server has answered. Does not call back if it
  /// refuses.
  virtual void GetLeaderboardRankItems(Cfg::LeaderboardType type, BoardCallback callback) = 0;
  /// The same for a player's card; a refusal shows a toast.
  virtual void GetPlayerDetailData(int64_t playerId, DetailCallback callback) = 0;
  /// Clears the cache.
  virtual void ClearAll() = 0;
};

}  // namespace App::Runtime::Modules
