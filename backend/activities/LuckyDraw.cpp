/*
 * Runs the draws of an activity: Draw takes the payment or the free draw, lets DrawPrize choose,
 * and records the winners worth showing. Limited prizes keep counters that lead to a guaranteed
 * win and survive the start of a new run. Tasks advance through Count and are claimed in TakeTask,
 * rewards for many draws in TakeForDraws, and Leftovers lists what was earned in either way but
 * not claimed. The player's state is kept per activity, while the list of winners is shared
 * between players.
 */
#include "activities/LuckyDraw.h"

#include <cmath>

#include "Chance.h"
#include "Features.h"
#include "Players.h"
#include "Translate.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "config/UnlockConditions.h"
#include "config/economy/Activities.h"
#include "game/activities.pb.h"
#include "game/activity_records.pb.h"
#include "game/items.pb.h"
#include "social/Looks.h"

/// Draws from a dozen prizes, each in a shell. Keeps what was drawn, the rewards for many draws, and the tasks.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::LuckyDrawCfg;
using Cfg::LuckyDrawPoolCfg;
using Cfg::OperationActivityCfg;
using Cfg::OperationActivityType;

// The state of a prize with a limit. DrawPrize stops offering it when won reaches the limit, and
// forces it when draws reaches the guarantee.
struct Prize {
  int32_t won = 0, draws = 0;  // since it was last won
};
BOOST_DESCRIBE_STRUCT(Prize, (), (won, draws))

struct Treasure {
  int32_t draws = 0;
  // When the last free draw was made, 0 before the first. Paid draws don't change it.
  int64_t lastFree = 0;
  int32_t taken = 0;                // bit i: reward i for many draws was claimed
  std::map<int32_t, Prize> prizes;  // those with a limit
  std::map<int32_t, EventTask> tasks;
};
BOOST_DESCRIBE_STRUCT(Treasure, (), (draws, lastFree, taken, prizes, tasks))

struct Treasures {
  static constexpr std::string_view Record = "treasures";
  std::map<int32_t, Treasure> treasures;  // by activity
};
BOOST_DESCRIBE_STRUCT(Treasures, (), (treasures))

struct Winner {
  std::string name;
  int32_t item = 0;
  int64_t count = 0;
};
BOOST_DESCRIBE_STRUCT(Winner, (), (name, item, count))

/// The latest winners of a draw in this world.
struct Winners {
  static constexpr std::string_view Record = "winners";
  std::vector<Winner> latest;  // the last one is the newest
};
BOOST_DESCRIBE_STRUCT(Winners, (), (latest))

constexpr int64_t mostWinners = 10;

Treasure& Mine(Call& call, int32_t activity) { return call.My<Treasures>().treasures[activity]; }

const LuckyDrawCfg* DrawOf(const Call& call, int32_t activity) {
  // The first matching row counts. Null if the activity has none, which TellAll and Leftovers skip
  // and OpenDraw refuses.
  for (const auto& row : call.tables.TbLuckyDraw.DataList())
    if (row.ActivityId == activity) return &row;
  return nullptr;
}
/// Whether a draw that uses this screen is open.
template <Cfg::FeatureType screen>
bool IsDrawOn(const Call& call) {
  return std::ranges::any_of(call.tables.TbLuckyDraw.DataList(), [&](const LuckyDrawCfg& draw) {
    // A draw whose activity is missing from the table counts as closed.
    const auto* activity = call.tables.OperationActivity.GetOrDefault(draw.ActivityId);
    return draw.Type == screen && activity && IsOn(call, *activity);
  });
}

const LuckyDrawCfg& OpenDraw(Call& call, int32_t activity) {
  const auto* draw = DrawOf(call, OpenActivity(call, activity, OperationActivityType::LuckyDraw).ID);
  if (!draw) throw Refusal("The draw has no prizes.");
  return *draw;
}

void TellPrizes(const Treasure& mine, google::protobuf::RepeatedPtrField<G::LuckyDrawPoolItemInfoData>& told) {
  for (const auto& [pool, prize] : mine.prizes) {
    auto& info = *told.Add();
    info.set_pool_id(pool);
    info.set_count(prize.won);
    info.set_draw_count(prize.draws);
  }
}

