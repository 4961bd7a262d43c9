#pragma once
#include "engine/core/SceneObject.h"
#include "framework/services/ui/UIController.h"

/// Animations that several screens share. They go on while a battle is paused.
namespace App::Runtime::View {

/// Lets something appear by growing to its full size, from nothing or from another scale.
void GrowIn(Engine::SceneObject& object, float seconds, float from = 0, float delay = 0);
/// Lets a figure swell a little and settle again.
void Swell(Engine::SceneObject& figure);
/// Lets a star, counted from 1, drop into its place in a row of stars.
void SlamStar(const Engine::SceneObject& stars, int32_t number);
/// For `OnShowAnimation`: shows the whole screen at once, but lets it take no taps for a moment. Otherwise a second tap
/// on the button that opened it would hit what lies there now.
float ShowAtOnce(const Kestrel::Core::UI::UIController& screen);

}  // namespace App::Runtime::View
