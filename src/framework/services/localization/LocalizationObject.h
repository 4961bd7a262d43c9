#pragma once
#include "engine/ui/Graphics.h"

namespace Kestrel::Localization::Runtime {

enum class LocalizationComponentType { Text, Image };
BOOST_DESCRIBE_ENUM(LocalizationComponentType, Text, Image)

/// A font that several texts share.
class LocalizationFont : public Engine::Component {
 public:
  std::shared_ptr<Engine::Font> font;
};
BOOST_DESCRIBE_STRUCT(LocalizationFont, (), (font))

/// Keeps the text or the image on its object in the current language. For an image the language file names its sprite.
class LocalizationObject : public Engine::Component {
 public:
  LocalizationComponentType componentType = LocalizationComponentType::Text;
  std::string key;
  Engine::Ref<LocalizationFont> font;  // null: the text keeps its own

  void OnAwake() override;
  void OnStart() override { UpdateContent(); }

 private:
  void UpdateContent();
  Engine::ScopedSubscription listening_;
};
BOOST_DESCRIBE_STRUCT(LocalizationObject, (), (componentType, key, font))

}  // namespace Kestrel::Localization::Runtime