/// Fills up the list with robots until enough players have won something.
void TellWinners(const Call& call, const LuckyDrawCfg& draw,
                 google::protobuf::RepeatedPtrField<G::LotteryNotice>& told) {
  std::vector<const LuckyDrawPoolCfg*> shown;  // each one as often as its weight says
  // A weight of 2.3 gives 3 entries. Rounding up keeps prizes with a weight below 1 in the list.
  for (const auto* pool : draw.LuckyDrawPools_Ref)
    if (pool->IsShowOff) shown.insert(shown.end(), static_cast<size_t>(std::ceil(pool->Weight)), pool);
  auto tell = [&](const std::string& name, int32_t item, int64_t count) {
    auto& notice = *told.Add();
    notice.set_name(name);
    notice.set_item_id(item);
    notice.set_item_num(count);
  };
  const auto& players = call.Shared<Winners>(draw.ActivityId).latest;
  const auto& robots = call.tables.PvpArenaRobot.DataList();
  int64_t hour = call.now / Hour;
  // Starts at the number of real winners, so 7 of them leave room for 3 robots. Without prizes to
  // show or without robots, the list just stays shorter.
  for (int64_t i = std::ssize(players); i < mostWinners && !shown.empty() && !robots.empty(); ++i) {
    auto any = [&](const auto& from, int64_t salt) {
      // The seed holds only the draw, the hour and the place, nothing of the player or the
      // request, so the robots don't change with each look at the screen. As hour and place are
      // added, the robot at place 5 moves to place 4 an hour later. The salt separates the choice
      // of the prize from that of the name.
      return RandomIndex(from.size(), FixedChance({draw.Id, hour + i, salt}));
    };
    const auto& prize = shown[any(shown, 1)]->Reward;
    tell(Translate(call, robots[any(robots, 2)].Name), prize.Id, prize.Num);
  }
  // Real winners come after the robots, in the order of the record, so the newest is at the end.
  for (const Winner& winner : players) tell(winner.name, winner.item, winner.count);
}

void Begin(Call& call, const OperationActivityCfg& activity) {
  Treasure& mine = Mine(call, activity.ID);
  // Only the prizes are carried over. The draws, the claimed rewards and the tasks start anew, and
  // so does the free draw.
  mine = {.prizes = std::move(mine.prizes)};
  for (auto& [pool, prize] : mine.prizes) prize.won = 0;  // the draws towards the next one still count
  for (const auto& row : call.tables.TbLuckyDrawTask.DataList())
    if (row.ActivityId == activity.ID) mine.tasks[row.Id] = BeginTask(call, *row.ConditionAndReward.Condition);
}

void TellAll(Call& call, const OperationActivityCfg& activity, G::OperationActivityData& told) {
  Treasure& mine = Mine(call, activity.ID);
  auto& data = *told.mutable_lucky_draw();
  data.set_lucky_draw_count(mine.draws);
  TellPrizes(mine, *data.mutable_lucky_draw_item_datas());
  data.set_accrued_lucky_draw_reward_received_state(mine.taken);
  data.set_last_free_single_draw_time(LimitTo(mine.lastFree, call.now));
  for (const auto& [id, task] : mine.tasks) TellTask(id, task, *data.add_lucky_draw_task_info_datas());
  // The winners go into the response itself rather than into the data of this activity.
  if (const auto* draw = DrawOf(call, activity.ID))
    TellWinners(call, *draw, *call.Reply<G::OperationActivityDataResponse>().mutable_lottery_notice_list());
}

const LuckyDrawPoolCfg& DrawPrize(const LuckyDrawCfg& draw, Treasure& mine) {
  std::vector<const LuckyDrawPoolCfg*> left;
  const LuckyDrawPoolCfg* drawn = nullptr;
  for (const auto* pool : draw.LuckyDrawPools_Ref) {
    if (pool->CountLimit > 0) {
      Prize& prize = mine.prizes[pool->Id];
      // A prize that has reached its limit is neither counted nor offered.
      if (prize.won >= pool->CountLimit) continue;
      // The increment comes first in the condition, so each draw counts for every limited prize
      // that is left, even if another one was already chosen. With a guarantee of 50, the 50th
      // draw without the prize forces it; 0 means no guarantee. If two are due at once, the first
      // in the pool wins, and the other keeps its count and is due again in the next draw.
      if (++prize.draws >= pool->MaxCountLitmit && pool->MaxCountLitmit > 0 && !drawn) drawn = pool;
    }
    left.push_back(pool);
  }
  // Happens when the pool is empty or consists only of limited prizes that are used up; a prize
  // without a limit stays in the list.
  if (left.empty()) throw Refusal("The draw is empty.");
  if (!drawn) drawn = PickByWeight(left, &LuckyDrawPoolCfg::Weight);
  if (drawn->CountLimit > 0) {
    Prize& prize = mine.prizes[drawn->Id];
    ++prize.won;
    // Starts the count towards the guarantee again, whether the prize was forced or came by its
    // weight.
    prize.draws = 0;
  }
  return *drawn;
}

