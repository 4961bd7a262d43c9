/*
 * Runs a daily dragon fight from entry to payout. Entering uses up one of the day's attempts and
 * starts the stored battle; finishing turns the reported damage into a number of treasures,
 * records the score on the leaderboard and gives one weighted draw for each treasure. Dragon and
 * weaknesses are computed from the day number, so neither is stored. The preview and the payout
 * share one draw function, seeded from the player's record.
 */
#include "Chance.h"
#include "Features.h"
#include "Players.h"
#include "Unlocks.h"
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "config/economy/Tasks.h"
#include "config/modes/Dungeons.h"
#include "game/chapters.pb.h"
#include "game/events.pb.h"
#include "game/requests_players.pb.h"
#include "modes/Battles.h"

/// A different dragon each day, with its weaknesses, a number of attempts, and rewards each evening for the best
/// battle.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::LeaderboardType;
using Kestrel::Protobuf::ErrorCode;

struct Dragon {
  static constexpr std::string_view Record = "dragon";
  // The new-day hook sets only today back to 0. The other counter keeps growing, because it seeds
  // the reward draws and feeds an unlock condition.
  int32_t today = 0, ever = 0;  // battles entered
  Battle fight;
};
BOOST_DESCRIBE_STRUCT(Dragon, (), (today, ever, fight))

const Cfg::DragonDungeonLevelCfg& LevelOfToday(const Call& call) {
  // The rows take turns by day: with 7 rows, day 20000 gives 20000 % 7 = 1, the second row. An
  // empty table is refused first, as the remainder would otherwise divide by zero.
  const auto& levels = call.tables.DragonDungeonLevel.DataList();
  if (levels.empty()) throw Refusal("数据错误");
  return levels[DayNumber(call.now) % levels.size()];
}

/// The weakness that today's dragon always has, and one of those that belong to no dragon.
std::vector<int32_t> WordsOfToday(const Call& call) {
  // This is a copy, so erasing the words that belong to some dragon leaves the settings as they
  // are.
  std::vector<int32_t> words = call.tables.DragonDungeonSetting->WordEntryList1;
  const auto& levels = call.tables.DragonDungeonLevel.DataList();
  std::erase_if(words, [&](int32_t word) { return Contains(levels, word, &Cfg::DragonDungeonLevelCfg::WordEntry); });
  std::vector<int32_t> today{LevelOfToday(call).WordEntry};
  // Indexed by the length of the remaining list and not by the number of dragons, so the second
  // word can change independently of the dragon. If every word belongs to a dragon, only the
  // dragon's own is returned.
  if (!words.empty()) today.push_back(words[DayNumber(call.now) % words.size()]);
  return today;
}

// Stays at 0 if the configured limit is lowered below the attempts already made, so callers can
// test it as a plain yes or no.
int32_t Left(const Call& call) {
  return std::max(call.tables.DragonDungeonSetting->DailyChallengeTimes - call.My<Dragon>().today, 0);
}

// --- Rewards

int64_t TreasuresOf(const Call& call, int64_t damage) {
  int64_t count = 0;
  for (const auto& treasure : call.tables.DragonDungeonTreasure.DataList()) {
    // Each treasure uses up its share of the damage, and the damage must exceed the requirement,
    // not just equal it. With requirements 100 and 200, damage 300 pays for the first, leaves 200
    // and misses the second; 301 earns both.
    if (damage <= treasure.DamageReq) continue;
    damage -= treasure.DamageReq;
    ++count;
  }
  return count;
}

/// One draw for each treasure. Repeatable, so that the rewards match their preview.
Items OfBattle(const Call& call, int64_t treasures) {
  const auto& boxes = call.tables.DragonDungeonSetting->BoxRewards;
  // The preview passes a count from the request, so it is limited to the number of treasures that
  // exist; negative counts become 0.
  treasures = std::clamp<int64_t>(treasures, 0, std::ssize(call.tables.DragonDungeonTreasure.DataList()));
  std::map<int32_t, int64_t> won;
  for (int64_t i = 0; i < treasures && !boxes.empty(); ++i) {
    // The seed is the player, the lifetime battle count and the index of the draw. The count
    // changes only on entering, so preview and payout of one battle draw the same boxes, while the
    // next battle draws others.
    const auto& box =
        PickByWeight(boxes, &Cfg::ItemWeight::Weight, FixedChance({call.My<Player>().id, call.My<Dragon>().ever, i}));
    won[box.Item.Id] += box.Item.Num;
  }
  return ToItems(won);
}

