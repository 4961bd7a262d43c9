/*
 * Declares a waiting screen driven by a late-update listener that is registered on show and
 * removed on close.
 */
#pragma once
#include "engine/ui/Graphics.h"
#include "framework/base/architecture/IUnregister.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

struct WaitingViewController : UIController {
  Engine::Ref<Engine::SceneObject> target;  // turns
  Engine::Ref<Engine::Image> image;
};
BOOST_DESCRIBE_STRUCT(WaitingViewController, (UIController), (target, image))

class WaitingView : public RecordScreen<WaitingViewController, WaitingViewParam> {
 protected:
  void OnShow() override;
  void OnClose() override;

 private:
  void OnLateUpdate();

  Brook::Runtime::IUnregister lateUpdate_;
  // The first is the moment of the last turn, the second the unscaled time this show has lasted.
  double lastRotationTime_ = 0, totalRotationTime_ = 0;
};

}  // namespace App::Runtime::View
