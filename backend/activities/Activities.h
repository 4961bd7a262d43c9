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

/// The end of activities that never end.
constexpr int64_t Never = 253370764800;  // 9999

/// The period in which the activity is open now, or else the next one, or the last. Days are counted from the player's
/// first day.
Rules::Span OpenTimeOf(const Cfg::OperationActivityCfg& activity, int64_t firstDay, int64_t now);

/// Whether the activity is open to the player now.
bool IsOn(const Call& call, const Cfg::OperationActivityCfg& activity);

/// The server's side of a kind of activity, registered in `Features::activities`. Its file also has its part of the
/// player's record, by activity id, and its handlers.
struct ActivityKind {
  using Row = Cfg::OperationActivityCfg;
  /// Called before anything else when the activity opens to the player, perhaps not for the first time: resets his
  /// state.
  std::function<void(Call&, const Row&)> begin;
  /// Adds what the client needs to know besides the opening times. Called only while the activity is open.
  std::function<void(Call&, const Row&, App::Protobuf::OperationActivityData&)> tell;
  /// Called when the activity is over. Returns the rewards that the player has earned but not claimed; he gets them by
  /// mail.
  std::function<Items(Call&, const Row&)> leftovers;
};

/// Adds everything that the client knows about activities to the reply, for example after a claim.
void TellActivities(Call& call);

/// The open activities of a kind.
std::vector<const Cfg::OperationActivityCfg*> OpenActivities(Call& call, Cfg::OperationActivityType kind);
/// The activity that a request names. Refuses if it isn't open, or is of another kind.
const Cfg::OperationActivityCfg& OpenActivity(Call& call, int32_t id, Cfg::OperationActivityType kind);

/// A task of an event.
struct EventTask {
  int32_t progress = 0;
  bool taken = false;
};
BOOST_DESCRIBE_STRUCT(EventTask, (), (progress, taken))

/// Starts a task. Values that the player has reached before count for it, earlier actions don't.
EventTask BeginTask(const Call& call, const Cfg::Task::TaskConType& goal);
/// Handles an event of `Features::progress`. Returns whether the task has progressed.
bool CountTask(int32_t& progress, const Cfg::Task::TaskConType& goal, int32_t kind, int32_t value, bool absolute);
/// Whether the task is done. A condition without a number is met from the start.
bool IsDone(int32_t progress, const Cfg::Task::TaskConType& goal);

}  // namespace Backend
