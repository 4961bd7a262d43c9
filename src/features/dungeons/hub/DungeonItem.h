#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/FeatureLock.h"

namespace Cfg {
enum class FeatureType : int32_t;
}

namespace App::Runtime::View {

/// The entry of a mode: its picture, with its name, red dot and lock on top. If the feature's row names the mode's
/// screen, the template is all it needs:
///
///   <Use template="DungeonItem" type="HigherDungeon" picture="PictureHeavens"/>
class DungeonItem : public Engine::Component, public GameController {
 public:
  Cfg::FeatureType type{};  // set by the template, unless code sets it
  Engine::Ref<Engine::Button> btn;
  Engine::Ref<Engine::Text> txtName;
  Engine::Ref<FeatureLock> lock;

  /// A tap opens the screen that the feature's row names, or runs `onClick` if the row names none.
  void Set(Cfg::FeatureType feature, std::function<void()> onClick = {});

  void OnStart() override;

 private:
  Engine::ScopedSubscription translated_;
};
BOOST_DESCRIBE_STRUCT(DungeonItem, (), (type, btn, txtName, lock))

}  // namespace App::Runtime::View
