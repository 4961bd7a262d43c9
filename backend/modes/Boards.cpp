#include "modes/Boards.h"

#include "Chance.h"
#include "Features.h"
#include "Mails.h"
#include "Players.h"
#include "Translate.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/modes/Chapters.h"
#include "engine/base/Lists.h"
#include "game/events.pb.h"
#include "game/records.pb.h"
#include "game/requests_players.pb.h"
#include "growth/Commanders.h"
#include "growth/Pets.h"
#include "social/Looks.h"

/// The rankings of players.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::LeaderboardType;

constexpr int32_t LongestRange = 99;  // after the first row

/// The current round of a board. The scores of the last one are kept for its prizes.
struct Scores {
  static constexpr std::string_view Record = "scores";
  int64_t period = 0;                         // start of the round
  std::map<int64_t, int64_t> values, former;  // by player
};
BOOST_DESCRIBE_STRUCT(Scores, (), (period, values, former))

/// The latest prizes that a player has claimed.
struct Prizes {
  static constexpr std::string_view Record = "prizes";
  std::map<int32_t, int64_t> taken;  // when their round was settled, by board
};
BOOST_DESCRIBE_STRUCT(Prizes, (), (taken))

const Board* Find(const Call& call, LeaderboardType type) {
  auto board = call.features.boards.find(type);
  return board == call.features.boards.end() ? nullptr : &board->second;
}

/// Corrects the stored start of a round: in another time zone it is some hours off, but the middle still lies in it.
int64_t StartOf(const Rules::Rounds& rounds, int64_t stored) {
  return rounds.Of(stored + (rounds.length == Rules::Rounds::Week ? 7 : 1) * Day / 2).start;
}

bool HasTaken(const Call& call, LeaderboardType type, int64_t settled) {
  const auto& taken = call.My<Prizes>().taken;
  auto last = taken.find(static_cast<int32_t>(type));
  return last != taken.end() && StartOf(Find(call, type)->rounds(call.tables), last->second) == settled;
}

/// At the end of a round, mails players the prizes of the previous one that they haven't claimed. A player who hasn't
/// played since then keeps his place on a lasting board, but wins nothing more.
void SendLeftovers(Call& call, LeaderboardType type, const Board& board, const Scores& scores, int64_t end) {
  Call last = call;  // the state in which the player could last have claimed them
  last.now = end - 1;
  auto send = [&](const Items& items) {
    Call today = call;
    today.account = last.account;
    SendUnclaimed(today, items);
  };
  if (board.prizes) {
    int64_t before = StartOfDay(board.rounds(call.tables).Of(scores.period - 1).start);
    auto ranking = Ranking(last, type, scores.period - 1);
    for (size_t i = 0; i < ranking.size(); ++i) {
      last.account = FindPlayer(call, ranking[i].player);
      // Half a day more: in another time zone, the stored start of his day is some hours off, too.
      if (last.account && last.My<Player>().dayStart + Day / 2 >= before && !HasTaken(last, type, scores.period))
        send(board.prizes(last, static_cast<int32_t>(i) + 1));
    }
  }
  if (board.leftovers)
    for (auto [player, value] : scores.values)
      if ((last.account = FindPlayer(call, player))) send(board.leftovers(last));
}

/// Returns the scores, after settling all rounds that are over, one by one.
Scores& Current(Call& call, LeaderboardType type) {
  Scores& scores = call.Shared<Scores>(static_cast<int64_t>(type));
  const Board* board = Find(call, type);
  if (!board || !board->rounds) return scores;
  auto rounds = board->rounds(call.tables);
  int64_t now = rounds.Of(call.now).start;
  scores.period = scores.period ? StartOf(rounds, scores.period) : now;
  LimitTo(scores.period, now);
  // A player who was away for some rounds wins nothing in them. So after a few rounds, this skips to the last one: the
  // clock may jump by decades.
  constexpr int mostRounds = 4;
  for (int settled = 0; scores.period < now; ++settled) {
    if (settled == mostRounds) scores.period = rounds.Of(now - 1).start;
    int64_t end = rounds.Of(scores.period).end;
    SendLeftovers(call, type, *board, scores, end);
    scores.former = board->isLasting ? scores.values : std::exchange(scores.values, {});
    scores.period = end;
  }
  return scores;
}

/// The scores of the round that a moment belongs to: the current one or the one before. They may not be settled yet.
const std::map<int64_t, int64_t>& ScoresAt(const Call& call, LeaderboardType type, int64_t now) {
  static const std::map<int64_t, int64_t> none;
  const Scores& scores = call.Shared<Scores>(static_cast<int64_t>(type));
  const Board* board = Find(call, type);
  if (!board || !board->rounds) return scores.values;
  int64_t round = board->rounds(call.tables).Of(now).start;
  if (round < scores.period) return scores.former;
  return round == scores.period || board->isLasting ? scores.values : none;
}

/// The scores of the round in which a game began, or null if that round is too old.
std::map<int64_t, int64_t>* ScoresOf(Call& call, LeaderboardType type, int64_t began) {
  Scores& scores = Current(call, type);
  if (began >= scores.period) return &scores.values;
  const Board* board = Find(call, type);
  return board && began >= board->rounds(call.tables).Of(scores.period - 1).start ? &scores.former : nullptr;
}

