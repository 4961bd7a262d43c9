#pragma once
#include "ui/kit/FeatureButton.h"
#include "ui/main/lobby/LobbyPart.h"
#include "ui/main/tasks/TaskInfo.h"

namespace App::Runtime::View {

struct MainTaskSubViewController : Kestrel::Core::UI::UISubController {
  Engine::Ref<Engine::Button> btnGuideTask;  // claims the reward
  Engine::Ref<TaskInfo> taskInfo;
  Engine::Ref<FeatureButton> btnTask1;
  Engine::Ref<Engine::SceneObject> HasGuideTaskRoot;
};
BOOST_DESCRIBE_STRUCT(MainTaskSubViewController, (), (btnGuideTask, taskInfo, btnTask1, HasGuideTaskRoot))

/// The button that opens the tasks, and the guide task for new players.
class MainTaskSubView : public LobbyPart<MainTaskSubViewController> {
 public:
  explicit MainTaskSubView(Engine::Ref<Kestrel::Core::UI::UISubController> controller);
  void Refresh() override;
};

}  // namespace App::Runtime::View
