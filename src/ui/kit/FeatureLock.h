#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"

namespace Cfg {
enum class FeatureType : int32_t;
}

namespace App::Runtime::View {

/// Covers the entry of a feature that isn't open yet with a padlock and what opens it; a tap shows this as a toast.
/// Hides the entry, which is its parent object, if players aren't to know of the feature. Updates itself on every
/// unlock.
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
