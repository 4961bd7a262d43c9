/*
 * Registers the handlers, boards and resets of a daily card game and a weekly tournament. Start
 * takes a ticket and counts an open game; Finish uses up that count, enters the period's best
 * score on the board and gives a fixed reward. Once the period is over, LastDay and LastTournament
 * work out a player's rank and rewards anew for each request, and Take hands them out once. Poker
 * holds what one player did, while Pool is shared and collects the tournament tickets. A period is
 * named by the time at which it starts.
 */
#include "Features.h"
#include "Players.h"
#include "config/economy/Tasks.h"
#include "config/modes/Arena.h"
#include "game/poker.pb.h"
#include "game/records.pb.h"

/// The poker hall: a game for each day, a tournament for each week's end, and their boards. The client deals the cards
/// and tells the score; one that no ticket was paid for counts nothing.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::LeaderboardType;
using Kestrel::Protobuf::ErrorCode;
using Rewards = std::vector<Cfg::item::Simple>;

constexpr int64_t Hour = 3600, TournamentHours = 46;
constexpr int64_t LeastShare = 200;  // of the pool, for everybody whom the table of its rewards names

// The best scores count only while `day` and `week` equal the start of the current period. No
// reset clears them: readers compare, and Count starts them anew with the next score.
struct Poker {
  static constexpr std::string_view Record = "poker";
  int32_t ticketsBought = 0;               // today
  int32_t games = 0, tournamentGames = 0;  // paid for in this period, and not yet told the score of
  int32_t played = 0;                      // in all
  int64_t day = 0, week = 0;               // when the best scores were made
  int64_t bestToday = 0, bestInTournament = 0;
  // Holds the start of the day or week in which the rewards were taken, which is the one after
  // that in which they were earned.
  int64_t dayTaken = 0, weekTaken = 0;   // the last period whose rewards were taken
  int64_t shopSince = 0;                 // when its counts by the day began anew
  std::map<int32_t, int32_t> exchanged;  // by row of the shop
};
BOOST_DESCRIBE_STRUCT(Poker, (),
                      (ticketsBought, games, tournamentGames, played, day, week, bestToday, bestInTournament, dayTaken,
                       weekTaken, shopSince, exchanged))

/// What is shared out after a tournament. Everybody's tickets go into it.
struct Pool {
  static constexpr std::string_view Record = "pokerPool";
  int64_t week = 0;
  int64_t tickets = 0, formerTickets = 0;  // in gems
};
BOOST_DESCRIBE_STRUCT(Pool, (), (week, tickets, formerTickets))

// --- Periods

const Cfg::PokerDungeonSettingCfg& Setting(const Call& call) { return call.tables.PokerDungeonSetting.Data(); }

/// Noon, so that the hour that summer time takes or gives doesn't matter.
int64_t DayNumber(int64_t day) { return (day + 12 * Hour) / (24 * Hour); }
// 36 hours after a day's start is about noon of the next day, whether the day has 23, 24 or 25
// hours, and StartOfDay rounds that down. A week likewise takes 168 + 12 = 180 hours.
int64_t NextDay(int64_t time) { return StartOfDay(StartOfDay(time) + 36 * Hour); }
int64_t NextWeek(int64_t time) { return StartOfWeek(StartOfWeek(time) + 180 * Hour); }
bool IsPokerDay(int64_t time) { return DayNumber(StartOfDay(time)) % 2 == 1; }
// Week starts lie seven days apart, so the quotient grows by one each week and odd and even take
// turns.
bool IsPokerWeek(int64_t time) { return DayNumber(StartOfWeek(time)) / 7 % 2 == 1; }

int64_t EndOfGame(const Call& call) { return StartOfDay(call.now) + Setting(call).ChallengeEndHour * Hour; }
bool IsTournamentOpen(const Call& call) { return call.now >= NextWeek(call.now) - TournamentHours * Hour; }

// Rolls the pool over at its first use in a new week, so tickets have to be read and added through
// this method. One second before this week's start lies in last week: if the pool is from then,
// its tickets become the former ones. If it is older, the former ones are 0.
Pool& ThisWeeks(Call& call) {
  Pool& pool = call.Shared<Pool>();
  int64_t week = StartOfWeek(call.now);
  if (pool.week != week) pool = {week, 0, pool.week == StartOfWeek(week - 1) ? pool.tickets : 0};
  return pool;
}
int64_t Prize(const Call& call, int64_t tickets) {
  return std::min<int64_t>(Setting(call).PokerChampBasicPool + tickets, Setting(call).PokerChampPrizeLimit);
}

