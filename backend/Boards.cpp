/*
 * Keeps the scores of the leaderboards, ranks them and describes the places to clients. Each board
 * has one shared `Scores` record, reached through `Current`, which moves it on to a new period at
 * the first access after the change, so no timer is needed. `Ranking` builds the order anew at
 * each call, from the scores and robots or from the board's own places, and `TellPlace` turns a
 * place into a row. What differs between boards comes from optional functions in
 * `features.boards`, so each is tested before it is called.
 */
#include "Boards.h"

#include "Backend.h"
#include "Chapters.h"
#include "Commanders.h"
#include "Features.h"
#include "Looks.h"
#include "Pets.h"
#include "Players.h"
#include "config/Vertical.h"
#include "config/modes/Chapters.h"
#include "game/events.pb.h"
#include "game/records.pb.h"
#include "game/requests_players.pb.h"

/// Who has got how far.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::LeaderboardType;

// A request for places 1 to 500 gets 1 to 100.
constexpr int32_t LongestRange = 99;  // beside the first

/// One period of one board; the one before is kept for its rewards.
struct Scores {
  static constexpr std::string_view Record = "scores";
  int64_t period = 0;
  std::map<int64_t, int64_t> values, former;  // by player
};
BOOST_DESCRIBE_STRUCT(Scores, (), (period, values, former))

int64_t PeriodOf(const Call& call, LeaderboardType type, int64_t now) {
  // A board that isn't registered or has no `period` stays in period 0, so its scores never begin
  // anew.
  auto board = call.features.boards.find(type);
  return board != call.features.boards.end() && board->second.period ? board->second.period(now) : 0;
}

// Even a mere reader may change the record here, so read and write scores through this function
// alone.
Scores& Current(const Call& call, LeaderboardType type) {
  Scores& scores = call.Shared<Scores>(static_cast<int64_t>(type));
  int64_t period = PeriodOf(call, type, call.now);
  if (scores.period != period) {
    // Passes the period as a time, which needs periods to be numbered by the moment when they
    // begin: one second earlier lies in the period before. If the stored period is older than
    // that, nobody scored in between, and `former` becomes empty.
    bool isNext = scores.period == PeriodOf(call, type, period - 1);
    // The new value is complete before it is assigned, so the old scores can be moved out of the
    // record that it replaces.
    scores = {period, {}, isNext ? std::move(scores.values) : std::map<int64_t, int64_t>()};
  }
  return scores;
}

void TellRange(Call& call) {
  const auto& request = call.Get<G::GetLeaderboardRequest>();
  TellRanking(call, static_cast<LeaderboardType>(request.leaderboard_type()), request.start(),
              std::min(request.end(), request.start() + LongestRange), call.Reply<G::GetLeaderboardResponse>());
}

}  // namespace

// Replaces the value even by a lower one; the caller decides whether a result is better.
void SetScore(Call& call, LeaderboardType board, int64_t value) {
  Current(call, board).values[call.My<Player>().id] = value;
}
void AddScore(Call& call, LeaderboardType board, int64_t value) { AddScore(call, board, call.My<Player>().id, value); }
void SetScore(const Call& call, LeaderboardType board, int64_t id, int64_t value) {
  Current(call, board).values[id] = value;
}
int64_t ScoreOn(const Call& call, LeaderboardType board, int64_t player) {
  const auto& values = Current(call, board).values;
  // Searches instead of using `[]`, which would add an entry for each player asked about.
  auto value = values.find(player);
  return value == values.end() ? 0 : value->second;
}
void AddScore(const Call& call, LeaderboardType board, int64_t id, int64_t value) {
  // A player without an entry starts from 0.
  Current(call, board).values[id] += value;
}

int64_t MineOn(const Call& call, LeaderboardType type) {
  auto board = call.features.boards.find(type);
  return board != call.features.boards.end() && board->second.mine ? board->second.mine(call) : call.My<Player>().id;
}

