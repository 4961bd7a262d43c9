/*
 * Runs a daily battle against a dragon, with a limited number of entries and a ranking by the best
 * damage. `Enter` uses up an attempt and allows one result, which `Finish` turns into a score and
 * treasures. `Settlement` divides time into the periods of the ranking, so scores and the daily
 * reward are both compared by the moment that it returns. `TakeReward` pays for the period before
 * the current one, once per settlement.
 */
#include "Dragon.h"

#include "Backend.h"
#include "Features.h"
#include "Players.h"
#include "Unlocks.h"
#include "config/economy/Tasks.h"
#include "config/modes/Dungeons.h"
#include "game/chapters.pb.h"
#include "game/events.pb.h"
#include "game/requests_players.pb.h"

/// A dragon a day: what it fears, the attempts, and each evening the rewards for the best battle of the day.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::LeaderboardType;
using Kestrel::Protobuf::ErrorCode;

struct Dragon {
  static constexpr std::string_view Record = "dragon";
  int32_t today = 0, ever = 0;  // battles entered
  bool isFighting = false;      // only an entry's result counts, and only once
  // `period` is the settlement at which the day of `best` began. `best` means nothing for other
  // days, so compare `period` before using it.
  int64_t period = 0, best = 0;
  int64_t rewarded = 0;  // the period whose start has paid him
};
BOOST_DESCRIBE_STRUCT(Dragon, (), (today, ever, isFighting, period, best, rewarded))

/// Days end when they are settled: at the `ChallengeAccountHour` that players are told.
int64_t Settlement(int64_t time) {
  // The result is the latest 22:00 that isn't after `time`: at 21:59 it is yesterday's, at 22:00
  // today's. This moment identifies the period that begins with it.
  constexpr int64_t hour = 22 * 3600;
  int64_t today = StartOfDay(time);
  return time >= today + hour ? today + hour : StartOfDay(today - 1) + hour;
}

const Cfg::DragonDungeonLevelCfg& LevelOfToday(const Call& call) {
  const auto& levels = call.tables.DragonDungeonLevel.DataList();
  if (levels.empty()) throw Refusal("数据错误");
  // The dragons take turns by day: with 3 levels, day number 10 leads to index 1.
  return levels[static_cast<size_t>(DayNumber(call.now)) % levels.size()];
}

/// What this dragon always fears, and one of the fears that belong to none.
std::vector<int32_t> WordsOfToday(const Call& call) {
  std::vector<int32_t> words = call.tables.DragonDungeonSetting->WordEntryList1;
  const auto& levels = call.tables.DragonDungeonLevel.DataList();
  // Words that belong to any dragon are left out, not just today's, so the second word never hints
  // at another dragon or repeats the first.
  std::erase_if(words, [&](int32_t word) {
    return std::ranges::count(levels, word, &Cfg::DragonDungeonLevelCfg::WordEntry) > 0;
  });
  std::vector<int32_t> today{LevelOfToday(call).WordEntry};
  if (!words.empty()) today.push_back(words[static_cast<size_t>(DayNumber(call.now)) % words.size()]);
  return today;
}

int32_t Left(const Call& call) {
  // The table's limit may be below the entries already made, hence the lower bound of 0.
  return std::max(call.tables.DragonDungeonSetting->DailyChallengeTimes - call.My<Dragon>().today, 0);
}

// --- What is won

int64_t TreasuresOf(const Call& call, int64_t damage) {
  // Each treasure uses up its share of the damage, which must be exceeded. With requirements of
  // 100, 200 and 300, damage of 350 leaves 250, then 50, which makes two treasures.
  int64_t count = 0;
  for (const auto& treasure : call.tables.DragonDungeonTreasure.DataList())
    if (damage > treasure.DamageReq) damage -= treasure.DamageReq, ++count;
  return count;
}

/// One draw for each treasure; the same again for the same battle.
std::vector<Cfg::item::Simple> OfBattle(const Call& call, int64_t treasures) {
  const auto& boxes = call.tables.DragonDungeonSetting->BoxRewards;
  float sum = 0;
  for (const auto& box : boxes) sum += box.Weight;
  // `PreviewRewards` passes a number straight from the request. The bound keeps the loop short,
  // and no battle can earn more treasures than the table has.
  treasures = std::clamp<int64_t>(treasures, 0, std::ssize(call.tables.DragonDungeonTreasure.DataList()));
  // Adds up equal items, so that each appears once in the result.
  std::map<int32_t, int64_t> won;
  for (int64_t i = 0; i < treasures && !boxes.empty(); ++i) {
    double place = Chance({call.My<Player>().id, call.My<Dragon>().ever, i}) * sum;
    // Walks along the weights until the place is used up. With weights 1 and 3, a place of 0.5 is
    // in the first box and 2.5 in the second. The last box also takes what rounding leaves over.
    auto box = boxes.begin();
    while (box + 1 != boxes.end() && (place -= box->Weight) >= 0) ++box;
    won[box->Item.Id] += box->Item.Num;
  }
  std::vector<Cfg::item::Simple> items;
  for (auto [item, count] : won) items.push_back(Cfg::item::MakeSimple(item, count));
  return items;
}

struct Place {
  int32_t rank = 0;
  std::vector<Cfg::item::Simple> rewards;
};
/// Of the day that was settled last.
Place LastPlace(const Call& call) {
  const auto& rows = call.tables.DragonDungeonRankDayReward;
  // A second before the settlement still belongs to the day that it ended.
  auto ranking = Ranking(call, LeaderboardType::ConquerDragon, Settlement(call.now) - 1);
  int32_t rank = RankOf(ranking, call.My<Player>().id);
  if (rank < 1) return {rank, {}};
  return {rank, RewardsOfRank(rows, rank)};
}

