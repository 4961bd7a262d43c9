#pragma once
#include <memory>

namespace App::Runtime::Modules {

class ITaskData;

/// The current task of the guide for new players. There is one at a time.
class IGuideTaskModel {
 public:
  virtual ~IGuideTaskModel() = default;
  /// Null once all are done.
  virtual std::shared_ptr<ITaskData> CurrActiveTask() const = 0;
};

class IGuideTaskSystem {
 public:
  virtual ~IGuideTaskSystem() = default;
  /// Claims the reward of the current task, if it is done.
  virtual void ReceiveReward() = 0;
};

struct SuccessReceiveGuideTaskRewardEvent {};
struct GuideTaskProgressChangeEvent {};
struct CurrGuideTaskChangeEvent {};

}  // namespace App::Runtime::Modules
