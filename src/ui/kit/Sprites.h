#pragma once
#include <optional>

#include "config/Shared.h"
#include "engine/ui/Graphics.h"

namespace App::Runtime::View {

/// The sprite that a row of a table names, or null.
Engine::SpriteRef FindSprite(const Cfg::SpriteAtlasData& sprite);
inline Engine::SpriteRef FindSprite(const std::optional<Cfg::SpriteAtlasData>& sprite) {
  return sprite ? FindSprite(*sprite) : nullptr;
}
/// Hides the image if there is no sprite.
void ShowSprite(Engine::Image& image, Engine::SpriteRef sprite);

}  // namespace App::Runtime::View
