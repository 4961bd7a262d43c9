#pragma once
#include "engine/core/SceneObject.h"

/// Animations for what has grown.
namespace App::Runtime::View {

/// Lets a figure swell a little and settle again.
void Swell(Engine::SceneObject& figure);
/// Lets a star, counted from 1, drop into its place in a row of stars.
void SlamStar(const Engine::SceneObject& stars, int32_t number);

}  // namespace App::Runtime::View
