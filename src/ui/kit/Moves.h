#pragma once
#include "engine/core/SceneObject.h"

/// How growth moves on the screen.
namespace App::Runtime::View {

/// What has grown swells a little and settles.
void Swell(Engine::SceneObject& figure);
/// The star of that number, from 1 on, comes down on its place in a row of stars.
void SlamStar(const Engine::SceneObject& stars, int32_t number);

}  // namespace App::Runtime::View
