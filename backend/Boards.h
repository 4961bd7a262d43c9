#pragma once
#include "Call.h"
#include "config/modes/Arena.h"
#include "game/records.pb.h"
#include "rules/Calendar.h"
#include "rules/Ranks.h"

namespace Backend {

/// What players of a world are ranked by. Robots fill the places that no player has.
struct Board {
  /// When scores are settled and begin anew. None: never.
  std::function<Rules::Rounds(const Cfg::Tables&)> rounds;
  bool isLasting = false;  // settled scores stay and go on
  /// What a robot has reached. They come from a table, the weakest first, and are the same for everybody.
  std::function<int64_t(const Call&, const Cfg::PvpArenaRobotCfg& robot, int64_t round)> robot;
  /// What a place of a settled round wins. Each player takes it himself, with `TakePrize`, until the next is settled.
  std::function<Items(const Call&, int32_t rank)> prizes;
  /// What else the caller has won by the end of a round and can't take any more. Like prizes it comes by mail.
  std::function<Items(const Call&)> leftovers;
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
void SetScore(const Call& call, Cfg::LeaderboardType board, int64_t value);
/// The same for somebody else, or for what a board has in the place of players.
void SetScore(const Call& call, Cfg::LeaderboardType board, int64_t id, int64_t value);
/// The caller's player has ended a game that he began at a moment: it counts for the round of that time, also when the
/// round was settled meanwhile. His best one is kept, or the sum of all.
void KeepBest(const Call& call, Cfg::LeaderboardType board, int64_t began, int64_t value);
void AddScore(const Call& call, Cfg::LeaderboardType board, int64_t began, int64_t value);

/// What a player has now; 0 for nothing.
int64_t ScoreOn(const Call& call, Cfg::LeaderboardType board, int64_t player);
/// Settles the rounds that are over. All that reads or changes scores does so by itself.
void SettleRounds(const Call& call, Cfg::LeaderboardType board);

/// The best first, at most 100 robots among them. `now` may lie in the round before.
std::vector<Place> Ranking(const Call& call, Cfg::LeaderboardType board, int64_t now);
/// From 1; 0 for who has no score.
int32_t RankOf(const std::vector<Place>& ranking, int64_t player);

/// The caller's place in the round that was settled last, and what it wins.
struct Prize {
  int32_t rank = 0;
  Items rewards;
  bool isTaken = false;
  int64_t next = 0;  // when there is another one
};
Prize PrizeOf(const Call& call, Cfg::LeaderboardType board);
Prize TakePrize(Call& call, Cfg::LeaderboardType board);

/// For the replies about prizes of a day, which name them alike.
template <class Reply>
void TellPrize(const Call& call, Cfg::LeaderboardType board, Reply& reply) {
  Prize prize = PrizeOf(call, board);
  reply.set_day_reward_record_time(prize.next);
  reply.set_is_received_daily_reward(prize.isTaken);
  TellItems(prize.rewards, *reply.mutable_daily_rewards());
  if constexpr (requires { reply.set_day_rank(0); })
    reply.set_day_rank(prize.rank);
  else
    reply.set_last_day_rank(prize.rank);
}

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

/// The levels of a robot's heroes. Who plays much comes among the first fifty of their race; in the poker hall most
/// players win a middle prize in their first weeks, and nobody is first each day before his third month.
inline int64_t HeroLevels(const Cfg::PvpArenaRobotCfg& robot) {
  return 100 + robot.HighestChaper * robot.HighestChaper * robot.HighestChaper / 3 + robot.RobotId % 50;
}
/// What a robot's best battle against a boss comes to that nobody can kill, in one round of a race.
int64_t RobotDamage(const Call& call, const Cfg::PvpArenaRobotCfg& robot, int64_t round);

}  // namespace Backend
