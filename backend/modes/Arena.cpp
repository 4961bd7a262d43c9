/*
 * Rates players by fights against other accounts and robots, and keeps what a fight needs between
 * calls in an `Arena` record. A challenge takes two calls: `Challenge` takes the ticket and fixes
 * what a win or a defeat will be worth, then `End` applies one of the two within the callback of
 * `Battle::End`, so that a repeated result doesn't count twice. The other side's score and reports
 * change in `TellDefender`, which `End` shares with `SendRobot`, the daily attack by a robot.
 * `AddArena` connects all this to the board, the change of day and the client's requests.
 */
#include "modes/Arena.h"

#include "Chance.h"
#include "Features.h"
#include "Players.h"
#include "Translate.h"
#include "Unlocks.h"
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/battle/Enemies.h"
#include "config/economy/Tasks.h"
#include "game/arena.pb.h"
#include "modes/Battles.h"
#include "modes/Chapters.h"
#include "social/Looks.h"

/// Players fight against each other's line-ups. Their scores are ranked along with those of robots.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::LeaderboardType;

constexpr int32_t FirstScore = 880;  // below that of all robots
constexpr size_t MostReports = 20;

struct Report {
  int64_t attacker = 0, time = 0;
  int32_t change = 0;  // of the defender's score
  // Empty for robots: `TellData` looks their names up in the table and translates them. A player's
  // name is stored as it was when he attacked.
  std::string name;
  int32_t portrait = 0, frame = 0;
};
// A new field has to be named here too, or code that goes through the described members won't see
// it.
BOOST_DESCRIBE_STRUCT(Report, (), (attacker, time, change, name, portrait, frame))

struct Arena {
  static constexpr std::string_view Record = "arena";
  std::vector<int32_t> lineup, opponents;  // ids of enemies; ranks
  std::vector<Report> reports;             // latest first
  Battle fight;
  // Stays set after the fight, so that a repeated result still passes the check in `End` and
  // reaches `Battle::End`.
  int64_t opponent = 0;       // the opponent's player
  // Both are fixed when the challenge starts, from the scores at that moment. `lose` is negative.
  int32_t win = 0, lose = 0;  // how the score will change
  int32_t freeRefreshes = 0;  // one for each result
  // The change of day resets the tickets bought, but not the challenges.
  int32_t challenges = 0, ticketsBought = 0;
  std::map<int32_t, int32_t> exchanged;  // by row of the shop
};
BOOST_DESCRIBE_STRUCT(Arena, (),
                      (lineup, opponents, reports, fight, opponent, win, lose, freeRefreshes, challenges, ticketsBought,
                       exchanged))

const Cfg::PvpArenaSettingCfg& Setting(const Call& call) { return call.tables.PvpArenaSetting.Data(); }

// Robots have their fixed score from the table. A player without a stored score counts as having
// `FirstScore`, but nothing is stored for him here, so he doesn't appear in the ranking yet.
int32_t ScoreOf(const Call& call, int64_t player) {
  if (const auto* robot = call.tables.PvpArenaRobot.GetOrDefault(player)) return robot->EloScore;
  int64_t score = ScoreOn(call, LeaderboardType::PvpArena, player);
  return score > 0 ? static_cast<int32_t>(score) : FirstScore;
}

/// The probability that the first of two players wins, by their scores.
double Expected(int32_t mine, int32_t other) {
  // A lead of 400 points means ten wins for each defeat, a chance of 10/11. Equal scores give 1/2.
  constexpr double scale = 400;
  return 1 / (1 + std::pow(10, (other - mine) / scale));
}

/// The change of the score. A win against a stronger opponent counts more.
int32_t ChangeOf(int32_t mine, int32_t other, bool isWin) {
  constexpr double most = 32;
  auto change = static_cast<int32_t>(std::lround(most * ((isWin ? 1 : 0) - Expected(mine, other))));
  // Rounding could yield 0 between very unequal players, so a win brings at least 1 point and a
  // defeat costs at least 1. Examples: with equal scores the change is 16 or -16; against an
  // opponent who is 400 points ahead, it is 29 for a win and -3 for a defeat.
  return isWin ? std::max(change, 1) : std::min(change, -1);
}

