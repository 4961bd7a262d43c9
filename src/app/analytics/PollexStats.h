#pragma once
#include "game/core/analytics/StatsService.h"

namespace Kestrel::App::Stats {

/// Reports to the channel when the player's role is created or enters the game, or a commander gains a level.
class PollexStats : public IStats {
 public:
  void Track(const StatEventData& data) override;
};

}  // namespace Kestrel::App::Stats
