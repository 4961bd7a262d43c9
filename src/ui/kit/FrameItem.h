#pragma once
#include "engine/ui/Widgets.h"

namespace App::Runtime::View {

/// One frame for the player's head, in a `GeneralFrameItem`.
class FrameItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> FrameImage, FrameChoose;    // FrameChoose: around the chosen one
  Engine::Ref<Engine::SceneObject> TempShow, FrameLock;  // in use; not owned
  int32_t FrameID = 0;
  std::function<void(int32_t id)> onSelect;

  void FrameSet(int32_t id) { FrameID = id; }
  void ChooseHeadPortrait(int32_t id) {
    FrameID = id;
    if (onSelect) onSelect(id);
  }

  void OnAwake() override {
    Object().GetOrAdd<Engine::Button>().SetClick([this] { ChooseHeadPortrait(FrameID); });
  }
};
BOOST_DESCRIBE_STRUCT(FrameItem, (), (FrameImage, FrameChoose, TempShow, FrameLock))

}  // namespace App::Runtime::View
