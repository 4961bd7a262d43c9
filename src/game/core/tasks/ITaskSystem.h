#pragma once
#include <memory>
#include <typeindex>
#include <vector>

#include "framework/base/architecture/TypeEventSystem.h"

namespace Cfg {
enum class TaskType : int32_t;
namespace Task {
struct TaskConType;
}
}  // namespace Cfg

namespace Kestrel::App::Events {
/// The share screen of a mini-game host was opened. Only such hosts send it.
struct WxGameBeginShareEvent {
  using Bus = Brook::Runtime::GlobalBus;
};
}  // namespace Kestrel::App::Events

namespace App::Runtime::Modules {

class Task;

struct TaskProgressChangeEvent {};
struct SuccessReceiveTaskRewardEvent {};
// What can be claimed may have changed.
struct DailyTaskRewardReceiveStatusChangeEvent {};
struct MainLineTaskRewardReceiveStatusChangeEvent {};

/// Daily and main-line tasks.
class ITaskSystem {
 public:
  virtual ~ITaskSystem() = default;
  /// The tasks open to the player, in display order.
  virtual std::vector<std::shared_ptr<Task>> GetAllTaskByType(Cfg::TaskType type) const = 0;
  /// Checks tasks of that type, or of any type if `isJudgeType` is false.
  virtual bool HaveCanReceiveRewardTask(bool isJudgeType, Cfg::TaskType type) const = 0;

  // Does nothing if the reward can't be claimed.
  virtual void ReceiveReward(int32_t id) = 0;
  virtual void OneKeyReceiveReward() = 0;
  /// Opens the screen where the player can work towards such a goal, and closes the given ones. If the feature is
  /// locked, only shows a toast.
  virtual void JumpToView(const Cfg::Task::TaskConType& type, const std::vector<std::type_index>& closeViews) = 0;
  /// Lets the player send the game to his friends, with his id, where the host of the game has friends.
  virtual void ShareGame(int64_t playerId) = 0;
};

}  // namespace App::Runtime::Modules
