#pragma once
#include <memory>

namespace App::Runtime::Modules {

class ITaskData;

/// The task that leads a new player on. There is one at a time.
class IGuideTaskModel {
 public:
  virtual ~IGuideTaskModel() = default;
  /// Null when all are done.
  virtual std::shared_ptr<ITaskData> CurrActiveTask() const = 0;
};

class IGuideTaskSystem {
 public:
  virtual ~IGuideTaskSystem() = default;
  /// Of the present task, if it is done.
  virtual void ReceiveReward() = 0;
};

struct SuccessReceiveGuideTaskRewardEvent {};
struct GuideTaskProgressChangeEvent {};
struct CurrGuideTaskChangeEvent {};

}  // namespace App::Runtime::Modules
