/*
 * Runs a daily card game and a weekend tournament, each switching between poker and blackjack from
 * one period to the next. Start takes the ticket and begins a Battle; Finish checks the reported
 * score against a ceiling, ends that Battle and enters the score in the ranking. Each player's
 * games and counts are in his own Poker record, while the gems paid for tournaments collect in a
 * shared Pool that decides the prizes. AddPokerHall ties these steps to their requests and
 * registers the rankings, their robots and the daily reset.
 */
#include "Features.h"
#include "Players.h"
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/economy/Tasks.h"
#include "config/modes/Arena.h"
#include "game/poker.pb.h"
#include "game/records.pb.h"
#include "growth/Heroes.h"
#include "modes/Battles.h"
#include "rules/CardGames.h"

/// The poker hall: a daily game, a tournament each weekend, and their rankings. The client deals the cards and reports
/// the score; a score counts only if a ticket was paid for the game.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::LeaderboardType;

struct Poker {
  static constexpr std::string_view Record = "poker";
  int32_t ticketsBought = 0;             // today
  int32_t played = 0;                    // in all
  Battle game, tournament;               // the last ones that a ticket was paid for
  int64_t shopSince = 0;                 // when its daily counts were last reset
  std::map<int32_t, int32_t> exchanged;  // by row of the shop
};
BOOST_DESCRIBE_STRUCT(Poker, (), (ticketsBought, played, game, tournament, shopSince, exchanged))

/// The prize money of a tournament. All tickets go into it.
struct Pool {
  static constexpr std::string_view Record = "pokerPool";
  std::map<int64_t, int64_t> tickets;  // in gems, by start of the week; only the last two weeks
};
BOOST_DESCRIBE_STRUCT(Pool, (), (tickets))

// --- Periods

const Cfg::PokerDungeonSettingCfg& Setting(const Call& call) { return call.tables.PokerDungeonSetting.Data(); }

// Odd days are for poker, even days for blackjack.
bool IsPokerDay(int64_t time) { return DayNumber(time) % 2 == 1; }
// Dividing by 7 before taking the parity makes the game change each week: a week starting on day
// 19727 gives 2818, which is blackjack, and the next one, on day 19734, gives 2819, which is
// poker.
bool IsPokerWeek(int64_t time) { return DayNumber(StartOfWeek(time)) / 7 % 2 == 1; }

/// The prize money of the tournament in the week of `time`.
int64_t PoolOf(const Call& call, int64_t time) {
  int64_t paid = 0;
  for (auto [week, gems] : call.Shared<Pool>().tickets)
    if (IsInWeek(week, time)) paid += gems;
  // Tickets raise the basic sum only up to the limit: 1000 and 700 paid, with a limit of 1500,
  // make 1500.
  return std::min<int64_t>(Setting(call).PokerChampBasicPool + paid, Setting(call).PokerChampPrizeLimit);
}

/// Everybody in the ranking gets a share of the prize money, and the rewards in the table.
Items TournamentPrizes(const Call& call, int32_t rank) {
  constexpr int64_t leastShare = 200;
  // The moment before the current round belongs to the previous one, so the shares come from the
  // tournament that is over and not from the pool that is still filling.
  int64_t pool = PoolOf(call, Rules::TournamentRounds.Of(call.now).start - 1), share = 0;
  Items rewards;
  for (const auto& row : call.tables.PokerChampReward.DataList())
    if (rewards.empty() && Rules::Includes(row.Rank, rank)) {
      // RewardRate is a percentage: 2.5 of a pool of 50000 gives 125000 / 100 = 1250 gems.
      // Fractions are dropped.
      share = static_cast<int64_t>(row.RewardRate * static_cast<float>(pool)) / 100;
      rewards = row.Rewards;
    }
  // If no row includes the rank, the share is still 0 here and becomes the least share.
  rewards.insert(rewards.begin(),
                 Cfg::item::MakeSimple(call.ItemOf(Cfg::ItemType::Gem).ID, std::max(share, leastShare)));
  return rewards;
}

void TellTournament(Call& call) {
  Prize prize = PrizeOf(call, LeaderboardType::PokerTournament);
  auto& reply = call.Reply<G::PokerDungeonUpdateTnRewardResponse>();
  reply.set_tn_reward_record_time(prize.next);
  reply.set_is_received_tn_reward(prize.isTaken);
  reply.set_tn_last_rank(prize.rank);
  TellItems(prize.rewards, *reply.mutable_tn_reward());
}

// --- The shop

void Exchange(Call& call) {
  int32_t id = call.Get<G::ExchangePokerDungeonShopItemRequest>().shop_itemid();
  const auto& offer = NeedRow(call.tables.PokerDungeonShop, id, "There is no such offer.");
  int32_t& count = call.My<Poker>().exchanged[id];
  call.Exchange(count, offer.ExchangeCount, offer.ExchangeCostItem, offer.Item);
  auto& item = *call.Reply<G::ExchangePokerDungeonShopItemResponse>().mutable_poker_dungeon_shop_data();
  item.set_id(id);
  item.set_num(count);
}

