#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "features/social/leaderboard/LeaderboardEvents.h"
#include "game/core/details/PlayerDetailData.h"
#include "game/records.pb.h"

namespace App::Runtime::Modules {

/// A leaderboard as the server sent it: its first hundred places.
struct LeaderboardData {
  std::vector<Protobuf::LeaderboardRankItem> LeaderboardRankItems;
  std::optional<Protobuf::LeaderboardRankItem> MyRankItem;  // on the board of guilds the own guild's
  int64_t CacheTimestamp = 0;                               // Unix seconds; 0: ask again
};

/// Rankings and other players' cards. Both are kept for a while, so asking often costs nothing.
class ILeaderboardSystem {
 public:
  using BoardCallback = std::function<void(const LeaderboardData&)>;
  using DetailCallback = std::function<void(const std::shared_ptr<const PlayerDetailData>&)>;

  virtual ~ILeaderboardSystem() = default;
  /// Calls back at once with a board that is known, else when the server has answered, and not at all when it refused.
  virtual void GetLeaderboardRankItems(Cfg::LeaderboardType type, BoardCallback callback) = 0;
  /// The same for a player's card; a refusal shows a toast.
  virtual void GetPlayerDetailData(int64_t playerId, DetailCallback callback) = 0;
  /// The next look at anything asks the server.
  virtual void ClearAll() = 0;
};

}  // namespace App::Runtime::Modules