// --- Requests

void TellData(Call& call) {
  int64_t me = call.My<Player>().id;
  auto& reply = call.Reply<G::GetDragonDungeonDataResponse>();
  reply.set_today_rank(RankOf(Ranking(call, LeaderboardType::ConquerDragon, call.now), me));
  reply.set_today_total_damage(ScoreOn(call, LeaderboardType::ConquerDragon, me));
  reply.set_today_level_id(LevelOfToday(call).Id);
  reply.set_challenge_left_times(Left(call));
  reply.set_challenge_times(call.My<Dragon>().ever);
  for (int32_t word : WordsOfToday(call)) reply.add_word_entry_ids(word);
  reply.set_is_ready(true);
  TellPrize(call, LeaderboardType::ConquerDragon, reply);
}

// The attempt is counted here and not in Finish, so a battle that is never finished still costs
// one. Both refusals come before anything is changed.
void Enter(Call& call) {
  if (!IsOpen(call, Cfg::FeatureType::ConquerDragon)) throw Refusal("功能未解锁", ErrorCode::LevelLow);
  if (!Left(call)) throw Refusal("今日挑战次数已用完", ErrorCode::TimesLimit);
  Dragon& mine = call.My<Dragon>();
  ++mine.today;
  ++mine.ever;
  mine.fight.Begin(call, 1);
  call.Progress<Cfg::Task::ChallengeDragonDungeon>();
  auto& reply = call.Reply<G::EnterDragonDungeonResponse>();
  reply.set_is_suc(true);
  reply.set_challenge_left_times(Left(call));
  reply.set_challenge_times(mine.ever);
}

// Borrows a chapter message, whose highest_wave holds the number of treasures here.
void PreviewRewards(Call& call) {
  Preview(OfBattle(call, call.Get<G::ChapterDungeonInfoSyncRequest>().highest_wave()),
          call.Reply<G::ChapterDungeonInfoSyncResponse>());
}

void Finish(Call& call) {
  int64_t damage = std::max<int64_t>(call.Get<G::GetDragonRewardRequest>().total_damage(), 0);
  Battle& fight = call.My<Dragon>().fight;
  // The battle number 1 has to equal the one given to Begin in Enter. The score is kept with the
  // start time of the battle, not with the time of this request.
  fight.End(call, 1, 0, [&] {
    KeepBest(call, LeaderboardType::ConquerDragon, fight.since, damage);
    call.Give(OfBattle(call, TreasuresOf(call, damage)));
  });
}

}  // namespace

void AddDragon(Features& all) {
  all.boards[LeaderboardType::ConquerDragon] = {
      .rounds = Rules::DragonRounds, .robot = RobotDamage, .prizes = [](const Call& call, int32_t rank) {
        return Rules::RewardsOfRank(call.tables.DragonDungeonRankDayReward, rank);
      }};
  all.newDay.push_back([](Call& call) { call.My<Dragon>().today = 0; });
  all.Unlock<Cfg::DragonChallengeNumUnlock>([](const Call& call) { return call.My<Dragon>().ever; });
  // TellData throws when there are no dragons. Checking first keeps an empty table from turning
  // this general report into a refusal.
  all.tell.push_back([](Call& call) {
    if (!call.tables.DragonDungeonLevel.DataList().empty()) TellData(call);
  });
  all.Add("api/v1/ConquerDragonDungeon/GetDungeonData", TellData);
  all.Add("api/v1/ConquerDragonDungeon/EnterDungeon", Enter);
  all.Add("api/v1/ConquerDragonDungeon/DungeonInfoSync", PreviewRewards);
  all.Add("api/v1/ConquerDragonDungeon/GetReward", Finish);
  all.AddDayPrize<G::DragonDungeonUpdateDayRewardResponse>("api/v1/ConquerDragonDungeon/",
                                                           LeaderboardType::ConquerDragon);
}

}  // namespace Backend
