#pragma once
#include <cstdint>

namespace Cfg {
enum class LeaderboardType : int32_t;
}

namespace App::Runtime::Modules {

/// The player's place on a leaderboard may have changed: the next look at it asks the server.
struct ForceLeaderboardUpdateEvent {
  Cfg::LeaderboardType leaderboardType{};
};

}  // namespace App::Runtime::Modules
