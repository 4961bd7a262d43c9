/*
 * Writes sorting layers and orders into drawables: UIOrder gives a whole branch the same values on
 * request, while PositionRendererSorter recomputes one object's order from its height at
 * intervals.
 */
#include "framework/services/widgets/UIOrder.h"

#include "engine/ui/Canvas.h"

namespace Kestrel::Core::UI {

void UIOrder::Refresh() {
  int layer = Engine::SortingLayers::Shared().Id(sortingLayerName);
  auto& canvas = Object().GetOrAdd<Engine::Canvas>();
  canvas.overrideSorting = true;
  for (auto* drawable : Object().GetAllBelow<Engine::Drawable>(true)) {
    // Canvases further down keep their own sorting; only this object's canvas is changed.
    if (drawable != &canvas && dynamic_cast<Engine::Canvas*>(drawable)) continue;
    drawable->sortingLayer = layer;
    drawable->sortingOrder = sortingOrder;
  }
}

void PositionRendererSorter::OnLateUpdate() {
  timer_ -= Engine::GetClock().deltaTime;
  if (timer_ > 0) return;
  timer_ = interval;
  // With base 5000 and offset 0, a height of 120 gives 4880 and a height of 20 gives 4980, so the
  // lower object has the higher order.
  if (auto* drawable = Object().Get<Engine::Drawable>())
    drawable->sortingOrder = Engine::Saturate<int>(static_cast<float>(sortingOrderBase) - Object().Position().y -
                                                   static_cast<float>(offset));
  if (runOnlyOnce) Engine::Destroy(this);
}

}  // namespace Kestrel::Core::UI
