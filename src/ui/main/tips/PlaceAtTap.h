#pragma once
#include "engine/core/Input.h"
#include "engine/ui/Layout.h"
#include "framework/base/extensions/RectTransformExtension.h"

namespace App::Runtime::View {

/// Puts a panel so many units above the last tap, or below or beside it where it would leave the screen.
inline void PlaceAtTap(Engine::RectTransform& panel, float offsetY, Engine::Vector2 pivot) {
  Engine::RebuildLayout(panel);  // it has to fit with what it shows now
  Brook::Runtime::RestrictWithinScreenRangeAuto(panel, Engine::Input::Current().PointerPosition(), {0, offsetY}, pivot);
}

}  // namespace App::Runtime::View
