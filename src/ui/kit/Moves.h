#pragma once
#include "engine/core/SceneObject.h"

/// Animations that several screens share. They go on while a battle is paused.
namespace App::Runtime::View {

/// Lets something appear by growing to its full size, from nothing or from another scale.
void GrowIn(Engine::SceneObject& object, float seconds, float from = 0, float delay = 0);
/// Lets a figure swell a little and settle again.
void Swell(Engine::SceneObject& figure);
/// Lets a star, counted from 1, drop into its place in a row of stars.
void SlamStar(const Engine::SceneObject& stars, int32_t number);

}  // namespace App::Runtime::View
