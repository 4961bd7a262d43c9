#pragma once
#include "engine/ui/Graphics.h"

namespace Kestrel::Localization::Runtime {

enum class LocalizationComponentType { Text, Image };
BOOST_DESCRIBE_ENUM(LocalizationComponentType, Text, Image)

/// Keeps the text or the image on its object in the current language. For an image the language file names its sprite.
class LocalizationObject : public Engine::Component {
 public:
  LocalizationComponentType componentType = LocalizationComponentType::Text;
  std::string key;
  std::shared_ptr<Engine::Font> font;  // none: that of the text

  void OnAwake() override;
  void OnStart() override { UpdateContent(); }

 private:
  void UpdateContent();
  Engine::ScopedSubscription listening_;
};
BOOST_DESCRIBE_STRUCT(LocalizationObject, (), (componentType, key))

}  // namespace Kestrel::Localization::Runtime
