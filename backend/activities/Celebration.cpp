/*
 * Runs one celebration at a time, chosen by the player's day. Refresh keeps the stored state in
 * line with it: when the celebration changes, it mails what was earned but not claimed, empties
 * the state and starts the new tasks. Claims and purchases enter through Join, which refuses what
 * isn't available and then refreshes; progress events enter through Count. Offers sold for money
 * pass the check in `order` instead and are recorded by `paid`. The points that prizes need aren't
 * stored but counted from the claimed tasks.
 */
#include "Features.h"
#include "Mails.h"
#include "Players.h"
#include "config/Tables.h"
#include "config/UnlockConditions.h"
#include "config/economy/Activities.h"
#include "config/economy/Shops.h"
#include "game/events.pb.h"
#include "game/records.pb.h"
#include "game/requests_players.pb.h"

/// The celebrations in a player's first weeks: tasks and offers for each day, and prizes for completed tasks.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::SevenCelebrationDataCfg;
using Kestrel::Protobuf::ErrorCode;

struct Celebration {
  static constexpr std::string_view Record = "celebration";
  int32_t id = 0;  // the celebration that the other fields belong to
  std::map<int32_t, EventTask> tasks;
  std::vector<int32_t> nodes, offers;  // claimed prizes, and offers bought
};
BOOST_DESCRIBE_STRUCT(Celebration, (), (id, tasks, nodes, offers))

/// The current celebration, or null.
const SevenCelebrationDataCfg* RunningOne(const Call& call) {
  int32_t day = DayOf(call);
  // Both StartDay and EndDay belong to the celebration, and the first row that fits wins.
  for (const auto& row : call.tables.TbSevenCelebrationData.DataList())
    if (row.StartDay <= day && day <= row.EndDay) return &row;
  return nullptr;
}

// A task gives its point when it is claimed, not when it is done: with five done and three of them
// claimed, the result is 3.
int32_t Points(const Celebration& mine) {
  return static_cast<int32_t>(std::ranges::count_if(mine.tasks, [](const auto& task) { return task.second.taken; }));
}

/// Returns all rewards that the player has earned but not claimed. Marks the tasks as claimed, as that is what the
/// prizes count.
Items Leftovers(const Call& call, Celebration& mine) {
  Items left;
  for (auto& [id, state] : mine.tasks) {
    const auto* task = call.tables.TbSevenDayCelebrationTaskData.GetOrDefault(id);
    if (!task || state.taken || !IsDone(state.progress, *task->ConditionAndReward.Condition)) continue;
    state.taken = true;
    left.push_back(task->ConditionAndReward.Reward);
  }
  // Comes after the tasks, whose marks raise the points: four claimed tasks and two just marked
  // make 6, enough for a prize at 5. The prizes themselves aren't marked, as Refresh discards the
  // state right afterwards.
  for (const auto& node : call.tables.TbSevenDayCelebrationNodeReward.DataList())
    if (node.CelebrationId == mine.id && Points(mine) >= node.TargetNode && !Contains(mine.nodes, node.Id))
      left.push_back(node.Reward);
  return left;
}

/// The player's state in the current celebration; its id is 0 if there is none. The tasks of all days count from the
/// first day.
Celebration& Refresh(Call& call) {
  Celebration& mine = call.My<Celebration>();
  const auto* running = RunningOne(call);
  if (int32_t id = running ? running->Id : 0; mine.id != id) {
    // Leftovers reads the old id and tasks, so it has to run before the state is replaced.
    SendUnclaimed(call, Leftovers(call, mine));
    mine = {.id = id};
  }
  if (!running) return mine;
  // Tasks already in the state keep their progress; only missing ones are started, including any
  // that the table gains during a celebration.
  for (const auto& task : call.tables.TbSevenDayCelebrationTaskData.DataList())
    if (task.CelebrationId == mine.id && !mine.tasks.contains(task.Id))
      mine.tasks[task.Id] = BeginTask(call, *task.ConditionAndReward.Condition);
  return mine;
}

