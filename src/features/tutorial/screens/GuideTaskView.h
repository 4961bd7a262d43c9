#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"

namespace Cfg {
struct GuideTaskStep;
}

namespace App::Runtime::View {

struct GuideTaskViewParam {
  int32_t TaskId = 0;
  int32_t StepIndex = 1;  // the first step to show
};

struct GuideTaskViewController : UIController {
  Engine::Ref<Engine::SceneObject> goClick;
  Engine::Ref<Engine::Hole> clickHole;
  Engine::Ref<Engine::RectTransform> rtAnimation, rtTarget;
  Engine::Ref<Engine::Button> btn;
};
BOOST_DESCRIBE_STRUCT(GuideTaskViewController, (UIController), (goClick, clickHole, rtAnimation, rtTarget, btn))

/// Shows the player where to do a guide task. A tap on anything else closes it.
class GuideTaskView : public RecordScreen<GuideTaskViewController, GuideTaskViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  Engine::Task<> Play(GuideTaskViewParam param);
  /// Puts the finger on the step's target. Returns false if the target can't be found.
  bool Place(const Cfg::GuideTaskStep& step);
  void OnTap(const std::string& focusView);
  void CheckPointer();

  Engine::Task<> play_;
  bool tapped_ = false;
};

}  // namespace App::Runtime::View