// A template because two replies, the one with all arena data and the one of the shop alone, have
// these fields under the same names.
template <class Reply>
void TellShop(const Call& call, Reply& reply) {
  reply.set_record_shop_date_time(call.now);
  TellCounts(call.My<Arena>().exchanged, *reply.mutable_pvp_arena_shop_data_list());
}

void TellData(Call& call) {
  Arena& mine = call.My<Arena>();
  // The default is copied into the record on the first visit. Until then, `LineUpOf` falls back on
  // the same setting.
  if (mine.lineup.empty()) mine.lineup = Setting(call).DefaultLineup;
  if (mine.opponents.empty()) mine.opponents = {99, 96, 91};  // opponents for a new player
  auto& reply = call.Reply<G::GetPvpArenaDataResponse>();
  reply.set_is_ready(true);
  TellPrize(call, LeaderboardType::PvpArena, reply);
  reply.set_challenge_times(mine.challenges);
  reply.set_elo_score(ScoreOf(call, call.My<Player>().id));
  reply.set_buy_ticket_times(mine.ticketsBought);
  reply.mutable_defense_zombie_lineup_list()->Assign(mine.lineup.begin(), mine.lineup.end());
  reply.mutable_opponent_list()->Assign(mine.opponents.begin(), mine.opponents.end());
  TellShop(call, reply);
  for (const Report& report : mine.reports) {
    auto& told = *reply.add_pvp_arena_battle_report_list();
    told.set_attacker_id(report.attacker);
    told.set_defender_id(call.My<Player>().id);
    told.set_score_change(report.change);
    told.set_time(report.time);
    const auto* robot = call.tables.PvpArenaRobot.GetOrDefault(report.attacker);
    told.set_attacker_name(robot ? Translate(call, robot->Name) : report.name);
    told.set_head_portrait(report.portrait);
    told.set_head_frame(report.frame);
  }
}

// --- Challenges

void PickOpponents(Call& call) {
  const auto& request = call.Get<G::RefreshOpponentsRequest>();
  std::vector<int32_t> places(request.opponent_list().begin(), request.opponent_list().end());
  constexpr size_t count = 3;
  constexpr int32_t last = 116;
  // The client proposes the ranks, so their number and range are checked before anything is paid.
  if (places.size() != count || std::ranges::any_of(places, [](int32_t place) { return place < 1 || place > last; }))
    throw Refusal("对手不存在");
  // A request for a free change isn't refused when none is left; it costs the normal price. With
  // one left, the first of two such requests is free and the second is paid.
  Arena& mine = call.My<Arena>();
  // Paying leaves the free changes as they are: the client may be about to ask for them.
  if (request.is_free() && mine.freeRefreshes > 0)
    --mine.freeRefreshes;
  else
    call.Pay({Setting(call).RefreshOpponentCost});
  mine.opponents = std::move(places);
}

void Challenge(Call& call) {
  int64_t id = call.Get<G::ChallengeOpponentRequest>().opponent_player_id(), me = call.My<Player>().id;
  const auto* robot = call.tables.PvpArenaRobot.GetOrDefault(id);
  Account* account = robot ? nullptr : FindPlayer(call, id);
  // Refuses before the ticket is taken, so a wrong id costs nothing.
  if (id == me || (!robot && !account)) throw Refusal("对手不存在");
  call.Pay({Setting(call).ArenaTicket});
  Arena& mine = call.My<Arena>();
  int32_t score = ScoreOf(call, me), other = ScoreOf(call, id);
  // The battle's id is always 1, since `End` tells fights apart by the opponent. Beginning a
  // battle replaces the previous one, finished or not.
  mine.fight.Begin(call, 1);
  mine.opponent = id;
  // Both outcomes are calculated now because the reply announces them. Attacks on either side
  // during the fight don't alter them.
  mine.win = ChangeOf(score, other, true);
  mine.lose = ChangeOf(score, other, false);
  ++mine.challenges;
  call.Progress<Cfg::Task::ChallengePvpArena>();
  auto& reply = call.Reply<G::ChallengeOpponentResponse>();
  reply.set_is_suc(true);
  reply.set_challenge_times(mine.challenges);
  auto lineup = robot ? robot->DefenseZombieLineup : LineUpOf(call, *account);
  reply.mutable_opponent_zombie_lineup()->Assign(lineup.begin(), lineup.end());
  reply.set_opponent_highest_chapter(robot ? robot->HighestChaper : HighestPassed(*account, call.world));
  reply.set_opponent_elo_score(other);
  reply.set_win_elo_score(mine.win);
  reply.set_lose_elo_score(mine.lose);
}

