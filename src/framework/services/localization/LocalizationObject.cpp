/*
 * Fills the text or image on its object from the language table, once at the start and again after
 * each language change.
 */
#include "framework/services/localization/LocalizationObject.h"

#include "framework/services/localization/LocalizationManager.h"

namespace Kestrel::Localization::Runtime {

using Core::Localization::Runtime::LocalizationManager;

void LocalizationObject::OnAwake() {
  // The subscription is kept in a member because the callback captures this: it must not outlive
  // the object.
  listening_ = LocalizationManager::Instance().OnLanguageChanged.Add([this] { UpdateContent(); });
}

void LocalizationObject::UpdateContent() {
  std::string content = LocalizationManager::Instance().GetLocalizationValue(key);
  // Both an image and the Image type are needed for a sprite; in any other case the content goes
  // to a text component if there is one.
  if (auto* image = Object().Get<Engine::Image>(); image && componentType == LocalizationComponentType::Image) {
    if (!Engine::Attribute<Engine::SpriteRef>::Parse(content, image->sprite))
      Engine::Log::Warning("{} has no sprite '{}'", Object().Path(), content);
  } else if (auto* text = Object().Get<Engine::Text>()) {
    if (font) text->face = font->font;
    text->text = content;
  }
}

}  // namespace Kestrel::Localization::Runtime