// --- Games

void CheckHours(const Call& call) {
  if (!Rules::PokerHours(call.tables, call.now).Contains(call.now)) throw Refusal("活动已结束");
}

void Start(Call& call) {
  bool isTournament = call.Get<G::ChallengeDungeonRequest>().is_tournament();
  const auto& setting = Setting(call);
  Poker& mine = call.My<Poker>();
  // In both branches the hours are checked before the payment, and the payment comes before Begin,
  // so a refused player neither pays nor gets a new game.
  if (isTournament) {
    if (!Rules::TournamentHours(call.now).Contains(call.now)) throw Refusal("锦标赛未开启");
    call.Pay({setting.TournamentTicket});
    auto& tickets = call.Shared<Pool>().tickets;
    int64_t week = StartOfWeek(call.now);
    tickets[week] += setting.TournamentTicket.Num;
    // Last week began 7 days before this one and stays, because TournamentPrizes still needs it.
    // The week before that is 14 days back and goes.
    std::erase_if(tickets, [&](const auto& paid) { return paid.first < week - 8 * Day; });
    mine.tournament.Begin(call, 1);
  } else {
    CheckHours(call);
    call.Pay({setting.ArenaTicket});
    mine.game.Begin(call, 1);
  }
  auto& reply = call.Reply<G::ChallengeDungeonResponse>();
  reply.set_is_suc(true);
  reply.set_challenge_times(++mine.played);
  reply.set_tournament_total_prize(static_cast<int32_t>(PoolOf(call, call.now)));
}

/// The highest possible score of a game: 21 points in each hand, or for poker, five aces counted as the best hand each
/// time.
int64_t MostScore(const Call& call, bool isPoker, int64_t levels) {
  const auto& rates = Setting(call);
  int64_t score = (Rules::Blackjack::Hands + Rules::Blackjack::Doubles) * Rules::Blackjack::MostPoints *
                  Rules::Blackjack::PointScore;
  if (isPoker)
    score = rates.PushCardNum * 5 * 14 *
            std::max({rates.StraightFlush, rates.FourOfAKind, rates.FullHouse, rates.Flush, rates.Straight,
                      rates.ThreeOfAKind, rates.TwoPair, rates.Pair, rates.Single});
  // Each level adds a thousandth: 250 levels raise a ceiling of 2800 to 3500. Multiplying first
  // matters, since 1250 / 1000 alone would be cut to 1 and lose the bonus.
  return score * (1000 + levels) / 1000;
}

void Finish(Call& call) {
  const auto& result = call.Get<G::GetPokerDungeonRewardRequest>();
  bool isTournament = result.is_tournament();
  Battle& game = isTournament ? call.My<Poker>().tournament : call.My<Poker>().game;
  // The start of the game decides which rules apply, so one that began as poker before midnight is
  // still judged as poker when it is reported afterwards. Hero levels raise the ceiling of the
  // daily game only.
  int64_t most = isTournament
                     ? MostScore(call, IsPokerWeek(game.since), 0)
                     : MostScore(call, IsPokerDay(game.since), SumHeroLevels(call, [](const auto&) { return true; }));
  if (result.total_score() < 0 || result.total_score() > most) throw Refusal("数据错误");
  // The 1 is the same that Start gave to Begin. The ranking, the reward and the task progress are
  // left to the callback, so they depend on End accepting the game.
  game.End(call, 1, 0, [&] {
    KeepBest(call, isTournament ? LeaderboardType::PokerTournament : LeaderboardType::PokerDungeon, game.since,
             result.total_score());
    call.Give(isTournament ? Setting(call).TournamentChallengeReward : Setting(call).ChallengeRewards);
    call.Progress<Cfg::Task::ChallengePoker>();
  });
}

void BuyTicket(Call& call) {
  CheckHours(call);
  const auto& setting = Setting(call);
  Poker& mine = call.My<Poker>();
  call.BuyTicket(mine.ticketsBought, setting.DailyTicketsBuyLimit, setting.TicketPrice, setting.ArenaTicket);
  auto& reply = call.Reply<G::BuyPokerDungeonTokenResponse>();
  reply.set_buy_ticket_times(mine.ticketsBought);
  reply.set_challenge_times(mine.played);
}

/// The score of a robot: it depends on its strength, and on its luck that day. Blackjack scores are in the thousands,
/// poker scores in the hundreds. As for players, the levels of its heroes increase its daily scores, but not those in
/// tournaments.
int64_t RobotScore(const Cfg::PvpArenaRobotCfg& robot, int64_t round, bool isPoker, int64_t levels) {
  // Mixes robot and day into a number that looks random but can be computed again, so a robot has
  // the same luck whenever the ranking asks for the same round. The unsigned product may wrap
  // around.
  auto mixed = static_cast<uint64_t>(robot.RobotId * 31 + DayNumber(round)) * 0x9E3779B97F4A7C15u;
  // The upper 24 bits become a fraction from 0 to just below 1.
  double luck = static_cast<double>(mixed >> 40) / (1 << 24);
  double skill = std::min(1.0, static_cast<double>(robot.HighestChaper) / 20);
  // Example: luck 0.25 and skill 0.5 give 0.25 + 0.1 + 0.175 = 0.525, and 100 levels raise that to
  // 0.5775.
  double share = (0.25 + 0.4 * luck + 0.35 * skill) * (1 + static_cast<double>(levels) / 1000);
  // A share of 0.5775 makes 635 points in poker, and 138 * 100 = 13800 in blackjack, where cutting
  // the fraction first keeps the scores multiples of 100.
  return static_cast<int64_t>(share * (isPoker ? 1100 : 240)) * (isPoker ? 1 : 100);
}

