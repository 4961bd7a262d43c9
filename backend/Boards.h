#pragma once
#include "Call.h"
#include "config/modes/Arena.h"
#include "game/records.pb.h"

namespace Backend {

/// What players of a world are ranked by. Robots fill the places that no player has.
struct Board {
  /// Since when scores count: the start of the day or week. None: for ever.
  std::function<int64_t(int64_t now)> period;
  /// What a robot has reached. They come from a table, the weakest first, and are the same for everybody.
  std::function<int64_t(const Call&, const Cfg::PvpArenaRobotCfg& robot, int64_t period)> robot;
  // A board whose places are not players', such as that of guilds, and who stands there:
  std::function<std::vector<struct Place>(const Call&, int64_t now)> places;
  std::function<int64_t(const Call&)> mine;  // the caller's own; 0 for none
  std::function<void(const Call&, int64_t id, App::Protobuf::LeaderboardRankItem& row)> look;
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
// The same for somebody else, or for what a board has in the place of players.
void SetScore(const Call& call, Cfg::LeaderboardType board, int64_t id, int64_t value);
void AddScore(const Call& call, Cfg::LeaderboardType board, int64_t id, int64_t value);

/// What a player has now; 0 for nothing.
int64_t ScoreOn(const Call& call, Cfg::LeaderboardType board, int64_t player);

/// The best first, at most 100 robots among them. `now` may lie in a former period, for its rewards.
std::vector<Place> Ranking(const Call& call, Cfg::LeaderboardType board, int64_t now);
/// From 1; 0 for who has no score.
int32_t RankOf(const std::vector<Place>& ranking, int64_t player);

/// Who the caller is on a board: his player, unless it says otherwise.
int64_t MineOn(const Call& call, Cfg::LeaderboardType type);

/// Fills in a row: rank, value, and how the player or robot looks, or what the board has in his place.
void TellPlace(const Call& call, Cfg::LeaderboardType type, const Place& place, int32_t rank,
               App::Protobuf::LeaderboardRankItem& row);

/// Fills in a reply that has a `rank_list` and `my_rank_info`, with the places from `first` to `last`.
template <class Reply>
void TellRanking(const Call& call, Cfg::LeaderboardType type, int32_t first, int32_t last, Reply& reply) {
  auto ranking = Ranking(call, type, call.now);
  last = std::min(last, static_cast<int32_t>(ranking.size()));
  for (int32_t rank = std::max(first, 1); rank <= last; ++rank)
    TellPlace(call, type, ranking[static_cast<size_t>(rank) - 1], rank, *reply.add_rank_list());
  int64_t me = MineOn(call, type);
  int32_t rank = RankOf(ranking, me);
  TellPlace(call, type, {me, rank ? ranking[static_cast<size_t>(rank) - 1].value : 0}, rank,
            *reply.mutable_my_rank_info());
}

/// What a robot's best battle against a boss comes to that nobody can kill, in one round of a race.
int64_t RobotDamage(const Call& call, const Cfg::PvpArenaRobotCfg& robot, int64_t round);

/// By a table whose rows have `Rank` and `Rewards`.
template <class Table>
std::vector<Cfg::item::Simple> RewardsOfRank(const Table& table, int32_t rank) {
  for (const auto& row : table.DataList())
    if (rank >= std::max(row.Rank.Min, 1) && (!row.Rank.Max || rank <= *row.Rank.Max)) return row.Rewards;
  return {};
}

}  // namespace Backend