/// Changes the defender's score by the opposite of the attacker's change, and adds a report.
void TellDefender(Call& call, Account& account, Report report) {
  int64_t id = account.Get<Player>(call.world).id;
  // A score stays at 1 or more, since 0 would drop the player from the ranking and make `ScoreOf`
  // treat him as new.
  SetScore(call, LeaderboardType::PvpArena, id, std::max(ScoreOf(call, id) + report.change, 1));
  auto& reports = account.Get<Arena>(call.world).reports;
  reports.insert(reports.begin(), std::move(report));
  // Reports come in one at a time, so removing the oldest is enough to keep the limit.
  if (reports.size() > MostReports) reports.pop_back();
}

/// Makes a robot of similar strength attack each day, so that even a player who is alone on the server gets attacked.
/// This starts with his first fight in the arena.
void SendRobot(Call& call) {
  // Uses `ScoreOn` rather than `ScoreOf`, which would turn a missing score into `FirstScore` and
  // let robots attack players who have no score yet.
  auto score = static_cast<int32_t>(ScoreOn(call, LeaderboardType::PvpArena, call.My<Player>().id));
  std::vector<const Cfg::PvpArenaRobotCfg*> robots;
  for (const auto& robot : call.tables.PvpArenaRobot.DataList()) robots.push_back(&robot);
  constexpr size_t rivals = 10;
  if (score <= 0 || robots.size() < rivals) return;
  // Puts the robots with the closest scores first; the attacker is drawn from the first ten. The
  // size check above keeps that index within the list.
  std::ranges::sort(robots, {}, [score](const auto* robot) { return std::abs(robot->EloScore - score); });
  const auto& robot = *robots[RandomIndex(rivals)];
  // The robot wins as often as the scores predict: about 10 times in 11 if it is 400 points ahead.
  bool isWin = Chance() < Expected(robot.EloScore, score);
  // The change is calculated from the robot's side and negated for the player. The robot's own
  // score stays as the table has it.
  TellDefender(call, *call.account,
               {.attacker = robot.RobotId,
                .time = call.now,
                .change = -ChangeOf(robot.EloScore, score, isWin),
                .portrait = robot.HeadPortrait,
                .frame = call.tables.Vertical->PlayerDefaultHeadFrame});
}

// Settles the challenge that `Challenge` began. The changes agreed then are added to the current
// scores, which other fights may have moved meanwhile.
void End(Call& call) {
  const auto& request = call.Get<G::GetPvpArenaRewardRequest>();
  Arena& mine = call.My<Arena>();
  if (request.opponent_player_id() != mine.opponent) throw Refusal("挑战已结束");
  // The 1 matches the id given to `Begin`. With 0 waves, the check of the battle's duration lets
  // any time pass.
  mine.fight.End(call, 1, 0, [&] {
    int32_t change = request.is_win() ? mine.win : mine.lose;
    ++mine.freeRefreshes;
    SetScore(call, LeaderboardType::PvpArena, std::max(ScoreOf(call, call.My<Player>().id) + change, 1));
    const Looks& looks = call.My<Looks>();
    // Without an account for the opponent, as with robots, there is nobody whose score or reports
    // would change.
    if (Account* defender = FindPlayer(call, mine.opponent))
      TellDefender(call, *defender,
                   {.attacker = call.My<Player>().id,
                    .time = call.now,
                    .change = -change,
                    .name = looks.name,
                    .portrait = looks.portrait,
                    .frame = looks.frame});
    call.Give(request.is_win() ? Setting(call).ChallengeWinRewards : Setting(call).ChallengeLoseRewards);
  });
}

