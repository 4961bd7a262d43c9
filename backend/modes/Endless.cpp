/*
 * Handles endless runs: a ticket pays for entry, the finished wave gives items and may raise the
 * player's best wave in that trial. The best waves are the central state, as points are always
 * recomputed from them and then used for the leaderboard and the point rewards. Enemy lists are
 * not stored but drawn again from a seed made of the week, trial and wave. Entry is blocked for a
 * while after each weekly change.
 */
#include "Chance.h"
#include "Features.h"
#include "Unlocks.h"
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"
#include "engine/base/Lists.h"
#include "engine/base/Numbers.h"
#include "game/endless_trials.pb.h"
#include "modes/Battles.h"
#include "rules/Waves.h"

/// The endless trials: tickets, records and points. Each Sunday evening, the points of the week are settled, and the
/// enemies change.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::LeaderboardType;
using Kestrel::Protobuf::ErrorCode;

// Of these fields, the new-day hook resets only the purchases. Nothing here clears the waves or
// the claimed reward when a week ends.
struct Endless {
  static constexpr std::string_view Record = "endless";
  std::map<int32_t, int32_t> waves;  // the best wave in each trial
  Battle fight;
  int32_t bought = 0;   // keys bought today
  // One id stands for all rewards up to it, so the ids have to rise together with the points they
  // require.
  int32_t claimed = 0;  // the last reward for points that was claimed
};
BOOST_DESCRIBE_STRUCT(Endless, (), (waves, fight, bought, claimed))

constexpr int64_t KeysADay = 2;

const Cfg::EndlessTrialsCfg& Row(const Call& call, int32_t id) {
  return NeedRow(call.tables.EndlessTrials, id, "数据错误");
}

/// The highest wave that the player has ever reached in a trial.
int32_t BestWave(const Call& call, int32_t trial) { return Engine::At(call.My<Endless>().waves, trial); }

// Adds up as a double and converts once at the end, which keeps a large total within the range of
// the result. Trials that are no longer in the table add nothing, though their waves stay in the
// record.
int32_t Points(const Call& call) {
  double points = 0;
  for (auto [trial, wave] : call.My<Endless>().waves)
    if (const auto* row = call.tables.EndlessTrials.GetOrDefault(trial)) points += Rules::EndlessPoints(*row, wave);
  return Engine::Saturate<int32_t>(points);
}

void TellInfo(Call& call) {
  const Endless& mine = call.My<Endless>();
  auto& reply = call.Reply<G::GetEndlessTrialsInfoResponse>();
  for (auto [trial, wave] : mine.waves) {
    auto& item = *reply.add_endless_trial_list();
    item.set_level_id(trial);
    // Both fields carry the best wave, since no other wave is stored. Trials without a finished
    // run have no entry in the list.
    item.set_wave(wave);
    item.set_max_wave(wave);
  }
  reply.set_point(Points(call));
  reply.set_key_purchase_num(mine.bought);
  reply.set_claimed_points_reward_id(mine.claimed);
}

// --- Runs

