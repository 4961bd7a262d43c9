/*
 * Tells a player's progress in the towers, starts and settles their battles, and sweeps them for
 * the plain visit reward. One stored record holds the highest layer passed in each tower and a
 * single battle that all towers share. Entering checks the tower, takes the ticket and begins the
 * battle; finishing ends it under the same tower number, and there the stored layers rise. The
 * last function hooks the requests, daily tickets, tasks, leaderboard and unlock condition into
 * the server.
 */
#include "Features.h"
#include "Players.h"
#include "Unlocks.h"
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/Features.h"
#include "config/Tables.h"
#include "config/economy/Tasks.h"
#include "game/talents.pb.h"
#include "modes/Battles.h"
#include "modes/Boards.h"
#include "rules/Waves.h"

/// The abyss, and the towers of the suits. Each run costs a ticket, and the layers passed in it are stored.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::TowerDungeonType;
using Kestrel::Protobuf::ErrorCode;

struct Towers {
  static constexpr std::string_view Record = "towerdungeons";
  std::map<int32_t, int32_t> passed;  // the highest layer passed, by tower
  // Begin and End both get the number of the tower, which is how this one battle is tied to it.
  Battle run;
};
BOOST_DESCRIBE_STRUCT(Towers, (), (passed, run))

bool IsAbyss(TowerDungeonType tower) { return tower == TowerDungeonType::DefaultTowerDungeon; }

const Cfg::TowerDungeonSettingCfg& Setting(const Call& call) { return call.tables.TowerDungeonSetting.Data(); }

// Calls with {} pass the enum's zero value, which stands for the abyss here; the suits' towers
// count from 1.
int32_t PassedIn(const Call& call, TowerDungeonType tower) {
  return Engine::At(call.My<Towers>().passed, static_cast<int32_t>(tower));
}

// The pointers lead into the tables, in table order. The result is empty for a number that has no
// tower, which Entered uses to refuse it.
std::vector<const Cfg::TowerDungeonLayerCfg*> LayersOf(const Call& call, TowerDungeonType tower) {
  std::vector<const Cfg::TowerDungeonLayerCfg*> layers;
  for (const auto& row : call.tables.TowerDungeonLayer.DataList())
    if (row.TowerType == tower) layers.push_back(&row);
  return layers;
}

/// The id of the highest layer passed; 0 for none.
int32_t PassedId(const Call& call, TowerDungeonType tower) {
  // The stored number is a layer, not a row id, so the row has to be searched for.
  int32_t passed = PassedIn(call, tower);
  for (const auto* row : LayersOf(call, tower))
    if (row->Layer == passed) return row->Id;
  return 0;
}

/// Returns the tower, or refuses if it can't be entered now.
TowerDungeonType Entered(const Call& call, int32_t type) {
  // The number comes straight from the request. Any value may be cast, so the search for layers
  // has to come first: further down, everything that isn't the abyss is treated as a tower of a
  // suit.
  auto tower = static_cast<TowerDungeonType>(type);
  if (LayersOf(call, tower).empty()) throw Refusal("没有这座塔");
  const auto& feature =
      call.tables.TbFeature.Get(IsAbyss(tower) ? Cfg::FeatureType::TowerDungeon : Cfg::FeatureType::FlushTowerDungeon);
  if (!AllHold(call, feature.UnlockConditions)) throw Refusal("功能未解锁", ErrorCode::LevelLow);
  // Opening days apply to the suits' towers; the abyss needs no more than its unlocked feature.
  if (IsAbyss(tower)) return tower;
  if (!Rules::IsTowerOpen(call.tables, tower, call.now)) throw Refusal("今天没有开放");
  return tower;
}

const Items& CostOf(const Call& call, TowerDungeonType tower) {
  return IsAbyss(tower) ? Setting(call).ChallengeCost : Setting(call).FlushChallengeCost;
}

