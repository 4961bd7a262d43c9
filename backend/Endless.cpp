/*
 * Keeps the best wave of each trial and turns these waves into points, which count for a ladder of
 * rewards and a weekly leaderboard. A run takes two requests: Enter takes a ticket and notes the
 * trial in `running`; Finish clears it, raises the best wave, sets the score and gives the loot.
 * Points are computed from `waves` whenever they are needed and aren't stored in the record.
 * WeekEnd ties the weekly parts together: the draw of enemies, the pause for settling, and the
 * ranks that are rewarded.
 */
#include "Endless.h"

#include "Backend.h"
#include "Features.h"
#include "Players.h"
#include "Unlocks.h"
#include "config/modes/Dungeons.h"
#include "engine/base/Numbers.h"
#include "game/endless_trials.pb.h"

/// The endless trials: tickets, records and points. Each Sunday evening the week's points are settled, and others come.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::LeaderboardType;
using Kestrel::Protobuf::ErrorCode;

struct Endless {
  static constexpr std::string_view Record = "endless";
  std::map<int32_t, int32_t> waves;  // the best one of each trial
  int32_t running = 0;               // the trial that was entered: only its result counts, and only once
  int32_t bought = 0;                // keys, today
  int32_t claimed = 0;               // the last step of the points' ladder
  int64_t rewarded = 0;              // the settlement whose reward he took
};
BOOST_DESCRIBE_STRUCT(Endless, (), (waves, running, bought, claimed, rewarded))

constexpr int64_t Day = 24 * 3600, KeysADay = 2, SettlingTakes = 20 * 60;

const Cfg::EndlessTrialsCfg& Row(const Call& call, int32_t id) {
  const auto* row = call.tables.EndlessTrials.GetOrDefault(id);
  if (!row) throw Refusal("数据错误");
  return *row;
}

// The product starts with 1.0, so it is computed in doubles; only the sum is limited to int32_t.
// Wave 30 at difficulty 2 with coefficient 1.5 brings 90 points. A trial that is gone from the
// table brings none, but its wave stays recorded.
int32_t Points(const Call& call) {
  double points = 0;
  for (auto [trial, wave] : call.My<Endless>().waves)
    if (const auto* row = call.tables.EndlessTrials.GetOrDefault(trial))
      points += 1.0 * wave * row->Difficulty * row->DifficultyCoefficient;
  return Engine::Saturate<int32_t>(points);
}

void TellInfo(Call& call) {
  const Endless& mine = call.My<Endless>();
  auto& reply = call.Reply<G::GetEndlessTrialsInfoResponse>();
  for (auto [trial, wave] : mine.waves) {
    auto& item = *reply.add_endless_trial_list();
    item.set_level_id(trial);
    item.set_wave(wave);
    item.set_max_wave(wave);
  }
  reply.set_point(Points(call));
  reply.set_key_purchase_num(mine.bought);
  reply.set_claimed_points_reward_id(mine.claimed);
}

// --- Runs

/// Who comes is drawn anew for each trial and week; the same for everybody.
void TellWaves(Call& call) {
  constexpr int32_t easyWaves = 15, most = 200;
  int32_t trial = Row(call, call.Get<G::GetEndlessTrialsWaveEnemyListRequest>().level_id()).Id;
  const auto& setting = call.tables.EndlessTrialsSetting.Data();
  auto& reply = call.Reply<G::GetEndlessTrialsWaveEnemyListResponse>();
  for (int32_t wave = 1; wave <= most; ++wave) {
    // Counts the draws of a wave: 1 for the enemy, 2 for the elite, 3 for the boss. Without it,
    // they would all take the same relative place in their pools.
    int64_t salt = 0;
    auto draw = [&](const auto& pool) {
      double place = Chance({WeekEnd(call.now), trial, wave, ++salt});
      // The place has to be below 1: 0.5 in a pool of 7 gives index 3. An empty pool yields a
      // default value.
      return pool.empty() ? typename std::decay_t<decltype(pool)>::value_type{}
                          : pool[static_cast<size_t>(place * static_cast<double>(pool.size()))];
    };
    auto& enemies = *reply.add_wave_list();
    enemies.set_wave(wave);
    enemies.set_enemy_id(draw(wave <= easyWaves ? setting.APool : setting.BPool).Id);
    enemies.set_elite_enemy_id(draw(setting.CPool).Id);
    // Waves 5, 15 and 25 draw from DPool, 10 and 20 from FPool; the others leave the boss unset.
    if (wave % 5 == 0) enemies.set_boss_id(draw(wave % 10 ? setting.DPool : setting.FPool));
  }
}

