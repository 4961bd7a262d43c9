#pragma once
#include "Call.h"
#include "config/modes/Arena.h"

namespace Backend {

/// What players of a world are ranked by. Robots fill the places that no player has.
struct Board {
  /// Since when scores count: the start of the day or week. None: for ever.
  std::function<int64_t(int64_t now)> period;
  /// What a robot has reached. They come from a table, the weakest first, and are the same for everybody.
  std::function<int64_t(const Call&, const Cfg::PvpArenaRobotCfg& robot, int64_t period)> robot;
};

struct Place {
  int64_t player = 0, value = 0;
};

/// Ids from here on are players', those below robots'.
constexpr int64_t FirstPlayer = 110000000;

/// Sets the caller's player on a board.
void SetScore(Call& call, Cfg::LeaderboardType board, int64_t value);
/// Adds to it.
void AddScore(Call& call, Cfg::LeaderboardType board, int64_t value);

/// The best first, at most 100 robots among them. `now` may lie in a former period, for its rewards.
std::vector<Place> Ranking(const Call& call, Cfg::LeaderboardType board, int64_t now);
/// From 1; 0 for who has no score.
int32_t RankOf(const std::vector<Place>& ranking, int64_t player);

/// Fills in a row: rank, value, and how the player or robot looks.
void TellPlace(const Call& call, const Place& place, int32_t rank, App::Protobuf::LeaderboardRankItem& row);

}  // namespace Backend
