#pragma once
#include <SDL.h>

#include "engine/draw/Renderer.h"

namespace Engine {

/// Draws into a window: by the graphics card where there is one, else by our own rasteriser, with the same pictures.
std::unique_ptr<Renderer> MakeWindowRenderer(std::shared_ptr<SDL_Window> window);
/// The latter alone.
std::unique_ptr<Renderer> MakeSurfaceRenderer(std::shared_ptr<SDL_Window> window);
/// By whatever calls itself a card; none where nothing does, or where it cannot blend as we do.
std::unique_ptr<Renderer> MakeCardRenderer(const std::shared_ptr<SDL_Window>& window);

}  // namespace Engine
