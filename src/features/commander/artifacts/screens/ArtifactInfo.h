#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/GeneralStarBar.h"

namespace App::Runtime::View {

/// A large picture of an artifact, with its name, level, stars and main attribute.
class ArtifactInfo : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Text> _txtName, _txtLevel, _txtAttr;
  Engine::Ref<Engine::Image> _imgQuality;
  Engine::Ref<Engine::SceneObject> levelBox;
  Engine::Ref<GeneralStarBar> _starBar;
  Engine::Ref<Engine::SkeletonGraphic> _sgIcon, _sgUpgradeLevel;

  void Set(int32_t artifactId, bool isUpgrade);

 private:
  std::string spine_;
};
BOOST_DESCRIBE_STRUCT(ArtifactInfo, (),
                      (_txtName, _txtLevel, _txtAttr, _imgQuality, levelBox, _starBar, _sgIcon, _sgUpgradeLevel))

}  // namespace App::Runtime::View