std::vector<Place> Ranking(const Call& call, LeaderboardType type, int64_t now) {
  std::vector<Place> all;
  auto found = call.features.boards.find(type);
  const Board* board = found == call.features.boards.end() ? nullptr : &found->second;
  if (board && board->places) {
    all = board->places(call, now);
  } else {
    const Scores& scores = Current(call, type);
    int64_t period = PeriodOf(call, type, now);
    // Each period but the current one gets `former`, so `now` must not lie further back than the
    // period before.
    for (const auto& [player, value] : period == scores.period ? scores.values : scores.former)
      if (value > 0) all.push_back({player, value});
    // Robots get the period that was asked for, not the current one. Those with 0 or less are left
    // out, like players.
    if (board && board->robot)
      for (const auto& robot : call.tables.PvpArenaRobot.DataList())
        if (int64_t value = board->robot(call, robot, period); value > 0) all.push_back({robot.RobotId, value});
  }
  // The highest value comes first, and of equal ones the lower id: with 500 each, player 7 stands
  // before player 12, as -7 is greater than -12. This keeps ties in the same order at each call.
  std::ranges::sort(all, std::greater(), [](const Place& place) { return std::pair(place.value, -place.player); });
  return all;
}

int32_t RankOf(const std::vector<Place>& ranking, int64_t player) {
  auto place = std::ranges::find(ranking, player, &Place::player);
  return place == ranking.end() ? 0 : static_cast<int32_t>(place - ranking.begin()) + 1;
}

int64_t RobotDamage(const Call&, const Cfg::PvpArenaRobotCfg& robot, int64_t round) {
  // The power is 1 at chapter 3. At chapter 5 it is 1.4 squared, or 1.96, so with a `Chance` of
  // 0.5, which makes the last factor 1, the damage is about 588,000.
  constexpr double weakest = 300'000, growth = 1.4;  // by chapter, as players' strength does
  return static_cast<int64_t>(weakest * std::pow(growth, robot.HighestChaper - 3) *
                              (0.7 + 0.6 * Chance({robot.RobotId, round})));
}

void TellPlace(const Call& call, LeaderboardType type, const Place& place, int32_t rank, G::LeaderboardRankItem& row) {
  auto board = call.features.boards.find(type);
  row.set_id(place.player);
  row.set_rank(rank);
  row.set_rank_value(place.value);
  // The board's own `look` fills in the rest; id, rank and value are already set.
  if (board != call.features.boards.end() && board->second.look) return board->second.look(call, place.player, row);
  row.set_uid(place.player);
  if (const auto* robot = call.tables.PvpArenaRobot.GetOrDefault(place.player)) {
    row.set_name(robot->Name);
    row.set_head_portrait(robot->HeadPortrait);
    row.set_head_win(call.tables.Vertical->PlayerDefaultHeadFrame);
    row.set_power(robot->Power);
    const auto& commanders = call.tables.TbCommander.DataList();
    // An empty table would make the remainder divide by zero. Robot 13 among 5 commanders gets the
    // one at index 3, and keeps it while the table stays the same.
    if (!commanders.empty())
      row.set_commander_cfg_id(commanders[static_cast<size_t>(robot->RobotId) % commanders.size()].Id);
    return;
  }
  // A player's id is the account's id with two more digits: 110000102 belongs to account 1100001.
  Account* account = call.store.Find(place.player / 100);
  // The row then keeps only its ids, rank and value.
  if (!account) return;
  const Looks& looks = account->Get<Looks>(call.world);
  row.set_name(looks.name);
  row.set_head_portrait(looks.portrait);
  row.set_head_win(looks.frame);
  row.set_power(PowerOf(*account, call.world));
  auto [commander, skin] = CommanderOf(call, *account);
  row.set_commander_cfg_id(commander);
  row.set_commander_skin_id(skin);
  row.set_pet_cfg_id(PetOf(call, *account));
}

void AddBoards(Features& all) {
  all.Add("api/v1/Leaderboard/GetLeaderBoardByRange", TellRange);
  // Has no `period`, so what players reach here stays.
  all.boards[LeaderboardType::CommonChapter] = {
      .robot = [](const Call& call, const Cfg::PvpArenaRobotCfg& robot, int64_t) -> int64_t {
        int32_t last = 0;
        for (const auto& chapter : call.tables.TbChapter.DataList())
          if (chapter.Type == Cfg::ChapterType::Normal) last = std::max(last, chapter.Id);
        // Keeps robots within the chapters that exist: if the last normal one is 30, a robot with
        // 45 stands at 30. Without normal chapters the result is at most 0, and `Ranking` drops
        // the robots.
        return std::min(robot.HighestChaper, last);
      }};
}

}  // namespace Backend
