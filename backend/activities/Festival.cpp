/*
 * Keeps each player's state per festival and brings it up to date when it is used, mainly through
 * Visit. Visit settles the state of an earlier run, starts a fresh one and counts the day, so
 * handlers check that the festival is open and call it before they read or change anything.
 * Rewards are kept as pairs of earned and taken, and End mails the difference once. The newDay
 * hook drives both sides: it visits open festivals and ends those that have closed.
 */
#include "activities/Festival.h"

#include "Chance.h"
#include "Features.h"
#include "Mails.h"
#include "Players.h"
#include "config/Tables.h"
#include "config/UnlockConditions.h"
#include "config/economy/Activities.h"
#include "game/festivals.pb.h"
#include "game/items.pb.h"
#include "game/records.pb.h"
#include "game/requests_players.pb.h"
#include "shop/GrowthFunds.h"

/// Festivals: visits on different days, bonds formed in chapters, and a board game with dice.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::FestivalActivityCfg;

// TakeTask raises taken only while it is below done, so the difference between the two is what can
// still be claimed.
struct Task {
  int32_t done = 0, taken = 0;
};
BOOST_DESCRIBE_STRUCT(Task, (), (done, taken))

struct Festival {
  int32_t days = 0;
  // The day number of the latest visit, 0 before the first. Visit compares it with the start of
  // the festival to recognize the state of an earlier run.
  int64_t lastDay = 0;
  std::map<int32_t, Task> tasks;
  std::map<int32_t, int32_t> things;               // the rows of the items on the board, by step
  int32_t step = 0, rounds = 0, roundRewards = 0;  // bit n: reward n was taken
  bool isOver = false;                             // and unclaimed rewards were sent
};
BOOST_DESCRIBE_STRUCT(Festival, (), (days, lastDay, tasks, things, step, rounds, roundRewards, isOver))

struct Festivals {
  static constexpr std::string_view Record = "festivals";
  std::map<int32_t, Festival> festivals;
};
BOOST_DESCRIBE_STRUCT(Festivals, (), (festivals))

bool IsOn(const Call& call, const FestivalActivityCfg& row) {
  return Rules::FestivalDays(row, call.now).Contains(call.now);
}

/// The cells of the board in the order of the steps.
std::vector<int32_t> WayOf(const Call& call, const FestivalActivityCfg& row) {
  std::vector<int32_t> cells;
  // A step is an index into this list, so the order of the table's rows is the order of the walk,
  // and step 0 is the start.
  for (const auto& step : call.tables.FestivalActivityBoardGame.DataList())
    if (step.ActivityID == row.ID) cells.push_back(step.GridID);
  return cells;
}

/// Places the items of a round, on any cells but the first.
std::map<int32_t, int32_t> SpreadThings(const Call& call, const FestivalActivityCfg& row) {
  // One step fewer than there are cells, since the start stays empty: 20 cells give the steps 1 to
  // 19. The size is unsigned, so without the maximum an empty board would wrap around to a huge
  // number.
  std::vector<int32_t> steps(std::max<size_t>(WayOf(call, row).size(), 1) - 1);
  for (size_t i = 0; i < steps.size(); ++i) steps[i] = static_cast<int32_t>(i) + 1;
  std::map<int32_t, int32_t> things;
  for (const auto& thing : call.tables.FestivalActivityBoardGameItem.DataList())
    for (int32_t i = 0; thing.ActivityID == row.ID && i < thing.Num && !steps.empty(); ++i) {
      // A step that was drawn leaves the list, so no two items share a cell. If there are more
      // items than steps, the loop ends early and the rest aren't placed.
      auto place = steps.begin() + static_cast<int64_t>(RandomIndex(steps.size()));
      things[*place] = thing.ID;
      steps.erase(place);
    }
  return things;
}

