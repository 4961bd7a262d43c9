/*
 * Works out from the tables, the player's first day and the time which activities are open, and
 * keeps the record of running ones in step. Refresh compares the two, calls a kind's `leftovers`
 * and `begin` where a run ended or started, and sets `changed`; TellActivities reports the
 * activities and clears it. The hook in `after` thus sends an update when a change is still
 * untold. Task progress for events is counted here too, as are the best values reached, from which
 * new tasks start.
 */
#include "activities/Activities.h"

#include "Features.h"
#include "Mails.h"
#include "Players.h"
#include "config/Tables.h"
#include "config/economy/Activities.h"
#include "game/activity_records.pb.h"

/// Operation activities, and when each of them is open to a player. Each kind has a file of its own.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::OperationActivityCfg;

struct Activities {
  static constexpr std::string_view Record = "activities";
  std::map<int32_t, int64_t> running;  // the open activities, and since when each of them is open
  std::map<int32_t, int32_t> reached;  // the best value reached so far, by type of task condition
  bool changed = false;                // something has changed since the client was last informed
};
BOOST_DESCRIBE_STRUCT(Activities, (), (running, reached, changed))

int64_t MomentOf(const Cfg::OperationActivityOpenType* time, int64_t firstDay, int64_t forever) {
  // Day 1 is the player's first day, hence the minus one: Day 3 is two days after it.
  if (const auto* day = dynamic_cast<const Cfg::ActivityOpenType::StartDay*>(time))
    return Rules::At(DaysLater(firstDay, day->Day - 1), day->Hour, day->Minute, day->Second);
  if (const auto* date = dynamic_cast<const Cfg::ActivityOpenType::WorldDay*>(time)) return Rules::MomentOf(*date);
  // Other kinds of time set no limit: OpenTimeOf passes the start of the first day for the
  // beginning and Never for the end.
  return forever;
}

const ActivityKind* KindOf(const Call& call, const OperationActivityCfg& row) {
  auto kind = call.features.activities.find(row.ActivityType);
  return kind == call.features.activities.end() ? nullptr : &kind->second;
}

/// Opens and closes activities whose time has come.
void Refresh(Call& call) {
  auto& mine = call.My<Activities>();
  for (const auto& row : call.tables.OperationActivity.DataList()) {
    const ActivityKind* kind = KindOf(call, row);
    Rules::Span run = OpenTimeOf(row, call.My<Player>().createdAt, call.now);
    bool isOpen = kind && run.Contains(call.now);
    auto running = mine.running.find(row.ID);
    bool wasOpen = running != mine.running.end();
    // In another time zone, the stored start is some hours off. On its first day, a run goes on even if it would only
    // begin later there; after that, its middle shows whether it is still the same run.
    if (wasOpen && Rules::Span{running->second, running->second + Day}.Contains(call.now)) continue;
    // Skips activities without a change. If the stored start of a 7-day run is 2 hours off, its
    // middle still falls in the same run; the middle of the previous run lies before the new
    // start, so a repeated activity begins afresh.
    if (isOpen ? wasOpen && run.Contains(running->second + (run.end - run.start) / 2) : !wasOpen) continue;
    mine.changed = true;
    // Has to come before `begin`, which resets the state that the unclaimed rewards are worked out
    // from.
    if (kind && kind->leftovers && wasOpen) SendUnclaimed(call, kind->leftovers(call, row));
    if (isOpen) {
      // Stored before `begin` runs, so that a Refresh from within it would find the activity
      // running and not begin it again.
      mine.running[row.ID] = run.start;
      if (kind->begin) kind->begin(call, row);
    } else {
      // A closed activity gets this far only if it was running, so the iterator points to an
      // entry.
      mine.running.erase(running);
    }
  }
}

}  // namespace

