#pragma once
#include "engine/draw/Camera.h"
#include "framework/services/widgets/SetPropertyUtility.h"

namespace Kestrel::Core::UI {

/// Lifts a branch of a screen to a sorting layer and order of its own: its canvas, and every sprite, skeleton and
/// particle effect below.
class UIOrder : public Engine::Component {
 public:
  // Later changed by the functions below.
  std::string sortingLayerName;
  int sortingOrder = 0;

  void SetSortingLayerName(const std::string& name) {
    if (SetPropertyUtility::SetClass(sortingLayerName, name)) Refresh();
  }
  void SetSortingOrder(int order) {
    if (SetPropertyUtility::SetStruct(sortingOrder, order)) Refresh();
  }
  /// Call it after adding something below.
  void Refresh();
  void OnStart() override { Refresh(); }
};
BOOST_DESCRIBE_STRUCT(UIOrder, (), (sortingLayerName, sortingOrder))

/// Draws what stands lower in the world in front: the order of its object's picture follows from its height.
class PositionRendererSorter : public Engine::Component {
 public:
  int sortingOrderBase = 5000;
  int offset = 0;
  bool runOnlyOnce = false;
  float interval = 0.1f;  // seconds of game time

  void OnLateUpdate() override;

 private:
  float timer_ = 0;
};
BOOST_DESCRIBE_STRUCT(PositionRendererSorter, (), (sortingOrderBase, offset, runOnlyOnce, interval))

}  // namespace Kestrel::Core::UI