// --- Rewards of the last day and the last tournament

template <class Table>
auto RowOfRank(const Table& table, int32_t rank) -> decltype(&table.DataList()[0]) {
  // Goes by reference, as the address of the row is returned. A row without a greatest rank covers
  // all ranks from its least one on.
  for (const auto& row : table.DataList())
    if (rank >= row.Rank.Min && rank <= row.Rank.Max.value_or(INT32_MAX)) return &row;
  return nullptr;
}

// Rank 0 means no place on the board. The rewards are then empty, as they are when no row covers
// the rank.
struct Settled {
  int32_t rank = 0;
  Rewards rewards;
};

Settled LastDay(Call& call) {
  Settled last{
      .rank = RankOf(Ranking(call, LeaderboardType::PokerDungeon, StartOfDay(call.now) - 1), call.My<Player>().id)};
  if (const auto* row = last.rank ? RowOfRank(call.tables.PokerDungeonRankDayReward, last.rank) : nullptr)
    last.rewards = row->Rewards;
  return last;
}

/// The share of the pool comes first.
Settled LastTournament(Call& call) {
  Settled last{
      .rank = RankOf(Ranking(call, LeaderboardType::PokerTournament, StartOfWeek(call.now) - 1), call.My<Player>().id)};
  const auto* row = last.rank ? RowOfRank(call.tables.PokerChampReward, last.rank) : nullptr;
  if (!row) return last;
  // The rate is in percent, divided out below. ThisWeeks has to roll the pool over first, or
  // `formerTickets` could be that of an earlier week. A rate of 2.5 and a prize of 10001 make
  // 25002, cut down from 25002.5, and so 250 gems.
  auto share = static_cast<int64_t>(row->RewardRate * static_cast<float>(Prize(call, ThisWeeks(call).formerTickets)));
  last.rewards = row->Rewards;
  // A rate of 0.5 and a prize of 10000 make 50 gems, which the least share raises to 200.
  last.rewards.insert(last.rewards.begin(),
                      Cfg::item::MakeSimple(call.ItemOf(Cfg::ItemType::Gem).ID, std::max(share / 100, LeastShare)));
  return last;
}

void TellDay(Call& call) {
  Settled last = LastDay(call);
  auto& reply = call.Reply<G::PokerDungeonUpdateDayRewardResponse>();
  reply.set_day_reward_record_time(NextDay(call.now));
  reply.set_is_received_daily_reward(call.My<Poker>().dayTaken == StartOfDay(call.now));
  reply.set_last_day_rank(last.rank);
  TellItems(last.rewards, *reply.mutable_daily_rewards());
}

void TellTournament(Call& call) {
  Settled last = LastTournament(call);
  auto& reply = call.Reply<G::PokerDungeonUpdateTnRewardResponse>();
  reply.set_tn_reward_record_time(NextWeek(call.now));
  reply.set_is_received_tn_reward(call.My<Poker>().weekTaken == StartOfWeek(call.now));
  reply.set_tn_last_rank(last.rank);
  TellItems(last.rewards, *reply.mutable_tn_reward());
}

// `taken` refers into the player's record, and setting it keeps the same rewards from being given
// twice. Callers pass the start of the current period with the rewards of the one before, so what
// is not taken within one period is lost.
void Take(Call& call, int64_t& taken, int64_t period, const Settled& last) {
  if (last.rewards.empty()) throw Refusal("没有可领取的奖励");
  if (taken == period) throw Refusal("奖励已领取！");
  taken = period;
  call.Give(last.rewards);
}

// --- The shop

void TellShop(const Poker& mine, google::protobuf::RepeatedPtrField<G::SimpleItemData>& list) {
  for (auto [row, count] : mine.exchanged) {
    auto& item = *list.Add();
    item.set_id(row);
    item.set_num(count);
  }
}

void Exchange(Call& call) {
  int32_t id = call.Get<G::ExchangePokerDungeonShopItemRequest>().shop_itemid();
  const auto* offer = call.tables.PokerDungeonShop.GetOrDefault(id);
  // Has to come before `exchanged[id]`, which would make an entry for an unknown id sent by the
  // client.
  if (!offer) throw Refusal("There is no such offer.");
  int32_t& count = call.My<Poker>().exchanged[id];
  if (count >= offer->ExchangeCount) throw Refusal("兑换次数不足！", ErrorCode::ReachedLimit);
  call.Pay({offer->ExchangeCostItem});
  call.Give({offer->Item});
  auto& item = *call.Reply<G::ExchangePokerDungeonShopItemResponse>().mutable_poker_dungeon_shop_data();
  item.set_id(id);
  item.set_num(++count);
}