void Enter(Call& call) {
  const auto& row = Row(call, call.Get<G::EnterEndlessTrialRequest>().level_id());
  if (!IsOpen(call, Cfg::FeatureType::EndlessDungeon) || !IsOpen(call, row.FeatureType))
    throw Refusal("功能未解锁", ErrorCode::LevelLow);
  if (call.now - WeekEnd(call.now) < SettlingTakes) throw Refusal("正在进行奖励结算，请稍后再试");
  // The run is noted only after the payment, so a payment that throws starts none.
  call.Pay({call.tables.EndlessTrialsSetting->Ticket});
  call.My<Endless>().running = row.Id;
}

void BuyTicket(Call& call) {
  const auto& setting = call.tables.EndlessTrialsSetting.Data();
  int32_t& bought = call.My<Endless>().bought;
  // `bought` doesn't include this ticket yet: with Num 50 and IncreasingPrice 10, the day's
  // tickets cost 50, 60, 70.
  call.Pay({Cfg::item::MakeSimple(setting.TicketPrice.Id,
                                  setting.TicketPrice.Num + int64_t{bought} * setting.IncreasingPrice)});
  ++bought;
  call.Give({Cfg::item::MakeSimple(setting.Ticket.Id, 1)});
  TellInfo(call);
}

// Each full 40 waves add WaveReward once: wave 95 adds it twice, wave 39 not at all. An item that
// FixedReward has too is merged into its entry, so it isn't listed twice.
std::vector<Cfg::item::Simple> OfRun(const Cfg::EndlessTrialsCfg& row, int32_t wave) {
  constexpr int32_t step = 40;
  auto items = row.FixedReward;
  for (const auto& item : row.WaveReward) {
    int64_t more = item.Num * std::max(wave / step, 0);
    auto known = std::ranges::find(items, item.Id, &Cfg::item::Simple::Id);
    if (known != items.end())
      known->Num += more;
    else if (more)
      items.push_back(Cfg::item::MakeSimple(item.Id, more));
  }
  return items;
}

void PreviewRewards(Call& call) {
  const auto& request = call.Get<G::EndlessTrialDropRewardRequest>();
  Preview(OfRun(Row(call, request.level_id()), request.wave()), call.Reply<G::EndlessTrialDropRewardResponse>());
}

void Finish(Call& call) {
  const auto& request = call.Get<G::GetEndlessTrialRewardRequest>();
  Endless& mine = call.My<Endless>();
  // The exchange clears the run while comparing, so a second report of it finds 0 and is refused.
  if (!mine.running || std::exchange(mine.running, 0) != request.level_id()) throw Refusal("这场战斗已经结算");
  int32_t& best = mine.waves[request.level_id()];
  best = std::max(best, request.wave());
  // The best wave must be raised before this, as Points reads the map. The loot depends on this
  // run alone: after a best of 90, wave 45 leaves the points as they are and adds WaveReward once.
  SetScore(call, LeaderboardType::EndlessTrials, Points(call));
  call.Give(OfRun(Row(call, request.level_id()), request.wave()));
  TellInfo(call);
}

// --- Rewards

void TakeSteps(Call& call) {
  Endless& mine = call.My<Endless>();
  std::vector<Cfg::item::Simple> won;
  int32_t points = Points(call), last = mine.claimed;
  // Pays all steps reached since the last claim: with `claimed` at 2 and enough points for steps 3
  // and 4, both are given and `claimed` becomes 4. Ids have to rise with the points, because steps
  // below `claimed` are passed over.
  for (const auto& step : call.tables.EndlessTrialPointsReward.DataList())
    if (step.Point <= points && step.Id > mine.claimed) {
      won.insert(won.end(), step.Reward.begin(), step.Reward.end());
      last = std::max(last, step.Id);
    }
  if (won.empty()) throw Refusal("未达到领取条件！", ErrorCode::LevelLow);
  mine.claimed = last;
  call.Give(won);
  TellInfo(call);
}

