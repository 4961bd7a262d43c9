#pragma once
#include <SDL.h>

#include "engine/draw/Renderer.h"

namespace Engine {

/// Draws into a window: by the graphics card where there is one, else by our own rasteriser, with the same pictures.
std::unique_ptr<Renderer> MakeWindowRenderer(std::shared_ptr<SDL_Window> window);
/// Always uses our own rasteriser.
std::unique_ptr<Renderer> MakeSurfaceRenderer(std::shared_ptr<SDL_Window> window);
/// Uses anything that claims to be a graphics card; null when there is none, or when it does not support our blend
/// mode.
std::unique_ptr<Renderer> MakeGpuRenderer(const std::shared_ptr<SDL_Window>& window);

}  // namespace Engine