// --- Games

void Start(Call& call) {
  bool isTournament = call.Get<G::ChallengeDungeonRequest>().is_tournament();
  const auto& setting = Setting(call);
  Poker& mine = call.My<Poker>();
  if (isTournament) {
    if (!IsTournamentOpen(call)) throw Refusal("锦标赛未开启");
    call.Pay({setting.TournamentTicket});
    ThisWeeks(call).tickets += setting.TournamentTicket.Num;
    ++mine.tournamentGames;
  } else {
    // Finish doesn't check this hour, so a game begun before it can still be finished until the
    // new day clears `games`.
    if (call.now >= EndOfGame(call)) throw Refusal("活动已结束");
    call.Pay({setting.ArenaTicket});
    ++mine.games;
  }
  auto& reply = call.Reply<G::ChallengeDungeonResponse>();
  reply.set_is_suc(true);
  reply.set_challenge_times(++mine.played);
  reply.set_tournament_total_prize(static_cast<int32_t>(Prize(call, ThisWeeks(call).tickets)));
}

/// The best score of the period is the one that counts.
void Count(Call& call, LeaderboardType board, int64_t& since, int64_t period, int64_t& best, int64_t score) {
  // `std::exchange` stores the new period and returns the former one; if they differ, the old best
  // score goes. After 900 yesterday, 400 today becomes the best, and a later 300 leaves it at 400.
  if (std::exchange(since, period) != period) best = 0;
  best = std::max(best, score);
  SetScore(call, board, best);
}

void Finish(Call& call) {
  const auto& game = call.Get<G::GetPokerDungeonRewardRequest>();
  Poker& mine = call.My<Poker>();
  int32_t& games = game.is_tournament() ? mine.tournamentGames : mine.games;
  if (games == 0) throw Refusal("没有进行中的牌局");
  // Comes before the decrement, so that a refused score doesn't use up the game.
  if (game.total_score() < 0) throw Refusal("There is no such score.");
  --games;
  if (game.is_tournament())
    Count(call, LeaderboardType::PokerTournament, mine.week, StartOfWeek(call.now), mine.bestInTournament,
          game.total_score());
  else
    Count(call, LeaderboardType::PokerDungeon, mine.day, StartOfDay(call.now), mine.bestToday, game.total_score());
  call.Give(game.is_tournament() ? Setting(call).TournamentChallengeReward : Setting(call).ChallengeRewards);
  call.Progress<Cfg::Task::ChallengePoker>();
}

void BuyTicket(Call& call) {
  const auto& setting = Setting(call);
  Poker& mine = call.My<Poker>();
  // An empty list of prices is refused too, or `size() - 1` below would wrap around and the access
  // go past the end.
  if (mine.ticketsBought >= setting.DailyTicketsBuyLimit || setting.TicketPrice.empty())
    throw Refusal("入场券剩余购买次数不足", ErrorCode::ReachedLimit);
  // The price depends on the number bought today, and the last one holds for further tickets: with
  // three prices, the fifth ticket takes index min(4, 2) = 2.
  call.Pay({setting.TicketPrice[std::min(static_cast<size_t>(mine.ticketsBought), setting.TicketPrice.size() - 1)]});
  call.Give({setting.ArenaTicket});
  auto& reply = call.Reply<G::BuyPokerDungeonTokenResponse>();
  reply.set_buy_ticket_times(++mine.ticketsBought);
  reply.set_challenge_times(mine.played);
}

/// Robots play better the stronger they are, and have their days. 21 points bring thousands, poker hands hundreds.
int64_t RobotScore(const Cfg::PvpArenaRobotCfg& robot, int64_t period, bool isPoker) {
  // Mixes robot and day into a number that is the same on each call, so a robot's score stays put
  // without being stored. The product is unsigned and may wrap around.
  auto mixed = static_cast<uint64_t>(robot.RobotId * 31 + DayNumber(period)) * 0x9E3779B97F4A7C15u;
  double luck = static_cast<double>(mixed >> 40) / (1 << 24);
  double skill = std::min(1.0, static_cast<double>(robot.HighestChaper) / 20);
  // Luck 0.5 and HighestChaper 10 give 0.25 + 0.2 + 0.175 = 0.625. That is 687 in poker, and 106 *
  // 100 = 10600 in 21, where cutting down before the factor leaves whole hundreds.
  double share = 0.25 + 0.4 * luck + 0.35 * skill;
  return static_cast<int64_t>(share * (isPoker ? 1100 : 170)) * (isPoker ? 1 : 100);
}

