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
  /// Those open to the player, in the order of their display.
  virtual std::vector<std::shared_ptr<Task>> GetAllTaskByType(Cfg::TaskType type) const = 0;
  /// Of that type, or of any when `isJudgeType` is false.
  virtual bool HaveCanReceiveRewardTask(bool isJudgeType, Cfg::TaskType type) const = 0;

  // What cannot be claimed is not asked for.
  virtual void ReceiveReward(int32_t id) = 0;
  virtual void OneKeyReceiveReward() = 0;
  /// Opens the screen where such a goal is worked on and closes those given. A locked feature is told by a toast, and
  /// everything stays as it is.
  virtual void JumpToView(const Cfg::Task::TaskConType& type, const std::vector<std::type_index>& closeViews) = 0;
  /// Lets the player send the game to his friends, with his id, where the host of the game has friends.
  virtual void ShareGame(int64_t playerId) = 0;
};

}  // namespace App::Runtime::Modules