/// Ends the festival for the player, and mails him the rewards that he has earned but not claimed.
void End(Call& call, const FestivalActivityCfg& row, Festival& mine) {
  // The counts below aren't changed when their rewards are sent, so this flag alone keeps Visit
  // and the newDay hook from sending them again.
  mine.isOver = true;
  Items left = CollectFund(call, row.GrowthFundType);
  // A task done three times and claimed once adds its rewards twice. Tasks that are no longer in
  // the table are skipped.
  for (const auto& [id, task] : mine.tasks)
    if (const auto* rewards = call.tables.FestivalActivityTask.GetOrDefault(id))
      for (int32_t i = task.taken; i < task.done; ++i) Append(left, rewards->Rewards);
  // One bit of roundRewards stands for each reward, so only the first 32 count, as in TakeRound.
  for (size_t i = 0; i < std::min<size_t>(row.RoundReward.size(), 32); ++i)
    if (mine.rounds >= row.RoundReward[i].Round && !(mine.roundRewards >> i & 1))
      left.push_back(row.RoundReward[i].Item);
  SendUnclaimed(call, left);
}

/// The player's state in a current festival. His first request of a day counts as a visit.
Festival& Visit(Call& call, const FestivalActivityCfg& row) {
  // A player without a state gets an empty one here. Its lastDay is 0, which lies before the
  // start, so it takes the same path as an outdated one.
  Festival& festival = call.My<Festivals>().festivals[row.ID];
  // His state from last year's festival is settled and deleted.
  bool isFirst = festival.lastDay < DayNumber(Rules::FestivalDays(row, call.now).start);
  if (isFirst) {
    // The order matters: End reads the old tasks and collects from the fund, so it has to run
    // before the fund is forgotten and the state replaced. An empty state has nothing to settle,
    // and one that is over was settled already.
    if (festival.lastDay && !festival.isOver) End(call, row, festival);
    ForgetFund(call, row.GrowthFundType);
  }
  // Resets everything but the items, lastDay included, so the lines below count this visit as day
  // 1. A state marked as over starts anew as well if its festival is open.
  if (isFirst || festival.isOver) festival = {.things = SpreadThings(call, row)};
  int64_t today = DayNumber(call.now);
  // The exchange stores today and returns the previous day, so days goes up once per day however
  // many requests follow.
  if (std::exchange(festival.lastDay, today) != today) ++festival.days;
  return festival;
}

/// The festival that a request names. Refuses if it isn't open.
const FestivalActivityCfg& RowOfOpen(const Call& call, int32_t id) {
  const auto* row = call.tables.FestivalActivity.GetOrDefault(id);
  if (!row || !IsOn(call, *row)) throw Refusal("活动已结束");
  return *row;
}

void Tell(const Cfg::item::Simple& item, G::SimpleItemData& told) {
  told.set_id(item.Id);
  told.set_num(item.Num);
}

template <class List>
void TellThings(const Call& call, const FestivalActivityCfg& row, const std::map<int32_t, int32_t>& things,
                List& list) {
  auto way = WayOf(call, row);
  for (auto [step, id] : things) {
    const auto* thing = call.tables.FestivalActivityBoardGameItem.GetOrDefault(id);
    if (!thing || step >= std::ssize(way)) continue;  // placed by an older table
    auto& told = *list.Add();
    // The client gets the ID of the cell, while the record keeps steps.
    told.set_grid_id(way[step]);
    Tell(thing->Item, *told.mutable_item());
  }
}

template <class List>
void TellTasks(const Festival& mine, List& list) {
  for (const auto& [id, task] : mine.tasks) {
    auto& told = *list.Add();
    told.set_id(id);
    told.set_finish_count(task.done);
    told.set_claim_count(task.taken);
  }
}

void Tell(Call& call, const FestivalActivityCfg& row) {
  const Festival& mine = Visit(call, row);
  auto& data = *call.Reply<G::GetFestivalActivityDataResponse>().mutable_data();
  // Protobuf's repeated fields only grow, so filling the same reply a second time would list the
  // tasks and items twice without this.
  data.Clear();
  data.set_activity_id(row.ID);
  data.set_activity_login_days(mine.days);
  data.set_cur_step(mine.step);
  data.set_finish_round_count(mine.rounds);
  data.set_round_reward_bit_status(mine.roundRewards);
  TellTasks(mine, *data.mutable_tasks());
  TellThings(call, row, mine.things, *data.mutable_grid_items());
}

void TellRunning(Call& call) {
  // The reply has room for one festival, so the first open one in the table is told and the rest
  // are passed over.
  for (const auto& row : call.tables.FestivalActivity.DataList())
    if (IsOn(call, row)) return Tell(call, row);
}

