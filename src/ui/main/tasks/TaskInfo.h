#pragma once
#include "game/core/tasks/ITaskData.h"
#include "ui/kit/GeneralItem.h"
#include "ui/kit/GeneralProgressBar.h"

namespace App::Runtime::View {

/// A task's goal, progress and reward.
class TaskInfo : public Engine::Component {
 public:
  Engine::Ref<GeneralItem> generalItem;
  Engine::Ref<Engine::Text> desc;
  Engine::Ref<GeneralProgressBar> progressBar;

  /// With `showCanReceiveRewardFx` the reward shines once it can be claimed.
  void Set(const Modules::ITaskData& task, bool showCanReceiveRewardFx = false);
};
BOOST_DESCRIBE_STRUCT(TaskInfo, (), (generalItem, desc, progressBar))

}  // namespace App::Runtime::View
