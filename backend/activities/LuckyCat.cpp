/*
 * Lets a player pay gems for a draw and get them back multiplied. The rows of LuckyCatTimes have
 * to be used in order, and some wait for a task. Begin sets these tasks up, Count advances them as
 * events arrive, and Draw checks them before it pays out and moves the counter on. TellAll reports
 * the counter and the tasks.
 */
#include <cmath>

#include "Features.h"
#include "activities/LuckyDraw.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/UnlockConditions.h"
#include "config/economy/Activities.h"
#include "game/activities.pb.h"
#include "game/activity_records.pb.h"

/// The lucky cat's wheel: a few draws, each for more gems than the last, and always with a profit.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::OperationActivityCfg;
using Cfg::OperationActivityType;
using Kestrel::Protobuf::ErrorCode;

struct Wheel {
  // Also the ID of the last row used, since Draw accepts only the next number.
  int32_t draws = 0;
  std::map<int32_t, EventTask> tasks;  // those that unlock draws, by row
};
BOOST_DESCRIBE_STRUCT(Wheel, (), (draws, tasks))

struct LuckyCats {
  static constexpr std::string_view Record = "luckyCats";
  std::map<int32_t, Wheel> wheels;  // by activity
};
BOOST_DESCRIBE_STRUCT(LuckyCats, (), (wheels))

Wheel& Mine(Call& call, int32_t activity) { return call.My<LuckyCats>().wheels[activity]; }

void Begin(Call& call, const OperationActivityCfg& activity) {
  Wheel& mine = Mine(call, activity.ID) = {};
  // A row without a condition gets no task, and Draw doesn't ask for one.
  for (const auto& row : call.tables.LuckyCatTimes.DataList())
    if (row.Condition) mine.tasks[row.Id] = BeginTask(call, *row.Condition->Condition);
}

void TellAll(Call& call, const OperationActivityCfg& activity, G::OperationActivityData& told) {
  const Wheel& mine = Mine(call, activity.ID);
  told.mutable_lucky_cat()->set_lucky_cat_draw_id(mine.draws);
  for (const auto& [id, task] : mine.tasks)
    TellTask(id, task, *told.mutable_lucky_cat()->add_lucky_draw_task_info_datas());
}

/// The client draws the prize, so its choice is accepted: each one only multiplies the gems paid.
void Draw(Call& call) {
  const auto& request = call.Get<G::SignLuckyCatRequset>();
  Wheel& mine = Mine(call, OpenActivity(call, request.op_activity_id(), OperationActivityType::LuckyCat).ID);
  const auto* row = call.tables.LuckyCatTimes.GetOrDefault(request.id());
  const auto* prize = call.tables.LuckyCatMultiple.GetOrDefault(request.multiple_id());
  // After two draws only row 3 is accepted, so rows can't be skipped, and repeating a request that
  // has succeeded is refused.
  if (!row || !prize || row->Id != mine.draws + 1) throw Refusal("抽奖数据异常", ErrorCode::TimesLimit);
  if (row->Condition && !IsDone(mine.tasks[row->Id].progress, *row->Condition->Condition))
    throw Refusal("未达到领取条件", ErrorCode::LevelLow);
  int32_t gem = call.ItemOf(Cfg::ItemType::Gem).ID;
  // The stake is taken before the prize is given, so the winnings can't be used to pay it.
  call.Pay({Cfg::item::MakeSimple(gem, row->Resource.Num)});
  // Rounds to the nearest whole gem, halves upwards: 15 gems times 1.5 are 22.5, which gives 23.
  call.Give({Cfg::item::MakeSimple(gem, std::llround(static_cast<float>(row->Resource.Num) * prize->Multiple))});
  // Raised before it is sent, so the reply names the draw that was just made.
  call.Reply<G::SignLuckyCatResponse>().set_id(++mine.draws);
}

void Count(Call& call, int32_t kind, int32_t value, bool absolute) {
  // The rows aren't tied to an activity, so every open one counts the same event in its own tasks.
  for (const auto* activity : OpenActivities(call, OperationActivityType::LuckyCat))
    for (const auto& row : call.tables.LuckyCatTimes.DataList()) {
      if (!row.Condition) continue;
      EventTask& task = Mine(call, activity->ID).tasks[row.Id];
      // Only tasks for which CountTask returns true are told to the client.
      if (!CountTask(task.progress, *row.Condition->Condition, kind, value, absolute)) continue;
      auto& reply = call.Reply<G::LuckyCatTaskDataResponse>();
      reply.set_activity_id(activity->ID);
      TellTask(row.Id, task, *reply.add_lucky_draw_task_info_datas());
    }
}

}  // namespace

void AddLuckyCat(Features& all) {
  all.activities[OperationActivityType::LuckyCat] = {.begin = Begin, .tell = TellAll};
  all.progress.push_back(Count);
  all.Unlock<Cfg::LuckyCatUnlock>([](const Call& call) {
    return std::ranges::any_of(call.tables.OperationActivity.DataList(), [&](const OperationActivityCfg& activity) {
      return activity.ActivityType == OperationActivityType::LuckyCat && IsOn(call, activity);
    });
  });
  all.Add("api/v1/operationActivity/SignLuckyCat", Draw);
}

}  // namespace Backend