/// The client reports bonds on its own, even before and after the festival, and beyond the limit: those are ignored.
void CountBond(Call& call) {
  const auto& request = call.Get<G::AddTaskFinishCountRequest>();
  // Made before the checks, so an ignored report gets an empty answer instead of a refusal.
  call.Reply<G::AddTaskFinishCountResponse>();
  const auto* row = call.tables.FestivalActivity.GetOrDefault(request.activity_id());
  const auto* task = call.tables.FestivalActivityTask.GetOrDefault(request.task_id());
  // Returns before Visit, so an ignored report neither creates a state nor counts as a visit.
  if (!row || !IsOn(call, *row) || !task || task->ActivityID != row->ID) return;
  int32_t& done = Visit(call, *row).tasks[task->ID].done;
  // With a limit of 3 and 3 already done, the smaller of 4 and 3 leaves the count as it is.
  done = std::min(done + 1, task->MaxTimes);
}

void TakeTask(Call& call) {
  const auto& request = call.Get<G::ClaimTaskRewardRequest>();
  // Visit may replace the whole state, so the task is looked up only afterwards.
  Festival& mine = Visit(call, RowOfOpen(call, request.activity_id()));
  auto task = mine.tasks.find(request.task_id());
  const auto* row = call.tables.FestivalActivityTask.GetOrDefault(request.task_id());
  if (!row || task == mine.tasks.end() || task->second.taken >= task->second.done) throw Refusal("任务未完成");
  // One request pays for one completion: with 3 done and 1 taken, another one stays claimable
  // after this.
  ++task->second.taken;
  call.Give(row->Rewards);
  TellTasks(mine, *call.Reply<G::ClaimTaskRewardResponse>().mutable_tasks());
}

void Move(Call& call) {
  const auto& request = call.Get<G::BoardGameMoveRequest>();
  const auto& row = RowOfOpen(call, request.activity_id());
  int32_t rolls = request.move_count();
  auto steps = static_cast<int32_t>(WayOf(call, row).size());
  // A board without cells must be refused here, because the walk below divides by the number of
  // steps.
  if ((rolls != 1 && rolls != 5) || steps == 0) throw Refusal("There is no such move.");
  Festival& mine = Visit(call, row);
  // All rolls are paid for at once and before the first one: at a cost of 2, five rolls take 10.
  call.Pay({Cfg::item::MakeSimple(row.BoardGameCost.Id, row.BoardGameCost.Num * rolls)});

  auto& reply = call.Reply<G::BoardGameMoveResponse>();
  // The reply can describe only one new round, so a second one in the same move gets the same items.
  std::map<int32_t, int32_t> next;
  Items found;
  for (int32_t i = 0; i < rolls; ++i) {
    auto roll = 1 + static_cast<int32_t>(RandomIndex(6));
    for (int32_t j = 0; j < roll; ++j) {
      // Walks cell by cell, so that items on the way are picked up and passing the start is
      // noticed. On 20 cells, a roll of 4 from step 18 visits 19, 0, 1 and 2, and the round ends
      // at the 0.
      mine.step = (mine.step + 1) % steps;
      if (mine.step == 0) {
        ++mine.rounds;
        if (next.empty()) next = SpreadThings(call, row);
        // Replaces the whole map, so items that were not picked up in the old round are gone.
        mine.things = next;
      }
      // Extracting takes the item off the board, so it can't be found twice. On an empty cell the
      // handle is empty and the test below fails; an item without a row in the table disappears
      // without a reward.
      auto thing = mine.things.extract(mine.step);
      if (const auto* item = thing ? call.tables.FestivalActivityBoardGameItem.GetOrDefault(thing.mapped()) : nullptr)
        Merge(found, item->Item.Id, item->Item.Num);
    }
    auto& result = *reply.add_move_result();
    result.set_roll_num(roll);
    result.set_end_step(mine.step);
  }
  call.Give(found);
  call.Reply<G::CommonReward>().set_is_hide(true);  // the client shows the reward once the token has arrived
  reply.set_final_step(mine.step);
  reply.set_finish_round_count(mine.rounds);
  for (const auto& item : found) Tell(item, *reply.add_item_rewards());
  TellThings(call, row, mine.things, *reply.mutable_grid_items());
  // Stays empty if no roll reached the start. The list above shows what is left on the board after
  // the move, this one the new round before anything was picked up.
  TellThings(call, row, next, *reply.mutable_new_gen_grid_items());
}

