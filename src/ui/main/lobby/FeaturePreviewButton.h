#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"

namespace App::Runtime::View {

/// The feature that opens next. A tap shows all that bring a reward, open or not.
class FeaturePreviewButton : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Button> btn;
  Engine::Ref<Engine::Image> imgIcon;
  Engine::Ref<Engine::Text> txtName;
  Engine::Ref<Engine::SceneObject> goDesc;  // says that it opens soon

  /// It is gone once every feature is open and every reward claimed.
  void Set();
};
BOOST_DESCRIBE_STRUCT(FeaturePreviewButton, (), (btn, imgIcon, txtName, goDesc))

}  // namespace App::Runtime::View
