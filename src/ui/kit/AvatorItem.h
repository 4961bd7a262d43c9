#pragma once
#include "engine/ui/Widgets.h"

namespace App::Runtime::View {

/// One portrait in the grid of those that a player can choose from. The grid, which knows who owns what, sets its
/// marks.
class AvatorItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> AvatorImage, AvatorChoose, AvatorBg;  // AvatorChoose: around the chosen one
  Engine::Ref<Engine::SceneObject> TempShow, AvatorLock;           // in use; not owned
  int32_t AvatorID = 0;
  std::function<void(int32_t id)> onSelect;

  /// From then on it stands for this portrait.
  void AvatorSet(int32_t id) { AvatorID = id; }
  void ChooseHeadPortrait(int32_t id) {
    AvatorID = id;
    if (onSelect) onSelect(id);
  }

  void OnAwake() override {
    Object().GetOrAdd<Engine::Button>().SetClick([this] { ChooseHeadPortrait(AvatorID); });
  }
};
BOOST_DESCRIBE_STRUCT(AvatorItem, (), (AvatorImage, AvatorChoose, AvatorBg, TempShow, AvatorLock))

}  // namespace App::Runtime::View