int32_t LastRank(const Call& call) {
  // One second before the settlement still lies in the week that it closed, so this is the final
  // rank, not the current one.
  return RankOf(Ranking(call, LeaderboardType::EndlessTrials, WeekEnd(call.now) - 1), call.My<Player>().id);
}

void TellWeek(Call& call) {
  int64_t settled = WeekEnd(call.now);
  auto& reply = call.Reply<G::EndlessTrialsUpdateRewardResponse>();
  // A time half a day after the next settlement is rounded back to it, even if that week is an
  // hour longer.
  reply.set_reward_record_time(WeekEnd(settled + 7 * Day + Day / 2));
  reply.set_is_received_reward(call.My<Endless>().rewarded == settled);
  reply.set_last_day_rank(LastRank(call));
  TellItems(RewardsOfRank(call.tables.EndlessTrialsReward, reply.last_day_rank()), *reply.mutable_rewards());
}

void TakeWeek(Call& call) {
  int64_t settled = WeekEnd(call.now);
  if (call.My<Endless>().rewarded == settled) throw Refusal("奖励已领取", ErrorCode::ReachedLimit);
  auto rewards = RewardsOfRank(call.tables.EndlessTrialsReward, LastRank(call));
  if (rewards.empty()) throw Refusal("未达到领取条件！", ErrorCode::LevelLow);
  // Storing the settlement instead of a flag opens the claim again after the next one, without a
  // reset.
  call.My<Endless>().rewarded = settled;
  call.Give(rewards);
}

}  // namespace

int32_t BestWave(const Call& call, int32_t trial) {
  const auto& waves = call.My<Endless>().waves;
  auto best = waves.find(trial);
  return best == waves.end() ? 0 : best->second;
}

void AddEndless(Features& all) {
  all.boards[LeaderboardType::EndlessTrials] = {
      .period = WeekEnd, .robot = [](const Call&, const Cfg::PvpArenaRobotCfg& robot, int64_t period) {
        // Cut to an integer before the multiplication by 10: HighestChaper 7 and a chance of 0.25
        // give 192.5, then 192, then 1920.
        return static_cast<int64_t>(robot.HighestChaper * (20 + 30 * Chance({robot.RobotId, period}))) * 10;
      }};
  all.newDay.push_back([](Call& call) {
    call.My<Endless>().bought = 0;
    const auto& setting = call.tables.EndlessTrialsSetting.Data();
    int64_t keys = call.Count(setting.Ticket.Id);
    // Who has the maximum or more is left alone, otherwise the minimum would take keys away. With
    // a maximum of 5, 1 becomes 3, 4 becomes 5, and 7 stays.
    if (setting.Ticket.Id && keys < setting.MaxTicketNum)
      call.Set(setting.Ticket.Id, std::min<int64_t>(keys + KeysADay, setting.MaxTicketNum));
  });
  all.Add("api/v1/EndlessTrials/GetEndlessTrialInfo", TellInfo);
  all.Add("api/v1/EndlessTrials/GetWaveEnemyList", TellWaves);
  all.Add("api/v1/EndlessTrials/EnterEndlessTrial", Enter);
  all.Add("api/v1/EndlessTrials/BuyTickets", BuyTicket);
  all.Add("api/v1/EndlessTrials/DropReward", PreviewRewards);
  all.Add("api/v1/EndlessTrials/GetEndlessTrialReward", Finish);
  all.Add("api/v1/EndlessTrials/GetScoreReward", TakeSteps);
  all.Add("api/v1/EndlessTrials/UpdateWeeklyReward", TellWeek);
  all.Add("api/v1/EndlessTrials/ReceivedWeeklyReward", TakeWeek);
}

}  // namespace Backend
