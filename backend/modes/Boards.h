#pragma once
#include "Call.h"
#include "config/modes/Arena.h"
#include "game/records.pb.h"
#include "rules/Calendar.h"
#include "rules/Ranks.h"

namespace Backend {

/// A ranking of the players of a world. Robots fill it up.
struct Board {
  /// When scores are settled and start again from 0. Null: never.
  std::function<Rules::Rounds(const Cfg::Tables&)> rounds;
  bool isLasting = false;  // scores are kept after they are settled
  /// The score of a robot. Robots come from a table, weakest first, and are the same for all players.
  std::function<int64_t(const Call&, const Cfg::PvpArenaRobotCfg& robot, int64_t round)> robot;
  /// The prize for a rank in a settled round. Each player claims his own with `TakePrize`, until the next round is
  /// settled.
  std::function<Items(const Call&, int32_t rank)> prizes;
  /// Other rewards that the caller can't claim any more after the end of a round. He gets them by mail, like prizes.
  std::function<Items(Call&)> leftovers;
  // For boards that rank something other than players, such as guilds:
  std::function<std::vector<struct Place>(const Call&, int64_t now)> places;
  std::function<int64_t(const Call&)> mine;  // the caller's own id there; 0: none
  std::function<void(const Call&, int64_t id, App::Protobuf::LeaderboardRankItem& row)> look;
};

struct Place {
  int64_t player = 0, value = 0;
};

/// Ids from here on are players', lower ones robots'.
constexpr int64_t FirstPlayer = 110000000;

/// Sets the score of the caller's player.
void SetScore(Call& call, Cfg::LeaderboardType board, int64_t value);
/// The same for another player, or another kind of entry.
void SetScore(Call& call, Cfg::LeaderboardType board, int64_t id, int64_t value);
/// Adds the result of a game. It counts for the round in which the game began, even if that has been settled meanwhile.
/// `KeepBest` keeps the player's best result, `AddScore` adds them up.
void KeepBest(Call& call, Cfg::LeaderboardType board, int64_t began, int64_t value);
void AddScore(Call& call, Cfg::LeaderboardType board, int64_t began, int64_t value);

/// The player's current score; 0 if he has none.
int64_t ScoreOn(const Call& call, Cfg::LeaderboardType board, int64_t player);
/// Settles the rounds that are over. All functions that change scores, or tell players of ranks and prizes, do this
/// themselves.
void SettleRounds(Call& call, Cfg::LeaderboardType board);

/// The best first, with at most 100 robots. A player comes before robots with the same score. `now` may lie in the
/// previous round.
std::vector<Place> Ranking(const Call& call, Cfg::LeaderboardType board, int64_t now);
/// Starts at 1; 0: no score.
int32_t RankOf(const std::vector<Place>& ranking, int64_t player);

/// The caller's rank in the latest settled round, and the prize for it.
struct Prize {
  int32_t rank = 0;
  Items rewards;
  bool isTaken = false;
  int64_t next = 0;  // when the next round is settled
};
Prize PrizeOf(Call& call, Cfg::LeaderboardType board);
Prize TakePrize(Call& call, Cfg::LeaderboardType board);

/// Fills in a reply about daily prizes; all of them use the same field names.
template <class Reply>
void TellPrize(Call& call, Cfg::LeaderboardType board, Reply& reply) {
  Prize prize = PrizeOf(call, board);
  reply.set_day_reward_record_time(prize.next);
  reply.set_is_received_daily_reward(prize.isTaken);
  TellItems(prize.rewards, *reply.mutable_daily_rewards());
  if constexpr (requires { reply.set_day_rank(0); })
    reply.set_day_rank(prize.rank);
  else
    reply.set_last_day_rank(prize.rank);
}

/// The caller's id on a board: that of his player, unless the board defines another.
int64_t MineOn(const Call& call, Cfg::LeaderboardType type);

/// Fills in a row: rank, score, and the looks of the player, robot or other entry.
void TellPlace(const Call& call, Cfg::LeaderboardType type, const Place& place, int32_t rank,
               App::Protobuf::LeaderboardRankItem& row);

/// Fills in a reply that has a `rank_list` and `my_rank_info`, with the places from `first` to `last`.
template <class Reply>
void TellRanking(Call& call, Cfg::LeaderboardType type, int32_t first, int32_t last, Reply& reply) {
  SettleRounds(call, type);
  auto ranking = Ranking(call, type, call.now);
  last = std::min(last, static_cast<int32_t>(ranking.size()));
  for (int32_t rank = std::max(first, 1); rank <= last; ++rank)
    TellPlace(call, type, ranking[rank - 1], rank, *reply.add_rank_list());
  int64_t me = MineOn(call, type);
  int32_t rank = RankOf(ranking, me);
  TellPlace(call, type, {me, rank ? ranking[rank - 1].value : 0}, rank, *reply.mutable_my_rank_info());
}

/// The sum of the levels of a robot's heroes. It is balanced so that active players get into the top fifty of their
/// race. In the poker hall, most players win a middle prize in their first weeks, and nobody is first every day before
/// his third month.
inline int64_t HeroLevels(const Cfg::PvpArenaRobotCfg& robot) {
  return 100 + robot.HighestChaper * robot.HighestChaper * robot.HighestChaper / 3 + robot.RobotId % 50;
}
/// A robot's best damage to an invincible boss in one round of a race.
int64_t RobotDamage(const Call& call, const Cfg::PvpArenaRobotCfg& robot, int64_t round);

}  // namespace Backend