void TellActivities(Call& call) {
  Refresh(call);
  auto& reply = call.Reply<G::OperationActivityDataResponse>();
  reply.Clear();
  for (const auto& row : call.tables.OperationActivity.DataList()) {
    const ActivityKind* kind = KindOf(call, row);
    if (!kind) continue;
    Rules::Span run = OpenTimeOf(row, call.My<Player>().createdAt, call.now);
    auto& activity = *reply.add_activity_data();
    auto& state = *activity.mutable_open_state();
    state.set_id(row.ID);
    state.set_is_open(run.Contains(call.now));
    state.set_start_time(run.start);
    state.set_end_time(run.end);
    if (state.is_open() && kind->tell) kind->tell(call, row, activity);
  }
  call.My<Activities>().changed = false;
}

Rules::Span OpenTimeOf(const OperationActivityCfg& activity, int64_t firstDay, int64_t now) {
  Rules::Span run{MomentOf(activity.StartTime.get(), firstDay, StartOfDay(firstDay)),
                  MomentOf(activity.OverTime.get(), firstDay, Never)};
  if (activity.Duration <= 0 || now < run.end) return run;
  // Whole periods since the first start, in calendar days. With a start on day 100 and a Duration
  // of 7, day 117 gives 17 / 7 * 7 = 14, so this run began on day 114. If it is over already, the
  // one from day 121 is returned.
  int64_t days = (DayNumber(now) - DayNumber(run.start)) / activity.Duration * activity.Duration;
  auto later = [&](int64_t moment) { return DaysLater(moment, days) + moment - StartOfDay(moment); };
  Rules::Span next{later(run.start), later(run.end)};
  if (now < next.end) return next;
  days += activity.Duration;
  return {later(run.start), later(run.end)};
}

// Worked out anew without touching the record, whereas OpenActivities goes by `running` after a
// Refresh.
bool IsOn(const Call& call, const OperationActivityCfg& activity) {
  return OpenTimeOf(activity, call.My<Player>().createdAt, call.now).Contains(call.now);
}

std::vector<const OperationActivityCfg*> OpenActivities(Call& call, Cfg::OperationActivityType kind) {
  Refresh(call);
  std::vector<const OperationActivityCfg*> open;
  for (const auto& row : call.tables.OperationActivity.DataList())
    if (row.ActivityType == kind && call.My<Activities>().running.contains(row.ID)) open.push_back(&row);
  return open;
}

// The row belongs to the tables, so the reference outlives the temporary vector.
const OperationActivityCfg& OpenActivity(Call& call, int32_t id, Cfg::OperationActivityType kind) {
  for (const auto* row : OpenActivities(call, kind))
    if (row->ID == id) return *row;
  throw Refusal("活动已结束");
}

EventTask BeginTask(const Call& call, const Cfg::Task::TaskConType& goal) {
  // AddActivities puts only absolute values in `reached`, which is why actions counted earlier
  // don't carry over.
  return {.progress = Engine::At(call.My<Activities>().reached, goal.GetTypeId())};
}

bool CountTask(int32_t& progress, const Cfg::Task::TaskConType& goal, int32_t kind, int32_t value, bool absolute) {
  if (goal.GetTypeId() != kind) return false;
  // From a progress of 3, an absolute 5 gives 5 and an absolute 2 changes nothing, while a
  // relative 2 gives 5. The exchange returns the old number, so the result is true only for a real
  // change.
  int32_t reached = absolute ? std::max(progress, value) : progress + value;
  return std::exchange(progress, reached) != reached;
}

bool IsDone(int32_t progress, const Cfg::Task::TaskConType& goal) {
  const auto* counted = dynamic_cast<const Cfg::Task::TaskConTypeNum*>(&goal);
  return !counted || progress >= counted->Num;
}

void AddActivities(Features& all) {
  all.progress.push_back([](Call& call, int32_t kind, int32_t value, bool absolute) {
    if (!absolute) return;
    int32_t& reached = call.My<Activities>().reached[kind];
    reached = std::max(reached, value);
  });
  all.newDay.push_back(Refresh);
  all.enter.push_back(Refresh);
  all.tell.push_back(TellActivities);
  all.tellDay.push_back(TellActivities);
  all.after.push_back([](Call& call) {
    Refresh(call);
    if (call.My<Activities>().changed) TellActivities(call);
  });
}

}  // namespace Backend
