/*
 * Runs two types of activity that reward purchases: one counts the days with a purchase, the other
 * adds up the amounts. Both keep an Event for each activity, which Begin resets. The days come
 * from the player's own paidDays, while AddToSums adds each payment to the sums of the open
 * activities. IsReached has an overload for the rows of either table, so that claims and leftovers
 * apply the same test.
 */
#include "Features.h"
#include "Players.h"
#include "config/Tables.h"
#include "config/economy/Activities.h"
#include "game/activities.pb.h"
#include "game/activity_records.pb.h"

/// Rewards for the number of days with a purchase, and for the total amount.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::OperationActivityCfg;
using Cfg::OperationActivityType;

struct Event {
  int32_t before = 0;          // how many days with a purchase the player had before it began
  // Only AddToSums raises this, so it stays 0 for RechargeDay activities.
  int32_t sum = 0;             // in units of 0.1 yuan
  // Ids of claimed rows, from the table that belongs to the activity's type.
  std::vector<int32_t> taken;  // rows
};
BOOST_DESCRIBE_STRUCT(Event, (), (before, sum, taken))

struct RechargeEvents {
  static constexpr std::string_view Record = "rechargeEvents";
  std::map<int32_t, Event> events;  // by activity
};
BOOST_DESCRIBE_STRUCT(RechargeEvents, (), (events))

Event& Mine(Call& call, int32_t activity) { return call.My<RechargeEvents>().events[activity]; }

void Begin(Call& call, const OperationActivityCfg& activity) {
  // Assigns a whole new Event, so the sum and the claimed rows of an earlier run with the same id
  // are cleared too.
  Mine(call, activity.ID) = {.before = call.My<Player>().paidDays};
}

// With 5 paid days before the start and 8 now, 3 count, which is enough for a row with RechargeDay
// 3.
bool IsReached(const Call& call, const Event& mine, const Cfg::RechargeDayCfg& row) {
  return call.My<Player>().paidDays - mine.before >= row.RechargeDay;
}
// RechargeNum is compared directly, so it has to be in tenths of a yuan like the sum.
bool IsReached(const Call&, const Event& mine, const Cfg::AccruedRechargeCfg& row) {
  return mine.sum >= row.RechargeNum;
}

// Adds the rewards of a row that has been reached but not claimed. It doesn't mark the row as
// taken.
template <class Row>
void Collect(const Call& call, const Event& mine, const Row& row, Items& left) {
  if (IsReached(call, mine, row) && !Contains(mine.taken, row.Id)) Append(left, row.Rewards);
}

void TellDays(const Event& mine, G::OperationActivityRechargeDayData& told) {
  // This count carries the paid days from before the activity, not a number of rewards.
  told.set_receive_recharge_day_reward_count(mine.before);
  told.mutable_receive_recharge_day_reward_ids()->Assign(mine.taken.begin(), mine.taken.end());
}

void TakeDays(Call& call) {
  const auto& request = call.Get<G::ReceiveRechargeDayRewardRequest>();
  const auto& activity = OpenActivity(call, request.op_activity_id(), OperationActivityType::RechargeDay);
  // These rows aren't tied to an activity, unlike those for sums: each RechargeDay activity uses
  // the whole table.
  const auto& row = NeedRow(call.tables.RechargeDay, request.day_rewardid(), "There is no such reward.");
  Event& mine = Mine(call, activity.ID);
  call.Claim(mine.taken, row.Id, IsReached(call, mine, row), row.Rewards);
  TellDays(mine, *call.Reply<G::ReceiveRechargeDayRewardResponse>().mutable_recharge_day_data());
}

void TellSum(const Event& mine, G::OperationActivityAccruedRechargeData& told) {
  told.set_recharge_num(mine.sum);
  told.mutable_already_receive_recharge_rewards()->Assign(mine.taken.begin(), mine.taken.end());
}

void TakeSum(Call& call) {
  const auto& request = call.Get<G::ReceiveAccruedRechargeRewardRequest>();
  const auto& activity = OpenActivity(call, request.op_activity_id(), OperationActivityType::AccruedRecharge);
  const auto* row = call.tables.AccruedRecharge.GetOrDefault(request.id());
  // The table holds the rows of different activities, so one that belongs to another must be
  // turned away, or its reward would be measured against the wrong sum.
  if (!row || row->OpActivityId != activity.ID) throw Refusal("There is no such reward.");
  Event& mine = Mine(call, activity.ID);
  call.Claim(mine.taken, row->Id, IsReached(call, mine, *row), row->Rewards);
  call.Reply<G::ReceiveAccruedRechargeRewardResponse>().mutable_already_rewards()->Assign(mine.taken.begin(),
                                                                                          mine.taken.end());
}

void AddToSums(Call& call, const Cfg::MallItemCfg&, int32_t cents) {
  for (const auto* activity : OpenActivities(call, OperationActivityType::AccruedRecharge)) {
    int32_t& sum = Mine(call, activity->ID).sum;
    // Turns cents into tenths of a yuan: 3000 cents add 300. Less than 10 cents is dropped.
    sum += cents / 10;
    auto& reply = call.Reply<G::AccruedRechargeNumChangeResponse>();
    reply.set_op_activity_id(activity->ID);
    // Sends the new sum, not the increase.
    reply.set_recharge_num(sum);
  }
}

}  // namespace

void AddRechargeEvents(Features& all) {
  all.activities[OperationActivityType::RechargeDay] = {
      .begin = Begin,
      .tell = [](Call& call, const auto& activity,
                 G::OperationActivityData& told) { TellDays(Mine(call, activity.ID), *told.mutable_recharge_day()); },
      .leftovers =
          [](Call& call, const auto& activity) {
            Items left;
            // Goes through the whole table, just as TakeDays accepts any of its rows.
            for (const auto& row : call.tables.RechargeDay.DataList())
              Collect(call, Mine(call, activity.ID), row, left);
            return left;
          }};
  all.activities[OperationActivityType::AccruedRecharge] = {
      .begin = Begin,
      .tell =
          [](Call& call, const auto& activity, G::OperationActivityData& told) {
            TellSum(Mine(call, activity.ID), *told.mutable_accrued_recharge());
          },
      .leftovers =
          [](Call& call, const auto& activity) {
            Items left;
            // Keeps to the activity's own rows, by the same rule as TakeSum.
            for (const auto& row : call.tables.AccruedRecharge.DataList())
              if (row.OpActivityId == activity.ID) Collect(call, Mine(call, activity.ID), row, left);
            return left;
          }};
  all.paid.push_back(AddToSums);
  all.Add("api/v1/operationActivity/ReceiveRechargeDayReward", TakeDays);
  all.Add("api/v1/operationActivity/ReceiveAccruedRechargeReward", TakeSum);
}

}  // namespace Backend
