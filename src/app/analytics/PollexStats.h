#pragma once
#include "game/core/analytics/StatsService.h"

namespace Kestrel::App::Stats {

/// Reports to the channel when the player's role is created, gains a level, enters the game and leaves it.
class PollexStats : public IStats {
 public:
  void Track(const StatEventData& data) override;
};

}  // namespace Kestrel::App::Stats
