/*
 * Keeps the player's progress in the tasks of the table and pays out their stages. Progress events
 * arrive in Count, which raises a task's number and reports what changed. Claims go through Take,
 * which moves a task on by one stage and collects the reward, and its caller hands over the sum.
 * AddTasks connects all this to events and request paths; on a new day it empties the daily tasks
 * first and counts the login afterwards, so that the login isn't wiped out again.
 */
#include "config/economy/Tasks.h"

#include "Features.h"
#include "config/Tables.h"
#include "game/records.pb.h"
#include "game/requests_players.pb.h"
#include "game/tasks.pb.h"

/// Tasks: their progress and rewards.
namespace Backend {
namespace {

namespace G = App::Protobuf;

// `taken` counts the claimed stages, so it is also the index of the next one in
// ConditionAndReward. Claiming leaves `progress` alone: with stages at 5 and 10, a progress of 10
// pays both.
struct Task {
  int32_t progress = 0, taken = 0;
};
BOOST_DESCRIBE_STRUCT(Task, (), (progress, taken))

struct Tasks {
  static constexpr std::string_view Record = "tasks";
  std::map<int32_t, Task> tasks;
};
BOOST_DESCRIBE_STRUCT(Tasks, (), (tasks))

void Tell(int32_t id, const Task& state, G::TaskInfoData& task) {
  task.set_id(id);
  task.set_progress(state.progress);
  task.set_receive_reward_num(state.taken);
}

void TellAll(Call& call) {
  auto& reply = call.Reply<G::GetAllTaskDataResponse>();
  // Clearing keeps the list free of duplicates, as both `tell` and `tellDay` lead here.
  reply.Clear();
  for (const auto& row : call.tables.Tasks.DataList())
    Tell(row.Id, call.My<Tasks>().tasks[row.Id], *reply.add_task_info_data());
  reply.set_last_login_time(static_cast<double>(call.now));
}

/// Claims a task's next stage if it was reached, and adds the reward to `won`. Returns whether it was.
bool Take(Call& call, int32_t id, std::map<int32_t, int64_t>& won) {
  const auto& row = NeedRow(call.tables.Tasks, id, "There is no such task.");
  Task& state = call.My<Tasks>().tasks[id];
  // With all stages claimed, `taken` equals their number, and the index below would be out of
  // range.
  if (state.taken >= static_cast<int32_t>(row.ConditionAndReward.size())) return false;
  const auto& stage = row.ConditionAndReward[state.taken];
  if (!IsDone(state.progress, *stage.Condition)) return false;
  won[stage.Reward.Id] += stage.Reward.Num;
  ++state.taken;
  return true;
}

void TakeReward(Call& call) {
  int32_t id = call.Get<G::ReceiveTaskRewardRequest>().id();
  std::map<int32_t, int64_t> won;
  if (!Take(call, id, won)) throw Refusal("任务未完成");
  call.Give(ToItems(won));
  Tell(id, call.My<Tasks>().tasks[id], *call.Reply<G::ReceiveTaskRewardResponse>().mutable_task_info_data());
}

void TakeAllRewards(Call& call) {
  std::map<int32_t, int64_t> won;
  // The inner loop ends because each success raises `taken`, up to the number of stages. Rewards
  // with the same id are summed in `won` and given together.
  for (const auto& row : call.tables.Tasks.DataList())
    while (Take(call, row.Id, won)) continue;
  call.Give(ToItems(won));
  auto& reply = call.Reply<G::TaskProgressUpdateResponse>();
  reply.Clear();
  for (const auto& row : call.tables.Tasks.DataList()) Tell(row.Id, call.My<Tasks>().tasks[row.Id], *reply.add_tasks());
}

void Count(Call& call, int32_t kind, int32_t value, bool absolute) {
  for (const auto& task : call.tables.Tasks.DataList()) {
    Task& state = call.My<Tasks>().tasks[task.Id];
    // The first stage's condition decides which events count for the whole task, as all stages
    // share one progress number.
    if (!task.ConditionAndReward.empty() &&
        CountTask(state.progress, *task.ConditionAndReward[0].Condition, kind, value, absolute))
      Tell(task.Id, state, *call.Reply<G::TaskProgressUpdateResponse>().add_tasks());
  }
}

}  // namespace

void AddTasks(Features& all) {
  all.progress.push_back(Count);
  all.newDay.push_back([](Call& call) {
    for (const auto& task : call.tables.Tasks.DataList())
      if (task.Type == Cfg::TaskType::Daily) call.My<Tasks>().tasks[task.Id] = {};
    call.Progress<Cfg::Task::LoginDays>();
  });
  all.tellDay.push_back(TellAll);
  all.tell.push_back(TellAll);
  all.Add("api/v1/task/GetAllTaskData", TellAll);
  all.Add("api/v1/task/TaskTimeChange", [](Call& call) {
    call.Reply<G::TaskTimeChangeResponse>().set_last_login_time(static_cast<double>(call.now));
    TellAll(call);
  });
  all.Add("api/v1/task/WatchAd", [](Call& call) { call.Progress<Cfg::Task::WatchAd>(); });
  all.Add("api/v1/task/ReceiveReward", TakeReward);
  all.Add("api/v1/task/OneKeyReceiveReward", TakeAllRewards);
}

}  // namespace Backend