void TellAll(Call& call) {
  const auto& setting = Setting(call);
  auto& reply = call.Reply<G::GetTowerDungeonDataResponse>();
  reply.set_is_ready(true);
  reply.set_passed_highest_level_id(PassedId(call, {}));
  reply.set_passed_highest_layer(PassedIn(call, {}));
  // Tickets are items, so the attempts left are simply what the player holds of the first cost
  // item.
  reply.set_challenge_left_times(static_cast<int32_t>(call.Count(setting.ChallengeCost.at(0).Id)));
  // Each day has one helpful and one harmful rule, the same for everybody.
  auto day = static_cast<size_t>(DayNumber(call.now));
  // The day number picks the entry, and moves on by one after a list that isn't empty. On day 10,
  // lists of 4 and 3 entries give 10 % 4 = 2 and 11 % 3 = 2, as indexes from 0.
  for (const auto* words : {&setting.WordEntryList1, &setting.WordEntryList2})
    if (!words->empty()) reply.add_word_entry_ids((*words)[day++ % words->size()]);
  // Index 0 is tower 1, and so on. Towers closed today are told as well.
  for (size_t i = 0; i < setting.FlushOpenTimes.size(); ++i) {
    auto tower = static_cast<TowerDungeonType>(i + 1);
    auto& told = *reply.add_flush_tower_dungeon_infos();
    told.set_tower_dungeon_type(static_cast<int32_t>(tower));
    told.set_passed_highest_level_id(PassedId(call, tower));
    told.set_passed_highest_layer(PassedIn(call, tower));
    if (i < setting.FlushWordEntryList1.size()) told.add_word_entry_ids(setting.FlushWordEntryList1[i]);
  }
}

/// The rewards of a visit, whatever its result. The abyss gives more to players who have passed more layers.
Items OfVisit(const Call& call, TowerDungeonType tower) {
  // A copy, because the amount is changed below and the tables must stay as they are.
  auto rewards = IsAbyss(tower) ? Setting(call).GuaranteedReward : Setting(call).FlushGuaranteedReward;
  // Whole division: 3 passed layers add nothing, 4 add 1, and 10 add 2. Only the first reward
  // grows.
  if (IsAbyss(tower) && !rewards.empty()) rewards.front().Num += PassedIn(call, tower) / 4;
  return rewards;
}

void TellTickets(Call& call) {
  call.Reply<G::TowerDungeonLeftTimeResponse>().set_challenge_left_times(
      static_cast<int32_t>(call.Count(Setting(call).ChallengeCost.at(0).Id)));
}

void Enter(Call& call) {
  auto tower = Entered(call, call.Get<G::ChallengeTowerRequest>().tower_dungeon_type());
  // Compares a layer number with a number of rows, so the layers of a tower must count up from 1
  // without gaps. With 50 rows, a player at layer 50 is refused before he pays.
  if (PassedIn(call, tower) >= std::ssize(LayersOf(call, tower)))
    throw Refusal("已通关最高层", ErrorCode::ReachedLimit);
  call.Pay(CostOf(call, tower));
  call.My<Towers>().run.Begin(call, static_cast<int32_t>(tower));
  call.Progress<Cfg::Task::ChallengeTowerDungeon>();
  TellTickets(call);
}

// No battle is begun and no layer gained. The player gets just the visit's reward, though the task
// counts it like a real run.
void Sweep(Call& call) {
  auto tower = Entered(call, call.Get<G::SweepTowerRequest>().tower_dungeon_type());
  if (PassedIn(call, tower) < 1) throw Refusal("通关第一层后才能扫荡", ErrorCode::LevelLow);
  call.Pay(CostOf(call, tower));
  call.Give(OfVisit(call, tower));
  call.Progress<Cfg::Task::ChallengeTowerDungeon>();
  TellTickets(call);
}