void BuyTicket(Call& call) {
  const auto& setting = Setting(call);
  call.BuyTicket(call.My<Arena>().ticketsBought, setting.DailyTicketsBuyLimit, {setting.TicketPrice},
                 setting.ArenaTicket);
}

/// A line-up has one ordinary enemy, two elites and a boss, all different and all owned by the player.
void SetLineUp(Call& call) {
  const auto& request = call.Get<G::ChangeDefenseZombieLineupRequest>().zombie_lineup();
  std::vector<int32_t> lineup(request.begin(), request.end());
  // Tests one place of the line-up: 0 is ordinary, 1 and 2 are elites, 3 is the boss. A boss that
  // also counts as elite fits nowhere.
  auto fits = [&](size_t place) {
    const auto* row = call.tables.Enemy.GetOrDefault(lineup[place]);
    bool isBoss = row && row->MainComp == "BattleBoss";
    return row && row->IsPvpShow && isBoss == (place == 3) && row->IsElite == (place == 1 || place == 2) &&
           std::ranges::count(lineup, lineup[place]) == 1 && AllHold(call, row->PvpUnlockConditions);
  };
  // The size has to be tested first, because `fits` reads the list without checking the index.
  if (lineup.size() != 4 || !fits(0) || !fits(1) || !fits(2) || !fits(3)) throw Refusal("阵容异常！");
  call.My<Arena>().lineup = std::move(lineup);
}

// --- The shop

void Exchange(Call& call) {
  int32_t id = call.Get<G::ExchangePvpArenaShopItemRequest>().shop_itemid();
  const auto& row = NeedRow(call.tables.PvpArenaShop, id, "商品不存在");
  // Starts at 0 with the first purchase. The row is looked up before, so that unknown ids leave no
  // entry behind.
  int32_t& count = call.My<Arena>().exchanged[id];
  call.Exchange(count, row.ExchangeCount, row.ExchangeCostItem, row.Item);
  auto& told = *call.Reply<G::ExchangePvpArenaShopItemResponse>().mutable_pvp_arena_shop_data();
  told.set_id(id);
  told.set_num(count);
}

}  // namespace

// Also works for accounts that have never opened the arena: their stored line-up is empty, so they
// defend with the default one.
std::vector<int32_t> LineUpOf(const Call& call, const Account& account) {
  const auto& lineup = account.Get<Arena>(call.world).lineup;
  return lineup.empty() ? Setting(call).DefaultLineup : lineup;
}

void AddArena(Features& all) {
  all.boards[LeaderboardType::PvpArena] = {
      .rounds = Rules::ArenaRounds,
      .isLasting = true,
      .robot = [](const Call&, const Cfg::PvpArenaRobotCfg& robot, int64_t) -> int64_t { return robot.EloScore; },
      .prizes = [](const Call& call,
                   int32_t rank) { return Rules::RewardsOfRank(call.tables.PvpArenaRankDayReward, rank); }};
  all.newDay.push_back([](Call& call) {
    call.My<Arena>().ticketsBought = 0;
    call.FillUp(Setting(call).ArenaTicket.Id, Setting(call).DailyChallengeTimes);
    // Changing the score settles the finished round first, so this attack counts for the new day
    // and leaves yesterday's ranking as it was.
    SendRobot(call);
  });
  all.ForgetInTime(&Cfg::Tables::PvpArenaShop, [](Call& call) -> auto& { return call.My<Arena>().exchanged; });
  const std::string path = "api/v1/PvpArena/";
  all.Add(path + "GetPvpArenaData", TellData);
  all.AddDayPrize<G::PvpArenaUpdateDayRewardResponse>(path, LeaderboardType::PvpArena);
  all.Add(path + "RefreshOpponents", PickOpponents);
  all.Add(path + "ChallengeOpponent", Cfg::FeatureType::PvpArena, Challenge);
  all.Add(path + "GetReward", End);
  all.Add(path + "BuyToken", BuyTicket);
  all.Add(path + "ChangeDefenseZombieLineup", SetLineUp);
  all.Add(path + "RefreshPvpArenaShop",
          [](Call& call) { TellShop(call, call.Reply<G::RefreshPvpArenaShopResponse>()); });
  all.Add(path + "ExchangePvpArenaShopItem", Exchange);
}

}  // namespace Backend
