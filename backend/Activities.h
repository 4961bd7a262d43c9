#pragma once
#include "Call.h"
#include "rules/Calendar.h"

namespace App::Protobuf {
class OperationActivityData;
}
namespace Cfg {
struct OperationActivityCfg;
enum class OperationActivityType : int32_t;
}  // namespace Cfg
namespace Cfg::Task {
struct TaskConType;
}

namespace Backend {

/// The end of what never ends.
constexpr int64_t Never = 253370764800;  // 9999

/// The time that it is on now, or else the next one, or the last. Days count from the player's first one.
Rules::Span OpenTimeOf(const Cfg::OperationActivityCfg& activity, int64_t firstDay, int64_t now);

/// Whether it is on for the player now.
bool IsOn(const Call& call, const Cfg::OperationActivityCfg& activity);

/// What a kind of activities does on the server, in `Features::activities`. It has its own part of the player's record,
/// by the activity's id, and its handlers.
struct ActivityKind {
  using Row = Cfg::OperationActivityCfg;
  /// It opens for the player, perhaps again: his state there begins anew. Comes before anything else of it.
  std::function<void(Call&, const Row&)> begin;
  /// What the client learns of it beside when it is on. Only while it is.
  std::function<void(Call&, const Row&, App::Protobuf::OperationActivityData&)> tell;
  /// It is over: what the player has won there and not taken. He gets it by mail.
  std::function<Items(Call&, const Row&)> leftovers;
};

/// Tells all that the client knows of activities: the answer to a claim.
void TellActivities(Call& call);

/// Those of a kind that are open now.
std::vector<const Cfg::OperationActivityCfg*> OpenActivities(Call& call, Cfg::OperationActivityType kind);
/// The one that a request names; refuses what isn't open, or is of another kind.
const Cfg::OperationActivityCfg& OpenActivity(Call& call, int32_t id, Cfg::OperationActivityType kind);

/// A task that an event lists.
struct EventTask {
  int32_t progress = 0;
  bool taken = false;
};
BOOST_DESCRIBE_STRUCT(EventTask, (), (progress, taken))

/// One that begins now: what the player has reached before counts, what he has done doesn't.
EventTask BeginTask(const Call& call, const Cfg::Task::TaskConType& goal);
/// What `Features::progress` tells. Whether a task went on by it.
bool CountTask(int32_t& progress, const Cfg::Task::TaskConType& goal, int32_t kind, int32_t value, bool absolute);
/// Whether its goal is reached; those without a number are from the start.
bool IsDone(int32_t progress, const Cfg::Task::TaskConType& goal);

}  // namespace Backend
