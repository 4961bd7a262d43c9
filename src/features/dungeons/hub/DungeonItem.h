#pragma once
#include "config/FeatureType.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/FeatureLock.h"

namespace App::Runtime::View {

/// The entry of a mode: its picture, and its name, red dot and lock above it.
class DungeonItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Button> btn;
  Engine::Ref<Engine::Text> txtName;
  Engine::Ref<FeatureLock> lock;

  /// A tap opens the screen that the feature's row names. For a row that names none it runs `onClick`.
  void Set(Cfg::FeatureType type, std::function<void()> onClick = {});
};
BOOST_DESCRIBE_STRUCT(DungeonItem, (), (btn, txtName, lock))

}  // namespace App::Runtime::View
