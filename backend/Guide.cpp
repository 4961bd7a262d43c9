/*
 * Stores which tutorial groups the client reports as seen, and leads the player through a chain of
 * tasks. Count raises the progress of tasks as things happen, whether or not their turn has come.
 * ActiveTask finds the first one not taken yet, and only that one can be claimed by TakeReward or
 * passed over by SkipTask; setting `taken` is what moves the chain on.
 */
#include "Backend.h"
#include "Features.h"
#include "config/Tables.h"
#include "config/economy/Guides.h"
#include "game/records.pb.h"
#include "game/requests_players.pb.h"
#include "game/tasks.pb.h"

/// The parts of the tutorial that the player has seen, and the guide tasks, which come one after another.
namespace Backend {
namespace {

namespace G = App::Protobuf;

struct Guide {
  static constexpr std::string_view Record = "guide";
  std::string groups = "[]";  // in the client's own format
  std::map<int32_t, EventTask> tasks;
};
BOOST_DESCRIBE_STRUCT(Guide, (), (groups, tasks))

void Tell(Call& call) { call.Reply<G::GetGuideDataResponse>().set_completed_group_ids(call.My<Guide>().groups); }

void Update(Call& call) {
  const std::string& groups = call.Get<G::UpdateGuideDataRequest>().completed_group_ids();
  // The text is kept and sent back as it came, so it is checked here: at most 10000 bytes, and a
  // JSON list of integers.
  if (groups.size() > 10000 || !Engine::Json::TryRead<std::vector<int32_t>>(groups))
    throw Refusal("This is no list of groups.");
  call.My<Guide>().groups = groups;
  call.Reply<G::UpdateGuideDataResponse>();
}

// --- Tasks

/// The first task whose reward hasn't been claimed; 0: none.
int32_t ActiveTask(const Call& call) {
  // The order of the table's rows decides, not their ids. A task that has no record yet counts as
  // not taken.
  for (const auto& row : call.tables.GuideTask.DataList())
    if (!Engine::At(call.My<Guide>().tasks, row.Id).taken) return row.Id;
  return 0;
}

void TellTask(const Call& call, int32_t id, G::GuideTaskInfoData& info) {
  EventTask task = Engine::At(call.My<Guide>().tasks, id);
  const auto* counted = dynamic_cast<const Cfg::Task::TaskConTypeNum*>(&*call.tables.GuideTask.Get(id).Condition);
  info.set_id(id);
  // Only the shown number is capped: 8 of 5 is sent as 5, while the record keeps 8. Conditions of
  // other types are sent uncapped.
  info.set_progress(counted ? std::min(task.progress, counted->Num) : task.progress);
  info.set_is_receive(task.taken);
}

void TellTasks(Call& call) {
  auto& reply = call.Reply<G::GetAllGuideTaskDataResponse>();
  // The reply may already hold tasks from earlier in this request; without clearing, they would be
  // listed twice.
  reply.Clear();
  for (const auto& row : call.tables.GuideTask.DataList()) TellTask(call, row.Id, *reply.add_task_list());
  reply.set_curr_active_task(ActiveTask(call));
}

void TakeReward(Call& call) {
  int32_t id = call.Get<G::ReceiveTaskRewardRequest>().id();
  const auto* row = call.tables.GuideTask.GetOrDefault(id);
  if (!row || id != ActiveTask(call)) throw Refusal("There is no such task.");
  // A reference into the record: the claim marks the task itself, so the ActiveTask below already
  // finds the next one.
  EventTask& task = call.My<Guide>().tasks[id];
  call.Claim(task.taken, IsDone(task.progress, *row->Condition), {row->Rewards});
  auto& reply = call.Reply<G::ReceiveGuideTaskRewardResponse>();
  TellTask(call, id, *reply.mutable_task_data());
  reply.set_curr_active_task(ActiveTask(call));
}

/// For developers: the next task follows, without a reward.
void SkipTask(Call& call) {
  int32_t id = ActiveTask(call);
  if (!call.options.developer || !id) throw Refusal("There is no such task.");
  call.My<Guide>().tasks[id].taken = true;
  auto& reply = call.Reply<G::SkipCurrGuideTaskResponse>();
  TellTask(call, id, *reply.mutable_last_task_data());
  reply.set_curr_active_task(ActiveTask(call));
}

void Count(Call& call, int32_t kind, int32_t value, bool absolute) {
  for (const auto& row : call.tables.GuideTask.DataList()) {
    // Later tasks count too, so one may be complete as soon as its turn comes. Only those for
    // which CountTask returns true are sent.
    if (CountTask(call.My<Guide>().tasks[row.Id].progress, *row.Condition, kind, value, absolute))
      TellTask(call, row.Id, *call.Reply<G::GuideTaskProgressUpdateResponse>().add_task_list());
  }
}

}  // namespace

void AddGuide(Features& all) {
  all.progress.push_back(Count);
  all.begin.push_back([](Call& call) {
    // Only a new player with the tutorial on and `grown` off keeps the empty list. For others all
    // groups are marked as seen, in the format that Update accepts.
    if (call.options.tutorial && !call.options.grown) return;
    std::vector<int32_t> groups;
    for (const auto& group : call.tables.TbGuide.DataList()) groups.push_back(group.Id);
    call.My<Guide>().groups = Engine::Json::Text(groups);
  });
  all.tell.push_back(Tell);
  all.tell.push_back(TellTasks);
  all.Add("api/v1/Guide/GetGuideData", Tell);
  all.Add("api/v1/Guide/UpdateGuideData", Update);
  all.Add("api/v1/GuideTask/ReceiveReward", TakeReward);
  all.Add("api/v1/GM/GMSkipCurrGuideTask", SkipTask);
}

}  // namespace Backend
