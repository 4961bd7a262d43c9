#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Graphics.h"

namespace App::Runtime::View {

/// A value as it is and as it will be. All texts go through the language lookup.
class ArtifactAttrChangeBar : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> _txtLabel, _txtBefore, _txtAfter;
  Engine::Ref<Engine::SkeletonGraphic> _sgVFX;

  /// Without a label the former one stays.
  void Set(std::string_view before, std::string_view after, std::string_view label = {});
  void PlayVFX() { _sgVFX->PlayAt(0); }
};
BOOST_DESCRIBE_STRUCT(ArtifactAttrChangeBar, (), (_txtLabel, _txtBefore, _txtAfter, _sgVFX))

}  // namespace App::Runtime::View
