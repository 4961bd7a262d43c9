#pragma once
#include "engine/core/Input.h"
#include "engine/ui/Layout.h"
#include "framework/base/extensions/RectTransformExtension.h"

namespace App::Runtime::View {

/// Keeps the pivot that the template gives a panel: the side of the tap on which it appears if there is room.
struct TapSide : Engine::Component {
  std::optional<Engine::Vector2> pivot;
};

/// Places a panel `offsetY` units above the last tap, or below or beside it if it would leave the screen. `pivot`
/// replaces the template's.
inline void PlaceAtTap(Engine::RectTransform& panel, float offsetY, std::optional<Engine::Vector2> pivot = {}) {
  auto& side = panel.Object().GetOrAdd<TapSide>();
  if (!side.pivot) side.pivot = panel.Pivot();  // placing the panel may change it
  Engine::RebuildLayout(panel);                 // it has to fit with what it shows now
  Brook::Runtime::RestrictWithinScreenRangeAuto(panel, Engine::Input::Current().PointerPosition(), {0, offsetY},
                                                pivot.value_or(*side.pivot));
}

}  // namespace App::Runtime::View