/// Rewards of tasks, and for many draws.
Items Leftovers(Call& call, const OperationActivityCfg& activity) {
  const Treasure& mine = Mine(call, activity.ID);
  Items left;
  // Applies the conditions of TakeTask: finished and not yet taken. Tasks that are no longer in
  // the table are skipped.
  for (const auto& [id, task] : mine.tasks)
    if (const auto* row = call.tables.TbLuckyDrawTask.GetOrDefault(id);
        row && !task.taken && IsDone(task.progress, *row->ConditionAndReward.Condition))
      left.push_back(row->ConditionAndReward.Reward);
  // These rewards follow the rules of TakeForDraws, including the limit of 32 that the bits of
  // taken allow. Nothing is marked as taken here; the list is only returned.
  if (const auto* draw = DrawOf(call, activity.ID))
    for (size_t i = 0; i < std::min<size_t>(draw->AccumulatedDrawRewards.size(), 32); ++i)
      if (mine.draws >= draw->AccumulatedDrawRewards[i].DrawCount && !(mine.taken >> i & 1))
        left.push_back(draw->AccumulatedDrawRewards[i].Reward);
  return left;
}

void Draw(Call& call) {
  const auto& request = call.Get<G::SignLuckyDrawCardRequset>();
  const LuckyDrawCfg& draw = OpenDraw(call, request.activity_id());
  Treasure& mine = Mine(call, draw.ActivityId);
  constexpr int64_t freeAfter = Day, leeway = 5;  // the client's clock may be ahead, and show it as free
  // A tenfold draw is always paid for and leaves the free one untouched. A single draw is free if
  // a day, less the leeway, has passed since the last free one, and otherwise costs its price.
  if (!request.is_single_draw())
    call.Pay({draw.MutipleDrawCost});
  else if (call.now - LimitTo(mine.lastFree, call.now) >= freeAfter - leeway)
    mine.lastFree = call.now;
  else
    call.Pay({draw.SingleDrawCost});

  auto& reply = call.Reply<G::SignLuckyDrawCardResponse>();
  auto& winners = call.Shared<Winners>(draw.ActivityId).latest;
  for (int i = request.is_single_draw() ? 1 : 10; i > 0; --i) {
    // The draws are made one after the other on the same state, so a limited prize that runs out
    // at the third of ten isn't offered in the remaining seven, and each draw counts towards the
    // guarantees.
    const LuckyDrawPoolCfg& prize = DrawPrize(draw, mine);
    ++mine.draws;
    reply.add_pool_ids(prize.Id);
    call.Give({prize.Reward});
    if (prize.IsShowOff) winners.push_back({call.My<Looks>().name, prize.Reward.Id, prize.Reward.Num});
  }
  // Trimmed once after the loop: 10 old winners and 10 new ones make 20, and the 10 at the front,
  // the oldest, are removed.
  if (std::ssize(winners) > mostWinners) winners.erase(winners.begin(), winners.end() - mostWinners);
  call.Reply<G::CommonReward>().set_is_hide(true);  // the screen shows it when the lights have stopped
  reply.set_activity_id(draw.ActivityId);
  reply.set_lucky_draw_count(mine.draws);
  reply.set_last_free_single_draw_time(mine.lastFree);
  TellPrizes(mine, *reply.mutable_lucky_draw_item_datas());
}

