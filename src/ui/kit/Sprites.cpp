/*
 * Finds sprites by atlas and name through the engine's sprite source, and puts them into images.
 */
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

Engine::SpriteRef FindSprite(const Cfg::SpriteAtlasData& sprite) {
  if (sprite.SpriteName.empty() || !Engine::SpriteSource()) return nullptr;
  return Engine::SpriteSource()(sprite.AtlasName + "/" + sprite.SpriteName);
}

void ShowSprite(Engine::Image& image, Engine::SpriteRef sprite) {
  // This test must precede the move, which may leave `sprite` empty.
  image.SetEnabled(sprite != nullptr);
  image.sprite = std::move(sprite);
}

}  // namespace App::Runtime::View