void TellRange(Call& call) {
  const auto& request = call.Get<G::GetLeaderboardRequest>();
  auto type = static_cast<LeaderboardType>(request.leaderboard_type());
  if (!Find(call, type)) throw Refusal("There is no such board.");
  constexpr int32_t last = std::numeric_limits<int32_t>::max() - LongestRange;
  int32_t first = std::clamp(request.start(), 1, last);
  TellRanking(call, type, first, std::min(request.end(), first + LongestRange),
              call.Reply<G::GetLeaderboardResponse>());
}

}  // namespace

void SetScore(Call& call, LeaderboardType board, int64_t value) { SetScore(call, board, call.My<Player>().id, value); }
void SetScore(Call& call, LeaderboardType board, int64_t id, int64_t value) { Current(call, board).values[id] = value; }
void KeepBest(Call& call, LeaderboardType board, int64_t began, int64_t value) {
  auto* scores = ScoresOf(call, board, began);
  if (!scores) return;
  int64_t& best = (*scores)[call.My<Player>().id];
  best = std::max(best, value);
}
void AddScore(Call& call, LeaderboardType board, int64_t began, int64_t value) {
  if (auto* scores = ScoresOf(call, board, began)) (*scores)[call.My<Player>().id] += value;
}
int64_t ScoreOn(const Call& call, LeaderboardType board, int64_t player) {
  return Engine::At(ScoresAt(call, board, call.now), player);
}
void SettleRounds(Call& call, LeaderboardType board) { Current(call, board); }

int64_t MineOn(const Call& call, LeaderboardType type) {
  const Board* board = Find(call, type);
  return board && board->mine ? board->mine(call) : call.My<Player>().id;
}

std::vector<Place> Ranking(const Call& call, LeaderboardType type, int64_t now) {
  std::vector<Place> all;
  const Board* board = Find(call, type);
  if (board && board->places) {
    all = board->places(call, now);
  } else {
    for (auto [player, value] : ScoresAt(call, type, now))
      if (value > 0) all.push_back({player, value});
    int64_t round = board && board->rounds ? board->rounds(call.tables).Of(now).start : 0;
    if (board && board->robot)
      for (const auto& robot : call.tables.PvpArenaRobot.DataList())
        if (int64_t value = board->robot(call, robot, round); value > 0) all.push_back({robot.RobotId, value});
  }
  std::ranges::sort(all, std::greater(), [](const Place& place) {
    return std::tuple(place.value, place.player >= FirstPlayer, -place.player);
  });
  return all;
}

int32_t RankOf(const std::vector<Place>& ranking, int64_t player) {
  auto place = std::ranges::find(ranking, player, &Place::player);
  return place == ranking.end() ? 0 : static_cast<int32_t>(place - ranking.begin()) + 1;
}

Prize PrizeOf(Call& call, LeaderboardType type) {
  SettleRounds(call, type);
  const Board& board = *Find(call, type);
  auto round = board.rounds(call.tables).Of(call.now);
  Prize prize{.rank = RankOf(Ranking(call, type, round.start - 1), call.My<Player>().id),
              .isTaken = HasTaken(call, type, round.start),
              .next = round.end};
  if (prize.rank) prize.rewards = board.prizes(call, prize.rank);
  return prize;
}

Prize TakePrize(Call& call, LeaderboardType type) {
  Prize prize = PrizeOf(call, type);
  call.Claim(prize.isTaken, !prize.rewards.empty(), prize.rewards);
  call.My<Prizes>().taken[static_cast<int32_t>(type)] = Find(call, type)->rounds(call.tables).Of(call.now).start;
  return prize;
}

int64_t RobotDamage(const Call&, const Cfg::PvpArenaRobotCfg& robot, int64_t round) {
  constexpr double weakest = 300'000, growth = 1.55;  // by chapter, as players' strength does
  return static_cast<int64_t>(weakest * std::pow(growth, robot.HighestChaper - 3) *
                              (0.7 + 0.6 * FixedChance({robot.RobotId, round})));
}

void TellPlace(const Call& call, LeaderboardType type, const Place& place, int32_t rank, G::LeaderboardRankItem& row) {
  const Board* board = Find(call, type);
  row.set_id(place.player);
  row.set_rank(rank);
  row.set_rank_value(place.value);
  if (board && board->look) return board->look(call, place.player, row);
  row.set_uid(place.player);
  if (const auto* robot = call.tables.PvpArenaRobot.GetOrDefault(place.player)) {
    row.set_name(Translate(call, robot->Name));
    row.set_head_portrait(robot->HeadPortrait);
    row.set_head_win(call.tables.Vertical->PlayerDefaultHeadFrame);
    row.set_power(robot->Power);
    const auto& commanders = call.tables.TbCommander.DataList();
    if (!commanders.empty()) row.set_commander_cfg_id(commanders[robot->RobotId % commanders.size()].Id);
    return;
  }
  const Account* account = FindPlayer(call, place.player);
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
  for (auto type : Engine::EnumValues<LeaderboardType>()) all.boards.try_emplace(type);  // every type has a board
  all.newDay.push_back([](Call& call) {
    for (const auto& [type, board] : call.features.boards) SettleRounds(call, type);
  });
  all.Add("api/v1/Leaderboard/GetLeaderBoardByRange", TellRange);
  all.boards[LeaderboardType::CommonChapter] = {
      .robot = [](const Call& call, const Cfg::PvpArenaRobotCfg& robot, int64_t) -> int64_t {
        int32_t last = 0;
        for (const auto& chapter : call.tables.TbChapter.DataList())
          if (chapter.Type == Cfg::ChapterType::Normal) last = std::max(last, chapter.Id);
        return std::min(robot.HighestChaper, last);
      }};
}

}  // namespace Backend
