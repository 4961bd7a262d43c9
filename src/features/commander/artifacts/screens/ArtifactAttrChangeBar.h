#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Graphics.h"

namespace App::Runtime::View {

/// A value before and after a change. All texts are translated.
class ArtifactAttrChangeBar : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> _imgIcon;
  Engine::Ref<Engine::Text> _txtLabel, _txtBefore, _txtAfter;
  Engine::Ref<Engine::SkeletonGraphic> _sgVFX;

  /// An empty label leaves the previous one.
  void Set(std::string_view before, std::string_view after, std::string_view label = {});
  void PlayVFX() { _sgVFX->PlayAt(0); }
};
BOOST_DESCRIBE_STRUCT(ArtifactAttrChangeBar, (), (_imgIcon, _txtLabel, _txtBefore, _txtAfter, _sgVFX))

}  // namespace App::Runtime::View
