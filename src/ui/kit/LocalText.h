#pragma once
#include "engine/core/ComponentType.h"
#include "engine/ui/Graphics.h"
#include "game/core/text/LanguageType.h"

namespace App::Runtime::View {

/// Comes along with every <Text> of a template and shows what stands there in the player's language. A text that code
/// has changed is left alone.
class LocalText : public Engine::Component {
 public:
  /// Puts a source text in its place, which follows the language as well.
  static void Show(Engine::Text& text, std::string_view key);

  void OnCloned(const Engine::Component& source) override;
  void OnLateUpdate() override;

 private:
  void Translate();

  std::string key_, shown_;
  LanguageType language_ = LanguageType::No;  // that `shown_` is in
};
BOOST_DESCRIBE_STRUCT(LocalText, (), ())

}  // namespace App::Runtime::View