void TakeRound(Call& call) {
  const auto& request = call.Get<G::ClaimRoundRewardRequest>();
  const auto& row = RowOfOpen(call, request.activity_id());
  Festival& mine = Visit(call, row);
  int32_t index = request.reward_index();
  // The upper bound is the shorter of the list and the 32 bits of the mask, which also keeps the
  // shift below valid.
  if (index < 0 || index >= std::min<int64_t>(std::ssize(row.RoundReward), 32))
    throw Refusal("There is no such reward.");
  const auto& reward = row.RoundReward[index];
  // Shifted as an unsigned number, so that index 31 works too; index 2 gives the bit 4.
  auto bit = static_cast<int32_t>(uint32_t{1} << index);
  bool isTaken = mine.roundRewards & bit;
  // Here isTaken is only a copy, so the lasting mark is the bit set on the next line.
  call.Claim(isTaken, mine.rounds >= reward.Round, {reward.Item});
  mine.roundRewards |= bit;
  call.Reply<G::ClaimRoundRewardResponse>().set_round_reward_bit_status(mine.roundRewards);
}

void BuyToken(Call& call) {
  const auto& request = call.Get<G::BuyTokenRequest>();
  const auto& row = RowOfOpen(call, request.activity_id());
  constexpr int64_t most = 1000;
  int64_t count = request.buy_num();
  if (count < 1 || count > most) throw Refusal("There is no such offer.");
  // The count is 64 bits wide, and the price is multiplied with it. What is given is the very item
  // that Move takes as its cost, one for each unit bought.
  call.Pay({Cfg::item::MakeSimple(row.BuyCost.Id, row.BuyCost.Num * count)});
  call.Give({Cfg::item::MakeSimple(row.BoardGameCost.Id, count)});
  call.Reply<G::BuyTokenResponse>();
}

}  // namespace

bool IsFestivalOver(const Call& call, Cfg::GrowthFundType fund) {
  const auto& rows = call.tables.FestivalActivity.DataList();
  // Looks only at the first festival with this fund. A fund that belongs to no festival is never
  // over.
  auto row = std::ranges::find(rows, fund, &FestivalActivityCfg::GrowthFundType);
  return row != rows.end() && !IsOn(call, *row);
}

void AddFestival(Features& all) {
  all.newDay.push_back([](Call& call) {
    auto& festivals = call.My<Festivals>().festivals;
    // Open festivals are visited, which counts the day even if the player opens no screen of
    // theirs. A closed one is ended only if he has a state there that isn't settled yet.
    for (const auto& row : call.tables.FestivalActivity.DataList())
      if (IsOn(call, row))
        Visit(call, row);
      else if (auto mine = festivals.find(row.ID); mine != festivals.end() && !mine->second.isOver)
        End(call, row, mine->second);
  });
  all.Unlock<Cfg::FestivalActivityLoginUnlock>([](const Call& call, const auto& condition) {
    const auto& festivals = call.My<Festivals>().festivals;
    auto mine = festivals.find(condition.ActivityId);
    // Never visited counts as 0 days. End keeps the number, so the condition still sees it after
    // the festival, until a new run resets it.
    return mine == festivals.end() ? 0 : mine->second.days;
  });
  all.tell.push_back(TellRunning);
  all.tellDay.push_back(TellRunning);
  all.Add("api/v1/FestivalActivity/GetFestivalActivityData", [](Call& call) {
    // The client's calendar may be ahead: an empty answer tells it that the festival isn't open.
    call.Reply<G::GetFestivalActivityDataResponse>();
    int32_t id = call.Get<G::GetFestivalActivityDataRequest>().activity_id();
    const auto* row = call.tables.FestivalActivity.GetOrDefault(id);
    if (row && IsOn(call, *row)) Tell(call, *row);
  });
  all.Add("api/v1/FestivalActivity/AddTaskFinishCount", CountBond);
  all.Add("api/v1/FestivalActivity/ClaimTaskReward", TakeTask);
  all.Add("api/v1/FestivalActivity/BoardGameMove", Move);
  all.Add("api/v1/FestivalActivity/ClaimRoundReward", TakeRound);
  all.Add("api/v1/FestivalActivity/BuyToken", BuyToken);
}

}  // namespace Backend