void TakeForDraws(Call& call) {
  const auto& request = call.Get<G::SignLuckyAccruedLuckyDrawRequset>();
  const LuckyDrawCfg& draw = OpenDraw(call, request.activity_id());
  Treasure& mine = Mine(call, draw.ActivityId);
  int32_t place = request.index();
  // Keeps the place inside the list and inside the 32 bits of taken, before it is used as an index
  // and in shifts.
  if (place < 0 || place >= std::min<int64_t>(std::ssize(draw.AccumulatedDrawRewards), 32))
    throw Refusal("There is no such reward.");
  const auto& reward = draw.AccumulatedDrawRewards[place];
  // The shift comes before the mask: with taken at 5, place 2 gives 1 and place 1 gives 0.
  bool isTaken = mine.taken >> place & 1;
  call.Claim(isTaken, mine.draws >= reward.DrawCount, {reward.Reward});
  // Claim got only a copy of the flag, so the reward is marked here. The draws themselves aren't
  // used up, and one total can earn several rewards.
  mine.taken |= 1 << place;
  auto& reply = call.Reply<G::SignLuckyAccruedLuckyDrawResponse>();
  reply.set_accrued_lucky_draw_reward_received_state(mine.taken);
  reply.set_activity_id(draw.ActivityId);
}

void TellTaskOf(Call& call, int32_t activity, int32_t id, const EventTask& task) {
  auto& reply = call.Reply<G::LuckyDrawTaskDataResponse>();
  reply.set_activity_id(activity);
  TellTask(id, task, *reply.add_lucky_draw_task_info_datas());
}

void TakeTask(Call& call) {
  const auto& request = call.Get<G::ReceivedActivityTaskRewardRequset>();
  const auto* row = call.tables.TbLuckyDrawTask.GetOrDefault(request.task_id());
  // The task has to belong to the activity named in the request, because the reply and the state
  // are kept by that activity.
  if (!row || row->ActivityId != request.activity_id()) throw Refusal("There is no such task.");
  // Called only for its check that the activity is open; the row that it returns isn't needed.
  OpenActivity(call, row->ActivityId, OperationActivityType::LuckyDraw);
  EventTask& task = Mine(call, row->ActivityId).tasks[row->Id];
  // Unlike in TakeForDraws, the stored flag itself is passed, and the reply below tells its value
  // after the claim.
  call.Claim(task.taken, IsDone(task.progress, *row->ConditionAndReward.Condition), {row->ConditionAndReward.Reward});
  TellTaskOf(call, row->ActivityId, row->Id, task);
}

void Count(Call& call, int32_t kind, int32_t value, bool absolute) {
  for (const auto* activity : OpenActivities(call, OperationActivityType::LuckyDraw))
    for (const auto& row : call.tables.TbLuckyDrawTask.DataList()) {
      if (row.ActivityId != activity->ID) continue;
      // A task that Begin didn't set up, such as one added to the table later, gets an empty entry
      // here.
      EventTask& task = Mine(call, activity->ID).tasks[row.Id];
      if (CountTask(task.progress, *row.ConditionAndReward.Condition, kind, value, absolute))
        TellTaskOf(call, activity->ID, row.Id, task);
    }
}

}  // namespace

// Outside the unnamed namespace because the lucky cat reports its tasks in the same message.
void TellTask(int32_t id, const EventTask& task, G::LuckyDrawTaskInfoData& told) {
  told.set_task_id(id);
  told.set_process(task.progress);
  told.set_is_reward(task.taken);
}

void AddLuckyDraw(Features& all) {
  all.activities[OperationActivityType::LuckyDraw] = {.begin = Begin, .tell = TellAll, .leftovers = Leftovers};
  all.progress.push_back(Count);
  // The screen is a template argument, so each condition gets a plain function of its own that
  // looks only at draws with that screen.
  all.Unlock<Cfg::LuckyDrawUnlock>(IsDrawOn<Cfg::FeatureType::LuckyDraw>);
  all.Unlock<Cfg::MysticalDrawUnlock>(IsDrawOn<Cfg::FeatureType::MysticalDraw>);
  all.Add("api/v1/operationActivity/SignLuckyDrawCard", Draw);
  all.Add("api/v1/operationActivity/SignLuckyAccruedLuckyDraw", TakeForDraws);
  all.Add("api/v1/operationActivity/ReceivedActivityTaskReward", TakeTask);
}

}  // namespace Backend
