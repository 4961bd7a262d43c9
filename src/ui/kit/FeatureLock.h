#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"

namespace Cfg {
enum class FeatureType : int32_t;
}

namespace App::Runtime::View {

/// What lies over the entry of a feature that isn't open yet: a padlock, and what opens it. It takes the taps and says
/// so. The entry, the object that it stands in, is hidden where players aren't to know of the feature. It follows every
/// unlock by itself.
class FeatureLock : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Button> cover;
  Engine::Ref<Engine::Text> txtLock;

  /// `None` has no lock, and leaves the entry as it is.
  void Set(Cfg::FeatureType type);

 private:
  void Refresh();

  Cfg::FeatureType type_{};
  Engine::ScopedSubscription listening_, translated_;
};
BOOST_DESCRIBE_STRUCT(FeatureLock, (), (cover, txtLock))

}  // namespace App::Runtime::View