void TellHall(Call& call) {
  const Poker& mine = call.My<Poker>();
  auto& reply = call.Reply<G::GetPokerDungeonDataResponse>();
  reply.set_is_ready(true);
  reply.set_challenge_times(mine.played);
  reply.set_score(ScoreOn(call, LeaderboardType::PokerDungeon, call.My<Player>().id));
  reply.set_buy_ticket_times(mine.ticketsBought);
  reply.set_cur_game(IsPokerDay(call.now));
  reply.set_end_time(Rules::PokerHours(call.tables, call.now).end);
  reply.set_record_shop_date_time(mine.shopSince);
  TellCounts(mine.exchanged, *reply.mutable_poker_dungeon_shop_data_list());

  TellPrize(call, LeaderboardType::PokerDungeon, reply);

  Prize week = PrizeOf(call, LeaderboardType::PokerTournament);
  reply.set_cur_tournament(IsPokerWeek(call.now));
  reply.set_tournament_end_time(Rules::TournamentHours(call.now).end);
  reply.set_tournament_total_prize(static_cast<int32_t>(PoolOf(call, call.now)));
  reply.set_tournament_score(ScoreOn(call, LeaderboardType::PokerTournament, call.My<Player>().id));
  reply.set_tn_last_rank(week.rank);
  TellItems(week.rewards, *reply.mutable_tn_reward());
  reply.set_is_received_tn_reward(week.isTaken);
  reply.set_tn_reward_record_time(week.next);
}

}  // namespace

void AddPokerHall(Features& all) {
  // The robots follow the same choice of game and the same use of hero levels as Finish applies to
  // players, so that both fit into one ranking.
  all.boards[LeaderboardType::PokerDungeon] = {
      .rounds = [](const auto&) { return Rules::PokerRounds; },
      .robot = [](const Call&, const Cfg::PvpArenaRobotCfg& robot,
                  int64_t day) { return RobotScore(robot, day, IsPokerDay(day), HeroLevels(robot)); },
      .prizes = [](const Call& call,
                   int32_t rank) { return Rules::RewardsOfRank(call.tables.PokerDungeonRankDayReward, rank); }};
  all.boards[LeaderboardType::PokerTournament] = {
      .rounds = [](const auto&) { return Rules::TournamentRounds; },
      .robot = [](const Call&, const Cfg::PvpArenaRobotCfg& robot,
                  int64_t week) { return RobotScore(robot, week, IsPokerWeek(week), 0); },
      .prizes = TournamentPrizes};
  // The daily reset doesn't touch the number of games played, which runs on, nor the shop's
  // counts, which are left to ForgetInTime below.
  all.newDay.push_back([](Call& call) {
    Poker& mine = call.My<Poker>();
    mine.ticketsBought = 0;
    mine.shopSince = call.now;
    call.FillUp(Setting(call).ArenaTicket.Id, Setting(call).DailyChallengeTimes);
  });
  all.ForgetInTime(&Cfg::Tables::PokerDungeonShop, [](Call& call) -> auto& { return call.My<Poker>().exchanged; });

  all.Add("api/v1/PokerDungeon/GetPokerDungeonData", TellHall);
  all.Add("api/v1/PokerDungeon/ChallengeDungeon", Cfg::FeatureType::PokerDungeon, Start);
  all.Add("api/v1/PokerDungeon/GetReward", Finish);
  all.Add("api/v1/PokerDungeon/BuyToken", BuyTicket);
  all.AddDayPrize<G::PokerDungeonUpdateDayRewardResponse>("api/v1/PokerDungeon/", LeaderboardType::PokerDungeon);
  all.Add("api/v1/PokerDungeon/UpdateTournamentWeeklyReward", TellTournament);
  all.Add("api/v1/PokerDungeon/ReceiveTournamentWeeklyReward",
          [](Call& call) { TakePrize(call, LeaderboardType::PokerTournament); });
  all.Add("api/v1/PokerDungeon/ExchangePokerDungeonShopItem", Exchange);
  // Resets nothing itself: it only reports the counts and the time of the last daily reset.
  all.Add("api/v1/PokerDungeon/RefreshPokerDungeonShop", [](Call& call) {
    auto& reply = call.Reply<G::RefreshPokerDungeonShopResponse>();
    reply.set_record_shop_date_time(call.My<Poker>().shopSince);
    TellCounts(call.My<Poker>().exchanged, *reply.mutable_poker_dungeon_shop_data_list());
  });
}

}  // namespace Backend