/// The same for a request. Refuses what isn't available yet.
template <class Row>
Celebration& Join(Call& call, const Row* row) {
  const auto* running = RunningOne(call);
  if (!running) throw Refusal("活动已结束");
  // The row was looked up by an id from the request and may be null. Once Join has returned, its
  // callers can use the row without a check of their own.
  bool isThere = row && row->CelebrationId == running->Id;
  // Rows with a Day open on that day of the celebration: with StartDay 8, the player's day 10
  // gives 10 - 8 + 1 = 3, so days 1 to 3 are available. For rows without one, the test is left out
  // at compile time.
  if constexpr (requires { row->Day; }) isThere = isThere && row->Day <= DayOf(call) - running->StartDay + 1;
  if (!isThere) throw Refusal("未达到领取条件", ErrorCode::LevelLow);
  return Refresh(call);
}

void Tell(int32_t id, const EventTask& state, G::SevenDayCelebrationTaskInfoData& task) {
  task.set_task_id(id);
  task.set_progress(state.progress);
  task.set_is_receive(state.taken);
}

void TellAll(Call& call) {
  auto& reply = call.Reply<G::SevenDayCelebrationDataResponse>();
  reply.Clear();
  const auto* running = RunningOne(call);
  reply.set_is_open(running);
  // The client is told -1 for no celebration, while the stored state uses 0.
  reply.set_celebration_id(running ? running->Id : -1);
  if (!running) return;
  const Celebration& mine = Refresh(call);
  reply.set_cur_day(DayOf(call) - running->StartDay + 1);
  // Goes back to the celebration's first day: on day 3, 1 - 3 leads to two days before today.
  reply.set_start_time(DaysLater(call.now, 1 - reply.cur_day()));
  reply.set_login_time(call.My<Player>().lastLogin);
  reply.set_login_day_count(call.My<Player>().loginDays);
  reply.set_node_point(Points(mine));
  for (int32_t id : mine.nodes) reply.add_node_reward_receive_state(id);
  for (int32_t id : mine.offers) reply.add_welfare_reward_buy_state(id);
  for (const auto& [id, state] : mine.tasks) Tell(id, state, *reply.add_task_infos());
}

void Count(Call& call, int32_t kind, int32_t value, bool absolute) {
  if (!RunningOne(call)) return;
  Celebration& mine = Refresh(call);
  for (auto& [id, state] : mine.tasks) {
    const auto* task = call.tables.TbSevenDayCelebrationTaskData.GetOrDefault(id);
    if (!task || !CountTask(state.progress, *task->ConditionAndReward.Condition, kind, value, absolute)) continue;
    auto& reply = call.Reply<G::SevenDayCelebrationTaskResponse>();
    reply.set_node_point(Points(mine));
    Tell(id, state, *reply.add_task_infos());
  }
}

void TakeTask(Call& call) {
  int32_t id = call.Get<G::ReceiveSevenDayCelebrationTaskRewardRequest>().task_id();
  const auto* task = call.tables.TbSevenDayCelebrationTaskData.GetOrDefault(id);
  Celebration& mine = Join(call, task);
  // Refresh, called by Join, has started every task of this celebration, so this finds an entry
  // and doesn't create one.
  EventTask& state = mine.tasks[id];
  call.Claim(state.taken, IsDone(state.progress, *task->ConditionAndReward.Condition),
             {task->ConditionAndReward.Reward});
  auto& reply = call.Reply<G::ReceiveSevenDayCelebrationTaskRewardResponse>();
  // Counted after the claim, since a claimed task adds a point.
  reply.set_node_point(Points(mine));
  Tell(id, state, *reply.mutable_task_info());
}

