#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/interfaces/items/GeneralItemData.h"
#include "ui/kit/RedDotListener.h"

namespace Cfg {
enum class QualityType : int32_t;
}

namespace App::Runtime::View {

/// The cell of one item, wherever the game lists items. It ignores an item that the catalogue lacks.
class GeneralItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> background, icon;
  Engine::Ref<Engine::Text> count, step;
  Engine::Ref<Engine::SkeletonGraphic> sgQualityVFX, sgCanReceiveVFX;
  Engine::Ref<Engine::SceneObject> goLock, goReceived, goUpgrade, goFragment;
  Engine::Ref<RedDotListener> redDotListener;

  void Set(const GeneralItemData& data);
  void SetCountStr(std::string_view text);
  /// Replaces the item's tips until the next `Set`.
  void SetButtonListener(std::function<void()> action);
};
BOOST_DESCRIBE_STRUCT(GeneralItem, (),
                      (background, icon, count, step, sgQualityVFX, sgCanReceiveVFX, goLock, goReceived, goUpgrade,
                       goFragment, redDotListener))

/// The frame of a quality, and the light around it if it has one.
void ShowQuality(Cfg::QualityType quality, Engine::Image& background, Engine::SkeletonGraphic& effect);

}  // namespace App::Runtime::View

// Instantiated once, in GeneralItem.cpp, instead of in each file that uses them.
extern template const Engine::ComponentType& Engine::TypeOf<App::Runtime::View::GeneralItem>();
