#pragma once
#include <typeindex>

#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/GeneralTagToggles.h"
#include "ui/main/tasks/TaskInfo.h"

namespace Cfg {
enum class TaskType : int32_t;
}
namespace Engine {
class RecyclingList;
}

namespace App::Runtime::View {

struct TaskItemData {
  std::shared_ptr<Modules::ITaskData> Task;
  std::function<void(const Modules::ITaskData&)> OnReceiveReward;
  std::type_index ParentViewType = typeid(void);  // closed when the player goes to where the task is done
};

/// A row of the tasks. Its button claims the reward, or leads to where the task is done.
class TaskItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<TaskInfo> taskInfo;
  Engine::Ref<GeneralButton> receiveBtn;
  Engine::Ref<Engine::Image> bg;

  void SetData(const TaskItemData& data);

 private:
  void GoThere(const TaskItemData& data) const;
};
BOOST_DESCRIBE_STRUCT(TaskItem, (), (taskInfo, receiveBtn, bg))

struct TaskViewController : UIController {
  Engine::Ref<GeneralResBar> ResBar;
  Engine::Ref<GeneralBack> Back;
  Engine::Ref<GeneralTagToggles> TaskToggleGroup;
  Engine::Ref<Engine::RecyclingList> TaskListAdapter;
  Engine::Ref<GeneralButton> OneKeyReceiveBtn;
  Engine::Ref<Engine::Text> txtTitle;
};
BOOST_DESCRIBE_STRUCT(TaskViewController, (UIController),
                      (ResBar, Back, TaskToggleGroup, TaskListAdapter, OneKeyReceiveBtn, txtTitle))

/// The daily and the main-line tasks.
class TaskView : public Screen<TaskViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void RefreshTask(Cfg::TaskType type, bool keepPosition = false);
  void RefreshOneKeyReceiveStatus();

  Cfg::TaskType currSelectType_{};
};

}  // namespace App::Runtime::View
