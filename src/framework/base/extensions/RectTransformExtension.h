#pragma once
#include "engine/core/RectTransform.h"

/// Keeps tips and other small panels on the screen. Screen points count in pixels from the lower left corner; each
/// function returns the panel.
namespace Brook::Runtime {

/// Moves the panel's pivot to a screen point, or as near as the panel fits.
Engine::RectTransform& RestrictWithinScreenRange(Engine::RectTransform& panel, Engine::Vector2 screenPoint);
/// The same from where it is now.
Engine::RectTransform& RestrictWithinScreenRange(Engine::RectTransform& panel);
/// Places the panel beside a screen point, `offset` canvas units away, and turns it to the other side where it would
/// leave the screen.
Engine::RectTransform& RestrictWithinScreenRangeAuto(Engine::RectTransform& panel, Engine::Vector2 screenPoint,
                                                     Engine::Vector2 offset, Engine::Vector2 originPivot);
/// Moves the panel away from or towards a screen point until it is `distance` pixels away.
Engine::RectTransform& KeepDistanceFromScreenPoint(Engine::RectTransform& panel, Engine::Vector2 screenPoint,
                                                   float distance);
Engine::RectTransform& KeepDistanceFromMouse(Engine::RectTransform& panel, float distance);

}  // namespace Brook::Runtime
