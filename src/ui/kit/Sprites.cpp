#include "ui/kit/Sprites.h"

#include "engine/core/ComponentType.h"
#include "framework/services/resources/ResManager.h"

namespace App::Runtime::View {
namespace {

/// Knows which sprite an image waits for.
struct SpriteRequest : Engine::Component {
  uint32_t number = 0;
};

}  // namespace

void ShowSprite(Engine::Image& image, const std::optional<Cfg::SpriteAtlasData>& sprite, std::function<void()> done) {
  auto& request = image.Object().GetOrAdd<SpriteRequest>();
  uint32_t number = ++request.number;
  if (!sprite || sprite->SpriteName.empty()) {
    image.sprite = nullptr;
    image.SetEnabled(false);
    return;
  }
  auto show = [image = Engine::Ref(image), request = Engine::Ref(request), number,
               done = std::move(done)](Engine::SpriteRef loaded) {
    if (!image || !request || request->number != number) return;
    image->sprite = std::move(loaded);
    image->SetEnabled(image->sprite != nullptr);
    if (done) done();
  };
  Kestrel::Core::Manager::ResManager::LoadSpriteAsync(sprite->AtlasName, sprite->SpriteName, std::move(show));
}

}  // namespace App::Runtime::View