/// The enemies are drawn for each trial and week, and are the same for all players.
void TellWaves(Call& call) {
  constexpr int32_t easyWaves = 15, most = 200;
  // Looking up the row refuses an unknown trial before anything is drawn.
  int32_t trial = Row(call, call.Get<G::GetEndlessTrialsWaveEnemyListRequest>().level_id()).Id;
  const auto& setting = call.tables.EndlessTrialsSetting.Data();
  int64_t round = Rules::EndlessRounds.Of(call.now).start;
  auto& reply = call.Reply<G::GetEndlessTrialsWaveEnemyListResponse>();
  for (int32_t wave = 1; wave <= most; ++wave) {
    // Numbers the draws within a wave: normal enemy 1, elite 2, boss 3. It also rises for an empty
    // pool, so that one does not shift the draws after it. Changing the order of the draws changes
    // the enemies of the current week.
    int64_t salt = 0;
    auto draw = [&](const auto& pool) {
      double place = FixedChance({round, trial, wave, ++salt});
      // Scales the chance to an index and cuts off the fraction: 0.75 in a pool of 8 gives 6. This
      // needs a chance below 1. An empty pool gives a default value instead of an access past its
      // end.
      return pool.empty() ? typename std::decay_t<decltype(pool)>::value_type{}
                          : pool[static_cast<size_t>(place * static_cast<double>(pool.size()))];
    };
    auto& enemies = *reply.add_wave_list();
    enemies.set_wave(wave);
    enemies.set_enemy_id(draw(wave <= easyWaves ? setting.APool : setting.BPool).Id);
    enemies.set_elite_enemy_id(draw(setting.CPool).Id);
    // Waves 5, 15 and 25 take their boss from DPool, waves 10, 20 and 30 from FPool; other waves
    // have none.
    if (wave % 5 == 0) enemies.set_boss_id(draw(wave % 10 ? setting.DPool : setting.FPool));
  }
}

bool IsPaused(const Call& call) { return call.now - Rules::EndlessRounds.Of(call.now).start < Rules::EndlessPause; }

// A trial needs both the general feature and its own to be open. Payment comes after all the
// checks, so a refused entry costs no ticket.
void Enter(Call& call) {
  const auto& row = Row(call, call.Get<G::EnterEndlessTrialRequest>().level_id());
  if (!IsOpen(call, Cfg::FeatureType::EndlessDungeon) || !IsOpen(call, row.FeatureType))
    throw Refusal("功能未解锁", ErrorCode::LevelLow);
  if (IsPaused(call)) throw Refusal("正在进行奖励结算，请稍后再试");
  call.Pay({call.tables.EndlessTrialsSetting->Ticket});
  call.My<Endless>().fight.Begin(call, row.Id);
}

void BuyTicket(Call& call) {
  const auto& setting = call.tables.EndlessTrialsSetting.Data();
  int32_t& bought = call.My<Endless>().bought;
  // A copy, so that raising the price leaves the table alone. With a base of 50 and a step of 20,
  // the third ticket of a day costs 50 + 2 * 20 = 90. The price starts again at the base when the
  // new day resets the count.
  auto price = setting.TicketPrice;
  price.Num += int64_t{bought} * setting.IncreasingPrice;
  call.BuyTicket(bought, std::numeric_limits<int32_t>::max(), {price}, setting.Ticket);
  TellInfo(call);
}

// The fixed items are given for any wave, the others once for each full 40 waves. An item with
// amount 3 gives nothing extra at wave 39 and 6 at wave 85, as 85 / 40 is 2. A negative wave
// counts as 0.
Items OfRun(const Cfg::EndlessTrialsCfg& row, int32_t wave) {
  constexpr int32_t step = 40;
  auto items = row.FixedReward;
  for (const auto& item : row.WaveReward)
    if (int64_t more = item.Num * std::max(wave / step, 0)) Merge(items, item.Id, more);
  return items;
}

void PreviewRewards(Call& call) {
  const auto& request = call.Get<G::EndlessTrialDropRewardRequest>();
  Preview(OfRun(Row(call, request.level_id()), request.wave()), call.Reply<G::EndlessTrialDropRewardResponse>());
}

void Finish(Call& call) {
  const auto& request = call.Get<G::GetEndlessTrialRewardRequest>();
  const auto& row = Row(call, request.level_id());
  Endless& mine = call.My<Endless>();
  // Read before the callback overwrites the record, as the starting wave depends on the old best.
  int32_t best = BestWave(call, row.Id);
  // A run may start some waves below the best one.
  int64_t skipped = std::max(Rules::EndlessStart(call.tables, best), 0);
  // Only the waves really played are reported to the battle: a run that starts at 30 and reaches
  // 50 counts as 20. Record and rewards still use the full 50.
  mine.fight.End(call, row.Id, request.wave() - skipped, [&] {
    // Has to come before Points, which reads this map. The leaderboard score is the sum over all
    // trials, not the result of this run. A worse run leaves the old best in place.
    mine.waves[row.Id] = std::max(best, request.wave());
    KeepBest(call, LeaderboardType::EndlessTrials, mine.fight.since, Points(call));
    call.Give(OfRun(row, request.wave()));
  });
  TellInfo(call);
}