void TakeNode(Call& call) {
  int32_t id = call.Get<G::ReceiveSevenDayCelebrationNodeRewardRequest>().nodeid();
  const auto* node = call.tables.TbSevenDayCelebrationNodeReward.GetOrDefault(id);
  Celebration& mine = Join(call, node);
  // Points aren't spent on prizes: 10 points are enough for one at 5 and for another at 10.
  call.Claim(mine.nodes, id, Points(mine) >= node->TargetNode, {node->Reward});
  call.Reply<G::ReceiveSevenDayCelebrationNodeRewardResponse>().set_node_id(id);
}

void Buy(Call& call) {
  int32_t id = call.Get<G::BuySevenDayCelebrationWelfareRewardRequest>().id();
  const auto* offer = call.tables.TbSevenDayCelebrationWelfareReward.GetOrDefault(id);
  Celebration& mine = Join(call, offer);
  // Welfare.Id refers to another table for offers sold for money. Those are refused here and go
  // through `order` and `paid`.
  const auto* package = offer->Welfare.IsCharge
                            ? nullptr
                            : call.tables.TbSevenDayCelebrationNormalPackage.GetOrDefault(offer->Welfare.Id);
  if (!package) throw Refusal("There is no such package.");
  call.Pay({package->Cost});
  call.Claim(mine.offers, id, true, package->GiftContent);
  call.Reply<G::BuySevenDayCelebrationWelfareRewardResponse>().set_welfare_reward_id(id);
}

/// The offer that sells a package for money; null for packages of other features.
const Cfg::SevenDayCelebrationWelfareRewardCfg* OfferOf(const Call& call, const Cfg::MallItemCfg& package) {
  // Leads from the shop's package to the money package, and from there to the offer with its id.
  // IsCharge has to be tested as well, because the id of an offer not sold for money refers to the
  // normal packages.
  const auto* paid = call.tables.TbSevenDayCelebrationMoneyPackage.GetByPackageId(package.PackageId);
  for (const auto& offer : call.tables.TbSevenDayCelebrationWelfareReward.DataList())
    if (paid && offer.Welfare.IsCharge && offer.Welfare.Id == paid->Id) return &offer;
  return nullptr;
}

}  // namespace

void AddCelebration(Features& all) {
  all.Unlock<Cfg::SevenDayCelebrationUnlock>([](const Call& call, const auto& condition) {
    const auto* running = RunningOne(call);
    return running && running->Id == condition.CelebrationId;
  });
  all.newDay.push_back([](Call& call) { Refresh(call); });
  all.tellDay.push_back(TellAll);
  all.tell.push_back(TellAll);
  all.progress.push_back(Count);
  all.order.push_back([](const Call& call, const Cfg::MallItemCfg& package) {
    const auto* offer = OfferOf(call, package);
    if (!offer) return;
    const auto* running = RunningOne(call);
    if (!running || running->Id != offer->CelebrationId || DayOf(call) - running->StartDay + 1 < offer->Day)
      throw Refusal("活动已结束");
    const Celebration& mine = call.My<Celebration>();
    // The call is const here, so the state can't be refreshed and may still belong to an earlier
    // celebration, whose purchases don't matter.
    if (mine.id == running->Id && Contains(mine.offers, offer->Id)) throw Refusal("已购买", ErrorCode::ReachedLimit);
  });
  all.paid.push_back([](Call& call, const Cfg::MallItemCfg& package, int32_t) {
    const auto* offer = OfferOf(call, package);
    if (!offer || offer->CelebrationId != Refresh(call).id) return;  // the celebration has ended meanwhile
    // Makes the check in `order` refuse a second purchase.
    call.My<Celebration>().offers.push_back(offer->Id);
    call.Reply<G::BuySevenDayCelebrationWelfareRewardResponse>().set_welfare_reward_id(offer->Id);
  });
  all.Add("api/v1/SevenDayCelebration/ReceiveSevenDayCelebrationTaskReward", TakeTask);
  all.Add("api/v1/SevenDayCelebration/ReceiveSevenDayCelebrationNodeReward", TakeNode);
  all.Add("api/v1/SevenDayCelebration/BuySevenDayCelebrationWelfareReward", Buy);
}

}  // namespace Backend
