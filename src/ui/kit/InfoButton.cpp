/*
 * Fills in the icon, caption and click action of a small button; the shorter overloads of Set end
 * here too.
 */
#include "ui/kit/InfoButton.h"

#include "framework/base/extensions/TextExtension.h"
#include "game/core/text/Text.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void InfoButton::Set(const std::optional<Cfg::SpriteAtlasData>& sprite, std::string_view caption,
                     std::function<void()> action) {
  if (sprite) {
    icon->Object().SetActive(true);
    ShowSprite(*icon, FindSprite(*sprite));
  }
  // A caption of nothing but blanks counts as not given.
  if (!Kestrel::Core::Extensions::Trim(caption).empty()) name->text = Text(caption);
  Object().GetOrAdd<Engine::Button>().SetClick(std::move(action));
}

}  // namespace App::Runtime::View
