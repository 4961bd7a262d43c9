#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

struct FestivalActivityViewController : UIController {
  Engine::Ref<GeneralResBar> generalResBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<Engine::SceneObject> rootTransform;  // the parent of its pages, which are shown one at a time
};
BOOST_DESCRIBE_STRUCT(FestivalActivityViewController, (UIController), (generalResBar, generalBack, rootTransform))

/// The current festival: its fund, its tasks and its board game.
class FestivalActivityView : public Screen<FestivalActivityViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  void OnSelect(Cfg::FeatureType feature);

  int32_t festival_ = 0;  // the one shown; 0 if none
};

}  // namespace App::Runtime::View
