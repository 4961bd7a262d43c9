#pragma once
#include "engine/core/ComponentType.h"
#include "game/core/GameArchitecture.h"

namespace Cfg {
enum class FeatureType : int32_t;
}

namespace App::Runtime::View {

/// Hides its object while a feature is locked, if players aren't to know of it before.
class FeatureUnlock : public Engine::Component, public GameController {
 public:
  Cfg::FeatureType type{};

  void Set(Cfg::FeatureType feature);
  void OnStart() override { Set(type); }

 private:
  void Refresh();

  bool hidden_ = false;  // by this component
  Engine::ScopedSubscription listening_;
};
BOOST_DESCRIBE_STRUCT(FeatureUnlock, (), (type))

}  // namespace App::Runtime::View