void Finish(Call& call) {
  const auto& request = call.Get<G::GetTowerRewardRequest>();
  auto tower = static_cast<TowerDungeonType>(request.tower_dungeon_type());
  // The reported number is forced into 0 to most + 1: with a setting of 3, a report of 9 becomes
  // 4, and a negative one becomes 0.
  int32_t most = IsAbyss(tower) ? Setting(call).TotalWinTimes : Setting(call).FlushTotalWinTimes;
  int32_t layers = std::clamp(request.passed_level_count(), 0, most + 1);
  // The battle is ended with a number of waves, not layers: 3 layers of 5 waves each make 15.
  int64_t waves = std::ssize(Rules::WavesOf(call.tables, Rules::Waves::Towers));
  // The callback holds everything that a settled run changes. It captures by reference, so it has
  // to run before this function returns.
  call.My<Towers>().run.End(call, request.tower_dungeon_type(), layers * waves, [&] {
    int32_t& passed = call.My<Towers>().passed[static_cast<int32_t>(tower)];
    // Fixed before the loop, since passed itself rises there.
    int32_t reached = passed + layers;
    Items rewards;
    // With 7 passed and 3 more reported, reached is 10 and layers 8, 9 and 10 pay once each. The
    // rows must be in ascending order, or a lower layer after a higher one would be skipped. If
    // the table ends at 9, passed stops at 9.
    for (const auto* layer : LayersOf(call, tower)) {
      if (layer->Layer <= passed || layer->Layer > reached) continue;
      passed = layer->Layer;
      Append(rewards, layer->Reward);
    }
    // Has to follow the loop, so that the new layers count: going from 7 to 10 raises the abyss
    // bonus from 1 to 2.
    auto visit = OfVisit(call, tower);
    Append(rewards, visit);
    call.Give(rewards);
    if (!IsAbyss(tower)) return;
    call.Reached<Cfg::Task::TowerDungeonLevel>(passed);
    // A player who hasn't passed a layer sets no score.
    if (passed > 0) SetScore(call, Cfg::LeaderboardType::TowerDungeon, passed);
  });
  // Read from the record again, so the reply shows the layer that is really stored, whatever was
  // reported.
  auto& reply = call.Reply<G::TowerDungeonHighestLevelIdResponse>();
  reply.set_tower_dungeon_type(request.tower_dungeon_type());
  reply.set_passed_highest_level_id(PassedId(call, tower));
  reply.set_passed_highest_level(PassedIn(call, tower));
}

/// Gives the daily tickets. Unused ones are saved up for a few days.
void GiveTickets(Call& call, const Items& cost, int32_t daily) {
  for (const auto& ticket : cost) call.FillUp(ticket.Id, daily, Setting(call).MaxRecoverCostNum);
}

}  // namespace

void AddTowerDungeons(Features& all) {
  all.newDay.push_back([](Call& call) {
    GiveTickets(call, Setting(call).ChallengeCost, Setting(call).DailyChallengeTimes);
    GiveTickets(call, Setting(call).FlushChallengeCost, Setting(call).FlushDailyChallengeTimes);
  });
  // Reports the stored layer again on entering, so tasks learn of it without another run.
  all.enter.push_back([](Call& call) { call.Reached<Cfg::Task::TowerDungeonLevel>(PassedIn(call, {})); });
  // Robots score as if they had passed 8 layers per chapter: one at chapter 5 gets 40.
  all.boards[Cfg::LeaderboardType::TowerDungeon] = {.robot = [](const Call&, const Cfg::PvpArenaRobotCfg& robot,
                                                                int64_t) { return 8 * int64_t{robot.HighestChaper}; }};
  all.Unlock<Cfg::AbyssLayerUnlock>([](const Call& call) { return PassedIn(call, {}); });
  all.Add("api/v1/TowerDungeon/GetDungeonData", TellAll);
  all.Add("api/v1/TowerDungeon/Challenge", Enter);
  // Despite its path, this request is the sweep.
  all.Add("api/v1/TowerDungeon/SwapTower", Sweep);
  all.Add("api/v1/TowerDungeon/GetReward", Finish);
}

}  // namespace Backend