// --- Requests

template <class Reply>
void TellReward(const Call& call, Reply& reply) {
  int64_t settled = Settlement(call.now);
  // This is the next settlement: 25 hours after 22:00 is 23:00 on the following day, which leads
  // back to its 22:00. The extra hour leaves room for days of 23 or 25 hours.
  reply.set_day_reward_record_time(Settlement(settled + 25 * 3600));
  reply.set_is_received_daily_reward(call.My<Dragon>().rewarded == settled);
  Place place = LastPlace(call);
  TellItems(place.rewards, *reply.mutable_daily_rewards());
  // The two replies that use this name the same field differently.
  if constexpr (requires { reply.set_day_rank(0); })
    reply.set_day_rank(place.rank);
  else
    reply.set_last_day_rank(place.rank);
}

void TellData(Call& call) {
  const Dragon& mine = call.My<Dragon>();
  auto& reply = call.Reply<G::GetDragonDungeonDataResponse>();
  auto ranking = Ranking(call, LeaderboardType::ConquerDragon, call.now);
  reply.set_today_rank(RankOf(ranking, call.My<Player>().id));
  // Only `Finish` resets the best damage, so until the first result of a new day the stored one is
  // out of date and 0 is shown.
  reply.set_today_total_damage(mine.period == Settlement(call.now) ? mine.best : 0);
  reply.set_today_level_id(LevelOfToday(call).Id);
  reply.set_challenge_left_times(Left(call));
  reply.set_challenge_times(mine.ever);
  for (int32_t word : WordsOfToday(call)) reply.add_word_entry_ids(word);
  reply.set_is_ready(true);
  TellReward(call, reply);
}

void Enter(Call& call) {
  if (!IsOpen(call, Cfg::FeatureType::ConquerDragon)) throw Refusal("功能未解锁", ErrorCode::LevelLow);
  if (!Left(call)) throw Refusal("今日挑战次数已用完", ErrorCode::TimesLimit);
  Dragon& mine = call.My<Dragon>();
  // The attempt is used up on entering, so a battle that is given up costs one too.
  ++mine.today;
  // `OfBattle` draws with this count. It stays the same until the next entry, so the preview and
  // the result of a battle draw with the same numbers.
  ++mine.ever;
  mine.isFighting = true;
  call.Progress<Cfg::Task::ChallengeDragonDungeon>();
  auto& reply = call.Reply<G::EnterDragonDungeonResponse>();
  reply.set_is_suc(true);
  reply.set_challenge_left_times(Left(call));
  reply.set_challenge_times(mine.ever);
}

void PreviewRewards(Call& call) {
  Preview(OfBattle(call, call.Get<G::ChapterDungeonInfoSyncRequest>().highest_wave()),
          call.Reply<G::ChapterDungeonInfoSyncResponse>());
}

void Finish(Call& call) {
  Dragon& mine = call.My<Dragon>();
  if (!std::exchange(mine.isFighting, false)) throw Refusal("这场战斗已经结算");
  int64_t damage = std::max<int64_t>(call.Get<G::GetDragonRewardRequest>().total_damage(), 0);
  // The day is that of the result, not of the entry: a battle entered at 21:59 and finished at
  // 22:01 counts for the new day.
  if (int64_t period = Settlement(call.now); mine.period != period) mine.period = period, mine.best = 0;
  mine.best = std::max(mine.best, damage);
  // A weaker battle later in the day leaves the score as it is, but its own damage decides on its
  // treasures below.
  SetScore(call, LeaderboardType::ConquerDragon, mine.best);
  call.Give(OfBattle(call, TreasuresOf(call, damage)));
}

void TakeReward(Call& call) {
  int64_t settled = Settlement(call.now);
  if (call.My<Dragon>().rewarded == settled) throw Refusal("奖励已领取", ErrorCode::ReachedLimit);
  Place place = LastPlace(call);
  // This also refuses players without a rank, for whom `LastPlace` returns no rewards. Nothing is
  // marked as paid then.
  if (place.rewards.empty()) throw Refusal("未达到领取条件！", ErrorCode::LevelLow);
  // Only the last settlement can be claimed; a reward not taken by the next one lapses.
  call.My<Dragon>().rewarded = settled;
  call.Give(place.rewards);
}

}  // namespace

int32_t DragonChallenges(const Call& call) { return call.My<Dragon>().ever; }

void AddDragon(Features& all) {
  // The ranking must use the same periods as `Finish` and `LastPlace`, or scores and rewards would
  // refer to different days. The attempts are reset separately, by `newDay`.
  all.boards[LeaderboardType::ConquerDragon] = {.period = Settlement, .robot = RobotDamage};
  all.newDay.push_back([](Call& call) { call.My<Dragon>().today = 0; });
  all.Add("api/v1/ConquerDragonDungeon/GetDungeonData", TellData);
  all.Add("api/v1/ConquerDragonDungeon/EnterDungeon", Enter);
  all.Add("api/v1/ConquerDragonDungeon/DungeonInfoSync", PreviewRewards);
  all.Add("api/v1/ConquerDragonDungeon/GetReward", Finish);
  all.Add("api/v1/ConquerDragonDungeon/UpdateDayReward",
          [](Call& call) { TellReward(call, call.Reply<G::DragonDungeonUpdateDayRewardResponse>()); });
  all.Add("api/v1/ConquerDragonDungeon/ReceivedDayReward", TakeReward);
}

}  // namespace Backend
