#pragma once
#include <cstdint>

namespace Cfg {
enum class LeaderboardType : int32_t;
}

namespace App::Runtime::Modules {

/// The player's rank may have changed: the ranking must be requested again the next time.
struct ForceLeaderboardUpdateEvent {
  Cfg::LeaderboardType leaderboardType{};
};

}  // namespace App::Runtime::Modules
