#pragma once
#include <functional>
#include <optional>

#include "config/Shared.h"
#include "engine/ui/Graphics.h"

namespace App::Runtime::View {

/// Shows a sprite that a table names as soon as it is loaded. The last call for an image counts, whatever arrives later
/// of earlier ones. One that cannot be loaded, or none, leaves the image empty.
void ShowSprite(Engine::Image& image, const std::optional<Cfg::SpriteAtlasData>& sprite,
                std::function<void()> done = {});

}  // namespace App::Runtime::View