// --- Rewards

void TakeSteps(Call& call) {
  Endless& mine = call.My<Endless>();
  Items won;
  int32_t points = Points(call), last = mine.claimed;
  // Compares with the stored id and not with the running maximum, so the order of the rows does
  // not matter.
  for (const auto& step : call.tables.EndlessTrialPointsReward.DataList())
    if (step.Point <= points && step.Id > mine.claimed) {
      Append(won, step.Reward);
      last = std::max(last, step.Id);
    }
  if (won.empty()) throw Refusal("未达到领取条件！", ErrorCode::LevelLow);
  mine.claimed = last;
  call.Give(won);
  TellInfo(call);
}

void TellWeek(Call& call) {
  Prize prize = PrizeOf(call, LeaderboardType::EndlessTrials);
  auto& reply = call.Reply<G::EndlessTrialsUpdateRewardResponse>();
  reply.set_reward_record_time(prize.next);
  reply.set_is_received_reward(prize.isTaken);
  reply.set_last_day_rank(prize.rank);
  TellItems(prize.rewards, *reply.mutable_rewards());
}

}  // namespace

void AddEndless(Features& all) {
  all.boards[LeaderboardType::EndlessTrials] = {
      .rounds = [](const auto&) { return Rules::EndlessRounds; },
      .robot =
          [](const Call&, const Cfg::PvpArenaRobotCfg& robot, int64_t week) {
            // The factor lies between 20 and 50 and is fixed for each robot and week, so a robot's
            // score does not jump between requests. The fraction is cut before the multiplication
            // by ten: 12 * 35 = 420 becomes 4200.
            return static_cast<int64_t>(robot.HighestChaper * (20 + 30 * FixedChance({robot.RobotId, week}))) * 10;
          },
      .prizes = [](const Call& call,
                   int32_t rank) { return Rules::RewardsOfRank(call.tables.EndlessTrialsReward, rank); }};
  all.newDay.push_back([](Call& call) {
    call.My<Endless>().bought = 0;
    const auto& setting = call.tables.EndlessTrialsSetting.Data();
    // Without a configured ticket there is nothing to fill up, and the id would be 0.
    if (setting.Ticket.Id) call.FillUp(setting.Ticket.Id, KeysADay, setting.MaxTicketNum);
  });
  all.Unlock<Cfg::EndlessTrialsMaxWaveUnlock>([](const Call& call, const Cfg::EndlessTrialsMaxWaveUnlock& condition) {
    return BestWave(call, condition.EndlessTrialId);
  });
  all.tell.push_back(TellInfo);
  all.Add("api/v1/EndlessTrials/GetEndlessTrialInfo", TellInfo);
  all.Add("api/v1/EndlessTrials/GetWaveEnemyList", TellWaves);
  all.Add("api/v1/EndlessTrials/EnterEndlessTrial", Enter);
  all.Add("api/v1/EndlessTrials/BuyTickets", BuyTicket);
  all.Add("api/v1/EndlessTrials/DropReward", PreviewRewards);
  all.Add("api/v1/EndlessTrials/GetEndlessTrialReward", Finish);
  all.Add("api/v1/EndlessTrials/GetScoreReward", TakeSteps);
  all.Add("api/v1/EndlessTrials/UpdateWeeklyReward", TellWeek);
  all.Add("api/v1/EndlessTrials/ReceivedWeeklyReward",
          [](Call& call) { TakePrize(call, LeaderboardType::EndlessTrials); });
}

}  // namespace Backend