void TellHall(Call& call) {
  const Poker& mine = call.My<Poker>();
  auto& reply = call.Reply<G::GetPokerDungeonDataResponse>();
  reply.set_is_ready(true);
  reply.set_challenge_times(mine.played);
  reply.set_score(mine.day == StartOfDay(call.now) ? mine.bestToday : 0);
  reply.set_buy_ticket_times(mine.ticketsBought);
  reply.set_cur_game(IsPokerDay(call.now));
  reply.set_end_time(EndOfGame(call));
  reply.set_record_shop_date_time(mine.shopSince);
  TellShop(mine, *reply.mutable_poker_dungeon_shop_data_list());

  Settled day = LastDay(call), week = LastTournament(call);
  reply.set_day_rank(day.rank);
  TellItems(day.rewards, *reply.mutable_daily_rewards());
  reply.set_is_received_daily_reward(mine.dayTaken == StartOfDay(call.now));
  reply.set_day_reward_record_time(NextDay(call.now));

  reply.set_cur_tournament(IsPokerWeek(call.now));
  reply.set_tournament_end_time(NextWeek(call.now));
  reply.set_tournament_total_prize(static_cast<int32_t>(Prize(call, ThisWeeks(call).tickets)));
  reply.set_tournament_score(mine.week == StartOfWeek(call.now) ? mine.bestInTournament : 0);
  reply.set_tn_last_rank(week.rank);
  TellItems(week.rewards, *reply.mutable_tn_reward());
  reply.set_is_received_tn_reward(mine.weekTaken == StartOfWeek(call.now));
  reply.set_tn_reward_record_time(NextWeek(call.now));
}

}  // namespace

void AddPokerHall(Features& all) {
  all.boards[LeaderboardType::PokerDungeon] = {
      .period = StartOfDay, .robot = [](const Call&, const Cfg::PvpArenaRobotCfg& robot, int64_t day) {
        return RobotScore(robot, day, IsPokerDay(day));
      }};
  all.boards[LeaderboardType::PokerTournament] = {
      .period = StartOfWeek, .robot = [](const Call&, const Cfg::PvpArenaRobotCfg& robot, int64_t week) {
        return RobotScore(robot, week, IsPokerWeek(week));
      }};
  all.newDay.push_back([](Call& call) {
    // Daily games that were paid for and not finished lapse here, and their tickets are not given
    // back.
    call.My<Poker>().ticketsBought = call.My<Poker>().games = 0;
    call.My<Poker>().shopSince = call.now;
  });
  all.newWeek.push_back([](Call& call) { call.My<Poker>().tournamentGames = 0; });
  all.ForgetInTime(&Cfg::Tables::PokerDungeonShop, [](Call& call) -> auto& { return call.My<Poker>().exchanged; });

  all.Add("api/v1/PokerDungeon/GetPokerDungeonData", TellHall);
  all.Add("api/v1/PokerDungeon/ChallengeDungeon", Start);
  all.Add("api/v1/PokerDungeon/GetReward", Finish);
  all.Add("api/v1/PokerDungeon/BuyToken", BuyTicket);
  all.Add("api/v1/PokerDungeon/UpdateDayReward", TellDay);
  all.Add("api/v1/PokerDungeon/ReceivedDayReward",
          [](Call& call) { Take(call, call.My<Poker>().dayTaken, StartOfDay(call.now), LastDay(call)); });
  all.Add("api/v1/PokerDungeon/UpdateTournamentWeeklyReward", TellTournament);
  all.Add("api/v1/PokerDungeon/ReceiveTournamentWeeklyReward",
          [](Call& call) { Take(call, call.My<Poker>().weekTaken, StartOfWeek(call.now), LastTournament(call)); });
  all.Add("api/v1/PokerDungeon/ExchangePokerDungeonShopItem", Exchange);
  // Resets nothing, whatever its name says: it tells the counts as they are.
  all.Add("api/v1/PokerDungeon/RefreshPokerDungeonShop", [](Call& call) {
    auto& reply = call.Reply<G::RefreshPokerDungeonShopResponse>();
    reply.set_record_shop_date_time(call.My<Poker>().shopSince);
    TellShop(call.My<Poker>(), *reply.mutable_poker_dungeon_shop_data_list());
  });
}

}  // namespace Backend
