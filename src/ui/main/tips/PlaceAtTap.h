#pragma once
#include "engine/core/Input.h"
#include "engine/ui/Layout.h"
#include "framework/base/extensions/RectTransformExtension.h"

namespace App::Runtime::View {

/// The pivot that a panel has by its template: on this side of the tap it stands where there is room.
struct TapSide : Engine::Component {
  std::optional<Engine::Vector2> pivot;
};

/// Puts a panel so many units above the last tap, or below or beside it where it would leave the screen. `pivot` is
/// used in place of the template's.
inline void PlaceAtTap(Engine::RectTransform& panel, float offsetY, std::optional<Engine::Vector2> pivot = {}) {
  auto& side = panel.Object().GetOrAdd<TapSide>();
  if (!side.pivot) side.pivot = panel.Pivot();  // another one each time the panel had no room
  Engine::RebuildLayout(panel);                 // it has to fit with what it shows now
  Brook::Runtime::RestrictWithinScreenRangeAuto(panel, Engine::Input::Current().PointerPosition(), {0, offsetY},
                                                pivot.value_or(*side.pivot));
}

}  // namespace App::Runtime::View
